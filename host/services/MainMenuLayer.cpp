/*
 * Runs the main scene's menu and opens, finds, shows and hides the screens that hang below it as
 * children, with their UI tag as the key. A request first looks for an existing child, then tries
 * the table of host screens, and last asks the logic through the bridge. Host screens with a
 * layout load it by name, and the room halls and the chapter map get extra wiring afterwards. The
 * remaining methods format numbers or mostly just log the call.
 */
#include "host/services/MainMenuLayer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "host/engine/Scheduler.h"
#include "host/services/Dialogs.h"
#include "host/services/NotificationCenter.h"
#include "host/ui/Layout.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// The host's own screens, by their names in the registry of screen tags, with the layout that the logic looks into.
struct HostScreen {
    const char* name;
    // Names both the plist below UIplist/ and the layout inside it; "" stands for a screen without
    // one.
    const char* layout;
};
constexpr HostScreen kHostScreens[] = {
    {"GameUILayer", "MainMenu"},
    {"BackPackLayer", "BackPack"},
    {"ChatToolbar", "chatToolbar"},
    {"UIPopupRewardLayer", ""},
    {"TaskListLayer", ""},
    {"CityListLayer", ""},
    {"InstanceListLayer", "InstanceList"},
    {"EquipmentUpgradeUILayer", ""},
    {"PPVELayer", "ppveUI"},
    {"PVPLayer", "pvpUI"},
    {"TalentLayer", ""},
    {"AlchemyUILayer", ""},
    {"CardUILayer", ""},
    {"QORReChargeLayer", ""},
    {"BattleUILayer", "BattleUI"},
    {"MarqueeUILayer", "MarqueeLayout"},
    {"MarketLayer", ""},
    {"ChargeLayer", ""},
    {"AwakeSkillLayer", ""},
    {"WingLayer", ""},
    {"DragonHeartLayer", ""},
    {"TreasureExploreLayer", ""},
    {"ItemExchangeShopLayer", ""},
    {"FirstChargeLayer", ""},
    {"TerritoryFightRankLayer", ""},
    {"ForcePKAnimLayer", ""},
    {"HunterDungeonLayer", ""},
    {"GuildShopLayer", ""},
    {"GuildInstanceListLayer", ""},
    {"GuildListLayer", ""},
    {"GuildInfoLayer", ""},
};

// What belongs to a battle, the logic's screens too.
constexpr const char* kBattleScreens[] = {
    "BattleUILayer",     "AresPagodaWinLayer",     "BestFighterRemainTimeLayer", "CoinBossDamageLayer",
    "CoinBossWinLayer",  "FightWinPVPLayer",       "HeroInstanceHPLayer",        "HeroInstanceWinLayer",
    "PeakArenaAccounts", "PeakArenaAccountsFinal", "WorldBossDamageLayer",       "WorldBossFailLayer",
    "WorldBossHPLayer",  "WorldBossOverLayer",     "WorldBossRemainTimeLayer"};

// Tabs of one window. Each opens the others by their tags, and leaves its own closing to the host.
constexpr const char* kPlayerLists[] = {"FriendUILayer", "NearByFriendUILayer", "RedFriendUILayer",
                                        "EnemiesFriendUILayer"};

// Asks the logic's table anew at each call; an entry whose tag is no integer gives 0.
int tagOf(const char* screen) { return bridge::global("UITagTable")[screen]["tag"].as<int>().value_or(0); }

// True only if the wanted screen is one of the lists and a different list is still a child of the
// menu. Opening NearByFriendUILayer beside FriendUILayer counts, opening either of them alone does
// not.
bool isChangeOfTab(const MainMenuLayer& menu, int tag) {
    const auto isWanted = [&](const char* list) { return tagOf(list) == tag; };
    const auto isLeft = [&](const char* list) { return !isWanted(list) && menu.findUILayerByTag(tagOf(list)); };
    return std::ranges::any_of(kPlayerLists, isWanted) && std::ranges::any_of(kPlayerLists, isLeft);
}

void makeCurrent(Layer* screen) {
    // The logic gets the new screen first, so whatever reacts to the close notice runs after that
    // change.
    bridge::call("SetLayerInstance", screen);
    NotificationCenter::defaultCenter()->broadcast(GM_LUA_LAYER_CLOSE);
}

// A screen without a layout has nothing to show here but a line.
void logOpening(int tag) {
    for (const HostScreen& screen : kHostScreens)
        if (!*screen.layout && tagOf(screen.name) == tag) hostLog(std::string("the host opens ") + screen.name);
}

// The halls of the rooms have their buttons on the chat toolbar.
bool isHall(std::string_view layout) { return layout == "ppveUI" || layout == "pvpUI"; }

