/*
 * Runs the main menu: binds its buttons to their actions, shows or hides some of them at the
 * host's request, and keeps the accounts that the host reports for other code to read. The module
 * body at the end stores the menu's layout, on which the rest works, so it has to run before the
 * host's calls can change the menu. Without a layout, those calls return false. Account data does
 * not depend on the layout and is kept apart from it.
 */
#include "Script/GameUILayer.h"

#include <algorithm>
#include <functional>

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Modules.h"
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "Script/GameConfig/PopUpMenuData.h"
#include "Script/HudTaps.h"
#include "Script/Instance/BestFighter/BestFighterRemainTimeLayer.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "Script/Operation/lotteryUI.h"
#include "Script/PopUpMenuLayer.h"
#include "Script/Talent/TalentMgr.h"
#include "Script/UILayerRouter.h"
#include "host/services/GameApi.h"
#include "host/services/GameManager.h"
#include "host/services/InstanceManager.h"
#include "host/services/Unlocks.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<Weak<Layout>> layoutAtLoad;  // "MainMenu", as the host had it when it ran this module
// May be null, as the reference is weak. Ask for the layout each time and test it rather than keep
// the pointer.
Layout* mainMenu() { return layoutAtLoad->get(); }

bool onfairyringButtonClicked() {
    if (!mainMenu()) return false;
    StopHeroMove();
    openLotteryUI(lotteryUI::fairyLotteryID);
    return true;
}

// Null for a control that the layout lacks, which is an error of the layout.
template <class T = Control>
T* find(const Layout* layout, const std::string& name) {
    // The layout must not be null; callers test it beforehand.
    T* control = layout->FindChildObjectByName<T>(name);
    if (!control) Log::error("can't find " + name + " in " + layout->name());
    return control;
}

// The result tells whether the control exists, not whether it can be seen now.
bool setVisible(const Layout* layout, const std::string& name, bool visible) {
    Control* control = find(layout, name);
    if (control) control->setVisible(visible);
    return control != nullptr;
}

// For a missing button the error is logged and nothing is bound. The handler holds a bare pointer
// to the button, so it must not outlive it; it hangs on the button's own menu item.
void bindTap(const std::string& name, std::function<void(const Button&)> tap) {
    if (auto* button = find<Button>(mainMenu(), name))
        button->getMenuItem()->setTapHandler([button, tap = std::move(tap)](MenuItem*) { tap(*button); });
}

constexpr const char* specialEntranceHideBtnTable[] = {"button_activity", "button_dailyGoals",  "operationBtn",
                                                       "button_target",   "olreward_time",      "button_onlinereward",
                                                       "pvpMain",         "FunctionPreviewBtn", "FacebookBtn"};

// Stops at the first control that the layout lacks and returns false; those after it in the table
// keep their state. Without "pvpMain", the six before it change and the two after it do not.
bool setSpecialEntranceBtn(bool visible) {
    return mainMenu() && std::ranges::all_of(specialEntranceHideBtnTable,
                                             [&](const char* name) { return setVisible(mainMenu(), name, visible); });
}

bool HideSpecialEntranceBtn() { return setSpecialEntranceBtn(false); }
bool ShowSpecialEntranceBtn() { return setSpecialEntranceBtn(true); }
bool ShowWBSettingButton() { return mainMenu() && setVisible(mainMenu(), "button_bossCombatSetting", true); }

// Every frame: the talent screen marks its titles while there is one to learn.
void updateGameUI() {
    // The screen is looked up anew on each call, and has() passes over the frames in which its
    // button is not there.
    if (const Controls talents = Controls::of("NewTalentLayer"); talents.has("checkTitleBtn"))
        setMark(talents.button("checkTitleBtn"), !TalentMgr::unlockTitles().empty());
}

// The accounts on this device, as the host tells them.
struct Accounts {
    std::vector<std::string> names;
    // None until JudgeAccount is called, which keeps an unknown flag apart from 0.
    std::optional<int> flag;
};
RunState<Accounts> accounts;

