/*
 * Runs the battle screen against a made-up level and checks its bars, gauges and teammate panels.
 * A test sets the hero or the list of other players, lets the clock tick and reads the nodes,
 * because the screen polls once a second and then glides to new values. Entering a level starts
 * the polling and a separate call stops it. The hero, the level and the layout are state shared
 * through the host's managers, so changes to a local copy must be handed over first.
 */
#include "Script/UILayer/LuaPlayerInfo.h"
#include "host/engine/Scheduler.h"
#include "host/services/GameApi.h"
#include "host/services/LevelManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
// Both gauges get a maximum of 1000 and the hit points one of 100, so an expected scale is the
// value divided by that: 50 hit points give 0.5.
OtherPlayer fighter(int id, int hp, int side = 1) {
    OtherPlayer player;
    player.uid = PlayerIdMake(id, 0, 0);
    player.type = 3;
    player.name = "P" + std::to_string(id);
    player.battleSide = side;
    player.currentHp = hp;
    player.totalHp = 100;
    player.totalRagePoint = player.secTotalRagePoint = 1000;
    return player;
}

class BattleTest : public ClientTest {
protected:
    BattleTest() {
        // Takes over the id of the logged-in user before the record is stored, since the screen
        // looks up the hero's figure in the level by it.
        hero.uid = UserData::getUserId();
        UserData::Get()->setFighter(hero);
        client.open("BattleUILayer");
    }
    void enter(LevelKind kind) {
        auto* level = LevelLayer::create();
        MainMenuLayer::getMainMenuLayer()->addChild(level);
        // The level has to be current before initLayer runs, because its kind decides who counts
        // as a teammate.
        LevelManager::sShareInstance()->enter(level, kind);
        bridge::call("initLayer");
    }
    void nextSecond(std::vector<OtherPlayer> players = {}) {
        // The list goes in before the tick, so the poll within that second already sees it.
        GameApi::setOtherPlayers(std::move(players));
        client.tick(1);
    }
    static Node* node(const std::string& control) {
        return RIDUD::UIManager::sharedManager()
            ->getUILayout("BattleUI")
            ->FindChildObjectByName(control)
            ->getCurrentNode();
    }
    // The names on the panels that show, "-" for a hidden one.
    static std::string panels() {
        auto* layout = RIDUD::UIManager::sharedManager()->getUILayout("BattleUI");
        std::string names;
        for (int slot = 1; slot <= 3; ++slot) {
            auto* name = layout->FindChildObjectByName<Label>("teammeatNameLabel" + std::to_string(slot));
            const bool isShown = node("TeammeatContainer" + std::to_string(slot))->isVisible();
            // Tells a hidden panel from one that shows without a name, which is "?".
            names += !isShown ? "-" : name->isVisible() ? name->text() : "?";
        }
        return names;
    }
    OtherPlayer hero = fighter(0, 100);
};
}  // namespace

TEST_F(BattleTest, HitPointsGlideAndShrinkToTheLeft) {
    const Point middle = node("hpBar")->getPosition();
    hero.currentHp = 80;
    UserData::Get()->setFighter(hero);
    enter({});
    EXPECT_FLOAT_EQ(node("hpBar")->getScaleX(), 0.8f);
    // A node scales about its middle, so the bar must also move to keep its left end in place.
    // Losing 20% shifts it by half of that, 100.
    EXPECT_EQ(node("hpBar")->getPosition(), (Point{middle.x - 100, middle.y}));

    hero.currentHp = 40;
    UserData::Get()->setFighter(hero);
    // The poll at one second sees 40 and the glide starts from 0.8; after 0.2 seconds more the bar
    // is still on its way.
    client.tick(1.2);
    EXPECT_LT(node("hpBar")->getScaleX(), 0.7f);
    EXPECT_GT(node("hpBar")->getScaleX(), 0.5f);
    client.tick(0.4);
    EXPECT_FLOAT_EQ(node("hpBar")->getScaleX(), 0.4f);

    XLogicManager::sharedManager()->setIsBattleFinish(true);
    // Once the battle is finished the bar stops following, so the drop to 0 isn't shown.
    hero.currentHp = 0;
    UserData::Get()->setFighter(hero);
    client.tick(2);
    EXPECT_FLOAT_EQ(node("hpBar")->getScaleX(), 0.4f);
}

