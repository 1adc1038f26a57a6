/*
 * Compares the player's diamonds with a stored amount and, if they fall short, opens a pop-up
 * about the next VIP level. The amount has to be set before the check, through
 * SetRequireDiamondCount. The pop-up itself doesn't use it: what it shows comes from the player's
 * VIP level, the accumulated diamonds and the config tables.
 */
#include "Script/BuyDiamond/PayHintLayer.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"
#include "runtime/parseNumber.h"

namespace {
RunState<double> requiredDiamonds;  // outlasts a logout

std::vector<ItemPair> rewardAfter(int64_t vipLevel) {
    constexpr int kVipRewards = 1700;  // + level, in ExchangeItems
    // The next level's reward comes first, then that of the level itself: level 3 looks for row
    // 1704 and falls back to 1703, which serves the top level.
    Table::Row row = ExchangeItems[kVipRewards + vipLevel + 1];
    if (!row) row = ExchangeItems[kVipRewards + vipLevel];
    return itemPairs(row ? row.text("ToItems") : "");
}

class PayHintLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("payBtn", [this] { recharge(); });
        const int64_t vipLevel = UserData::GetVipLevel();
        showLevels(vipLevel);
        showReward(rewardAfter(vipLevel));
    }

    void showLevels(int64_t level) {
        showBadge("vipNowPic", level);
        // A level without a following row counts as the top one.
        const Table::Row next = Vip[level + 1];
        if (next) {
            // May be below 0: the server raises the level in its own time.
            const int64_t missing = minus(next.number("Diamond"), UserData::GetUserInfo().m_diamond_acc);
            label("vipNextNum").setString(std::to_string(missing));
            showBadge("vipNextPic", level + 1);
        } else {
            label("vipTopText").setString(localized("M_PAYHINT_VIPTOP"));
            setVisible({"vipNextNum", "vipNextText1", "vipNextText2"}, false);
        }
        // Names the level whose reward is shown: at level 3 the key is M_PAYHINT_VIP4REWARD, and
        // at the top the level's own number is used.
        label("title3").setString(localized(numbered("M_PAYHINT_VIP", next ? level + 1 : level) + "REWARD"));
    }

    void showBadge(const std::string& name, int64_t level) {
        picture(name).setSprite(frameOf(KUI_BIN_2, numbered("map_ui2_FRAME_PAYHINT_ICON_VIP", level)));
    }

    void showReward(const std::vector<ItemPair>& items) {
        constexpr int kSlots = 4;
        for (int slot = 1; slot <= kSlots; ++slot) {
            // Items past the fourth are not shown, and slots without an item are hidden.
            const bool filled = slot <= std::ssize(items);
            setVisible({numbered("rewardBtn", slot), numbered("rewardIcon", slot)}, filled);
            if (filled) showItem(button(numbered("rewardBtn", slot)), items[slot - 1]);
        }
    }

    void recharge() {
        // Nothing of this object is used after this call.
        destroy();
        MainMenuLayer::getMainMenuLayer()->ShowChargeLayer(true);
    }
};

const ScreenStyle PayHintLayer::style{
    .tag = UITagTable::PayHintLayer, .file = "PayHintUI", .layout = "PayHintUI", .zOrder = 60};

const Route route{UITagTable::PayHintLayer, openPayHintLayer};
}  // namespace

void openPayHintLayer() { openScreen<PayHintLayer>(); }

void SetRequireDiamondCount(double count) { *requiredDiamonds = count; }

void CheckPayHint() {
    // Holding exactly the amount is enough: with 100 asked and 100 held nothing opens.
    if (static_cast<double>(UserData::GetDiamond()) < *requiredDiamonds) openPayHintLayer();
}

// The amount may come as a text.
BRIDGE_FUNCTION_AS("SetRequireDiamondCount", [](const Value& count) {
    const auto text = count.as<std::string>();
    // A text that is no number, or a value of another kind, counts as 0, and then no balance from
    // 0 up opens the pop-up.
    SetRequireDiamondCount((text ? parseNumber<double>(*text) : count.as<double>()).value_or(0));
});
BRIDGE_FUNCTION(CheckPayHint);
