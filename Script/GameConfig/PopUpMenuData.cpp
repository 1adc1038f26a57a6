/*
 * Describes the HUD's group buttons and the icons behind them as plain data. Each icon carries a
 * screen tag and two functions, one telling whether it is shown and one whether it has a tip.
 * Since functions are stored and not their results, each call asks for the state of the moment.
 */
#include "Script/GameConfig/PopUpMenuData.h"

#include "Script/BuyDiamond/FirstPayRewardUI.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/GameConfig/uiTagDefine.h"
#include "Script/Operation/lotteryUI.h"
#include "host/services/Unlocks.h"
#include "host/services/UserData.h"

namespace {
// The one status at which the first-payment icon goes; with any other it is shown.
constexpr int kFirstPayDone = 2;

// showOrNot is a plain function pointer and can't carry a captured number. As a template argument
// the number becomes part of the function, so unlock<22> and unlock<34> are two functions that fit
// the field.
template <int function>
bool unlock() {
    return UIControlAppearControler::Get()->isButtonUnlock(function);
}

// Used for the tip and not for showing: without lottery turns left the icon stays in the menu.
bool hasLevelLottery() { return UserData::GetUserInfo().m_level_lottery_time > 0; }
// Used for showing, so the icon itself disappears once the status is 2.
bool offersFirstPay() { return getFirstPayStatus() != kFirstPayDone; }

using namespace UITagTable;
}  // namespace

// Items in short form give icon, tag and showOrNot, in this order. One that stops after the tag is
// always shown, and without showTipOrNot an item never has a tip. Items that set only the tip name
// their fields, because a third value by position would become the condition for showing. The name
// lotteryUI stands both for a tag and for something in the global scope, so both uses are
// qualified. A group has a badge unless it says otherwise, as pvpMain does.
const std::vector<MenuGroup> menuGroups{
    {.button = "button_fairy",
     .iconTexture = "map_ui_system_icon_FRAME_ICON_FAIRY",
     .menu = MenuGroup::above,
     .items =
         {
             {.iconTexture = "map_ui_system_icon_FRAME_ICON_FAIRYLIST",
              .tag = FairyBagLayer,
              .showTipOrNot = G_hasNewFairy},
             {"map_ui_system_icon_FRAME_ICON_AWAKE_SKILL", AwakeSkillLayer, unlock<22>},
             {"map_ui_system_icon_FRAME_ICON_FRAIY_SKILL", FairyAttributeUpgradeLayer, unlock<34>},
             {"map_ui_system_icon2_FRAME_ICON_FAIRY_EVOLVE", FairyEvolveLayer},
             {"map_ui_system_icon2_FRAME_NEW_ICON_DECOMPOSITION", SpriteDecomposeLayer},
         }},
    {.button = "cultivate",
     .iconTexture = "map_ui_system_icon_FRAME_ICON_CULTIVATE",
     .menu = MenuGroup::above,
     .items =
         {
             {"map_ui_system_icon_FRAME_ICON_SKILL", SkillLayer},
             {"map_ui_system_icon_FRAME_ICON_ALCHEMY", AlchemyUILayer, unlock<19>},
             {"map_ui_system_icon_FRAME_ICON_ENCHASE", EnchaseUILayer, unlock<4>},
             {"map_ui_system_icon_FRAME_ICON_GENIUS", NewTalentLayer, unlock<18>},
             {"map_ui_system_icon_FRAME_ICON_WING", WingLayer, unlock<27>},
             {"map_ui_system_icon_FRAME_ICON_DRAGON", DragonHeartLayer, unlock<33>},
             {"map_ui_system_icon_FRAME_ICON_FAIRY_SHOP", GivenewfairyLayer_Lua, unlock<29>},
         }},
    {.button = "reward",
     .iconTexture = "map_ui_system_icon_FRAME_ICON_REWARD",
     .menu = MenuGroup::right,
     .items =
         {
             {.iconTexture = "map_ui_system_icon_FRAME_ICON_LVLOTTERY",
              .tag = LevelLotteryUILayer,
              .showTipOrNot = hasLevelLottery},
             {"map_ui_system_icon_FRAME_ICON_7DAY", SevenDaysLayer},
             {"map_ui_system_icon_FRAME_ICON_FIRSTPAY", FirstChargeLayer, offersFirstPay},
             {"map_ui_system_icon_FRAME_ICON_TREASUREHUNT", TreasureExploreLayer, unlock<16>},
         }},
    {.button = "ringMain",
     .iconTexture = "map_ui_system_icon_FRAME_ICON_RING_MAIN",
     .menu = MenuGroup::left,
     .items =
         {
             {"map_ui_system_icon_FRAME_ICON_RING", UITagTable::lotteryUI, ::lotteryUI::normalLotteryVisible},
             {"map_ui_system_icon_FRAME_ICON_FAIRYRING", lotteryFairyUI, ::lotteryUI::fairyLotteryVisible},
         }},
    {.button = "exchangeshop",
     .iconTexture = "map_ui_system_icon_FRAME_ICON_EXCHANGESHOP",
     .menu = MenuGroup::leftGrowingUp,
     .items =
         {
             {"map_ui_system_icon_FRAME_ICON_MERGE", SpriteMergeLayer},
             {"map_ui_system_icon_FRAME_ICON_EXCHANGE_SIX_FAIRY", FairyExchangeLayer},
             {"map_ui_system_icon_FRAME_ICON_EXCHANGE", ItemExchangeShopLayer, unlock<23>},
             {"map_ui_system_icon_FRAME_ICON_SMELTING", ItemSmeltLayer},
         }},
    {.button = "pvpMain",
     .iconTexture = "map_ui_system_icon_FRAME_ICON_PVAI",
     .menu = MenuGroup::below,
     .hasBadge = false,
     .items =
         {
             {"map_ui_system_icon_FRAME_ICON_PVAI", PvAILayer, unlock<6>},
             {"map_ui_system_icon_FRAME_ICON_PVAITOP", PeakArenaRankLayer, unlock<21>},
         }},
};