TEST_F(BattleTest, AGaugeShowsAndMovesOnlyWithItsElf) {
    hero.secCurrentRagePoint = 300;
    UserData::Get()->setFighter(hero);
    enter({});
    auto* level = LevelManager::sShareInstance()->getCurrentLevelLayer();
    nextSecond();  // the level doesn't know the hero's figure yet
    // The figure is there now but has no elf out, so a filled gauge still stays hidden.
    level->addPlayer(hero.uid, {});
    hero.currentRagePoint = 500;
    UserData::Get()->setFighter(hero);
    nextSecond();
    for (const char* part : {"rageBar", "rageBackBar", "secRageBar", "secRageBackBar"})
        EXPECT_FALSE(node(part)->isVisible()) << part;

    // Index 0 belongs to the first gauge and index 1 to the second. The first shows 500 of 1000.
    level->getPlayer(hero.uid)->setFightElf(0, true);
    client.tick(1.1);
    EXPECT_TRUE(node("rageBar")->isVisible());
    EXPECT_TRUE(node("rageBackBar")->isVisible());
    EXPECT_FLOAT_EQ(node("rageBar")->getScaleX(), 0.5f);
    EXPECT_FALSE(node("secRageBar")->isVisible());

    level->getPlayer(hero.uid)->setFightElf(1, true);
    client.tick(1);
    EXPECT_TRUE(node("secRageBar")->isVisible());
    EXPECT_FLOAT_EQ(node("secRageBar")->getScaleX(), 0.3f);  // as it was all the time
}

TEST_F(BattleTest, TeammatesKeepTheirPanelsAndNewcomersTakeTheFirstFreeOne) {
    enter({.ppve = true});
    EXPECT_EQ(panels(), "---");
    nextSecond({fighter(1, 100)});
    EXPECT_EQ(panels(), "P1--");
    // The order of the list doesn't matter: P1 keeps the first panel though P2 comes before it
    // now.
    nextSecond({fighter(2, 100), fighter(1, 100)});
    EXPECT_EQ(panels(), "P1P2-");
    nextSecond({fighter(2, 100)});
    EXPECT_EQ(panels(), "-P2-");
    // P2 stays in the middle, P3 and P4 fill the gaps on either side, and P5 has to wait.
    nextSecond({fighter(2, 100), fighter(3, 50), fighter(4, 100), fighter(5, 100)});
    EXPECT_EQ(panels(), "P3P2P4");  // there is no fourth panel
    // A panel given to a newcomer is set at once, with no glide from its last owner's value.
    EXPECT_FLOAT_EQ(node("teammeatHpBar1")->getScaleX(), 0.5f);
    // P2 has left, so P5 gets the middle panel.
    nextSecond({fighter(3, 50), fighter(4, 100), fighter(5, 20)});
    EXPECT_EQ(panels(), "P3P5P4");
    EXPECT_FLOAT_EQ(node("teammeatHpBar2")->getScaleX(), 0.2f);
    nextSecond({fighter(3, 10), fighter(4, 100), fighter(5, 20)});
    client.tick(0.6);
    EXPECT_FLOAT_EQ(node("teammeatHpBar1")->getScaleX(), 0.1f);

    OtherPlayer stranger = fighter(6, 100);
    // A fighter of type 0 still takes a panel, but its name stays hidden.
    stranger.type = 0;
    nextSecond({stranger, fighter(4, 100), fighter(5, 20)});
    EXPECT_EQ(panels(), "?P5P4");
    nextSecond({});
    EXPECT_EQ(panels(), "---");
}

