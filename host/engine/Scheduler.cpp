#include "host/engine/Scheduler.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <random>
#include <utility>

#include "host/engine/Node.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
// Whole microseconds: ten ticks of a tenth of a second make exactly one second.
using Time = int64_t;
Time microseconds(float seconds) { return std::llround(static_cast<double>(seconds) * 1e6); }

struct Timer {
    std::function<void(float)> tick;
    Time interval;
    bool once, paused;
    Time waited = 0;  // since the last call
};

// Every run begins at the same moment, Wednesday 17 June 2026 at 12:10 UTC, so that a script plays alike at every hour.
constexpr Time kStart = 1'781'698'200;

struct Timers {
    std::map<Handle, std::shared_ptr<Timer>> all;
    Handle last = 0;
    float scale = 1;
    Time clock = kStart * 1'000'000;
    std::mt19937 random{std::random_device{}()};
};
RunState<Timers> timers;

Handle add(std::function<void(float)> tick, float interval, bool once, bool paused) {
    timers->all[++timers->last] = std::make_shared<Timer>(Timer{std::move(tick), microseconds(interval), once, paused});
    return timers->last;
}
}  // namespace

Handle Scheduler::schedule(std::function<void(float)> tick, float interval, bool paused) {
    return add(std::move(tick), interval, false, paused);
}

Handle Scheduler::scheduleOnce(std::function<void()> function, float delay) {
    return add([function = std::move(function)](float) { guarded("timer", function); }, delay, true, false);
}

void Scheduler::unschedule(Handle handle) { timers->all.erase(handle); }

void Scheduler::setTimeScale(float scale) { timers->scale = scale; }

void Scheduler::advance(float seconds) {
    timers->clock += microseconds(seconds);
    const Time passed = microseconds(seconds * timers->scale);
    const Handle latest = timers->last;  // a timer that starts meanwhile waits for the next frame
    for (auto next = timers->all.begin(); next != timers->all.end() && next->first <= latest;) {
        const Handle handle = next->first;
        const auto timer = next->second;  // kept: it may end itself
        if (!timer->paused && (timer->waited += passed) >= timer->interval) {
            const Time waited = std::exchange(timer->waited, 0);
            if (timer->once) unschedule(handle);
            guarded("timer", timer->tick, static_cast<float>(static_cast<double>(waited) / 1e6));
        }
        next = timers->all.upper_bound(handle);
    }
    Node::stepActions(seconds * timers->scale);
}

int Scheduler::timerCount() { return static_cast<int>(timers->all.size()); }

int64_t timeSeconds() { return timers->clock / 1'000'000; }
void setTimeSeconds(int64_t seconds) { timers->clock = seconds * 1'000'000; }

void randomSeed(int seed) { timers->random.seed(static_cast<unsigned>(seed)); }
int randomInt(int low, int high) { return std::uniform_int_distribution(low, std::max(low, high))(timers->random); }
