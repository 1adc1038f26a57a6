// The messages of the slot-machine lottery.
#pragma once

void registerLotteryCallBack();  // at every login; the handler stays after a logout
void unRegisterLotteryCallBack();
bool sendGetLevelRewardRsp();  // asks for a draw
