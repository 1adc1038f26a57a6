// The pop-up in which a companion is sent to assist in the tower.
#pragma once

#include "runtime/protobuf/Message.h"

void openAresPagodaSelectFairyLayer(const Message& buffState);  // for the slot that was tapped on the tower screen
void showAssistOutcome(bool attached);
