/*
 * Drives the menus that open from the buttons of the main screen: which icons they offer, where
 * they stand, how they close and what the buttons show meanwhile. The fixture starts with no
 * function unlocked; tests unlock what they need and send an event where the buttons must catch
 * up. A menu comes with a listener layer that takes the next touch and outlives the menu for a
 * moment, hence the ticks of 0.15 after closing.
 */
#include "Script/GameConfig/PopUpMenuData.h"
#include "Script/GameConfig/uiTagDefine.h"
#include "Script/PopUpMenuLayer.h"
#include "host/engine/AspriteManager.h"
#include "host/engine/Scheduler.h"
#include "host/services/Constants.h"
#include "host/services/InstanceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/Unlocks.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "tests/ClientTest.h"

using testing::HasSubstr;
using testing::Not;

namespace {
class PopUpMenuTest : public ClientTest {
protected:
    PopUpMenuTest() { unlock({}); }
    static void unlock(std::set<int> functions) { UIControlAppearControler::Get()->setUnlocked(std::move(functions)); }
    static Button* hudButton(const char* name) {
        return RIDUD::UIManager::sharedManager()->getUILayout("MainMenu")->FindChildObjectByName<Button>(name);
    }
    // The names of the icons, in their order.
    std::vector<std::string> icons() const {
        // Stays empty when no menu is open. Children whose companion is no control are passed
        // over.
        std::vector<std::string> names;
        if (Layout* menu = RIDUD::UIManager::sharedManager()->getUILayout("PopUpMenuLayer"))
            for (Node* icon : menu->getCurrentNode()->getChildren())
                if (auto* control = dynamic_cast<Control*>(icon->getCompanion())) names.push_back(control->name());
        return names;
    }
};
}  // namespace

TEST_F(PopUpMenuTest, OffersTheFeaturesThatAreOpenAndEndsWithTheChoice) {
    // Taken before the menu opens, to show at the end that no timer is left behind.
    const int timers = Scheduler::timerCount();
    // Function 22 adds a fourth icon to the three that are open without it.
    unlock({22});
    client.tap("button_fairy");
    EXPECT_THAT(icons(), testing::ElementsAre("fairylist", "skill", "evolve", "decomposition"));
    client.tap("skill");
    EXPECT_TRUE(client.isOpen("AwakeSkillLayer"));
    EXPECT_FALSE(client.isOpen("PopUpMenuLayer"));
    EXPECT_EQ(logged("tutorial event skill"), 1);
    client.tick(0.15);
    EXPECT_FALSE(client.isOpen("PopUpMenuListenerLayer"));
    EXPECT_EQ(Scheduler::timerCount(), timers);
}

TEST_F(PopUpMenuTest, TheNextTouchClosesItAndDoesNothingElse) {
    for (const char* touched : {"button_fairy", "button_activity"}) {
        client.tap("button_fairy");
        ASSERT_TRUE(client.isOpen("PopUpMenuLayer"));
        // The touch may add a single line to the log; more would mean that the button under it had
        // acted too.
        const size_t lines = Log::lines().size();
        client.tap(touched);
        EXPECT_FALSE(client.isOpen("PopUpMenuLayer"));
        EXPECT_EQ(Log::lines().size(), lines + 1) << "only the note that a layer took the touch";
        client.tick(0.15);
    }
}

TEST_F(PopUpMenuTest, ASingleFeatureOpensAtOnceAndLendsTheButtonItsIcon) {
    unlock({21});
    // The event makes the buttons catch up with what is unlocked. pvpMain has one open feature and
    // takes its icon; button_fairy has several and keeps its own.
    client.event(GM_ATTR_HERO_LEVEL_UPDATE);
    EXPECT_THAT(client.textOf("pvpMain"), HasSubstr("ICON_PVAITOP"));
    EXPECT_THAT(client.textOf("button_fairy"), HasSubstr("FRAME_ICON_FAIRY"));
    client.tap("pvpMain");
    EXPECT_FALSE(client.isOpen("PopUpMenuLayer"));
    EXPECT_TRUE(client.isOpen("PeakArenaRankLayer"));
    client.run("receive CSTopPVAIListRsp\ntap BUTTON_CLOSE");

    unlock({});
    // The button is still there, since no event has followed the change, so the tap has to cope
    // with a menu that would be empty.
    client.tap("pvpMain");
    EXPECT_EQ(logged("message: no available button"), 1);
    client.event(GM_E_ENTER_MAINLAND);
    EXPECT_THAT(client.show(), Not(HasSubstr("pvpMain:")));
}

