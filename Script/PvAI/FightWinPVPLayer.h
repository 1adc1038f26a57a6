// The reward cards after a battle against players or their shadows.
#pragma once

#include "runtime/protobuf/Message.h"

// Of a won or a lost battle, as CSPVXRewardRsp tells it: coin, reputation, reward and is_win.
void openFightWinPVPLayer(const Message& result);
void receivedReward(bool granted, int position);  // the answer to a pick; cards count from 1
