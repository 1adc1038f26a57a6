// Requests that the player waits for.
#pragma once
#include <string>

#include "Script/NetWork/MsgDispatcher.h"

// Sends, and raises the busy overlay under the request's name; the host drops it with the reply or an error. False,
// and no overlay, when it could not be sent.
bool sendAndWait(const std::string& request, const Fields& fields = {});
