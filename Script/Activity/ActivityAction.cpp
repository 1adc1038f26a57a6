#include "Script/Activity/ActivityAction.h"

#include <algorithm>

#include "Script/Activity/ActivityLayerDataCenter.h"
#include "Script/Instance/CoinBoss/CoinBossRankLayer.h"
#include "Script/Instance/HeroInstance/HeroInstanceListLayer.h"
#include "Script/Rooms/CityDefendRoomListLayer.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/InstanceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"

namespace {
template <auto show, auto... arguments>
void showHostScreen() {
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) (menu->*show)(arguments...);
}

void onPvpTopOpen() {
    if (!TimeManager::Get()->isInited()) return PushOneWaitingLayer("CSPingReq");
    InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_BESTFIGHTER);
}

void onUndergroundOpen() { InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_UNDERGROUND); }
void onMonsterInvade() { InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_MONSTERINVADE); }
void onAresPagodaOpen() { showUILayerByTag(UITagTable::AresPagodaLayer, true); }
void onExpeditionOpen() { showUILayerByTag(UITagTable::FairyExpeditionLayer, true); }

constexpr ActivityAction kActions[] = {
    {"ppve", showHostScreen<&MainMenuLayer::ShowPPVELayer>},
    {"pvp", showHostScreen<&MainMenuLayer::ShowPVPLayer>},
    {"tower_defence", OpenCityDefenceRoomList},
    {"world_boss_noon", OpenCoinBossRankLayer},  // the gold boss, on purpose
    {"pvptop", onPvpTopOpen},
    {"hero_instance", openHeroInstanceListLayer},
    {"activity_undergroundcity", onUndergroundOpen},
    {"ares_pagoda", onAresPagodaOpen},
    {"hunter", showHostScreen<&MainMenuLayer::ShowHunterDungeonLayer, true>, true},
    {"expedition", onExpeditionOpen},
    {"escort", showHostScreen<&MainMenuLayer::ShowEscortLayer, true>, true},
    {"monster_invade", onMonsterInvade},
};
}  // namespace

const ActivityAction* actionOfActivity(int id) {
    const auto type = itemTypeList.find(id);
    if (type == itemTypeList.end()) return nullptr;
    const auto action = std::ranges::find(kActions, type->second, &ActivityAction::type);
    return action == std::end(kActions) ? nullptr : action;
}
