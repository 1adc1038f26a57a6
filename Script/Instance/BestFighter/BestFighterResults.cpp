/*
 * Turns the reward reply of a best-fighter match into the screen that fits its result. The reply's
 * code picks the match result, the bye or neither, and the reward is stored before the screen is
 * opened by its tag. The screen reads that stored reward while it builds itself, and resets it to
 * an empty one on closing. The returned flag tells the caller who shows the result.
 */
#include "Script/Instance/BestFighter/BestFighterResults.h"

#include "Script/Common/Kit.h"
#include "Script/FairyLayer/showTipWithDetails.h"
#include "Script/Instance/BattleControls.h"

namespace {
struct Reward {
    int64_t coin = 0, points = 0;
    std::vector<ItemPair> items;
};
// One for each screen, so a bye and a match result cannot overwrite each other. Opening by tag
// passes no arguments, which is why the reward waits here.
Preset<Reward> matchReward, byeReward;

// Both kinds of result carry the same fields. The items lie one level deeper, in the list inside
// the reward message.
Reward rewardOf(const Message& reply) {
    return {reply.number("bcoin"), reply.number("bpvp2_score"), readItems(reply.message("reward").messages("rewards"))};
}

void OnBestFighterEndHideLayer() { setBattleControlsEnabled(false); }

class BestFighterOverRewardLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("backBtn", [this] { closeAndLeaveBattle(); });
        const Reward& reward = matchReward.lasting();
        setVisible("failPic", true);  // whatever the reward: no result that comes here is shown as a win
        setVisible({"winPic", "winCoinIcon", "winPointIcon", "winRewardText", "winCoinNum", "winPointNum"}, false);
        // The heading of the items goes when there are none, while coins and points are shown even
        // at 0.
        setVisible("itemRewardText", !reward.items.empty());
        label("commonCoinNum").setString(amountText(reward.coin));
        label("commonPointNum").setString(std::to_string(reward.points));
        RefreshItems(reward.items);
        OnBestFighterEndHideLayer();
    }

    // Replaces the reward with an empty one, so that it does not stay for a later opening.
    void onClosed(CloseWay) override { matchReward.set({}); }

    void RefreshItems(const std::vector<ItemPair>& items) {
        constexpr int kSlots = 5;
        for (int slot = 1; slot <= kSlots; ++slot) {
            Button& frame = button(numbered("itemBtn", slot));
            // With 2 items, slots 1 and 2 are shown and 3 to 5 hidden. Items after the fifth get
            // no slot.
            frame.setVisible(slot <= std::ssize(items));
            // Hidden slots must be skipped, as the item read below would lie past the end of the
            // list.
            if (!frame.isVisible()) continue;
            // Copied, and copied again into the tap handler, which runs long after this loop and
            // must not refer to the stored reward.
            const ItemPair item = items[slot - 1];
            Picture& icon = picture(numbered("itemIcon", slot));
            icon.setSprite(itemIcon(item.id));
            addCornerText(icon.getCurrentNode(), std::to_string(item.count), 20);
            onTap(frame, [&frame, item] { showTipWithDetails(frame, item.id); });
        }
    }
};

const ScreenStyle BestFighterOverRewardLayer::style{.tag = UITagTable::BestFighterOverRewardLayer,
                                                    .file = "BestFighterOverRewardUI",
                                                    .layout = "BestFighterOverRewardUI",
                                                    .zOrder = 10,
                                                    .onStack = true};

class BestFighterMatchEmptyLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("confirmBtn", [this] { destroy(); });
        label("coinNum").setString(amountText(byeReward.lasting().coin));
        label("pointNum").setString(std::to_string(byeReward.lasting().points));
        // Closes the backpack, the other player's equipment and the chat options, which may be
        // open when the bye arrives.
        for (int tag : {UITagTable::BackPackLayer, UITagTable::OtherPlayerEquipLayer, UITagTable::ChatPlayerOption})
            HideOneLayerByTag(tag);
    }

    void onClosed(CloseWay) override { byeReward.set({}); }
};

const ScreenStyle BestFighterMatchEmptyLayer::style{.tag = UITagTable::BestFighterMatchEmptyLayer,
                                                    .file = "BestFighterMatchEmptyUI",
                                                    .layout = "BestFighterMatchEmptyUI",
                                                    .zOrder = 100,
                                                    .onStack = true,
                                                    .hidesChat = true,
                                                    .showsChatAfter = kByAnyWay};

const Route matchRoute{UITagTable::BestFighterOverRewardLayer, [] { openScreen<BestFighterOverRewardLayer>(); }};
const Route byeRoute{UITagTable::BestFighterMatchEmptyLayer, [] { openScreen<BestFighterMatchEmptyLayer>(); }};
}  // namespace

// False only for code 1. Codes 2 and 3 open a screen here, and any other code opens none but still
// returns true, so the host is not asked to show it.
bool onBestFighterRewardRsp(const Message& reply) {
    constexpr int kLeftToHost = 1, kMatchResult = 2, kBye = 3;
    const int64_t result = reply.number("btl_ret");
    if (result == kMatchResult) {
        // Store first, then open: the screen reads the reward as it is built.
        matchReward.set(rewardOf(reply));
        showUILayerByTag(UITagTable::BestFighterOverRewardLayer, true);
    } else if (result == kBye) {
        byeReward.set(rewardOf(reply));
        showUILayerByTag(UITagTable::BestFighterMatchEmptyLayer, true);
    }
    return result != kLeftToHost;
}
