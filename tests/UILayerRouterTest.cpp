/*
 * Tests the router that turns a name or a tag into a screen or an action. Screens come back as a
 * layer, while actions such as walking to a dungeon give no layer and are seen in the log. Hiding
 * and showing by tag act on a screen that is already open, and after a logout these calls must
 * come back empty-handed without failing.
 */
#include "Script/Common/Screen.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/GameManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using UILayerRouterTest = ClientTest;

TEST_F(UILayerRouterTest, ShowsScreensByNameAndRunsNamedActions) {
    GameManager::Get()->setHasHero(false);
    Layer* rename = showUILayerByName("ChangeNameLayer", true);
    ASSERT_TRUE(rename);
    // Asking for an open screen gives back the same layer, not a second one.
    EXPECT_EQ(showUILayerByName("ChangeNameLayer", true), rename);
    EXPECT_EQ(showUILayerByName("NoSuchLayer", true), nullptr);
    EXPECT_EQ(showUILayerByName("NormalFBTranspoint", true), nullptr);  // without a hero nothing walks
    // True although no layer came back above: the name is known as an action, even when there is
    // no hero to carry it out.
    EXPECT_TRUE(showUILayerByHardCode("NormalFBTranspoint"));
    GameManager::Get()->setHasHero(true);
    showUILayerByName("EliteFBTranspoint", true);
    showUILayerByName("EnterUnderCity", true);
    EXPECT_EQ(logged("the hero walks to the elite dungeons"), 1);
    // The request made without a hero was dropped, not kept until there was one.
    EXPECT_EQ(logged("the hero walks to the normal dungeons"), 0);
    EXPECT_EQ(logged("onEnterSpecialEntrance " + std::to_string(ENTERANCE_UNDERGROUND)), 1);
}

TEST_F(UILayerRouterTest, HidingKeepsTheScreenWithItsState) {
    client.open("ChangeNameLayer");
    client.type("NameInput", "Mira");
    EXPECT_TRUE(HideOneLayerByTag(UITagTable::ChangeNameLayer));
    // A hidden screen can't be read by the client, yet its text is still there once it is shown
    // again.
    EXPECT_THROW(client.textOf("NameInput"), ClientError);
    EXPECT_TRUE(ShowOneLayerByTag(UITagTable::ChangeNameLayer));
    EXPECT_EQ(client.textOf("NameInput"), "edit \"Mira\"");
    // This screen was not opened, so there is nothing to hide.
    EXPECT_FALSE(HideOneLayerByTag(UITagTable::FriendUILayer));
}

TEST_F(UILayerRouterTest, ATagHasOneRouteOnly) {
    // Building a Route enters it at once, so a second one for the same tag throws in its
    // constructor. The first route must survive that, as the line after shows.
    EXPECT_THAT([] { Route(UITagTable::ChangeNameLayer, [] {}); },
                testing::ThrowsMessage<bridge::Error>(testing::EndsWith(" ChangeNameLayer is entered twice")));
    EXPECT_TRUE(showUILayerByTag(UITagTable::ChangeNameLayer, true));
}

TEST_F(UILayerRouterTest, ATagWithoutARouteSaysSoInTheLog) {
    EXPECT_EQ(showUILayerByTag(UITagTable::SkillEquipLayer, true), nullptr);
    EXPECT_EQ(logged("no screen opens by the tag 10022 SkillEquipLayer"), 1);
    for (int tag : {UITagTable::DailyTaskLayer, UITagTable::SkillSelectLayer, UITagTable::ElfExploerLayer})
        EXPECT_EQ(showUILayerByTag(tag, true), nullptr);
}

TEST_F(UILayerRouterTest, TheSkillScreenGoesByTheHerosClass) {
    auto showAs = [](int heroClass) {
        // Works on the current record and changes only the class, so the rest of the hero stays as
        // it was.
        UserInfo hero = UserData::GetUserInfo();
        hero.type = heroClass;
        UserData::SetUserInfo(hero);
        showUILayerByTag(UITagTable::SkillLayer, true);
    };
    showAs(6);
    EXPECT_TRUE(client.isOpen("SkillEquipLayer"));
    EXPECT_FALSE(client.isOpen("SkillUpgradeLayer"));
    showAs(7);
    EXPECT_TRUE(client.isOpen("SkillUpgradeLayer"));
    // One request for each of the two openings, whichever screen came up.
    EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 2);  // the mark of a new skill goes
    EXPECT_EQ(logged("StopHeroMove"), 2);
}

TEST_F(UILayerRouterTest, WithoutAMainMenuLayerNothingFails) {
    client.logout();
    EXPECT_EQ(showUILayerByTag(UITagTable::ChangeNameLayer, true), nullptr);
    EXPECT_EQ(getUILayerByTag(UITagTable::ChangeNameLayer, true), nullptr);
    hideUILayerByTag(UITagTable::ChangeNameLayer);
    EXPECT_FALSE(ShowOneLayerByTag(UITagTable::ChangeNameLayer));
}
