/*
 * Keeps the one shared record of the eight-day gift and fills it from the server's attribute
 * replies. askForSevenDaysData registers the handler and asks for the day and both masks;
 * onAttributes stores what comes back, and stateOf turns it into a state per day. The rewards
 * themselves come from the bundle table, not from the server.
 */
#include "Script/DailyLogin/SevenDaysData.h"

#include <algorithm>

#include "Script/Common/Controls.h"
#include "Script/Common/bit.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/Constants.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kVipRewardMark = 6103;  // an attribute for which the host has no name

RunState<SevenDaysData> data;

void onAttributes(const Message& reply) {
    for (const auto [key, value] : attributesIn(reply)) {
        if (key == PB_ATTR_GET_DAILY_LOGIN_TIMES) {
            // A ninth login day counts as 8. The raw value is tested below, since the clamp has
            // already turned a negative one into 0.
            data->currDay = static_cast<int>(std::clamp<int64_t>(value, 0, kGiftDays));
            data->selectDay = data->currDay;
            if (value <= 0) hud().setVisible("button_7day", false);
        }
        if (key == PB_ATTR_GET_DAILY_LOGIN_REWARD_MARK) data->markBits = value;
        if (key == kVipRewardMark) data->markBitsVip = value;
    }
}
}  // namespace

GiftState SevenDaysData::stateOf(int day, int64_t mask) const {
    if (day < 1) return GiftState::locked;
    // The mask is tested before the day: with mask 6 and currDay 3, days 1 and 2 are taken, 3 is
    // claimable and 4 is locked.
    if (bit::_and(static_cast<double>(mask), bit::_lshift(1, day)) != 0) return GiftState::taken;
    return day <= currDay ? GiftState::claimable : GiftState::locked;
}

SevenDaysData& sevenDaysData() { return *data; }

void askForSevenDaysData() {
    addMsgCallBack("CSAttributesRsp", onAttributes);
    sendCSGetUserAttributesReq({PB_ATTR_GET_DAILY_LOGIN_TIMES, PB_ATTR_GET_DAILY_LOGIN_REWARD_MARK, kVipRewardMark});
}

std::vector<ItemPair> eightDayRewards(int day) {
    std::vector<ItemPair> rewards;
    for (const Table::Row bundle : bundlesOf({Bundle::eightDayGift, Bundle::eightDayVipGift}))
        if (bundle.number("Type2") == day) std::ranges::copy(rewardsOf(bundle), std::back_inserter(rewards));
    return rewards;
}
