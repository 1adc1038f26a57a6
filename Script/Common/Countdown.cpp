/*
 * Reads the server's clock and runs countdowns on the host's timers. A Countdown renews its timer
 * if the host still has it and registers one otherwise.
 */
#include "Script/Common/Countdown.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/Cells.h"
#include "host/services/TimeManager.h"

int64_t serverTime() { return TimeManager::Get()->getCurServerTime(); }
int64_t serverTimeIn(int64_t seconds) { return plus(serverTime(), seconds); }
std::string durationText(int64_t seconds) { return TimeManager::secondsToString(seconds); }

int64_t secondsOfDay(std::string_view time, char separator) {
    constexpr int kParts = 3;
    int64_t seconds = 0;
    // Each further part moves the sum up by a factor of 60: "6/30/0" goes from 6 to 390 to 23400.
    for (const std::string_view part : pieces(time, separator) | std::views::take(kParts))
        seconds = plus(times(seconds, 60), toNumber(part));
    return seconds;
}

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
    // The handle is 0 after the first stop, so another one, or the destructor, does nothing.
    if (handle_) TimeManager::Get()->unregisterLuaTimer(std::exchange(handle_, 0), timerId_);
}