void startHall(std::string_view layout, Layer* layer) {
    bridge::call("InitPPVELayer", layer);
    if (layout == "ppveUI") bridge::call("addPPVEUIUpdateTimer");
    // Runs when the hall is destroyed and brings the toolbar back for the menu. The menu is held
    // weakly because it may be gone by then, and then there is nothing to restore.
    layer->addDestructorHandler([menu = Weak<MainMenuLayer>(MainMenuLayer::getMainMenuLayer())] {
        if (!menu) return;
        menu->setChatToolbar(true, true, true, -1);
        bridge::call("CreateChatToolLayer", menu.get());
    });
}

constexpr int kReachedInstance = 200223;  // the stand-in's map shows no dungeons, and always ends in the fourth chapter

void startChapterMap(Layout& map) {
    if (auto* chests = map.FindChildObjectByName<Button>("BUTTON_SHOW_STAR_REWARD"))
        chests->getMenuItem()->setTapHandler([](MenuItem*) { bridge::call("showStarRewardUI", kReachedInstance); });
    // Sent at each building of the map, whether or not the layout has the chest button.
    bridge::call("sendCheckInstanceStarRewardReq");
}

// Weak, so this does not keep the menu alive, and getMainMenuLayer gives null once the menu is
// gone.
RunState<Weak<MainMenuLayer>> current;
}  // namespace

MainMenuLayer* MainMenuLayer::getMainMenuLayer() { return current->get(); }

MainMenuLayer* MainMenuLayer::enterMainScene() {
    Dialog::closeAll();
    Scene* scene = Scene::create();
    Display::runScene(scene);
    auto* menu = new MainMenuLayer;
    scene->addChild(menu);
    *current = menu;
    // These come after current is set, so anything called while they are built gets the new menu
    // from getMainMenuLayer. The menu is fresh, so no search for existing screens is needed.
    for (const char* part : {"GameUILayer", "ChatToolbar"}) menu->makeHostScreen(tagOf(part));
    return menu;
}

// Null both when no child has the tag and when the child that has it is not a Layer.
Layer* MainMenuLayer::findUILayerByTag(int tag) const { return dynamic_cast<Layer*>(getChildByTag(tag)); }

// The entries are weak because closing one screen may destroy another before the caller reaches
// it.
std::vector<Weak<Layer>> MainMenuLayer::battleScreens() const {
    std::vector<Weak<Layer>> open;
    for (const char* screen : kBattleScreens)
        if (Layer* layer = findUILayerByTag(tagOf(screen))) open.emplace_back(layer);
    return open;
}

// Does not look for an existing child, so callers must know that the tag is free, as
// getUILayerByTag does. Null means that the tag is not in the table, which sends getUILayerByTag
// on to the logic.
Layer* MainMenuLayer::makeHostScreen(int tag) {
    for (const HostScreen& screen : kHostScreens) {
        if (tagOf(screen.name) != tag) continue;
        // This one needs its own type, since a plain Layer has no openCityList.
        Layer* layer = std::string_view(screen.name) == "CityListLayer" ? CityListLayer::create() : Layer::create();
        // Attached before the layout is built, so a lookup by tag during that work finds this
        // layer instead of making a second one.
        addChild(layer, 0, tag);
        if (!*screen.layout) {
            logOpening(tag);
            return layer;
        }
        Layout* layout = RIDUD::UIManager::sharedManager()->createUILayoutFromFile(
            std::string("UIplist/") + screen.layout + ".plist", layer, screen.layout, true);
        // Both the layout and its close button may be missing; the screen then simply gets no
        // close handler.
        if (auto* close = layout ? layout->FindChildObjectByName<Button>("closeBtn") : nullptr)
            close->setHostHandler([layer = Weak<Layer>(layer)] {
                if (layer) layer->removeFromParent();
            });
        if (isHall(screen.layout)) startHall(screen.layout, layer);
        if (layout && layout->name() == "InstanceList") startChapterMap(*layout);
        return layer;
    }
    return nullptr;
}

Layer* MainMenuLayer::getUILayerByTag(int tag, bool create) {
    if (Layer* layer = findUILayerByTag(tag)) return layer;
    if (!create) return nullptr;
    if (Layer* layer = makeHostScreen(tag)) return layer;
    // The call's own result is not used. What counts is whether a layer now hangs here under the
    // tag; if the logic attached none, the caller gets null.
    guarded("open screen " + std::to_string(tag), [&] { bridge::call("getLuaLayerByTag", tag, create); });
    return findUILayerByTag(tag);
}

Layer* MainMenuLayer::showUILayerByTag(int tag, bool create) {
    // Must come before getUILayerByTag: a first opening is logged by makeHostScreen, and testing
    // afterwards would log it twice.
    if (findUILayerByTag(tag)) logOpening(tag);  // once more
    Layer* layer = getUILayerByTag(tag, create);
    if (!layer) return nullptr;
    // A screen hidden by hideUILayerByTag is still a child, so it is found again and needs only
    // this to reappear.
    layer->setVisible(true);
    if (isChangeOfTab(*this, tag)) makeCurrent(layer);
    return layer;
}

