/*
 * Shows the experience gathered while idle and lets the player take it, store it, or take what was
 * stored. Opening the screen asks for three attributes, and the attribute replies fill both the
 * labels and idleExp, whose amounts the three buttons send. The reply to an exchange is just
 * reported as a message; the labels change when the next attribute reply comes. The VIP level sets
 * how many hours may gather, and the countdown shows what is left of them.
 */
#include "Script/DailyReward/offlineExp.h"

#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/GameConfig/HeroTables.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"

namespace {
// The reply handler tests for these three as one range, so they have to stay consecutive, with
// kTakeHeld lowest and kStoreHeld highest.
constexpr int kTakeHeld = 100, kTakeStored = 101, kStoreHeld = 102;  // rows of ExchangeItems

struct IdleExp {
    std::optional<int64_t> exp_got_now, all_exp;  // held and stored; none before the server has told them
};
RunState<IdleExp> idleExp;  // outlasts the screen and a logout

// The whole amount goes out as the multiplier: 1200 held and a tap on store sends exchange 102
// with multi 1200. An amount not yet known sends nothing and says nothing, while a known 0 gets a
// message, with a text of its own for storing.
void sendCSEquipmentComposeReq(int exchange, std::optional<int64_t> amount) {
    if (!amount) return;
    if (*amount == 0) return ShowMessage(exchange == kStoreHeld ? "没有挂机经验,不能进行转存储" : "没有可领取经验");
    send_message("CSEquipmentComposeReq", {{"exchange_item_id", exchange}, {"multi", *amount}});
}

// The amounts follow in an attribute reply.
bool CSEquipmentComposeRspCallBack(const Message& reply) {
    // Done before the result is looked at, so that a failure lifts the waiting layer too.
    HideWaitingLayer();
    // Any result other than 0 is a failure and is shown with its number.
    if (const int64_t result = reply.number("result")) {
        ShowMessage(numbered("Failed ", result));
        return false;
    }
    const int64_t exchange = reply.number("exchange_item_id");
    // The reply type also serves other exchanges. One outside 100 to 102 is left without a
    // message.
    if (exchange < kTakeHeld || exchange > kStoreHeld) return false;
    ShowMessage(exchange == kStoreHeld ? localized("M_OFFLINE_EXP_SAVESUCCESS") : "Claimed");
    return true;
}

class offlineExp : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        // The amounts are read at the tap, so the button sends the latest ones. Those kept from an
        // earlier opening count until a reply replaces them.
        onTap("BUTTON_GOT1", [] { sendCSEquipmentComposeReq(kTakeHeld, idleExp->exp_got_now); });
        onTap("BUTTON_GOT2", [] { sendCSEquipmentComposeReq(kTakeStored, idleExp->all_exp); });
        onTap("BUTTON_EXCHANGE", [] { sendCSEquipmentComposeReq(kStoreHeld, idleExp->exp_got_now); });
        onMessage("CSAttributesRsp", [this](const Message& reply) { CSAttributesRspCallBack(reply); });
        onMessage("CSEquipmentComposeRsp", CSEquipmentComposeRspCallBack);
        showCaptions(*this, {{"TEXT_TITLE", "M_OFFLINE_EXP_TITLE"},
                             {"TEXT_REMAINONHOOKTIME", "M_OFFLINE_EXP_MAXTIME"},
                             {"TEXT_CANONHOOKTIME", "M_OFFLINE_EXP_REMAINTIME"},
                             {"TEXT_EXPGOTNOW", "M_OFFLINE_EXP_GETNOW"},
                             {"TEXT_EXPSAVE", "M_OFFLINE_EXP_SAVENOW"}});
        // Sets offhour_ before the idle time can arrive; with the initial 0 hours the countdown
        // would have nothing to subtract from.
        onVipChange();
        sendCSGetUserAttributesReq({PB_ATTR_HOLD_ON_LINE_ACCU_TIME, PB_ATTR_PLAYER_HOLD_EXP, PB_ATTR_PLAYER_STORE_EXP});
    }

    void CSAttributesRspCallBack(const Message& reply) {
        // One reply can carry several of these keys, so the loop goes through all of its entries.
        for (const auto& [key, value] : attributesIn(reply)) {
            if (key == PB_ATTR_HOLD_ON_LINE_ACCU_TIME) countDownFrom(value);
            if (key == PB_ATTR_PLAYER_VIP_LV) onVipChange();
            if (key == PB_ATTR_PLAYER_HOLD_EXP) updateExpGotNow(value);
            if (key == PB_ATTR_PLAYER_STORE_EXP) updateExpAll(value);
        }
    }

    // What remains is the allowed time less the idle time, in seconds: 8 hours and 3600 seconds
    // idle give 28800 - 3600 = 25200, which is 7 hours.
    void countDownFrom(int64_t idleSeconds) {
        const int64_t remain_time = minus(times(offhour_, 3600), idleSeconds);
        countdown(TIMER_OFFLINE_EXP_COUNTDOWN, serverTimeIn(remain_time), label("NUM_CANONHOOKTIME"));
    }

    void onVipChange() {
        offhour_ = Vip[UserData::GetVipLevel()].number("Off_Line");
        label("NUM_REMAINONHOOKTIME").setString(std::to_string(offhour_) + "H");
    }

    // Stores the amount for the buttons as well as showing it. The bar measures it against the
    // limit in the user info, not against the stored experience.
    void updateExpGotNow(int64_t held) {
        idleExp->exp_got_now = held;
        label("NUM_EXPGOTNOW").setString(amountText(held));
        showBar(picture("BAR_EXP"), static_cast<double>(held),
                static_cast<double>(UserData::GetUserInfo().suspend_limit_exp));
    }

    void updateExpAll(int64_t stored) {
        idleExp->all_exp = stored;
        label("NUM_ALLEXP").setString(amountText(stored));
    }

    void onClosed(CloseWay way) override {
        // Every way of closing except the host's leads back to the hub, a broadcast included.
        if (way != kByHost) showDailyRewardHub(true);
    }

    int64_t offhour_ = 0;  // for how many hours the VIP level lets experience gather
};

const ScreenStyle offlineExp::style{.tag = UITagTable::offlineExp,
                                    .file = "offlineExp",
                                    .layout = "offlineExpPanel",
                                    .onStack = true,
                                    .showsChatAfter = kByPlayer | kByBroadcast,
                                    .watchesForTheRun = true};
}  // namespace

void openOfflineExp() { openScreen<offlineExp>(); }
