// The sample server pays for a daily task the coins and exploit points that its screen has promised.
#include "Script/Common/Numbers.h"
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "client/fields/HeroFields.h"
#include "runtime/bridge/Bridge.h"

namespace {
void payDailyTask(int taskId) {
    using namespace dailyTaskDataCenter;
    const auto reward = GetRewardInfo(GetOneDailyTaskStarNum(taskId).value_or(0));
    if (!reward) return;
    setHeroField("coin", plus(heroField("coin"), reward->coins));
    setHeroField("exploit", plus(heroField("exploit"), reward->exploit));
}
}  // namespace

BRIDGE_FUNCTION(payDailyTask);
