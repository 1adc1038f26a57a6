// The hero at a glance: who he is, what he owns, and when his stamina and his bonus rewards come back.
#include <algorithm>

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Screen.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemConfigTab.h"
#include "Script/UILayer/ExchangeCodelUILayer.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"
#include "host/services/GameManager.h"
#include "host/services/ItemManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"

namespace {
constexpr int STAMINA_RESTORE_CD = 360;  // seconds for one point
constexpr int MAX_STAMINA = 100;         // at level 0; each level adds one
// Seconds for one bonus reward.
constexpr int MULTI_REWARD_RESTORE_CD = 3600;
constexpr int MAX_MULTI_REWARD = 5;
constexpr int kRenameCard = 416027;
constexpr int kTransferLevel = 47;  // from which on a hero can change to an advanced class

// Hours are not wrapped into days: 3725 seconds give "01: 02: 05", and 100 hours keep their three
// digits.
std::string timeToString(int64_t seconds) {
    return fillText("%02d: %02d: %02d", {seconds / 3600, seconds / 60 % 60, seconds % 60});
}

std::string outOf(int64_t part, int64_t whole) { return std::to_string(part) + "/" + std::to_string(whole); }

// The cast gives null both when no layer came back and when it is of another type. Then there is
// no list to fill.
void openCities() {
    auto* cities = dynamic_cast<CityListLayer*>(showUILayerByTag(UITagTable::CityListLayer, true));
    if (cities) cities->openCityList();
}

// Only sends the request. No other screen is opened from here.
void askForTransfer() {
    playSound(SOUND_CLICK);
    StopHeroMove();
    send_message("CSExchangeVocationInfoReq", {});
}

// Draws the hero, the wallet and the companions once on opening, and the stamina and bonus rewards
// again every second. Buttons that lead elsewhere go through leaveFor, which closes this screen
// first.
class UserInfoUILayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("bagBt", [this] { leaveFor([] { showUILayerByTag(UITagTable::BackPackLayer, true); }); });
        onTap("mapBt", [this] { leaveFor(openCities); });
        onTap("GiftCodeBt", [this] { leaveFor(openExchangeCodelUILayer); });
        onTap("transferBt", [this] { leaveFor(askForTransfer); });
        onTap("changeBt", [this] { changeName(); });

