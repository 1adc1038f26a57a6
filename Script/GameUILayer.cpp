#include "Script/GameUILayer.h"

#include <algorithm>
#include <functional>

#include "Script/Activity/DailyActivityLayer.h"
#include "Script/BuyDiamond/FirstPayRewardUI.h"
#include "Script/BuyDiamond/buyDiamondUI.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Modules.h"
#include "Script/Common/Texts.h"
#include "Script/DailyGoals/DailyGoalsLayer.h"
#include "Script/DailyLogin/OnlineRewardUI.h"
#include "Script/DailyLogin/SevenDaysUI.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/dervoBaoZhang.h"
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/PopUpMenuData.h"
#include "Script/GameSetting.h"
#include "Script/Instance/BestFighter/BestFighterRankListLayer.h"
#include "Script/Instance/BestFighter/BestFighterRemainTimeLayer.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "Script/Mail/MailUILayer.h"
#include "Script/Notice1.h"
#include "Script/Notice2.h"
#include "Script/Operation/lotteryUI.h"
#include "Script/Operation/operationUI.h"
#include "Script/PeakArena/PeakArenaRankLayer.h"
#include "Script/PopUpMenuLayer.h"
#include "Script/PvAI/PvAILayer.h"
#include "Script/StaminaPurchase.h"
#include "Script/Talent/TalentMgr.h"
#include "Script/UILayer/FeedBackUI.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"
#include "host/services/GameManager.h"
#include "host/services/InstanceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/Unlocks.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<Weak<Layout>> layoutAtLoad;  // "MainMenu", as the host had it when it ran this module
Layout* mainMenu() { return layoutAtLoad->get(); }

// ---- what a tap does

using Step = std::function<void()>;

void nothing() {}

void soundAndStop() {
    playSound(SOUND_CLICK);
    StopHeroMove();
}

Step show(int tag) {
    return [tag] { showUILayerByTag(tag, true); };
}

void openMysteryShop() {
    if (auto* menu = MainMenuLayer::getMainMenuLayer()) menu->showMagicShop();
}

void openArena() {
    if (UserData::GetUserLevel() <= 1) return tell("M_NOT_REACH_SYSTEMLEVEL");
    soundAndStop();
    openPvAILayer();
}

struct Handler {
    const char* name;  // by which the host's layouts call it
    Step first, then;
    const char* button = nullptr;  // of the HUD, when it is bound to one
    void operator()() const { first(), then(); }
};

const Handler handlers[] = {
    {"onOnlineRewardButtonClicked", StopHeroMove, openOnlineRewardUI, "button_onlinereward"},
    {"onActivityClicked", StopHeroMove, openDailyActivityLayer, "button_activity"},
    {"onFrinedButtonClicked", soundAndStop, show(UITagTable::NearByFriendUILayer), "button_friendship"},
    {"onDailyGoalsButtonClicked", soundAndStop, openDailyGoalsLayer, "button_dailyGoals"},
    {"onGameSetting", StopHeroMove, openGameSetting, "button_setting"},
    {"onStaminaClicked", nothing, onStaminaClicked, "staminaBt"},
    {"onOperationButtonClicked", soundAndStop, [] { openOperationUI(OperationMode::events); }, "operationBtn"},
    {"onMailButtonClicked", soundAndStop, openMailUILayer, "mailBtn"},
    {"onFunctionPreviewClicked", soundAndStop, show(UITagTable::FunctionPreviewLayer_Lua), "FunctionPreviewBtn"},
    {"onRankListButtonClicked", soundAndStop, OnPressBestFighterRankListBtn, "button_ranklist"},
    {"onTargetButtonClicked", soundAndStop, show(UITagTable::GrowthTargetLayer), "button_target"},
    {"onSpecialActivityBtnClicked", soundAndStop, [] { openOperationUI(OperationMode::specialActivities); },
     "specialActivityBtn"},
    {"onCustomServiceClick", nothing, openFeedBackUI, "SETTING_BUTTON_CUSTOMSERVICE"},
    {"onfacebookButtonClicked", soundAndStop, show(UITagTable::InviteFriendTW), "FacebookBtn"},

    {"onFirstPayRewardButtonClicked", StopHeroMove, openFirstPayRewardUI},
    {"onSwitchButtonClicked", StopHeroMove, openFeedBackUI},
    {"on7dayRewardButtonClicked", StopHeroMove, openSevenDaysUI},
    {"onDailyReWardButton", StopHeroMove, openDailyRewardMainLayer},
    {"onHeroTreasureButton", StopHeroMove, openDervoBaoZhang},
    {"onLotteryButton", StopHeroMove, [] { openLotteryUI(lotteryUI::normalLotteryID); }},
    {"onNotice1", StopHeroMove, openNotice1},
    {"onNotice2", StopHeroMove, openNotice2},
    {"onVipSetting", StopHeroMove, [] { openBuyDiamondUI(); }},
    {"onSkillUpgradeButtonClicked", soundAndStop, showSkillLayer},
    {"onMysteryShopButtonClicked", soundAndStop, openMysteryShop},
    {"onPVPTopBtnClicked", nothing, [] { openPeakArenaRankLayer(); }},
    {"onCommunicateButtonClicked", nothing, openArena},
    {"onLvlotteryButtonClicked", soundAndStop, show(UITagTable::LevelLotteryLayer)},
    {"onExchangeShopButtonClicked", soundAndStop, show(UITagTable::ItemExchangeShopLayer)},
    {"onGeniusButtonClicked", soundAndStop, show(UITagTable::NewTalentLayer)},
    {"onFairyExchangeButtonClicked", soundAndStop, show(UITagTable::FairyExchangeLayer)},
    {"onEnchaseButtonClicked", soundAndStop, nothing},
    {"onPvPButtonClicked", StopHeroMove, nothing},
    // The host's layouts name these as well; a tap does nothing.
    {"onGardenButton", nothing, nothing},
    {"onDailyTaskButtonClicked", nothing, nothing},
    {"onfairyButtonClicked", nothing, nothing},
    {"onElfExploerButtonClicked", nothing, nothing},
};