// The layer stays attached with its state; no destructor handler runs, so hiding a hall does not
// restore the chat toolbar.
void MainMenuLayer::hideUILayerByTag(int tag) {
    if (Layer* layer = findUILayerByTag(tag)) layer->setVisible(false);
}

void MainMenuLayer::setChatToolbar(bool chat, bool func, bool extra, int order) {
    const ChatToolbar wanted{chat, func, extra, order};
    // The new state is stored in any case, but repeating the same four values logs nothing.
    if (std::exchange(chatToolbar_, wanted) != wanted) logCall("setChatToolbar", chat, func, extra, order);
}

std::string MainMenuLayer::GetNumByFormat(double number) {
    std::string digits = std::to_string(std::trunc(number) + 0.0);  // 0 after all, not -0
    // Text without a point, such as "inf", makes find return npos, at which erase would throw; the
    // minimum turns that into erasing nothing.
    digits.erase(std::min(digits.find('.'), digits.size()));
    const size_t sign = digits.front() == '-' ? 1 : 0;
    // Works from the right, so inserted commas never shift the places still to come: 1234567
    // becomes 1234,567 with at = 4, then 1,234,567 with at = 1. Counting from sign keeps -123 from
    // becoming -,123.
    for (size_t at = digits.size(); at > sign + 3; digits.insert(at, ",")) at -= 3;
    return digits;
}

std::string MainMenuLayer::GetNumByFormatK(double number) {
    // The thousands are cut, not rounded: 999 stays "999", 1999 gives "1K" and 1234567 gives
    // "1,234K".
    return std::abs(number) < 1000 ? GetNumByFormat(number) : GetNumByFormat(number / 1000) + "K";
}

// Both halls take the common path, so one that is already open is only shown again, without a
// second startHall.
void MainMenuLayer::ShowPPVELayer() { showUILayerByTag(tagOf("PPVELayer"), true); }
void MainMenuLayer::ShowPVPLayer() { showUILayerByTag(tagOf("PVPLayer"), true); }

void MainMenuLayer::ShowMarketLayer(bool show, int page) { logCall("ShowMarketLayer", show, page); }
void MainMenuLayer::ShowChargeLayer(bool show) { logCall("ShowChargeLayer", show); }
void MainMenuLayer::showMagicShop() { logCall("showMagicShop"); }
void MainMenuLayer::ShowKingDungeonDescLayer(bool show) { logCall("ShowKingDungeonDescLayer", show); }
void MainMenuLayer::ShowEscortLayer(bool show) { logCall("ShowEscortLayer", show); }
void MainMenuLayer::ShowHunterDungeonLayer(bool show) { logCall("ShowHunterDungeonLayer", show); }
void MainMenuLayer::ShowCDEFInstanceHelpLayer(bool show, int battleId) {
    logCall("ShowCDEFInstanceHelpLayer", show, battleId);
}
void MainMenuLayer::ShowQORMCLayer() { logCall("ShowQORMCLayer"); }
void MainMenuLayer::ShowSingleAwakeSkillLayer(bool show) { logCall("ShowSingleAwakeSkillLayer", show); }
void MainMenuLayer::ShowAwakeSkillLayer(bool show) { logCall("ShowAwakeSkillLayer", show); }
void MainMenuLayer::setFairyMovedIcon(int position) { logCall("setFairyMovedIcon", position); }
void MainMenuLayer::setFairySelectStatus(bool picking) { logCall("setFairySelectStatus", picking); }
void MainMenuLayer::showFairyEvolveEuipByPos(int itemPosition, Point) {
    logCall("showFairyEvolveEuipByPos", itemPosition);
}
void MainMenuLayer::HideFirstChargeEffect() { logCall("HideFirstChargeEffect"); }
void MainMenuLayer::onReceivedElfStrengthLayerClosed() {
    logCall("onReceivedElfStrengthLayerClosed");
    // The panel is not in the table of host screens, so no close button is wired for it there; it
    // is removed here.
    removeChildByTag(tagOf("SpriteElfStrengthenPanel"));
}
void MainMenuLayer::doBindAccount(int kind, const std::string& account) {
    logCall("doBindAccount", kind, account);
    // The callback captures nothing of the menu, so it can still run after the menu is gone.
    Scheduler::scheduleOnce([] { bridge::call("showOrHideTips", 0); }, 0.5f);  // it never takes long here
}
void MainMenuLayer::FaceBookShare(const std::string& inviteCode) { logCall("FaceBookShare", inviteCode); }

void CityListLayer::openCityList() { logCall("openCityList"); }

// Adds an empty node of the given size, with number as its tag so that it can be found among the
// children; a null parent is ignored.
void CreateSliderCtrl(Node* node, int number, float width, float height) {
    if (!node) return;
    Node* slider = Node::create();
    slider->setContentSize({width, height});
    node->addChild(slider, 0, number);
}
