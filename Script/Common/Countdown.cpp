#include "Script/Common/Countdown.h"

#include <algorithm>
#include <utility>

#include "Script/Common/Numbers.h"
#include "host/services/TimeManager.h"

int64_t serverTime() { return TimeManager::Get()->getCurServerTime(); }
int64_t serverTimeIn(int64_t seconds) { return plus(serverTime(), seconds); }
std::string durationText(int64_t seconds) { return TimeManager::secondsToString(seconds); }

void Countdown::start(int64_t endTime, Tick tick) {
    *tick_ = std::move(tick);
    auto* clock = TimeManager::Get();
    if (handle_ && clock->hasTimer(timerId_)) return clock->renewTimer(timerId_, endTime);
    handle_ = clock->registerLuaTimer(
        [shared = tick_](int remaining) {
            const Tick current = *shared;  // it may start the countdown again
            current(std::max(0, remaining));
        },
        timerId_, endTime);
}

void Countdown::stop() {
    if (handle_) TimeManager::Get()->unregisterLuaTimer(std::exchange(handle_, 0), timerId_);
}
