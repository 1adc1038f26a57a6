/*
 * Tests the daily goals screen from its button in the town to its reward boxes and its list of
 * goals. The tests push activity points and claimed rewards through client.call, as the host
 * would, and then read marks, bar and button from the layout. Others tap rows of the list and look
 * at whether the screen stays, closes or answers with a message. The list is filled a little after
 * the opening, so most tests wait for it in open().
 */
#include "Script/Common/Controls.h"
#include "host/services/Events.h"
#include "host/services/ScreenStack.h"
#include "host/ui/ControlNames.h"
#include "tests/ClientTest.h"

namespace {
using namespace testing;

class DailyGoalsScreenTest : public ClientTest {
protected:
    void open() { client.run("tap button_dailyGoals\ntick 0.3"); }
    static Controls panel() { return Controls::of("dailyGoalsPanel"); }
    // Each visible mark adds its letter, so five letters in the expected pattern also mean that no
    // box shows two marks or none.
    static std::string marks() {  // a letter a box: got, can be got, not reached
        std::string letters;
        for (int slot = 1; slot <= 5; ++slot)
            for (const char* mark : {"gettedMarkIcon", "cangetMarkIcon", "normalMarkIcon"})
                if (findInContainer(panel().container(numbered("markRewardContainer_", slot)), mark)->isVisible())
                    letters += mark[0];
        return letters;
    }
};
}  // namespace

TEST_F(DailyGoalsScreenTest, BoxesBarAndClaimFollowTheHostsPushes) {
    open();
    EXPECT_EQ(marks(), "nnnnn");
    client.call("DailyGoalsActiveNumChangeEvent", {50});
    // 50 points reach two boxes, and one reward is already taken: the first box is got and the
    // second waits.
    client.call("DailyGoalsGetRewardTimesChangeEvent", {1});
    EXPECT_EQ(marks(), "gcnnn");
    EXPECT_THAT(client.textOf("bar_activity"), HasSubstr("(50% high)"));
    client.tap("acceptRewardBtn");
    EXPECT_EQ(client.sentCount("CSGetDailyGoalRewardReq"), 1);
    client.call("DailyGoalsGetRewardTimesChangeEvent", {2});
    // Both boxes within reach are taken now, so there is nothing left to claim.
    EXPECT_FALSE(panel().button("acceptRewardBtn").isEnabled());
    // Far more than a full bar; it must stop at 100%.
    client.call("DailyGoalsActiveNumChangeEvent", {500});
    EXPECT_THAT(client.textOf("bar_activity"), HasSubstr("(100% high)"));
}

TEST_F(DailyGoalsScreenTest, CompleteAndLockedGoalsLeadNowhere) {
    client.call("IsOneKeyContainsDailyGoalsId", {5020, 3});
    open();
    EXPECT_THAT(client.textsIn("leftScrollList[19]"), Contains(EndsWith("(1/1)")));
    EXPECT_THAT(client.textsIn("leftScrollList[2]"), Contains(" Lv. needed 35"));
    // Row 19 comes first, so that the swipe to row 0 leaves row 2 in view for the tap after the
    // loop.
    for (const int row : {19, 0}) {
        client.swipe("leftScrollList", row);
        // Taken after the swipe, which changes what is shown, so that only the tap can make a
        // difference.
        const std::string before = client.show();
        client.tap(numbered("leftScrollList[", row) + "]");
        EXPECT_EQ(client.show(), before) << row;
    }
    client.tap("leftScrollList[2]");
    EXPECT_EQ(logged("message: You haven't met the requirement yet."), 1);
}

TEST_F(DailyGoalsScreenTest, AWalkLeavesItOpenAndTheHuntClosesIt) {
    // Set before the opening, since the level decides which goals are locked.
    client.hero("level", 47);
    open();
    client.tap("leftScrollList[4]");
    EXPECT_THAT(Log::lines(), Contains(StartsWith("the hero walks to the")));
    EXPECT_TRUE(client.isOpen("DailyGoalsLayer"));
    // Row 17 has to be swiped into view before it can be tapped.
    client.run("swipe leftScrollList 17\ntap leftScrollList[17]");
    EXPECT_FALSE(client.isOpen("DailyGoalsLayer"));
}

TEST_F(DailyGoalsScreenTest, ClosingBeforeTheListIsFilledDropsTheOverlay) {
    // Not open(), whose tick would fill the list: the overlay must still be up when the connection
    // breaks, and closing has to remove it.
    client.tap("button_dailyGoals");
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), Not(IsEmpty()));
    client.event(GM_NETWORK_DISCONNCT);
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), IsEmpty());
}

TEST_F(DailyGoalsScreenTest, EnteringTheTownMarksTheHudWhileABoxWaits) {
    client.call("DailyGoalsActiveNumChangeEvent", {50});
    const std::string marked = client.textOf("button_dailyGoals");
    // Clears the mark by hand, and the next check proves that the text shows the difference. Only
    // then does its return tell that the event has set it.
    markHudButton("button_dailyGoals", false);
    EXPECT_NE(client.textOf("button_dailyGoals"), marked);
    client.event(GM_E_ENTER_MAINLAND);
    EXPECT_EQ(client.textOf("button_dailyGoals"), marked);
}
