// The dialog of a finished expedition.
#pragma once
#include "runtime/protobuf/Message.h"

void openFairyExpeditionRewardLayer(int expeditionId);  // opening it claims the rewards

// Rows of item_id and item_num. Nothing unless the dialog is open for that expedition.
void showExpeditionRewards(int expeditionId, const MessageList& rewards);
