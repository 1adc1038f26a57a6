// The world boss for whoever drives the client:
//
//   call enterWorldBoss false      the entrance map, where OnPressWorldBossPortal leads on
//   call enterWorldBoss true       the battle
//   call leaveWorldBoss            back to town from either
#include "client/ClientError.h"
#include "client/ConsoleScript.h"
#include "client/fields/World.h"
#include "host/services/MainMenuLayer.h"
#include "runtime/bridge/Bridge.h"

namespace {
Layer* screenNamed(const char* name) {
    const MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer();
    if (!menu) throw ClientError("there is no main scene, log in first");
    return menu->findUILayerByTag(bridge::global("UITagTable")[name]["tag"].as<int>().value_or(0));
}

void leaveWorldBoss() {
    for (const char* name : {"WorldBossRemainTimeLayer", "WorldBossDamageLayer", "WorldBossHPLayer",
                             "WorldBossFailLayer", "WorldBossOverLayer"})
        if (Layer* screen = screenNamed(name)) screen->removeFromParent();
    if (screenNamed("BattleUILayer")) bridge::call("leaveBattle");
    for (const char* name : {"GameUILayer", "ChatToolbar"})
        if (Layer* screen = screenNamed(name)) screen->setVisible(true);
    setWorld("entrance", "none");
    note("atWorldBossPortal", 0);
}

void enterWorldBoss(bool inBattle) {
    leaveWorldBoss();
    if (inBattle) bridge::call("battle", 100);
    setWorld(inBattle ? "level" : "entrance", "worldBoss");
    note("atWorldBossPortal", !inBattle);  // the sample server tells the two bosses' battles apart by these
    note("inGoldBossLobby", 0);
    bridge::call("OnEnterWorldBoss", inBattle);
}
}  // namespace

BRIDGE_FUNCTION(enterWorldBoss);
BRIDGE_FUNCTION(leaveWorldBoss);
