// The messages of the slot-machine lottery.
#pragma once

void registerLotteryCallBack();