TEST_F(BattleTest, WhoIsATeammateDependsOnTheLevel) {
    const struct {
        LevelKind kind;
        const char* shown;
    } cases[] = {
        {{.ppve = true}, "P1P2P3"},
        {{.cityDefend = true}, "P1P2P3"},
        {{.guildInstance = true}, "P1P2P3"},
        {{.pvp = true}, "P1P3-"},
        {{.mandPK = true}, "P1P3-"},
        {{.commonPK = true}, "P1P3-"},
        {{.bestFighter = true}, "P1P3-"},
        {{.pvp = true, .kingOfWar = true}, "P1P2P3"},
        {{.pve = true}, "---"},
    };
    UserInfo record = UserData::GetUserInfo();
    // The hero is on side 1. In fights between players the fighter of side 2 is left out and the
    // one of side 3 is kept; kingOfWar lifts that rule even with pvp set.
    record.battleSide = 1;
    UserData::SetUserInfo(record);
    int row = 0;
    for (const auto& [kind, shown] : cases) {
        enter(kind);
        nextSecond({fighter(1, 100, 1), fighter(2, 100, 2), fighter(3, 100, 3)});
        EXPECT_EQ(panels(), shown) << "row " << row;
        // Stops the polling so that the next row starts afresh with its own kind of level.
        bridge::call("unRegisterBattleHandlers");
        ++row;
    }
}

TEST_F(BattleTest, RunsOnceUntilItIsStoppedAndWaitsForItsLayout) {
    const int timers = Scheduler::timerCount();
    enter({.ppve = true});
    nextSecond({fighter(1, 100)});
    // A second start must neither add a timer nor clear the panels.
    bridge::call("initLayer");
    EXPECT_EQ(panels(), "P1--");
    EXPECT_EQ(Scheduler::timerCount(), timers + 1);
    bridge::call("unRegisterBattleHandlers");
    EXPECT_EQ(Scheduler::timerCount(), timers);

    client.hostRemoves("BattleUILayer");
    // Without a layout the timer runs all the same and finds nothing to draw on. The panels fill
    // once the screen is opened again, with no further initLayer.
    bridge::call("initLayer");
    nextSecond({fighter(1, 100)});
    EXPECT_EQ(Scheduler::timerCount(), timers + 1);
    client.open("BattleUILayer");
    nextSecond({fighter(2, 100)});
    EXPECT_EQ(panels(), "P2--");
}

TEST_F(BattleTest, OfATeammateOnlyChangedValuesAreFollowedAndNeverHisMaximum) {
    enter({.ppve = true});
    LevelManager::sShareInstance()->getCurrentLevelLayer()->addPlayer(hero.uid, {});
    OtherPlayer teammate = fighter(1, 100);
    nextSecond({teammate});
    teammate.currentHp = 50;
    // The maximum is kept from the first sight of the teammate: 50 / 100 = 0.5, where the new one
    // would give 0.25.
    teammate.totalHp = 200;
    nextSecond({teammate});
    client.tick(0.6);
    EXPECT_FLOAT_EQ(node("teammeatHpBar1")->getScaleX(), 0.5f);
    EXPECT_EQ(logged("hero == nil"), 0);  // setting a gauge would have looked for his figure
    // Only the hero has a figure in this level, so following the teammate's changed gauge leaves
    // one line in the log.
    teammate.currentRagePoint = 10;
    nextSecond({teammate});
    EXPECT_EQ(logged("hero == nil"), 1);
}

TEST_F(BattleTest, TheButtonOfAWonBattleIsBoundWithEachLayout) {
    for (int battle = 1; battle <= 2; ++battle) {
        auto* layer = Layer::create();
        MainMenuLayer::getMainMenuLayer()->addChild(layer);
        // Each round builds a new layout of the same name, and its button must be bound anew. The
        // log isn't emptied between rounds, so the count equals the round; a double binding would
        // exceed it.
        RIDUD::UIManager::sharedManager()->createUILayoutFromFile("UIplist/BattleWin.plist", layer, "BattleWin", true);
        client.tap("BattleWin/backToTown");
        EXPECT_EQ(logged("onWinToBack"), battle);
    }
}
