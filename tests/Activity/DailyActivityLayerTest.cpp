/*
 * Drives the activity calendar through the simulated client: its layout, its clock, and what a tap
 * on each activity leads to. Tests open the layer at a chosen hero level, tap or change the world,
 * and then look at the screen tree or the log.
 */
#include "Script/Activity/ActivityLayerDataCenter.h"
#include "Script/Activity/DailyActivityLayer.h"
#include "Script/Common/Texts.h"
#include "client/ScreenTree.h"
#include "host/services/TimeManager.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

class DailyActivityLayerTest : public SampleGameTest {
protected:
    void openAt(int level) {
        client.hero("level", level);
        client.open("DailyActivityLayer");
    }
    void tapActivity(int id) {
        const std::string button = "activityList_" + std::to_string(id);
        // A button outside the visible part of the list is brought into view first by scrolling to
        // the end.
        if (findSeen(button).isOutOfView()) client.swipe("scrollList", "end");
        client.tap(button);
    }
};

TEST_F(DailyActivityLayerTest, ActivitiesStandTwoToARowInTheirOrder) {
    openAt(30);
    int place = 0;
    // `place++ / 2` gives the row: the eleven ids fall into rows 0, 0, 1, 1 and so on, with the
    // last one alone in row 5.
    for (int id : {6210, 6340, 6240, 6300, 6310, 6320, 6330, 6290, 6350, 6270, 6250})
        EXPECT_TRUE(client.sees(fillText("scrollList[%d]/activityList_%d", {place++ / 2, id}))) << id;
}

TEST_F(DailyActivityLayerTest, TheClockRunsPastMidnightAndOnlyOnce) {
    // One second before midnight in UTC. The layer is opened twice, and ElementsAre accepts
    // exactly one clock text after the tick.
    client.world("time", 20'000 * 86400 - 1);
    openDailyActivityLayer();
    openDailyActivityLayer();
    client.tick(1.1);
    EXPECT_THAT(client.textsIn("SeverTime"), ElementsAre("Server Time 00:00:00"));
}

TEST_F(DailyActivityLayerTest, BelowItsLevelTheArenaRefusesInItsWindowAndIsDeadOutside) {
    const std::string refusal = "message: Reach level 25 to join in.";
    openAt(24);
    EXPECT_THAT(client.show("activityList_6250"), HasSubstr("particle_effect_taskguide"));
    tapActivity(6250);
    EXPECT_EQ(logged(refusal), 1);
    client.run("world time ${now+4000}");
    // The states are computed anew for the later time before the items are refreshed; the checks
    // below expect the closed look.
    ActivityLayerDataCenter::updateActivityStateData();
    FlushAllItem();
    EXPECT_THAT(client.show("activityList_6250"),
                AllOf(HasSubstr("disabled"), HasSubstr("Closed"), Not(HasSubstr("particle_effect_taskguide"))));
    client.tap("closeBtn");
    EXPECT_TRUE(ActivityLayerDataCenter::Items().empty());
}

TEST_F(DailyActivityLayerTest, ATapLeadsIntoTheActivityAndClosesTheCalendar) {
    // The map runs in the order of the ids. Each tap has to close the calendar, so every round
    // opens it again.
    for (const auto& [id, call] : std::map<int, std::string>{{6290, "onEnterSpecialEntrance 1"},
                                                             {6350, "onEnterSpecialEntrance 4"},
                                                             {6320, "ShowHunterDungeonLayer true"},
                                                             {6340, "ShowEscortLayer true"}}) {
        openAt(60);
        tapActivity(id);
        EXPECT_EQ(logged(call), 1) << call;
        EXPECT_FALSE(client.isOpen("DailyActivityLayer"));
    }
}

TEST_F(DailyActivityLayerTest, TheArenaIsNotEnteredBeforeTheClockIsSet) {
    // Level 60 is well above the 25 that the arena asks for, so the level can't be what stops the
    // hero here.
    openAt(60);
    *TimeManager::Get() = TimeManager();
    tapActivity(6250);
    EXPECT_EQ(logged("onEnterSpecialEntrance 2"), 0);
    EXPECT_FALSE(client.isOpen("DailyActivityLayer"));
    // The tap still closes the calendar, but a ping request shows up in place of the entrance.
    EXPECT_THAT(client.show(), HasSubstr("CSPingReq"));
}

TEST_F(DailyActivityLayerTest, TheScreensOfOtherFeaturesOutlastTheCalendarThatOpenedThem) {
    for (const auto& [id, screen] : std::map<int, std::string>{{6240, "CoinBossRankLayer"},
                                                               {6270, "HeroInstanceListLayer"},
                                                               {6300, "CityDefendRoomListLayer"},
                                                               {6310, "AresPagodaLayer"},
                                                               {6330, "FairyExpeditionLayer"}}) {
        openAt(60);
        tapActivity(id);
        EXPECT_TRUE(client.isOpen(screen)) << screen;
        EXPECT_FALSE(client.isOpen("DailyActivityLayer"));
        // Clears the screen away, so that the next round doesn't start with it still open.
        client.hostRemoves(screen);
    }
}

TEST_F(DailyActivityLayerTest, TheExpeditionsMarkFollowsTheirStatus) {
    openAt(60);
    EXPECT_THAT(client.textOf("activityList_6330"), HasSubstr("(tip)"));
    client.hero("level", 49);
    // The mark is checked again only after this event, which follows the change of level.
    client.run("event GM_EXPEDITION_STATUS");
    EXPECT_THAT(client.textOf("activityList_6330"), Not(HasSubstr("(tip)")));
}
}  // namespace