// The host calls this once per name. Names stay in the order of the calls, and one told twice is
// listed twice.
bool Get_All_QORAccount(std::string name) {
    accounts->names.push_back(std::move(name));
    return true;
}

bool JudgeAccount(int flag) {
    accounts->flag = flag;
    return true;
}

void OnTutorialMenuEvent(const std::string& name) {
    ShowMessage("tutorial event " + name);
    TutorialsManager::Get()->HandleOneEvent(name, 1);
}

// Of the best-fighter arena.
void showQueue(bool open) {
    getUILayerByTag(UITagTable::BestFighterQueueRemainLayer, true);
    Layout* queue = Controls::of("BestFighterQueueRemainUI").layout();
    if (!queue) return;
    // The time stays hidden either way; the other two show only while the arena is closed.
    setVisible(queue, "timeText", false);
    setVisible(queue, "unopenText", !open);
    setVisible(queue, "queueBG", !open);
}

// If the daily limit were 10 and 3 matches were played, the layer would open with 7.
void showMatchesLeft() {
    // The arena keeps the matches played in the counter of the daily tasks.
    openBestFighterRemainTimeLayer(kBestFighterMatchesADay - getDailyTaskComplteNums());
    setVisible(mainMenu(), "matchBG", false);
}
}  // namespace

// This is the list itself, not a copy: names reported later appear in it.
const std::vector<std::string>& QorAccountNumber() { return accounts->names; }
std::optional<int> AccountFlag() { return accounts->flag; }

// False means that the menu or its "button_ranklist" is missing. Outside the arena the answer is
// true and nothing changes.
bool ShowBestFighterRankListBtn(bool open) {
    if (!mainMenu()) return false;
    if (!InstanceManager::Get()->isInBestFighter()) return true;
    // Either source is enough: a start state that is open overrules a false from the caller, but a
    // closed one does not overrule true.
    open |= GetBestFighterStartState().isOpen;
    showQueue(open);
    if (open) showMatchesLeft();
    if (auto* match = find<Button>(mainMenu(), "matchBtn")) {
        // Enabled in both cases; only the visibility follows the state of the arena.
        match->setEnabled(true);
        match->setVisible(open);
    }
    return setVisible(mainMenu(), "button_ranklist", true);
}

// Only answers the host; the set-up is done in the module body below.
BRIDGE_FUNCTION_AS("InitGameUILayer", [] { return true; });
BRIDGE_FUNCTION(updateGameUI);
BRIDGE_FUNCTION(HideSpecialEntranceBtn);
BRIDGE_FUNCTION(ShowSpecialEntranceBtn);
BRIDGE_FUNCTION(ShowWBSettingButton);
BRIDGE_FUNCTION(ShowBestFighterRankListBtn);
BRIDGE_FUNCTION(onfairyringButtonClicked);
BRIDGE_FUNCTION(Get_All_QORAccount);
BRIDGE_FUNCTION(JudgeAccount);
BRIDGE_FUNCTION(OnTutorialMenuEvent);

MODULE(kHudModule) {
    bridge::requireModule("Script/GameConfig/PKTypeCH");
    bridge::requireModule(kRouterModule);
    *layoutAtLoad = hud().layout();
    // The layout is stored before this test because mainMenu() reads it from there. Without a menu
    // the required modules are still requested, but no tap is bound.
    if (!mainMenu()) return;
    // Entries without a button name are passed over. The handlers refer to the entries of
    // hudTaps() and menuGroups instead of copying them, so both must last as long as the buttons.
    for (const HudTap& tap : hudTaps())
        if (tap.button) bindTap(tap.button, [&tap](const Button&) { tap(); });
    for (const MenuGroup& group : menuGroups)
        bindTap(group.button, [&group](const Button& button) {
            StopHeroMove();
            openPopUpMenu(group, button);
        });
    setVisible(mainMenu(), "specialActivityBtn", false);
    if (auto* onlineTime = find<Label>(mainMenu(), "olreward_time")) onlineTime->setColor(kGreen);
}
