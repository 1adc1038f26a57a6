/*
 * Turns what the host reports about login days and claims into the rows of the daily login list.
 * Each host event stores one value and then refreshes the layer. Items builds the rows afresh from
 * the stored values, the bundle table and the hero's VIP level.
 */
#include "Script/DailyLogin/dailyLoginLayerDataCenter.h"

#include <algorithm>

#include "Script/DailyLogin/DailyLoginLayer.h"
#include "Script/GameConfig/AwardDaily.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
using State = dailyLoginOneItem::State;

struct Told {
    int64_t ContinueLoginDays = 0;
    bool LoginRewardHasGetOrNot = false, VipRewardHasGetOrNot = false;  // today's
};
RunState<Told> told;  // outlasts a logout

constexpr int kNotTakenYet = 1;  // in the host's events; any other number means taken

// With 4 days told, days 1 to 3 count as taken whatever the flag says, day 4 follows the flag, and
// day 5 is not yet reached.
State loginState(int64_t day) {
    if (day > told->ContinueLoginDays) return State::notYet;
    return day < told->ContinueLoginDays || told->LoginRewardHasGetOrNot ? State::taken : State::claimable;
}

State vipState(int vipLevel) {
    if (vipLevel < 1) return State::notYet;
    return told->VipRewardHasGetOrNot ? State::taken : State::claimable;
}

bool DailyLoginTimesChangeEvent(int64_t days) {
    // Stored before the refresh, so that a list built during it already sees the new number.
    told->ContinueLoginDays = days;
    FlushLoginRewardLayer();
    return true;
}

bool DailyLoginLoginRewardGetStateChangeEvent(int64_t state) {
    told->LoginRewardHasGetOrNot = state != kNotTakenYet;
    FlushLoginRewardLayer();
    return true;
}

bool DailyLoginVipRewardGetStateChangeEvent(int64_t state) {
    told->VipRewardHasGetOrNot = state != kNotTakenYet;
    FlushLoginRewardLayer();
    return true;
}
}  // namespace

std::map<int, dailyLoginOneItem> dailyLoginLayerDataCenter::Items() {
    std::map<int, dailyLoginOneItem> items;
    for (const Table::Row bundle : bundlesOf({Bundle::loginDay}))
        items[bundle.key()] = {bundle, loginState(bundle.number("Type2")), false};
    const int vipLevel = UserData::GetVipLevel();
    // At level 3 only the row with Type2 3 is listed. At level 0 the row for 1 appears, and
    // vipState holds it at notYet.
    for (const Table::Row bundle : bundlesOf({Bundle::vipDaily}))
        if (bundle.number("Type2") == std::max(vipLevel, 1))  // without a level, the first one's as a preview
            items[bundle.key()] = {bundle, vipState(vipLevel), true};
    return items;
}

BRIDGE_FUNCTION(DailyLoginTimesChangeEvent);
BRIDGE_FUNCTION(DailyLoginLoginRewardGetStateChangeEvent);
BRIDGE_FUNCTION(DailyLoginVipRewardGetStateChangeEvent);

MODULE_WITH(kDailyLoginModule, "Script/DailyLogin/dailyLoginLayerDataCenter") {}  // the host runs it by its file
