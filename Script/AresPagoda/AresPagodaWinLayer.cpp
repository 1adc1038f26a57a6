/*
 * Shows the rewards of a cleared floor and lets the player fight on, leave or buy HP. The screen
 * is opened by its tag, which carries no rewards, so it first draws itself with none and
 * showAresPagodaWin fills them in afterwards. The HP and the price of a refill are redrawn when
 * the host's events report a change, not when the button is tapped.
 */
#include "Script/AresPagoda/AresPagodaWinLayer.h"

#include "Script/AresPagoda/AresPagodaClimb.h"
#include "Script/AresPagoda/AresPagodaDataCenter.h"
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/BasicRewards.h"
#include "Script/Common/Kit.h"
#include "host/services/UserData.h"

namespace {
constexpr int kSpecialSlots = 4;

// Its count stands further inside the icon than on other slots.
void showSpecialReward(Button& slot, ItemPair item) {
    constexpr Color3 kOrange{255, 171, 0};
    const Size size = slot.getButtonSize();
    // The usual count is switched off, as the line below draws its own; on an icon of 100 by 100
    // that one is placed at 40, -40.
    showItem(slot, item, {.count = ItemCount::never});
    slot.setTextLabel(std::to_string(item.count), 18, kOrange, KJLinXin, {0.4f * size.width, -0.4f * size.height},
                      {1, 0});
}

class AresPagodaWinLayer : public Screen {
public:
    static const ScreenStyle style;

    void showRewards(const PagodaRewards& rewards) {
        setVisible("specialRewardLabel", !rewards.items.empty());
        for (int slot = 1; slot <= kSpecialSlots; ++slot) {
            Button& special = button(numbered("specialRewardBt", slot));
            // Slots count from 1 and items from 0. With three items, slots 1 to 3 show items 0 to
            // 2 and slot 4 is hidden; testing the visibility first keeps the index in range.
            special.setVisible(slot <= std::ssize(rewards.items));
            if (special.isVisible()) showSpecialReward(special, rewards.items[slot - 1]);
        }
        showBasicRewards(*this, {{{"map_ui_inbattle_FRAME_ICON_COIN", rewards.coin},
                                  {"map_ui_inbattle_FRAME_ICON_POTENTIAL", rewards.potential}}});
    }

private:
    void InitLayer() override {
        onTap("continueBt", fightNextFloor);  // the host removes the screen when that fight starts
        onTap("backHomebt", [this] { closeAndLeaveBattle(); });
        // The exchange is worked out at each tap, so a second refill goes by the user data of that
        // moment.
        onTap("buyHPbt", [] { sendCSMarsTowerParameterReq(nextRefillExchange(UserData::GetUserInfo())); });
        onEvent(GM_ATTR_MARS_TOWER_CURRENT_HP, [this] { showCurrentHP(); });
        onEvent(GM_ATTR_MARS_TOWER_BUY_BLOOD, [this] { showBuyHpCost(*this); });
        showBuyHpCost(*this);
        showCurrentHP();
        label("currentLayerLabel")  // empty above the last floor
            .setString(GetLuaLocalization(numbered("INSTANCE_PAGODA_NAME_", nextFloor(UserData::GetUserInfo()))));
        // Hides the heading and the special slots until the real rewards are handed over.
        showRewards({});
    }

    void showCurrentHP() {
        showTowerHPBar(*this);
        label("currentHPNumberLabel").setString(std::to_string(towerHPPercent(UserData::GetUserInfo())) + "%");
    }
};

const ScreenStyle AresPagodaWinLayer::style{.tag = UITagTable::AresPagodaWinLayer,
                                            .file = "AresPagodaWin",
                                            .layout = "AresPagodaWinLayout",
                                            .zOrder = 30,
                                            .dim = 180,
                                            .closesOn = ClosesOn::nothing};

const Route route{UITagTable::AresPagodaWinLayer, [] { openScreen<AresPagodaWinLayer>(); }};
}  // namespace

void showAresPagodaWin(const MessageList& rewards) {
    showUILayerByTag(UITagTable::AresPagodaWinLayer, true);
    if (auto screen = findScreen<AresPagodaWinLayer>()) screen->showRewards(readPagodaRewards(rewards, kSpecialSlots));
}
