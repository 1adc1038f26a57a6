/*
 * Keeps the server's clock as an offset from the device's and runs countdowns against it. sync
 * sets the offset, and getCurServerTime adds it to the device's time. step compares each
 * countdown's seconds left with those it told last and calls back only when they differ. Before
 * the first sync the clock reads 0, so a countdown then measures its whole end time.
 */
#include "host/services/TimeManager.h"

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <limits>
#include <vector>

#include "host/engine/Scheduler.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
std::string formatted(int64_t time, const char* format) {
    std::time_t seconds = time;
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    char text[32];
    // strftime returns the length written, which bounds the string; the parts are in UTC.
    return {text, std::strftime(text, sizeof text, format, &parts)};
}
}  // namespace

TimeManager* TimeManager::Get() {
    static RunState<TimeManager> manager;
    return &manager.get();
}

int64_t TimeManager::getCurServerTime() const { return synced_ ? timeSeconds() + ahead_ : 0; }
std::string TimeManager::getCurServerTimeQOR() const { return formatted(getCurServerTime(), "%H:%M:%S"); }
std::string TimeManager::getCurServerDateQOR() const { return formatted(getCurServerTime(), "%Y-%m-%d"); }

std::string TimeManager::secondsToString(int64_t seconds) {
    seconds = std::max<int64_t>(seconds, 0);
    char text[32];
    // Hours are not wrapped into days: 3725 gives 01:02:05 and 90000 gives 25:00:00.
    std::snprintf(text, sizeof text, "%02lld:%02lld:%02lld", static_cast<long long>(seconds / 3600),
                  static_cast<long long>(seconds / 60 % 60), static_cast<long long>(seconds % 60));
    return text;
}

void TimeManager::sync(int64_t serverTime) {
    ahead_ = serverTime - timeSeconds();
    synced_ = true;
    WaitingLayerManager::Get()->received("CSPingRsp");
    NotificationCenter::defaultCenter()->broadcast(GM_ATTR_SERVER_TIME_SYNCED);
}

Handle TimeManager::registerLuaTimer(std::function<void(int)> tick, int timerId, int64_t endTime) {
    // The new entry starts with told at -1, which no remaining time equals, so the next step calls
    // back at once. The fresh handle makes the replaced one stale.
    countdowns_.insert_or_assign(timerId, Countdown{++last_, std::move(tick), endTime});
    return last_;
}

void TimeManager::renewTimer(int timerId, int64_t endTime) {
    if (auto countdown = countdowns_.find(timerId); countdown != countdowns_.end()) countdown->second.end = endTime;
}

void TimeManager::unregisterLuaTimer(Handle handle, int timerId) {
    // Comparing handles keeps a former owner from stopping a countdown that has since taken over
    // its id.
    if (auto countdown = countdowns_.find(timerId);
        countdown != countdowns_.end() && countdown->second.handle == handle)
        countdowns_.erase(countdown);
}

int TimeManager::remaining(const Countdown& countdown) const {
    const int64_t now = getCurServerTime();
    if (countdown.end <= now) return 0;
    return static_cast<int>(std::min<int64_t>(countdown.end - now, std::numeric_limits<int>::max()));
}

void TimeManager::step() {
    std::vector<std::pair<int, Handle>> running;  // a call may start, move and stop countdowns
    for (auto& [id, countdown] : countdowns_)
        if (remaining(countdown) != countdown.told) running.emplace_back(id, countdown.handle);
    for (auto [id, handle] : running) {
        auto found = countdowns_.find(id);
        // An earlier call in this loop may have stopped or replaced this countdown; a replacement
        // waits for the next step.
        if (found == countdowns_.end() || found->second.handle != handle) continue;
        const int left = found->second.told = remaining(found->second);
        // Copied, because the entry may be erased here or by the callback itself while the
        // function still runs.
        const auto tick = found->second.tick;
        // Erased before the call, so the last call can register the same id again without losing
        // it afterwards.
        if (left == 0) countdowns_.erase(found);
        guarded("countdown " + std::to_string(id), tick, left);
    }
}
