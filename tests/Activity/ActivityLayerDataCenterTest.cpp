/*
 * Checks the states of the activities without opening a screen: which are open, what text they
 * show and whether the hero's level lets them in. The hero and the server's replies are set
 * through `client`, and the states are then read from the data center.
 */
#include "Script/Activity/ActivityLayerDataCenter.h"
#include "tests/ClientTest.h"

namespace {
using namespace ActivityLayerDataCenter;
using ActivityStateTest = ClientTest;
}  // namespace

TEST_F(ActivityStateTest, OnlyTheTimedArenaCanBeClosed) {
    client.run("hero level 24");
    updateActivityStateData();
    ASSERT_EQ(Items().size(), 11u);
    // Checks both directions at once: 6250 is closed, and no other activity is.
    for (auto [id, state] : Items()) EXPECT_EQ(state == ActivityState::closed, id == 6250) << id;
    EXPECT_EQ(GetOneActivityItemStateContent(6250).text, "Closed");
    EXPECT_EQ(GetOneActivityItemStateContent(6350).text, "Open");
    EXPECT_FALSE(IsUserLevelCanEnter(6350).allowed);

    client.run("hero level 25");
    InitAllData();  // holds on to what it has
    EXPECT_EQ(GetOneDailyActivityItemState(6250), ActivityState::closed);
    updateActivityStateData();
    EXPECT_EQ(GetOneDailyActivityItemState(6250), ActivityState::open);

    client.logout();
    EXPECT_TRUE(Items().empty());
}

TEST_F(ActivityStateTest, AWindowOpensTheArenaBelowItsLevel) {
    client.run("hero level 24");
    // The window ends 60 seconds from now. It opens the activity at level 24, yet entering remains
    // barred, so state and permission are separate answers.
    client.run("receive CSGetSpecActivityTimeRsp interval { id: 6250 ac_time { end_time: ${now+60} } }");
    EXPECT_EQ(GetOneDailyActivityItemState(6250), ActivityState::open);
    EXPECT_FALSE(IsUserLevelCanEnter(6250).allowed);
}

TEST_F(ActivityStateTest, AnIdWithoutARowHasNothingAndIsClosed) {
    InitAllData();
    EXPECT_EQ(GetOneActivityItemName(6260), std::nullopt);
    EXPECT_EQ(GetOneActivityItemIcon(6260), std::nullopt);
    EXPECT_EQ(GetOneActivityItemStateContent(6260).text, "Closed");
    EXPECT_FALSE(isActivityTypeNotZero(6260));
    EXPECT_EQ(GetOneActivityItemIcon(6350), "map_ui_system_icon_FRAME_ICON_MONSTERATTACK");
    EXPECT_EQ(client.call("getCityDefendOpenLv"), Values{40});
}
