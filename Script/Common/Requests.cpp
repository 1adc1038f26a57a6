#include "Script/Common/Requests.h"

#include "host/services/ScreenStack.h"

void sendAndWait(const std::string& request, const Fields& fields) {
    if (send_message(request, fields)) PushOneWaitingLayer(request);
}
