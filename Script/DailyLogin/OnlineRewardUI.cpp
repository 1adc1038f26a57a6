/*
 * Runs a chain of timed gifts: the server tells the current step and the seconds left, a timer
 * shows them on the HUD and in the open screen, and the player claims the gift at zero.
 * Registration sets both reply handlers and sends the first question. The answer is stored in
 * chain, which the screen reads when it opens, and the ticks keep HUD and screen up to date from
 * then on. A successful claim asks again, which brings the next step.
 */
#include "Script/DailyLogin/OnlineRewardUI.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/GameConfig/Localization.h"

namespace {
struct Chain {
    int64_t currLevel = 0;   // the step of the gift that comes next
    int64_t countDown = -1;  // seconds to it, as the server told them; 0: ready; negative: no gift is left
    Countdown timer{TIMER_ONLINEREWARD_COUNTDOWN};
};
RunState<Chain> chain;  // outlasts a logout

using Gift = std::map<int64_t, int64_t>;  // counts by item id

// Merges all bundles of the step, and the map puts the items in order of their ids. A step without
// bundles gives an empty gift, which InitLayer uses to hide the preview's heading.
Gift giftOf(int64_t step) {
    Gift gift;
    for (const Table::Row bundle : bundlesOf({Bundle::onlineGift}))
        if (bundle.number("Type2") == step)
            for (const ItemPair reward : rewardsOf(bundle)) gift[reward.id] = reward.count;  // the later count wins
    return gift;
}

class OnlineRewardUI : public Screen {
public:
    static const ScreenStyle style;

    void updateOnlineRewardCountDown(int remaining, const std::string& time) {
        label("reward_num_countdown").setString(time);
        if (remaining == 0) button("getBtn").setEnabled(true);
    }

private:
    static constexpr int kSlotsOfAGift = 6;

    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("getBtn", [] { send_message("CSGetOnlineGiftReq", {}); });
        // Only an exact 0 means ready. The initial -1 keeps the button disabled before the server
        // has answered; afterwards updateOnlineRewardCountDown can enable it.
        button("getBtn").setEnabled(chain->countDown == 0);
        const int64_t nextLevel = plus(chain->currLevel, 1);
        label("reward1_text").setString(std::string(GetLuaLocalization(numbered("M_ONLINE_AWARD_", nextLevel))));
        const Gift next = giftOf(nextLevel);
        // The current gift fills slots 1 to 6 and the preview of the next one slots 7 to 12.
        showGift(giftOf(chain->currLevel), 1);
        showGift(next, 1 + kSlotsOfAGift);
        setVisible("rewardpreview_text", !next.empty());
    }

    void showGift(const Gift& gift, int firstSlot) {
        // The iterator moves along with the slots: a gift of 2 items fills the first two and hides
        // the other four. Items beyond the sixth are not shown.
        auto item = gift.begin();
        for (int slot = firstSlot; slot < firstSlot + kSlotsOfAGift; ++slot) {
            const std::string icon = numbered("reward_btn", slot), amount = numbered("reward_num", slot),
                              name = numbered("reward_name", slot);
            setVisible({icon, amount, name}, item != gift.end());
            if (item == gift.end()) continue;
            const auto [id, count] = *item++;
            showItem(button(icon), {id, count}, {.count = ItemCount::never});
            label(amount).setString("x" + amountText(count));
            label(name).setString(itemName(id));
        }
    }
};

const ScreenStyle OnlineRewardUI::style{.tag = UITagTable::OnlineRewardLayer,
                                        .file = "OnlineRewardUI",
                                        .layout = "OnlineRewardUI",
                                        .onStack = true,
                                        .closesOn = ClosesOn::layerCloseAndDisconnect,
                                        .watchesForTheRun = true};

void askForGift() { send_message("CSAskOnlineGiftReq", {}); }

void onTick(int remaining) {
    if (!hud().layout()) return;
    // For example, 3725 seconds read "02:05": 62 minutes leave 2 after the whole hour, and 5
    // seconds remain.
    const std::string time = fillText("%02d:%02d", {remaining / 60 % 60, remaining % 60});  // hours are not shown
    if (hud().has("olreward_time")) hud().label("olreward_time").setString(time);
    if (auto screen = findScreen<OnlineRewardUI>()) screen->updateOnlineRewardCountDown(remaining, time);
    // The stored value isn't lowered tick by tick, so zero has to be written here. Otherwise a
    // screen opened after the countdown ended would start with its button disabled.
    if (remaining == 0) chain->countDown = 0;
    markHudButton("button_onlinereward", remaining == 0);
}

void onGiftTold(const Message& reply) {
    chain->currLevel = reply.number("award_id");
    chain->countDown = reply.number("time");
    // The reply is stored before this test, so the screen can show the step even when the HUD has
    // no label for the time.
    if (!hud().has("olreward_time")) return;  // the next reply starts the countdown
    hud().setVisible({"button_onlinereward", "olreward_time"}, chain->countDown >= 0);
    if (chain->countDown < 0) return;
    chain->timer.start(serverTimeIn(chain->countDown), onTick);
    markHudButton("button_onlinereward", chain->countDown == 0);
}

void onClaimAnswered(const Message& reply) {
    if (reply.number("res") != GET_ON_GIFT_SUCC) return;
    tell("M_GET_SUCCESS");
    // The question brings the next step and its countdown. The screen is closed because it fills
    // its slots only on opening and would go on showing the gift just claimed.
    askForGift();
    closeScreen<OnlineRewardUI>();
}

bool registOnlineRewardRspAndSendReq() {
    // Both handlers are in place before the question is sent, so its reply finds one.
    addMsgCallBack("CSAskOnlineGiftRsp", onGiftTold);
    addMsgCallBack("CSGetOnlineGiftRsp", onClaimAnswered);
    askForGift();
    return true;
}
}  // namespace

void openOnlineRewardUI() { openScreen<OnlineRewardUI>(); }

BRIDGE_FUNCTION(registOnlineRewardRspAndSendReq);

MODULE_WITH(kHudModule, "Script/UILayer/OnlineRewardUI") {
    onEvent(module, GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER, askForGift);
    // Ends the ticks at a disconnect; the countdown runs again once a new reply has told the time
    // left.
    onEvent(module, GM_NETWORK_DISCONNCT, [] { chain->timer.stop(); });
}
