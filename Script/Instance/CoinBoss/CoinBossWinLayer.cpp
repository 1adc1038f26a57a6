/*
 * Shows the result of a gold boss battle: damage, rank and the item won, with a button to multiply
 * the reward. The result is stored before the screen opens, and the screen takes its own copy when
 * it is made. Pressing the button only sends a request; the reply brings the new factor, the next
 * number of items and the next price, and these are then drawn. Leaving closes the screen and the
 * battle together.
 */
#include "Script/Instance/CoinBoss/CoinBossWinLayer.h"

#include "Script/Common/Kit.h"
#include "host/engine/Action.h"

namespace {
Preset<CoinBossWinData> winData;  // outlives the screen

class CoinBossWinLayer : public Screen {
public:
    static const ScreenStyle style;

    // Runs for each reply to the again button. Until the first one, the labels for the next try
    // keep the text of the layout.
    void RefreshRewardFactor(const Message& reply) {
        constexpr int kDigitWidth = 41, kDigitHeight = 43;
        const int64_t factor = reply.number("factor");
        auto* number =
            NumberLabel::create(std::to_string(factor), "UI/ui_numble_4.png", kDigitWidth, kDigitHeight, '0');
        // The old digits are removed first, or the new ones would be drawn over them.
        nodeOf("numberIcon1").removeAllChildren();
        nodeOf("numberIcon1").addChild(number);
        // exchange stores the new factor and returns the former one. From 0, factors 2, 2, 3 pulse
        // on the first and third reply.
        if (std::exchange(nowFactor_, factor) != factor) pulse(*number);
        label("againText")
            .setString(localized("M_AGAIN_GET1") + std::to_string(reply.number("next_item_num")) +
                       localized("M_AGAIN_GET2"));
        label("diaNum").setString(std::to_string(reply.number("next_cost_num")));
    }

private:
    void InitLayer() override {
        onTap("leaveBtn", [this] { closeAndLeaveBattle(); });
        onTap("againBtn", [] { sendAndWait("CSCBDoubleReq"); });  // price and limit are the server's to check
        onTap("rewardFrameBtn", [this] { showItemTip(button("rewardFrameBtn"), result_.itemId); });
        onMessageForTheRun<CoinBossWinLayer, &CoinBossWinLayer::RefreshRewardFactor>("CSCBDoubleRsp");
        showDamage();
        showRank();
        picture("rewardIcon").setSprite(itemIcon(result_.itemId));
    }

    void showDamage() {
        label("maxHurtNum").setString(std::to_string(result_.maxHurt));
        label("nowHurtNum").setString(std::to_string(result_.nowHurt));
        // The best damage equals that of this battle only when this battle reached it, so the
        // record mark is shown then. Matching the old best also counts.
        if (result_.nowHurt != result_.maxHurt) return;
        picture("newrecordPic").setSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_NEWRECORD"));
        // Grows to twice its size in half a second and shrinks back in another half.
        nodeOf("newrecordPic").runAction(sequence({scaleTo(0.5f, 2, 2), scaleTo(0.5f, 1, 1)}));
    }

    void showRank() {
        // Only a rise is shown. With a change of 0 or below the text is emptied and the icon is
        // left as it is.
        const bool hasRisen = result_.rankChange > 0;
        label("rankNum").setString(std::to_string(result_.rankNum));
        label("rankChangeNum").setString(hasRisen ? std::to_string(result_.rankChange) : "");
        if (hasRisen) picture("changeIcon").setSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_497023"));
    }

    // A copy taken as the screen is made, so a later result does not change the one on view. The
    // tap on the reward reads it too.
    const CoinBossWinData result_ = winData.lasting();
    int64_t nowFactor_ = 0;
};

const ScreenStyle CoinBossWinLayer::style{.tag = UITagTable::CoinBossWinLayer,
                                          .file = "CoinBossWinUI",
                                          .layout = "CoinBossWinLayer",
                                          .zOrder = 10,
                                          .onStack = true,
                                          .hidesChat = true,
                                          .showsChatAfter = kByAnyWay};

const Route route{UITagTable::CoinBossWinLayer, [] { openScreen<CoinBossWinLayer>(); }};
}  // namespace

void showCoinBossWinLayer(const CoinBossWinData& result) {
    // Must come before the opening, as the screen copies the result while it is being made.
    winData.set(result);
    showUILayerByTag(UITagTable::CoinBossWinLayer, true);
}
