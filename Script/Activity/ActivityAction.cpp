/*
 * Turns an activity's id into the function that opens its screen. The lookup has two steps:
 * `itemTypeList` gives the type for the id, then `kActions` gives the action for that type, so a
 * type must be spelled alike in both tables. The small functions between them adapt calls to the
 * main menu, the instance manager and the UI router to the plain `void (*)()` that the table
 * holds.
 */
#include "Script/Activity/ActivityAction.h"

#include <algorithm>
#include <map>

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
// What a tap on an activity does, by its id.
const std::map<int, std::string_view> itemTypeList = {
    {6210, "ppve"},          {6240, "world_boss_noon"}, {6250, "pvptop"},
    {6260, "pvp"},           {6270, "hero_instance"},   {6290, "activity_undergroundcity"},
    {6300, "tower_defence"}, {6310, "ares_pagoda"},     {6320, "hunter"},
    {6330, "expedition"},    {6340, "escort"},          {6350, "monster_invade"},
};

// Without a main menu layer the tap opens nothing; the three functions below test for it in the
// same way.
void onPPVELayerOpen() {
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowPPVELayer();
}

void onPVPLayerOpen() {
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowPVPLayer();
}

void onHunterOpen() {
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowHunterDungeonLayer(true);
}

void onEscortOpen() {
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowEscortLayer(true);
}

// Until the TimeManager is inited, a tap just pushes the waiting layer for CSPingReq. Nothing here
// goes on to the entrance once that wait ends.
void onPvpTopOpen() {
    if (!TimeManager::Get()->isInited()) return PushOneWaitingLayer("CSPingReq");
    InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_BESTFIGHTER);
}

void onUndergroundOpen() { InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_UNDERGROUND); }
void onMonsterInvade() { InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_MONSTERINVADE); }
void onAresPagodaOpen() { showUILayerByTag(UITagTable::AresPagodaLayer, true); }
void onExpeditionOpen() { showUILayerByTag(UITagTable::FairyExpeditionLayer, true); }

constexpr ActivityAction kActions[] = {
    {"ppve", onPPVELayerOpen},
    {"pvp", onPVPLayerOpen},
    {"tower_defence", OpenCityDefenceRoomList},
    {"world_boss_noon", OpenCoinBossRankLayer},  // the gold boss, on purpose
    {"pvptop", onPvpTopOpen},
    {"hero_instance", openHeroInstanceListLayer},
    {"activity_undergroundcity", onUndergroundOpen},
    {"ares_pagoda", onAresPagodaOpen},
    {.type = "hunter", .open = onHunterOpen, .closesCalendarFirst = true},
    {"expedition", onExpeditionOpen},
    {.type = "escort", .open = onEscortOpen, .closesCalendarFirst = true},
    {"monster_invade", onMonsterInvade},
};
}  // namespace

// For example, 6330 gives "expedition", which gives `onExpeditionOpen`. An id outside the list and
// a type without a row both end in null. The pointer leads into a static table, so it stays valid
// and the caller must not delete it.
const ActivityAction* actionOfActivity(int id) {
    const auto type = itemTypeList.find(id);
    if (type == itemTypeList.end()) return nullptr;
    const auto action = std::ranges::find(kActions, type->second, &ActivityAction::type);
    return action == std::end(kActions) ? nullptr : action;
}
