/*
 * Checks the store behind the daily tasks: what it keeps of a pushed list, how host answers move a
 * task between offered, running and waiting for its reward, and when list and count are dropped.
 * Most tests play the host themselves by calling its entries and then read the store directly. The
 * last one lets the sample game answer real requests for a whole day.
 */
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "host/services/Transport.h"
#include "tests/ClientTest.h"

namespace {
using namespace dailyTaskDataCenter;
using enum DailyTaskState;

class DailyTaskStoreTest : public ClientTest {
protected:
    // Sends a list as three kinds of calls in a fixed order: one to clear, one for each task with
    // its id and status, and one that ends the list.
    void pushList(std::initializer_list<std::pair<int, int>> tasks) {
        client.call("ClearDailyTaskList");
        for (auto [id, status] : tasks) client.call("FreshDailyTaskList", {id, status});
        client.call("FreshDailyTaskEnd");
    }
};

using DailyTaskSampleTest = SampleGameTest;
}  // namespace

TEST_F(DailyTaskStoreTest, AListIsHeldByIdWithoutTheTasksThatNobodyKnows) {
    // Status -1 means offered and 2 means two steps done. The unknown 4999 is left out, so three
    // of the four remain and 4013 is the running one.
    pushList({{4125, -1}, {4013, 2}, {4999, 0}, {4021, -1}});
    EXPECT_EQ(TaskItems().size(), 3u);
    EXPECT_EQ(RunningTaskID(), 4013);
    EXPECT_EQ(TaskItems().at(4021).stepsDone(), 0);
    EXPECT_EQ(findTask(4999), nullptr);
    // Asks whether a task other than the given one is running: true for 4021 because of 4013,
    // false for 4013 itself.
    EXPECT_TRUE(GetIsOthTaskAccepted(4021));
    EXPECT_FALSE(GetIsOthTaskAccepted(4013));
}

TEST_F(DailyTaskStoreTest, ATaskFollowsTheHostsAnswersAndMarksTheHudWhileItsRewardWaits) {
    pushList({{4013, -1}});
    // Taken while the task is merely offered; the steps below compare with it to see the mark come
    // and go.
    const std::string unmarked = client.textOf("button_dailytask");
    // The steps build on each other, so their order matters. A leading false is a refusal and
    // changes nothing, nor does an acceptance of 4014, which is not in the list. Progress 2 keeps
    // 4013 running, 3 completes it, and 9 lies past the end but still counts as complete. Paying
    // with 20201 alone does not finish the task; the progress update that follows does.
    const struct {
        const char* entry;
        Values arguments;
        DailyTaskState state;
    } steps[] = {
        {"AcceptOneDailyTask", {false, 4013}, offered},     {"AcceptOneDailyTask", {true, 4014}, offered},
        {"AcceptOneDailyTask", {true, 4013}, running},      {"GiveUpOneDailyTask", {false, 4013}, running},
        {"GiveUpOneDailyTask", {true, 4013}, offered},      {"DailyTaskUpdateOneTask", {4013, 2}, running},
        {"ExchangeDailyTaskByDiamond", {20201}, running},   {"DailyTaskUpdateOneTask", {4013, 3}, rewardWaits},
        {"DailyTaskUpdateOneTask", {4013, 9}, rewardWaits}, {"DailyTaskGetReward", {false, 4013}, rewardWaits},
    };
    for (const auto& [entry, arguments, state] : steps) {
        EXPECT_EQ(client.call(entry, arguments), Values{true}) << entry;
        EXPECT_EQ(GetOneTaskState(4013), state) << entry;
        EXPECT_EQ(client.textOf("button_dailytask") != unmarked, state == rewardWaits) << entry;
    }
}

TEST_F(DailyTaskStoreTest, RewardAndRefreshesDropTheListButOnlyANewListDropsTheCount) {
    const std::pair<const char*, Values> answers[] = {{"DailyTaskGetReward", {true, 4013}},
                                                      {"ExchangeDailyTaskByDiamond", {20100}},
                                                      {"ExchangeDailyTaskByDiamond", {20200}}};
    for (const auto& [entry, arguments] : answers) {
        pushList({{4013, 3}});
        // From the second round on this proves that a new list wipes the 12 of the round before.
        EXPECT_EQ(getDailyTaskComplteNums(), 0);
        client.call("UpdateDailyTaskComplteNums", {12});
        client.takeSent();
        client.call(entry, arguments);
        EXPECT_TRUE(TaskItems().empty());
        EXPECT_EQ(RunningTaskID(), 0);
        // Dropping the list must lead to exactly one request for the next one.
        EXPECT_EQ(client.sentCount("CSDailyTaskReq"), 1);
        EXPECT_EQ(client.call("getDailyTaskComplteNums"), Values{12});
        // The limit is a lower bound: 12 is past it and still counts as reached.
        EXPECT_TRUE(IsUpToMaxAcceptTask());
    }
    client.logout();
    EXPECT_EQ(getDailyTaskComplteNums(), 0);
}

TEST_F(DailyTaskStoreTest, RewardsGoByLevelAndStars) {
    client.run("hero level 1");
    EXPECT_THAT(GetRewardInfo(4), testing::Optional(testing::FieldsAre(8250, 5760, 1)));
    // The medal is optional: four stars bring one at this level, three stars bring none.
    EXPECT_THAT(GetRewardInfo(3), testing::Optional(testing::FieldsAre(6600, 3840, std::nullopt)));
    EXPECT_FALSE(GetRewardInfo(0));
    EXPECT_FALSE(GetRewardInfo(6));
    // No reward is known for level 101, so even a valid star count gives an empty result.
    client.run("hero level 101");
    EXPECT_FALSE(GetRewardInfo(1));
}

TEST_F(DailyTaskSampleTest, TheSampleGamePlaysADayToItsLimit) {
    OnlineNetworkManager* host = OnlineNetworkManager::sShareInstance();
    host->sendDailyTaskReqMessage();
    // The sample game's answers arrive as time passes, so the store holds the list only after this
    // tick.
    client.tick(0.1);
    for (int round = 0; round < TaskAcceptableTotalNums; ++round) {
        ASSERT_EQ(TaskItems().size(), 5u);
        EXPECT_FALSE(IsUpToMaxAcceptTask());
        const int task = TaskItems().begin()->first;
        host->sendDailyTaskAcceptReqMessage(task);
        // Finishes the accepted task at once by paying, which spares the test its single steps.
        host->sendExchangeParameterReq(kFinishDailyTask, 0, 0);
        client.tick(0.1);
        EXPECT_EQ(GetOneTaskState(task), rewardWaits);
        // Claiming empties the store and fetches a new list, hence the five tasks expected at the
        // start of each round.
        host->sendGetDailyTaskRewardReqMessage();
        client.tick(0.1);
    }
    EXPECT_TRUE(IsUpToMaxAcceptTask());
}
