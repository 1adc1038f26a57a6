// The pop-up in which a companion is sent to assist in the tower.
#pragma once

#include "Script/AresPagoda/AresPagodaDataCenter.h"
#include "runtime/protobuf/Message.h"

void askAboutAssist(AssistCondition condition);                 // asks for the buffs, whose reply opens the pop-up
void openAresPagodaSelectFairyLayer(const Message& buffState);  // for the condition that was asked about
void showAssistOutcome(bool attached);
