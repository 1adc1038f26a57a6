/*
 * Sends a request and raises the overlay only afterwards, as an unsent request gets no reply to
 * drop it.
 */
#include "Script/Common/Requests.h"

#include "host/services/ScreenStack.h"

bool sendAndWait(const std::string& request, const Fields& fields) {
    const bool sent = send_message(request, fields);
    if (sent) PushOneWaitingLayer(request);
    return sent;
}
