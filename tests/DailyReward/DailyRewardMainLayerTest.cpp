/*
 * Checks the daily reward hub: the store behind its rows, the screens its buttons lead to, and
 * when it hides and returns. Keys set a row's state, the hub draws its buttons from that, and a
 * claim goes out as a request whose reply closes or updates the screen that sent it. The first
 * tests use the shipped table; those after them write a table of their own, which adds salary,
 * idle experience, VIP and stamina rows, and set the clock to walk through the stamina windows.
 */
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "host/services/Events.h"
#include "host/services/ScreenStack.h"
#include "tests/DailyReward/DailyRewardTest.h"
#include "tests/OwnFiles.h"

namespace {
using testing::ElementsAre;

// A whole number of days since the epoch, so kMidnight + n * kHour is n o'clock in UTC.
constexpr int64_t kHour = 3600, kMidnight = 20621 * 24 * kHour;

TEST_F(DailyRewardTest, RowsLoadWithTheFirstKeyInRangeAndStartAnewAfterALogout) {
    // Valid keys run from 6001 to 6030. A refused key must not load the rows either, which is why
    // 6003 can't be clicked yet.
    for (int outside : {6000, 6031}) EXPECT_FALSE(IsOneKeyContainsDailyRewardId(outside, 1));
    EXPECT_FALSE(IsOneButtonCanClick(6003));
    // The first valid key loads all rows as claimable and then applies its own value: 0 marks 6002
    // as taken, while 6003 starts open.
    EXPECT_TRUE(IsOneKeyContainsDailyRewardId(6002, 0));
    EXPECT_FALSE(IsOneButtonCanClick(6002));
    EXPECT_TRUE(IsOneButtonCanClick(6003));
    IsOneKeyContainsDailyRewardId(6003, 0);
    EXPECT_FALSE(IsOneButtonCanClick(6003));

    client.logout();
    EXPECT_FALSE(IsOneButtonCanClick(6030));
    // The rows load anew here, so the 0 that 6003 got before the logout is gone.
    EXPECT_TRUE(IsOneKeyContainsDailyRewardId(6030, 0));
    EXPECT_TRUE(IsOneButtonCanClick(6003));
}

TEST_F(DailyRewardTest, TheOpenHubFollowsTheStates) {
    client.tap("dailyRewardBtn");
    client.call("IsOneKeyContainsDailyRewardId", {6001, 0});
    // 6030 is a valid key without a row in the hub, so it changes nothing there.
    client.call("IsOneKeyContainsDailyRewardId", {6030, 0});
    EXPECT_THAT(client.textsIn("rewardScrollList[0]"),
                ElementsAre("Login Reward", "Claimed", "Gathered Rewards", "Claim"));
    EXPECT_THAT(client.textsIn("rewardScrollList[1]"), testing::Not(testing::Contains(testing::StartsWith("Claim"))));
    EXPECT_FALSE(isEnabled("ListButton_0"));
    // A value other than 0 opens the row, not just 1.
    client.call("IsOneKeyContainsDailyRewardId", {6001, 7});
    EXPECT_TRUE(isEnabled("ListButton_0"));

    client.tap("ListButton_2");
    EXPECT_TRUE(client.isOpen("ExchangeCodelUILayer"));
    EXPECT_TRUE(seesHub());
}

TEST_F(DailyRewardTest, TheHubHidesBehindTheArenaPanelAndComesBack) {
    client.tap("dailyRewardBtn");
    client.tap("ListButton_1");
    EXPECT_TRUE(client.isOpen("DailyRewardPvaiLayer"));
    EXPECT_FALSE(seesHub());
    client.tap("closeBtn");
    EXPECT_TRUE(seesHub());

    client.tap("ListButton_1");
    client.current("DailyReward");  // the panel goes, and leaves the hub hidden
    EXPECT_FALSE(seesHub());
    client.tap("dailyRewardBtn");
    EXPECT_TRUE(seesHub());

    // With replies on, the claim is granted at once. The grant closes the panel, brings the hub
    // back and marks the row as taken.
    client.run("replies on\ntap ListButton_1\ntap rewardBtn");
    EXPECT_FALSE(client.isOpen("DailyRewardPvaiLayer"));
    EXPECT_TRUE(seesHub());
    EXPECT_FALSE(isEnabled("ListButton_1"));
}

TEST_F(DailyRewardTest, TheSalaryByItsRouteStandsOnTheStackUntilItIsGranted) {
    client.hero("pay_money", 24000);
    client.open("DailySalaryLayer");
    EXPECT_EQ(screenStackSize(), 1);
    EXPECT_EQ(text("coinNumLabel"), "24,000");
    client.tap("rewardBtn");
    EXPECT_EQ(claimedKey(), PB_ATTR_GET_DAILY_PAY_REWARD_TIME);
    // A refusal, or the grant of another key, must leave the salary open.
    answerClaim(PB_ATTR_GET_DAILY_PAY_REWARD_TIME, false);
    answerClaim(PB_ATTR_GET_STAMINA_RESTORE_TIME);
    EXPECT_TRUE(client.isOpen("DailySalaryLayer"));

    client.run("world monthCard 3\ncall setLoginNum 1");  // the next automatic screen
    // The reply isn't consumed (receive returns false), though it closes the salary and lets the
    // next screen come up.
    EXPECT_FALSE(answerClaim(PB_ATTR_GET_DAILY_PAY_REWARD_TIME));
    EXPECT_FALSE(client.isOpen("DailySalaryLayer"));
    EXPECT_TRUE(client.isOpen("MonthCardRewardLayer"));
}

TEST_F(DailyRewardTest, TheHostClaimsAnyKey) {
    EXPECT_EQ(client.call("DailyRewardNetWorkHandler.SendGetDailyRewardReq", {71}).at(0), Value(true));
    EXPECT_EQ(claimedKey(), 71);
    // No screen handles key 71, so the log is where its refusal can be seen.
    EXPECT_FALSE(answerClaim(71, false));
    EXPECT_EQ(logged("daily reward 71 refused"), 1);
}

// A table with the rows that the shipped one lacks.
class DailyRewardRowsTest : public DailyRewardTest {
protected:
    DailyRewardRowsTest() {
        const std::string shipped = Client::standardFolder() + "/..";  // has the layouts
        // The own folder stands first, so its dailyreceive table is found before the shipped one,
        // while layouts still come from the second folder. files is a member and therefore exists
        // before this body runs.
        GameResourceManager::sharedManager()->setFolders({files.folder, shipped});
        files.writeTable("dailyreceive",
                         "id\tDailyreceive_icon\tDailyreceive_name\tDailyreceive_types\t"
                         "start_time_1\tend_time_1\tstart_time_2\tend_time_2\n"
                         "6000\ticon_reward\tDailyreceive_6000_name\t2\t6/30/0\t0/30\t1/2/3/4\t0\n"
                         "6004\ticon_reward\tDailyreceive_6004_name\t2\n"
                         "6005\ticon_reward\tDailyreceive_6005_name\t2\n"
                         "6010\ticon_reward\tM_RECUPERATE_NAME\t2\t12/0/0\t14/0/0\t18/0/0\t20/0/0\n");
    }
    OwnFiles files;
};

TEST_F(DailyRewardRowsTest, TimesAreFoldedFromAtMostThreeParts) {
    using dailyRewardMainLayerDataCenter::GetOneDailyRewardItemStartTime;
    // Each part is folded in as total * 60 + part: 6/30/0 becomes 6 * 3600 + 30 * 60 = 23400. Two
    // parts are thus minutes and seconds, so 0/30 is 30. Of 1/2/3/4 the fourth part is dropped,
    // which leaves 3723. An id without a row gives nullopt, not 0.
    EXPECT_EQ(GetOneDailyRewardItemStartTime(6000, WindowTime::start1), 23400);
    EXPECT_EQ(GetOneDailyRewardItemStartTime(6000, WindowTime::end1), 30);
    EXPECT_EQ(GetOneDailyRewardItemStartTime(6000, WindowTime::start2), 3723);
    EXPECT_EQ(GetOneDailyRewardItemStartTime(6001, WindowTime::start1), std::nullopt);
}

TEST_F(DailyRewardRowsTest, TheHubHidesOnlyBehindSalaryAndStamina) {
    const struct {
        const char *button, *screen, *close;
        bool hides;
    } cases[] = {{"ListButton_0", "DailySalaryLayer", "closeBtn", true},
                 {"ListButton_1", "offlineExp", "BUTTON_CLOSE", false},
                 {"ListButton_2", "vipReward", "BUTTON_CLOSE", false},
                 {"ListButton_3", "DailyRewardStaminaLayer", "closeBtn", true}};
    client.tap("dailyRewardBtn");
    for (const auto& [button, screen, close, hides] : cases) {
        SCOPED_TRACE(screen);
        client.tap(button);
        EXPECT_TRUE(client.isOpen(screen));
        EXPECT_EQ(seesHub(), !hides);
        // A hidden hub isn't counted on the stack, so the new screen stands there alone. Otherwise
        // it stands on top of the hub.
        EXPECT_EQ(screenStackSize(), hides ? 1 : 2);
        client.tap(close);
        EXPECT_TRUE(seesHub());
    }

    client.tap("ListButton_0");
    client.current("DailyReward");  // the broadcast closes the salary, which then doesn't show the hub
    EXPECT_FALSE(client.isOpen("DailySalaryLayer"));
    EXPECT_FALSE(seesHub());
}

TEST_F(DailyRewardRowsTest, StaminaWaitsForTheNextWindowThatIsNotTaken) {
    const struct {
        int64_t now, takenUpTo;
        std::string wait;  // none: it can be claimed
    } cases[] = {{0, 0, "12:00:00"},
                 {11 * kHour, 0, "01:00:00"},
                 {12 * kHour, 0, ""},
                 {13 * kHour, 14 * kHour - 1, ""},
                 {13 * kHour, 14 * kHour, "05:00:00"},
                 {13 * kHour, -4 * kHour, ""},
                 {14 * kHour, 0, "04:00:00"},
                 {19 * kHour, 14 * kHour, ""},
                 {19 * kHour, 20 * kHour, "17:00:00"},
                 {21 * kHour, 0, "15:00:00"}};
    for (const auto& [now, takenUpTo, wait] : cases) {
        SCOPED_TRACE(testing::Message() << now << " " << takenUpTo);
        client.world("time", kMidnight + now);
        // Set before the screen opens, which then shows the button or the countdown from it.
        client.call("setGetStaminaTime", {kMidnight + takenUpTo});
        EXPECT_EQ(client.call("DailyRewardStaminaLayer.getTimeAttrubeBool").at(0), Value(wait.empty()));
        client.call("onDailyReward_RECUPERATE");
        EXPECT_EQ(isEnabled("GetStaminaBtn"), wait.empty());
        EXPECT_EQ(client.sees("countDownTime2") ? text("countDownTime2") : "", wait);
        client.current("DailyRewardStaminaLayer");  // it closes even so
        EXPECT_FALSE(client.isOpen("DailyRewardStaminaLayer"));
    }
}

TEST_F(DailyRewardRowsTest, AStaminaClaimTakesBothWindowsButTheCountdownStillOpensTheButton) {
    client.world("time", kMidnight + 13 * kHour);
    client.call("onDailyReward_RECUPERATE");
    client.tap("GetStaminaBtn");
    EXPECT_EQ(claimedKey(), PB_ATTR_GET_STAMINA_RESTORE_TIME);
    // A refusal and a foreign grant come first, to show that the button reacts to neither.
    answerClaim(PB_ATTR_GET_STAMINA_RESTORE_TIME, false);
    answerClaim(PB_ATTR_GET_PVAI_REWARD_TIME);
    EXPECT_TRUE(isEnabled("GetStaminaBtn"));
    EXPECT_FALSE(answerClaim(PB_ATTR_GET_STAMINA_RESTORE_TIME));
    EXPECT_FALSE(isEnabled("GetStaminaBtn"));

    // At 18:00 the countdown that the grant started at 13:00 runs out and enables the button.
    // getTimeAttrubeBool goes by what has been taken, and the one grant took both windows.
    client.world("time", kMidnight + 18 * kHour);
    client.tick(1);
    EXPECT_TRUE(isEnabled("GetStaminaBtn"));
    EXPECT_EQ(client.call("DailyRewardStaminaLayer.getTimeAttrubeBool").at(0), Value(false));
}
}  // namespace