TEST_F(PopUpMenuTest, TheArenasAreAwayWhileTheHeroIsInTheBestFighterArena) {
    unlock({6, 21});
    InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_BESTFIGHTER);
    client.event(GM_E_ENTER_MAINLAND);
    EXPECT_THAT(client.show(), Not(HasSubstr("pvpMain:")));
}

TEST_F(PopUpMenuTest, StandsBesideItsButton) {
    MenuGroup lotteries = *std::ranges::find(menuGroups, MenuGroup::left, &MenuGroup::menu);
    // Rebuilt from icon and tag, the items lose their other fields. This is a copy, and a tap on
    // the button would open the unchanged group, so the loop below opens this one directly.
    for (auto& item : lotteries.items) item = {item.iconTexture, item.tag};  // as if both were running
    unlock({6, 21});
    // The gap to the button is 10. Above it: 500 - 200 / 2 = 400 and 300 + 40 + 10 = 350. To its
    // right: 500 + 40 + 10 = 550 and 300 - 200 / 2 = 200. Two icons to its left: 500 - 40 - 10 -
    // 70 = 380 and 300 - 135 / 2 = 232.5. Scale 2 doubles the gap as well.
    const struct {
        const char* button;  // 80 by 80
        Point at;
        float scale;
        Point menu;  // its lower left corner
    } cases[] = {
        {"button_fairy", {500, 300}, 1, {400, 350}},  // three icons of 60 with margins of 5: 200 by 70
        {"button_fairy", {500, 200}, 2, {300, 300}},  // all of it twice as large
        {"button_fairy", {900, 300}, 1, {740, 350}},  // its right edge stays 20 inside the screen
        {"reward", {500, 300}, 1, {550, 200}},        // three
        {"ringMain", {500, 300}, 1, {380, 232.5f}},   // two
        {"exchangeshop", {500, 300}, 1, {380, 300}},  // three, upwards from the button's middle
        {"pvpMain", {500, 300}, 1, {432.5f, 180}},    // two
    };
    for (const auto& one : cases) {
        RIDUD::UIManager::sharedManager()->setScaleFactor(one.scale);
        hudButton(one.button)->setVisible(true);
        hudButton(one.button)->getCurrentNode()->setPosition(one.at);
        if (one.button == std::string_view(lotteries.button))
            openPopUpMenu(lotteries, *hudButton(one.button));
        else
            client.tap(one.button);
        ASSERT_TRUE(client.isOpen("PopUpMenuLayer")) << one.button;
        Node* menu = MainMenuLayer::getMainMenuLayer()->findUILayerByTag(UITagTable::PopUpMenuLayer);
        EXPECT_EQ(menu->getPosition(), one.menu)
            << one.button << " " << menu->getPosition().x << " " << menu->getPosition().y;
        client.tap(one.button);
        client.tick(0.15);
    }
}

TEST_F(PopUpMenuTest, MarksWhatWaits) {
    UserInfo hero = UserData::GetUserInfo();
    hero.m_level_lottery_time = 1;
    UserData::SetUserInfo(hero);
    client.event(GM_E_ENTER_MAINLAND);
    EXPECT_THAT(client.textOf("reward"), HasSubstr("(tip)"));
    client.tap("reward");
    EXPECT_THAT(client.textOf("lvlottery"), HasSubstr("(tip)"));
    EXPECT_THAT(client.textOf("7day"), Not(HasSubstr("(tip)")));
    // No event follows this change; closing the menu is what refreshes the button's mark.
    UserData::SetUserInfo({});
    client.tap("reward");  // closes
    EXPECT_THAT(client.textOf("reward"), Not(HasSubstr("(tip)")));
}

TEST_F(PopUpMenuTest, OpensAfreshWhenTheSceneWentUnderIt) {
    client.tap("button_fairy");
    client.login();
    EXPECT_FALSE(client.isOpen("PopUpMenuLayer"));
    client.tap("button_fairy");
    EXPECT_EQ(icons().size(), 3u);
    // By now the listener of a closed menu would be gone; that of the new menu must still be
    // there.
    client.tick(0.15);
    EXPECT_TRUE(client.isOpen("PopUpMenuListenerLayer"));
}

TEST_F(PopUpMenuTest, EveryIconIsInItsSheet) {
    for (const MenuGroup& group : menuGroups) {
        EXPECT_NE(AspriteManager::getInstance()->sheetOf(group.iconTexture), "") << group.iconTexture;
        for (const SubMenuItem& item : group.items)
            EXPECT_NE(AspriteManager::getInstance()->sheetOf(item.iconTexture), "") << item.iconTexture;
    }
}