[[maybe_unused]] const bool entered = [] {
    for (const Handler& handler : handlers) bridge::FunctionEntry(handler.name, handler);
    return true;
}();

bool onfairyringButtonClicked() {
    if (!mainMenu()) return false;
    StopHeroMove();
    openLotteryUI(lotteryUI::fairyLotteryID);
    return true;
}

// ---- the controls of the HUD

// Null for a control that the layout lacks, which is an error of the layout.
template <class T = Control>
T* find(const Layout* layout, const std::string& name) {
    T* control = layout->FindChildObjectByName<T>(name);
    if (!control) Log::error("can't find " + name + " in " + layout->name());
    return control;
}

bool setVisible(const Layout* layout, const std::string& name, bool visible) {
    Control* control = find(layout, name);
    if (control) control->setVisible(visible);
    return control != nullptr;
}

void bindTap(const std::string& name, std::function<void(const Button&)> tap) {
    if (auto* button = find<Button>(mainMenu(), name))
        button->getMenuItem()->setTapHandler([button, tap = std::move(tap)](MenuItem*) { tap(*button); });
}

constexpr const char* specialEntranceHideBtnTable[] = {"button_activity", "button_dailyGoals",  "operationBtn",
                                                       "button_target",   "olreward_time",      "button_onlinereward",
                                                       "pvpMain",         "FunctionPreviewBtn", "FacebookBtn"};

bool setSpecialEntranceBtn(bool visible) {
    return mainMenu() && std::ranges::all_of(specialEntranceHideBtnTable,
                                             [&](const char* name) { return setVisible(mainMenu(), name, visible); });
}

bool HideSpecialEntranceBtn() { return setSpecialEntranceBtn(false); }
bool ShowSpecialEntranceBtn() { return setSpecialEntranceBtn(true); }
bool ShowWBSettingButton() { return mainMenu() && setVisible(mainMenu(), "button_bossCombatSetting", true); }

// Every frame: the talent screen marks its titles while there is one to learn.
void updateGameUI() {
    Layout* talents = RIDUD::UIManager::sharedManager()->getUILayout("NewTalentLayer");
    auto* titles = talents ? talents->FindChildObjectByName<Button>("checkTitleBtn") : nullptr;
    if (!titles) return;
    if (!TalentMgr::unlockTitles().empty())
        titles->showTipIcon();
    else
        titles->hideTipIcon();
}

// ---- what the host tells

struct Accounts {
    std::vector<std::string> names;
    std::optional<int> flag;
};
RunState<Accounts> accounts;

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

// ---- the best-fighter arena

void showQueue(bool open) {
    getUILayerByTag(UITagTable::BestFighterQueueRemainLayer, true);
    Layout* queue = RIDUD::UIManager::sharedManager()->getUILayout("BestFighterQueueRemainUI");
    if (!queue) return;
    setVisible(queue, "timeText", false);
    setVisible(queue, "unopenText", !open);
    setVisible(queue, "queueBG", !open);
}

void showMatchesLeft() {
    // The arena keeps the matches played in the counter of the daily tasks.
    openBestFighterRemainTimeLayer(kBestFighterMatchesADay - getDailyTaskComplteNums());
    setVisible(mainMenu(), "matchBG", false);
}
}  // namespace

const std::vector<std::string>& QorAccountNumber() { return accounts->names; }
std::optional<int> AccountFlag() { return accounts->flag; }

bool ShowBestFighterRankListBtn(bool open) {
    if (!mainMenu()) return false;
    if (!InstanceManager::Get()->isInBestFighter()) return true;
    open |= GetBestFighterStartState().isOpen;
    showQueue(open);
    if (open) showMatchesLeft();
    if (auto* match = find<Button>(mainMenu(), "matchBtn")) {
        match->setEnabled(true);
        match->setVisible(open);
    }
    return setVisible(mainMenu(), "button_ranklist", true);
}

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
    *layoutAtLoad = RIDUD::UIManager::sharedManager()->getUILayout("MainMenu");
    if (!mainMenu()) return;
    for (const Handler& handler : handlers)
        if (handler.button) bindTap(handler.button, [&handler](const Button&) { handler(); });
    for (const MenuGroup& group : menuGroups)
        bindTap(group.button, [&group](const Button& button) {
            StopHeroMove();
            openPopUpMenu(group, button);
        });
    setVisible(mainMenu(), "specialActivityBtn", false);
    if (auto* onlineTime = find<Label>(mainMenu(), "olreward_time")) onlineTime->setColor({0, 255, 0});
}
