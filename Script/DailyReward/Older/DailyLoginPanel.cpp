// The login panel of the older hub: seven days that repeat and a VIP slot, with fixed amounts. It is drawn once.
#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/DailyReward/Older/Dailyreward.h"
#include "Script/DailyReward/RewardCells.h"
#include "host/services/UserData.h"

namespace {
// The VIP slot comes right after the seven days, so loops over the slots take it in while loops
// over the days stop before it.
constexpr int kDays = 7, kVipSlot = 8, kRewards = 4;

// 0 leaves the label as the layout has it.
constexpr int kAmounts[kVipSlot][kRewards] = {
    {50000, 500, 20},       {80000, 1000, 30},       {120000, 2000, 50},        {160000, 5000, 80},
    {200000, 7000, 100, 5}, {250000, 8000, 150, 15}, {4500000, 10000, 200, 20}, {},
};

// The first reward shows the coin icon in every slot. The fourth shows it in slots 1 to 4 and the
// diamond from slot 5 on, so slot 3 ends with coins and slot 6 with diamonds. The second and third
// always show the diamond.
const char* rewardIcon(int slot, int reward) {
    constexpr int kLastDayWithCoins = 4;  // as its fourth reward
    const bool coins = reward == 1 || (reward == kRewards && slot <= kLastDayWithCoins);
    return coins ? "map_ui_FRAME_SHOP_ICON_COIN_INALL" : "map_ui_FRAME_SHOP_ICON_DIAMOND_INALL";
}

// The panel sends the claim but does not read the answer; the hub listens for it and goes back to
// its page when the claim is granted.
class DailyLoginPanel : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("loginCloseBtn", BackToDailyReWard);
        // Maps the count of logins to a day from 1 to 7: 0 gives 1, 6 gives 7, 7 gives 1 again.
        // Adding kDays after the first remainder keeps a negative count in range, since C++ keeps
        // the sign: -1 gives 7.
        const int today = (UserData::GetUserInfo().m_continueloginTime % kDays + kDays) % kDays + 1;
        for (int slot = 1; slot <= kVipSlot; ++slot) showSlot(slot);
        for (int day = 1; day <= kDays; ++day) offerClaim(day, today);
        onTap(numbered("LOGINREWARD_BUTTON_GETREWARD", kVipSlot), [] {});  // it has nothing to give
    }

    void showSlot(int slot) {
        const bool isVip = slot == kVipSlot;  // which bears the last day's title
        label(numbered("LOGINREWARD_TEXT_REWARDDAY", slot))
            .setString(localized(numbered("M_LOGINREWARD_DAY", isVip ? kDays : slot)));
        picture(numbered("LOGINREWARD_ICON_REWARDDAY", slot))
            .setSprite(frameOf(KICON_BIN,
                               isVip ? "map_ui_system_icon_FRAME_ICON_VIP" : "map_ui_system_icon_FRAME_ICON_REWARD"));
        for (int reward = 1; reward <= kRewards; ++reward) showReward(slot, reward);
    }

    // Slots and rewards count from 1 and the table from 0: slot 5, reward 4 reads kAmounts[4][3],
    // which is 5. The amounts of rewards 1 and 2 are filled in but hidden; those of 3 and 4 are
    // visible.
    void showReward(int slot, int reward) {
        constexpr int kHiddenAmounts = 2;
        const std::string place = std::to_string(slot) + numbered("_REWARD", reward);
        picture("LOGINREWARD_ICON_DAY" + place).setSprite(frameOf(KUI_BIN, rewardIcon(slot, reward)));
        Label& amountLabel = label("LOGINREWARD_NUM_DAY" + place);
        if (const int amount = kAmounts[slot - 1][reward - 1]) amountLabel.setString(amountText(amount));
        amountLabel.setVisible(reward > kHiddenAmounts);
    }

    // The state follows from the day's place alone. If today is 3, days 1 and 2 read as claimed
    // and are disabled, day 3 can be tapped, and days 4 to 7 read as waiting and are disabled. All
    // seven buttons send the same key, so the request does not say which day was tapped.
    void offerClaim(int day, int today) {
        Button& claim = button(numbered("LOGINREWARD_BUTTON_GETREWARD", day));
        onTap(claim, [] { sendGetDailyRewardReq(kLoginPanelKey); });
        claim.setEnabled(day == today);
        label(numbered("LOGINREWARD_TEXT_GETREWARD", day)).setString(claimStateText(day < today));
    }
};

const ScreenStyle DailyLoginPanel::style{.layout = "DailyLogin"};

void DailyLogin_init() { attachToLayout<DailyLoginPanel>(); }  // nothing while the layout isn't there
}  // namespace

BRIDGE_FUNCTION(DailyLogin_init);

MODULE_WITH(kOlderHubModule, "Script/DailyLogin") { DailyLogin_init(); }
