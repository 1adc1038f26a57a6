/*
 * Sells openings of the treasure chest for diamonds. The screen asks the server for today's number
 * of openings, and the attribute reply stores it in open_times, from which both the price and the
 * openings left are worked out. A tap compares that price with the player's diamonds and sends the
 * claim; its answer is shown as a message, and a refusal also disables the button. The coin label
 * follows the user info through its own event.
 */
#include "Script/DailyReward/dervoBaoZhang.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/GameConfig/HeroTables.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"

namespace {
RunState<std::optional<int64_t>> open_times;  // today's, once the server has told; outlasts the screen and a logout

// The price rises by a fixed step for each opening and stops at 40. If the base were 10 and the
// step 5, three openings would give 25, six would give 40, and seven would still give 40 instead
// of 45.
int64_t priceAfter(int64_t openings) {
    constexpr int64_t kBasePrice = 20500, kPriceStep = 20501;  // rows of ExchangeParameter
    constexpr int64_t kHighestPrice = 40;
    return std::min(plus(times(openings, priceOf(kPriceStep)), priceOf(kBasePrice)), kHighestPrice);
}

// Before the server has told the count, 0 openings are assumed and the full limit of the VIP level
// shows. The result never drops below 0: a limit of 3 with 5 openings gives 0.
int64_t openingsLeft() {
    return std::max<int64_t>(0, minus(Vip[UserData::GetVipLevel()].number("Mine"), open_times->value_or(0)));
}

// Also with no openings left: the server refuses then.
void kaiQiBtnClick() {
    // Tests whether the count is known, not whether it is 0: without it there is no price to
    // compare, so the tap does nothing. A known count of 0 goes on.
    if (!*open_times) return;
    // Having exactly the price is enough.
    if (UserData::GetDiamond() < priceAfter(open_times->value())) return ShowMessage("Not enough Gems!");
    sendAndWait("CSGetDailyRewardReq", {{"key", PB_ATTR_DAILY_TIMES_HERO_TREASURE}});
}

class dervoBaoZhang : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("button_kai_qi", kaiQiBtnClick);
        onMessage("CSAttributesRsp", [this](const Message& reply) { CSAttributesRspCallBack(reply); });
        onMessage("CSGetDailyRewardRsp", [this](const Message& reply) { CSGetDailyRewardRspCallBack(reply); });
        // Coins that change while another layer is current do not touch the label, and num_coin_
        // keeps the shown amount.
        onEvent(GM_ATTR_BAO_ZHANG_COIN_CHANGE, [this] {
            if (layer() == G_CurLayerInstance()) updateCoinLable();
        });
        showPictureFile(picture("pic"), "UI/ui_pic_herotreasure.png");
        showCaptions(*this, {{"titleLabel", "M_HEROTREASURE_DESCRIPTION"},
                             {"labelconsume", "M_HEROTREASURE_COST"},
                             {"labelget", "M_HEROTREASURE_GET"},
                             {"labelremaintimes", "M_HEROTREASURE_REMAINTIME"},
                             {"labelopen", "M_HEROTREASURE_OPEN"}});
        updateBuyTimeLable();
        updateCoinLable();
        // Sent after the reply handlers are bound, so that the answer has a receiver.
        sendCSGetUserAttributesReq({PB_ATTR_DAILY_TIMES_HERO_TREASURE});
    }

    void updateBuyTimeLable() { label("labelRemainNumber").setString(std::to_string(openingsLeft())); }

    void updateCoinLable() {
        num_coin_ = UserData::GetUserInfo().mine_money;
        label("labelcoin").setString(std::to_string(num_coin_));
    }

    void CSAttributesRspCallBack(const Message& reply) {
        for (const auto& [key, value] : attributesIn(reply)) {
            // The limit of openings depends on the VIP level, so a change of level alters the
            // number left although the count stays the same.
            if (key == PB_ATTR_PLAYER_VIP_LV) updateBuyTimeLable();
            if (key == PB_ATTR_DAILY_TIMES_HERO_TREASURE) return showOpenings(value);  // the rest is not read
        }
    }

    // The count is stored before the labels are updated, because openingsLeft() reads it from
    // there and not from the argument.
    void showOpenings(int64_t openings) {
        *open_times = openings;
        updateBuyTimeLable();
        label("labeldiamond").setString(std::to_string(priceAfter(openings)));
    }

    void CSGetDailyRewardRspCallBack(const Message& reply) {
        if (!answersClaim(reply, PB_ATTR_DAILY_TIMES_HERO_TREASURE)) return;
        if (reply.flag("succ")) return ShowMessage(fillText("You got %u Coins!", {num_coin_}));
        // Which text is told depends on whether the VIP level is below the number of rows in the
        // VIP table.
        tell(UserData::GetVipLevel() < Vip.rowCount() ? "M_HEROTREASURE_ERROR2" : "M_HEROTREASURE_ERROR1");
        // Nothing in this class enables the button again, so it stays off for as long as this
        // screen is open.
        button("button_kai_qi").setEnabled(false);
    }

    int64_t num_coin_ = 0;  // as shown
};

const ScreenStyle dervoBaoZhang::style{.tag = UITagTable::dervoBaoZhang,
                                       .file = "dervoBaoZhang",
                                       .layout = "dervoBaoZhangPanel",
                                       .onStack = true,
                                       .showsChatAfter = kByPlayer | kByBroadcast,
                                       .watchesForTheRun = true};

const Route route{UITagTable::dervoBaoZhang, openDervoBaoZhang};
}  // namespace

void openDervoBaoZhang() { openScreen<dervoBaoZhang>(); }
