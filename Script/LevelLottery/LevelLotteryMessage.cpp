#include "Script/LevelLottery/LevelLotteryMessage.h"

#include "Script/Common/notBuiltYet.h"

void registerLotteryCallBack() { notBuiltYet("registerLotteryCallBack"); }
