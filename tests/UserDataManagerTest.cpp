#include "host/engine/Scheduler.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using UserDataManagerTest = ClientTest;

TEST_F(UserDataManagerTest, LogoutEndsWhatLoginStartedAndTheNextLoginAsksTheSame) {
    EXPECT_EQ(bridge::call("clearUserInfo"), Value(true));
    const int timers = Scheduler::timerCount();
    std::vector<std::string> requests[2];
    for (auto& sent : requests) {
        EXPECT_EQ(bridge::call("checkUserInfo"), Value(true));
        EXPECT_GT(Scheduler::timerCount(), timers);  // the marquee runs
        sent = client.takeSent();
        bridge::call("clearUserInfo");
        EXPECT_EQ(Scheduler::timerCount(), timers);
    }
    EXPECT_EQ(requests[0], requests[1]);
}
