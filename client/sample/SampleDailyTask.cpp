// The sample server pays for a daily task the coins and exploit points that its screen has promised.
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "client/sample/give.h"
#include "runtime/bridge/Bridge.h"

namespace {
void payDailyTask(int taskId) {
    using namespace dailyTaskDataCenter;
    const auto reward = GetRewardInfo(GetOneDailyTaskStarNum(taskId).value_or(0));
    if (!reward) return;
    addToHero("coin", reward->coins);
    addToHero("exploit", reward->exploit);
}
}  // namespace

BRIDGE_FUNCTION(payDailyTask);
