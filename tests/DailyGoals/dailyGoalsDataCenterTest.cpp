/*
 * Checks the store of daily goals against events and replies that a test client feeds it: which
 * keys it takes, when a goal is locked, how many activity boxes are reached and claimed, and what
 * its tips hold. Calls through client.call stand for the host, while the functions of
 * dailyGoalsDataCenter are read directly, so a test changes the hero or sends an event and then
 * looks at the store or the HUD button.
 */
#include "Script/DailyGoals/dailyGoalsDataCenter.h"
#include "Script/DailyGoals/dailyGoalsNetWorkHandler.h"
#include "host/services/Unlocks.h"
#include "tests/ClientTest.h"

namespace {
using namespace dailyGoalsDataCenter;
using DailyGoalsStoreTest = ClientTest;
}  // namespace

TEST_F(DailyGoalsStoreTest, ProgressIsTakenForKeysFromTheFirstGoalToTheLast) {
    // 5009 and 5311 lie just outside the range. 5011 is taken although TaskItems has no such goal,
    // so a taken key doesn't prove that its goal exists.
    for (auto [key, taken] : {std::pair{5009, false}, {5010, true}, {5011, true}, {5310, true}, {5311, false}})
        EXPECT_EQ(client.call("IsOneKeyContainsDailyGoalsId", {key, 1}), Values{taken}) << key;
    for (const auto& [id, goal] : TaskItems()) EXPECT_EQ(IsOneTaskCompelte(id), id == 5010 || id == 5310) << id;
    EXPECT_FALSE(TaskItems().contains(5011));
    client.logout();
    EXPECT_FALSE(IsOneTaskCompelte(5010));
}

TEST_F(DailyGoalsStoreTest, LevelAndQuestLockAGoalUnlessItIsComplete) {
    client.run("hero level 46");
    InitAllData();
    EXPECT_TRUE(IsOneTaskLocked(5011));
    EXPECT_TRUE(IsOneTaskLocked(5200));
    EXPECT_THAT(GetOneTaskIcon(5200)->frame, testing::EndsWith("ICON_LOCK1"));
    // Completion outweighs the lock: the hero is still at level 46.
    client.call("IsOneKeyContainsDailyGoalsId", {5200, 3});
    EXPECT_EQ(GetOneTaskIcon(5200)->frame, "map_ui_system_icon_FRAME_ICON_HUNT");

    EXPECT_TRUE(IsOneTaskLocked(5040));
    SendTaskStatuMessage();
    EXPECT_EQ(logged("sendGetTaskStatusMessage 503042"), 1);
    SystemConditionManager::Get()->setTaskStatus(503042, 1);
    EXPECT_FALSE(IsOneTaskLocked(5040));
}

TEST_F(DailyGoalsStoreTest, TheHudIsMarkedWhileAReachedBoxIsUnclaimed) {
    const std::string unmarked = client.textOf("button_dailyGoals");
    const struct {
        int activeness, claimed, reached;
        double ratio;
    } cases[] = {{19, 0, 0, 0.19}, {20, 0, 1, 0.2}, {50, 2, 2, 0.5}, {50, 1, 2, 0.5}, {120, 5, 5, 1.2}};
    // Boxes stand 20 points apart, so 50 points reach two. The mark needs claimed < reached: at 50
    // points, 2 claimed leave it off and 1 claimed sets it. The ratio is points / 100 without a
    // cap, hence 1.2 at 120.
    for (const auto& [activeness, claimed, reached, ratio] : cases) {
        client.call("DailyGoalsGetRewardTimesChangeEvent", {claimed});
        client.call("DailyGoalsActiveNumChangeEvent", {activeness});
        EXPECT_THAT(GetActiveProgessAndValidRewardItemsNum(), testing::FieldsAre(testing::DoubleEq(ratio), reached));
        EXPECT_EQ(client.textOf("button_dailyGoals") != unmarked, claimed < reached) << activeness;
    }
}

TEST_F(DailyGoalsStoreTest, BoxesKeepTheirLevelUntilTheHostResetsThem) {
    client.run("hero level 99");
    InitAllData();
    client.run("hero level 100");
    client.call("DailyGoalsActiveNumChangeEvent", {10});
    EXPECT_THAT(ActiveRewardItems().at(1), testing::FieldsAre(1, 20, 416003, 150, std::nullopt));
    EXPECT_THAT(ActiveRewardItems().at(4), testing::FieldsAre(4, 80, 416002, 60, std::nullopt));
    // Neither the new level nor the event touched the loaded rewards; after the reset they are
    // picked for level 100.
    client.call("ResetDailyGoalsData");
    EXPECT_EQ(ActiveRewardItems().at(1).rewardId, 416000);
}

TEST_F(DailyGoalsStoreTest, TipsComeInTheirOrderAndLeaveTheDrawingsOut) {
    InitAllData();
    std::string tips;
    for (const auto& [kind, text] : TaskItems().at(5060).RewardTips) tips += kind + " ";
    EXPECT_EQ(tips, "Card_Brand Money Exp ");
    EXPECT_EQ(TaskItems().at(5020).RewardTips.at(1).content, "M_DAILYTARGET_REWARDNUM3");
}

TEST_F(DailyGoalsStoreTest, TheReplyToAClaimMovesNothing) {
    DailyGoalsNetWorkHandler::SendGetDailyGoalRewardReqMessage();
    EXPECT_EQ(client.sentCount("CSGetDailyGoalRewardReq"), 1);
    EXPECT_TRUE(client.receive("CSGetDailyGoalRewardRsp", {{"succ", true}}));
    EXPECT_EQ(GetRewardTimes(), 0);
}
