#include <iostream>
#include <unistd.h>

#include "host/engine/Scheduler.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
using UserDataManagerTest = ClientTest;

struct Step {
    const char* name;
    bool marqueeRuns;
};
constexpr Step kSteps[] = {
    // login
    {"initFairyInfo", true},
    {"initExpeditionInfo", true},
    {"registerMailCallBack", true},
    {"registerFairyCallBack", true},
    {"registerTargetCallBack", true},
    {"registerAresPagodaCallBack", true},
    {"registerLotteryCallBack", true},
    // logout
    {"PlayerItemCenter.clearOtherPlayerItems", true},
    {"FriendInfoDataCenter.clearFriendInfo", true},
    {"dailyTaskDataCenter.ClearAllTaskItems", false},
    {"dailyGoalsDataCenter.ClearData", false},
    {"dailyRewardMainLayerDataCenter.ClearData", false},
    {"ResetTimingActivityMgrData", false},
    {"SevenDaysUI.clearData", false},
    {"ThreeDaysUI.clearData", false},
    {"lotteryUI.clearData", false},
    {"operationUI.clearData", false},
    {"ActivityLayerDataCenter.clearData", false},
    {"unRegisterMailInfo", false},
    {"unRegisterFairyCallBack", false},
    {"unRegisterAresPagodaCallBack", false},
    {"unRegisterTargetCallBack", false},
};

std::string lineOf(const char* step, bool marqueeRuns) {
    return std::string(step) + (marqueeRuns ? " while the marquee runs\n" : "\n");
}

// Each feature's stand-in says that its turn has come, and fails.
void logInAndOut() {
    bridge::call("clearUserInfo");
    const int timers = Scheduler::timerCount();  // the marquee has one while it runs
    for (const Step& step : kSteps)
        bridge::enterFunction(step.name, [&](const Values&) -> Values {
            std::cerr << lineOf(step.name, Scheduler::timerCount() > timers);
            throw std::runtime_error("on purpose");
        });
    const bool done = bridge::call("checkUserInfo") == Value(true) && bridge::call("clearUserInfo") == Value(true);
    _exit(done ? 0 : 1);
}
}  // namespace

// In a process of its own: the features that the stand-ins replace can't be brought back.
TEST_F(UserDataManagerTest, EveryStepRunsInItsOrderEvenWhenOthersFail) {
    std::string order;
    for (const Step& step : kSteps) order += lineOf(step.name, step.marqueeRuns);
    EXPECT_EXIT(logInAndOut(), testing::ExitedWithCode(0), testing::Eq(order));
}
