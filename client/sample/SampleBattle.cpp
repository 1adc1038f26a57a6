// A battle for whoever drives the client:
//
//   call battle 60             the hero and a friend fight; both have 60 percent of their hit points left
//   call winBattle             the victory screen, from which backToTown ends the battle
//   tap BattleUI/backToTown    a hero who has fallen (call battle 0) gets a tip there
#include <algorithm>

#include "client/ClientError.h"
#include "host/services/GameApi.h"
#include "host/services/LevelManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"

namespace {
Layer* battleScreen(bool create) {
    return bridge::call("showUILayerByName", "BattleUILayer", create).as<Layer*>().value_or(nullptr);
}

void enterLevel(Layer* screen, std::initializer_list<PlayerId> fighters) {
    LevelLayer* level = LevelLayer::create();
    screen->addChild(level);
    Figure figure;
    figure.setFightElf(0, true);
    for (PlayerId fighter : fighters) level->addPlayer(fighter, figure);
    LevelManager::sShareInstance()->enter(level, {.ppve = true});
}

// The less is left of a fighter, the greater his rage.
void battle(int percent) {
    Layer* screen = battleScreen(true);
    if (!screen) throw ClientError("there is no main scene, log in first");
    percent = std::clamp(percent, 0, 100);
    OtherPlayer hero;
    hero.uid = UserData::getUserId();
    hero.totalHp = UserData::getHeroTotalHp();
    hero.currentHp = hero.totalHp * percent / 100;
    hero.totalRagePoint = hero.secTotalRagePoint = 1000;
    hero.currentRagePoint = 1000 - 10 * percent;
    OtherPlayer companion = hero;
    companion.uid = PlayerIdMake(100002, 1700000000, 701);
    companion.type = 4;
    companion.name = "Mira";
    UserData::Get()->setFighter(hero);
    GameApi::setOtherPlayers({companion});
    XLogicManager::sharedManager()->setIsBattleFinish(false);
    if (!LevelManager::sShareInstance()->getCurrentLevelLayer()) enterLevel(screen, {hero.uid, companion.uid});
    bridge::call("initLayer");
}

Layer* runningBattle() {
    Layer* screen = battleScreen(false);
    if (!screen) throw ClientError("there is no battle");
    return screen;
}

void leaveBattle() {
    runningBattle();
    bridge::call("unRegisterBattleHandlers");
    for (const Weak<Layer>& screen : MainMenuLayer::getMainMenuLayer()->battleScreens())
        if (screen) screen->removeFromParent();
    LevelManager::sShareInstance()->enter(nullptr, {});
    if (UserData::getHeroHp() == 0) bridge::call("DeathTipSystem_SetBackToTown");
    NotificationCenter::defaultCenter()->broadcast(GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER);
}

void winBattle() {
    Layer* screen = runningBattle();
    XLogicManager::sharedManager()->setIsBattleFinish(true);
    Layout* victory =
        RIDUD::UIManager::sharedManager()->createUILayoutFromFile("UIplist/BattleWin.plist", screen, "BattleWin", true);
    if (auto* back = victory ? victory->FindChildObjectByName<Button>("backToTown") : nullptr)
        back->setHostHandler(leaveBattle);
}
}  // namespace

BRIDGE_FUNCTION(battle);
BRIDGE_FUNCTION(winBattle);
BRIDGE_FUNCTION(leaveBattle);
