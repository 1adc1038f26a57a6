/*
 * Checks what login and logout do by calling them over the bridge and watching the timers, the
 * requests sent and the replies listened for. Each login must start the same things, and each
 * logout must end them, so that a second player finds nothing of the first.
 */
#include "host/engine/Scheduler.h"
#include "host/services/Transport.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using UserDataManagerTest = ClientTest;

TEST_F(UserDataManagerTest, LogoutEndsWhatLoginStartedAndTheNextLoginAsksTheSame) {
    // The fixture has already logged in, so it is cleared first to get a timer count without a
    // player.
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

TEST_F(UserDataManagerTest, TheStepsOfTheLoginKeepTheirOrderAndOneThatFailsStopsNoOther) {
    expectsErrors = true;
    bridge::call("clearUserInfo");
    std::vector<std::string> requests;
    OnlineNetworkManager::sShareInstance()->setServer([&requests](const std::string& name, const bytes&) {
        // The name is noted before the throw, so the request that fails is in the list as well.
        // Only the first one fails, and the four after it prove that the login went on.
        requests.push_back(name);
        if (requests.size() == 1) throw std::runtime_error("no connection");
    });
    EXPECT_EQ(bridge::call("checkUserInfo"), Value(true));
    EXPECT_EQ(logged("error: registerEquipCallBack: no connection"), 1);
    EXPECT_THAT(requests, testing::ElementsAre("CSNewEquipmentReq", "CSGetFairyListReq", "CSFairyExpeditionBaseDataReq",
                                               "CSFairyExpeditionInfoReq", "CSMarsTowerInfoReq"));
    // The server function refers to the local list, so it must be taken off before the list goes.
    OnlineNetworkManager::sShareInstance()->setServer(nullptr);
}

// No step of the logout sends, shows or reads what another drops, so its results are all that can be seen of it.
TEST_F(UserDataManagerTest, AfterALogoutOnlyTheRepliesThatBelongToNoPlayerAreHeard) {
    const auto isHeard = [](const char* reply) { return bridge::call("processedByLua", reply) == Value(true); };
    const auto ofThePlayer = {"CSGetMailListRsp", "CSEquipmentStrengthRsp", "CSGetFairyListRsp", "CSMarsTowerRsp",
                              "CSTargetListRsp"};
    // They must be heard before the logout, or the silence after it would prove nothing.
    for (const char* reply : ofThePlayer) EXPECT_TRUE(isHeard(reply)) << reply;
    client.logout();
    for (const char* reply : ofThePlayer) EXPECT_FALSE(isHeard(reply)) << reply;
    for (const char* reply : {"CSGetLevelRewardRsp", "CSErrorCode"}) EXPECT_TRUE(isHeard(reply)) << reply;
}
