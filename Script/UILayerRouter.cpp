/*
 * Finds the function that opens a screen by its tag in one map, which Route objects fill during
 * static initialization. A request by tag goes to the main-menu layer first and comes back through
 * getLuaLayerByTag when the screen is to be opened from here. A request by name is tried as a
 * named action, and only then turned into a tag. The functions at the end make both directions
 * callable for the host.
 */
#include "Script/UILayerRouter.h"

#include <map>

#include "Script/Common/Modules.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/Skill/SkillDataCenter.h"
#include "Script/Skill/SkillEquipLayer.h"
#include "Script/Skill/SkillUpgradeLayer.h"
#include "host/services/Constants.h"
#include "host/services/GameManager.h"
#include "host/services/InstanceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/SpriteFactory.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
// A static inside a function is built on first use. Route objects in other files may be
// constructed before this file's own globals, and a plain global map might not exist yet at that
// time.
std::map<int, std::function<void()>>& routes() {
    static std::map<int, std::function<void()>> rows;
    return rows;
}

// A route with this function counts as known: isRouted is true for it, and getLuaLayerByTag does
// not log the tag as missing.
void nothing() {}

const Route ownRoutes[] = {
    {UITagTable::SkillLayer,
     [] {
         StopHeroMove();
         showSkillLayer();
     }},
    {UITagTable::enterance_bestfighter, [] { InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_BESTFIGHTER); }},
    // Names that are passed around but have no screen, on purpose.
    {UITagTable::ElfExploerLayer, nothing},
    {UITagTable::DailyTaskLayer, nothing},
    {UITagTable::SkillSelectLayer, nothing},
};

// The second parameter is accepted for the caller's sake and has no effect.
void getLuaLayerByTag(int tag, bool) {
    auto row = routes().find(tag);
    if (row == routes().end())
        return hostLog("no screen opens by the tag " + std::to_string(tag) + " " +
                       std::string(UITagTable::nameOf(tag)));
    auto* menu = MainMenuLayer::getMainMenuLayer();
    // A screen that the menu already holds is not opened a second time. Without a menu there is
    // nothing to check, and the route runs.
    if (!menu || !menu->findUILayerByTag(tag)) row->second();
}

void hideLuaLayerByTag() {}

bool setVisible(int tag, bool visible) {
    Node* menu = GetMainMenuLayerNode();
    Node* layer = menu ? menu->getChildByTag(tag) : nullptr;
    if (layer) layer->setVisible(visible);
    return layer != nullptr;
}

// Without a hero nobody walks, yet showUILayerByHardCode still reports the name as handled.
void walkToDungeons(bool normal) {
    if (Hero* hero = GameManager::Get()->getHero()) hero->MoveToSpriteTranspoint(normal);
}
}  // namespace

Route::Route(int tag, std::function<void()> open) {
    // try_emplace keeps the first function for a tag. The later one is not stored but reported
    // with the tag's number and name.
    if (!routes().try_emplace(tag, std::move(open)).second)
        bridge::enteredTwice("route", std::to_string(tag) + " " + std::string(UITagTable::nameOf(tag)));
}

bool isRouted(int tag) { return routes().contains(tag); }

// Null also when the menu returns no layer, so null alone does not tell that the menu is absent.
Layer* showUILayerByTag(int tag, bool create) {
    auto* menu = MainMenuLayer::getMainMenuLayer();
    return menu ? menu->showUILayerByTag(tag, create) : nullptr;
}

Layer* getUILayerByTag(int tag, bool create) {
    auto* menu = MainMenuLayer::getMainMenuLayer();
    return menu ? menu->getUILayerByTag(tag, create) : nullptr;
}

void hideUILayerByTag(int tag) {
    if (auto* menu = MainMenuLayer::getMainMenuLayer()) menu->hideUILayerByTag(tag);
}

// The return value tells that the name was recognised, not that its action had an effect.
bool showUILayerByHardCode(const std::string& name) {
    if (name == "SpriteElfStrengthenPanel")
        SpriteFactory::sharedFactory()->ShowElfPanelWithBackPackLayer();
    else if (name == "NormalFBTranspoint")
        walkToDungeons(true);
    else if (name == "EliteFBTranspoint")
        walkToDungeons(false);
    else if (name == "EnterUnderCity")
        InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_UNDERGROUND);
    else
        return false;
    return true;
}

Layer* showUILayerByName(const std::string& name, bool create) {
    // An action has no layer to return, so null stands for an action that ran as well as for an
    // unknown name. A caller that must tell them apart asks showUILayerByHardCode, which also runs
    // the action.
    if (showUILayerByHardCode(name)) return nullptr;
    auto tag = UITagTable::find(name);
    return tag ? showUILayerByTag(*tag, create) : nullptr;
}

void openSkillScreenOfClass() {
    if (isAdvancedClass(UserData::GetUserType()))
        openSkillUpgradeLayer();
    else
        openSkillEquipLayer();
}

void showSkillLayer() {
    openSkillScreenOfClass();
    OnClickSkillButton();
}

// Both look only among the direct children of the main-menu node and do not create a layer that is
// absent.
bool HideOneLayerByTag(int tag) { return setVisible(tag, false); }
bool ShowOneLayerByTag(int tag) { return setVisible(tag, true); }
Node* GetMainMenuLayerNode() { return SpriteFactory::sharedFactory()->GetMainMenuLayerNode(); }

BRIDGE_FUNCTION(getLuaLayerByTag);
BRIDGE_FUNCTION(hideLuaLayerByTag);
BRIDGE_FUNCTION(showUILayerByTag);
BRIDGE_FUNCTION(showUILayerByName);
BRIDGE_FUNCTION(showUILayerByHardCode);
BRIDGE_FUNCTION(getUILayerByTag);
BRIDGE_FUNCTION(hideUILayerByTag);
BRIDGE_FUNCTION(HideOneLayerByTag);
BRIDGE_FUNCTION(ShowOneLayerByTag);
BRIDGE_FUNCTION(GetMainMenuLayerNode);

MODULE(kRouterModule) {}  // its routes are there from the start
