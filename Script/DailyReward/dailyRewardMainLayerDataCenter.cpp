#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"

#include "Script/Common/notBuiltYet.h"

void dailyRewardMainLayerDataCenter::ClearData() { notBuiltYet("dailyRewardMainLayerDataCenter::ClearData"); }
bool IsOneButtonCanClick(int) { return false; }
bool IsOneKeyContainsDailyRewardId(int, int64_t) {
    notBuiltYet("IsOneKeyContainsDailyRewardId");
    return false;
}
