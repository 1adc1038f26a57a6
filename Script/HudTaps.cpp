/*
 * Ties the names that the host's layouts call to what a tap does. One table holds all the taps;
 * each is entered as a bridge function while the program starts, and hudTaps() hands out the same
 * table. A tap runs two steps in order: the first usually stops the hero, often with a click
 * sound, and the second opens a screen.
 */
#include "Script/HudTaps.h"

#include "Script/Activity/DailyActivityLayer.h"
#include "Script/BuyDiamond/FirstPayRewardUI.h"
#include "Script/BuyDiamond/buyDiamondUI.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/DailyGoals/DailyGoalsLayer.h"
#include "Script/DailyLogin/OnlineRewardUI.h"
#include "Script/DailyLogin/SevenDaysUI.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/dervoBaoZhang.h"
#include "Script/GameSetting.h"
#include "Script/Instance/BestFighter/BestFighterRankListLayer.h"
#include "Script/Mail/MailUILayer.h"
#include "Script/Notice1.h"
#include "Script/Notice2.h"
#include "Script/Operation/lotteryUI.h"
#include "Script/Operation/operationUI.h"
#include "Script/PeakArena/PeakArenaRankLayer.h"
#include "Script/PvAI/PvAILayer.h"
#include "Script/StaminaPurchase.h"
#include "Script/UILayer/FeedBackUI.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/GameManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
using Step = HudTap::Step;

// Fills a step that has nothing to do. It can't be left empty, because HudTap calls both steps
// unconditionally and calling an empty std::function throws.
void nothing() {}

void soundAndStop() {
    playSound(SOUND_CLICK);
    StopHeroMove();
}

// Makes a step that keeps the tag by value. The router is asked only when the tap comes, not while
// the table is built.
Step show(int tag) {
    return [tag] { showUILayerByTag(tag, true); };
}

// Without a main menu the tap does nothing more.
void openMysteryShop() {
    if (auto* menu = MainMenuLayer::getMainMenuLayer()) menu->showMagicShop();
}

// The level is checked before the sound and the stop, so this runs them itself and its table entry
// has nothing as first step. At level 1 the player gets only the message and the hero walks on.
void openArena() {
    if (UserData::GetUserLevel() <= 1) return tell("M_NOT_REACH_SYSTEMLEVEL");
    soundAndStop();
    openPvAILayer();
}

// The names are what the host calls, so their spelling must stay as it is, odd ones included. The
// fourth value names a HUD button; entries without it keep nullptr and are reached by name alone.
// A new entry needs no other registration. The table must stand above the code that enters it,
// since globals of one file are initialised from top to bottom.
const HudTap kTaps[] = {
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

// Runs once during static initialisation. The variable exists only for that effect, and nothing
// reads its value.
[[maybe_unused]] const bool entered = [] {
    for (const HudTap& tap : kTaps) bridge::FunctionEntry(tap.name, tap);
    return true;
}();
}  // namespace

// The span refers to the table itself, which lasts as long as the program. Don't call this from
// another file's static initialiser, which may run before the table is filled.
std::span<const HudTap> hudTaps() { return kTaps; }
