// The screen after a cleared floor of the tower.
#pragma once

#include "runtime/protobuf/Message.h"

void showAresPagodaWin(const MessageList& rewards);  // one that is open shows these in place of its own
