/*
 * Works out how many seconds remain until free stamina can be taken, counting in seconds of the
 * local day. The host tells the time of the last taking, which is kept as a second of that day and
 * compared with the window ends from the reward table.
 */
#include "Script/DailyReward/staminaWindows.h"

#include "Script/Common/Countdown.h"
#include "Script/Common/Numbers.h"
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "host/services/TimeManager.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int64_t kDay = 24 * 60 * 60;

// The second of the local day up to which the stamina is taken, 0 for none; outlasts a logout.
RunState<int64_t> endGetStaminaTimer;

int64_t localTime(int64_t timeOfServer) { return plus(timeOfServer, times(TimeManager::Get()->getTimeZone(), 60)); }

int64_t secondOfDay(WindowTime which) {  // without the row there are no windows
    return dailyRewardMainLayerDataCenter::GetOneDailyRewardItemStartTime(kStaminaRow, which).value_or(0);
}

void setGetStaminaTime(int64_t time) {
    // A taking from before today's local midnight is stored as 0, so yesterday's blocks nothing.
    const int64_t now = localTime(serverTime()), taken = localTime(time);
    *endGetStaminaTimer = taken > now - now % kDay ? taken % kDay : 0;
}
}  // namespace

int64_t secondsToNextStamina() {
    using enum WindowTime;
    const int64_t now = localTime(serverTime()) % kDay;
    for (const auto& [start, end] : {std::pair{start1, end1}, std::pair{start2, end2}}) {
        if (now < secondOfDay(start)) return minus(secondOfDay(start), now);
        if (now < secondOfDay(end) && *endGetStaminaTimer < secondOfDay(end)) return 0;
    }
    // Both windows are over or taken: at 79200, with a first start of 43200, this gives 43200 +
    // 7200 = 50400.
    return plus(secondOfDay(start1), kDay - now);
}

void markStaminaTaken() { *endGetStaminaTimer = secondOfDay(WindowTime::end2); }

BRIDGE_FUNCTION(setGetStaminaTime);
BRIDGE_FUNCTION_AS("DailyRewardStaminaLayer.getTimeAttrubeBool", [] { return secondsToNextStamina() == 0; });