        const UserInfo hero = UserData::GetUserInfo();
        // The mark on the button appears from level 47 on, and only while the hero's class is not
        // an advanced one.
        if (hero.level >= kTransferLevel && !isAdvancedClass(hero.type)) button("transferBt").showTipIcon();
        showHero(hero);
        showFairies(hero.level);
        showResources();
        every(1, [this] { showResources(); });
    }

    // The screen may be gone after destroy. The action is therefore taken by value, and the ones
    // passed in capture nothing of the screen.
    template <class Action>
    void leaveFor(Action action) {
        destroy();
        action();
    }

    void changeName() {
        // Without a rename card the screen stays open and only the message appears.
        if (ItemManager::Get()->getItemNumberById(kRenameCard) < 1) return tell("M_CHANGENAME_ERROR1");
        leaveFor([] { showUILayerByTag(UITagTable::ChangeNameLayer, true); });
    }

    void showText(const char* name, const std::string& text) { label(name).setString(text); }
    void showAmount(const char* name, int64_t amount) { showText(name, amountText(amount)); }
    void showPicture(const char* name, Sprite* sprite) {
        if (sprite) picture(name).setSprite(sprite);  // else the layout's own stays
    }

    void showHero(const UserInfo& hero) {
        // Without a VIP level the picture is left as the layout has it.
        if (hero.m_vip > 0)
            showPicture("VipPic", frameIfAny(KUI_BIN, numbered("map_ui_FRAME_ICON_HEADVIP", hero.m_vip)));
        const std::string head(getCharacterField(hero.type, "bagHeadPic").value_or(""));
        showPicture("HeadIcon", frameIfAny(KICON_BIN, head));
        showPictureFile(picture("pngFrame"), numbered("UI/ui_role_picture", hero.type) + ".png");

        showText("userNameLabel", hero.szName);
        showText("userLevelLabel", "Lv." + std::to_string(hero.level));
        showText("attributeLabel", "Combat PWR: " + std::to_string(hero.effectiveness));
        showText("expLabel", outOf(hero.exp, hero.nextExp));
        showAmount("coinLabel", hero.m_gold);
        showAmount("diamondLabel", hero.m_diamond);
        showAmount("stoneLabel", hero.m_soulStone);
        showAmount("reputationLabel", hero.m_reputation);
    }

    // A companion counts although its slot is still locked.
    void showFairies(int level) {
        // Two separate counts over the same four positions, so the first may exceed the second:
        // three companions at a level that unlocks two slots give "3/2".
        int held = 0, unlocked = 0;
        for (int position :
             {FAIRY_POS_START_BTL, FAIRY_POS_START_BTL + 1, FAIRY_POS_START_AST, FAIRY_POS_START_AST + 1}) {
            unlocked += G_GetFairyPosUnlockLevel(position) <= level;
            held += peekFairy(position) != nullptr;
        }
        showText("fairyNumLabel", outOf(held, unlocked));
    }

    // Reads the user data anew, because the copy taken in InitLayer would not show what has
    // changed since. The stamina limit grows with the level: 130 at level 30.
    void showResources() {
        const UserInfo hero = UserData::GetUserInfo();
        showStamina(hero.m_stamina, plus(MAX_STAMINA, hero.level));
        showMultiReward(hero.m_multi_reward);
    }

    // The next point is counted down although stamina may be full.
    void showStamina(int64_t stamina, int64_t most) {
        // The host's value is taken as the seconds since the last point: 100 gives 260 to go.
        // Above 360 the countdown stays at 0 instead of turning negative.
        const int64_t next = std::max<int64_t>(0, minus(STAMINA_RESTORE_CD, GameApi::GetLastStaminaRestoreTime()));
        // The point under way is covered by next, hence the minus 1. With 127 of 130 and 260
        // seconds to go this is 260 + 360 * 2 = 980, shown as "00: 16: 20". At or above the limit
        // it is 0.
        const int64_t full = stamina < most ? next + STAMINA_RESTORE_CD * (most - stamina - 1) : 0;
        showText("timeNumLabel", timeToString(next));
        showText("allTimeNumLabel", timeToString(full));
        showText("staminaNumLabel", outOf(stamina, most));
    }

    void showMultiReward(int64_t points) {
        const bool isFull = points >= MAX_MULTI_REWARD;
        // Here the host's value is used as the seconds still to go, not as time passed as with
        // stamina, so nothing is subtracted from the cooldown.
        const int next = isFull ? 0 : std::max(0, GameApi::GetLastMultiRewardRestoreTime());
        // With 3 of 5 points and 600 seconds to go this is 600 + 3600 * 1 = 4200, shown as "01:
        // 10: 00".
        const int64_t full = isFull ? 0 : next + MULTI_REWARD_RESTORE_CD * (MAX_MULTI_REWARD - points - 1);
        showText("multiRewardRecoveryTimesLb", timeToString(next));
        showText("multiRewardRecoveryFullTimesLb", timeToString(full));

        const int64_t shown = points < 0 || points > MAX_MULTI_REWARD ? 0 : points;
        // Each icon is set on every pass, so that those of points spent since the last second
        // disappear. With 3 points, icons 1 to 3 are seen and 4 and 5 are hidden.
        for (int icon = 1; icon <= MAX_MULTI_REWARD; ++icon)
            picture(numbered("roleInfoTimesIcon_", icon)).setVisible(icon <= shown);
        showText("multiRewardTimesPerTips", outOf(shown, MAX_MULTI_REWARD));
    }
};

const ScreenStyle UserInfoUILayer::style{
    .tag = UITagTable::UserInfoUILayer, .file = "UserInfoUI", .layout = "UserInfoLayout", .zOrder = 30};

// Constructed during static initialization, which enters the screen with the router before any tag
// is asked for.
const Route route{UITagTable::UserInfoUILayer, [] { openScreen<UserInfoUILayer>(); }};
}  // namespace
