// Requests that the player waits for.
#pragma once
#include <string>

#include "Script/NetWork/MsgDispatcher.h"

// Sends, and raises the busy overlay under the request's name; the host drops it with the reply or an error.
void sendAndWait(const std::string& request, const Fields& fields = {});
