#include "host/engine/Scheduler.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <memory>
#include <random>
#include <vector>

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

namespace {
// Whole microseconds: ten ticks of a tenth of a second make exactly one second.
using Time = int64_t;
Time microseconds(float seconds) { return std::llround(static_cast<double>(seconds) * 1e6); }

struct Timer {
    Handle handle;
    std::function<void(float)> tick;
    Time interval;
    bool once, paused;
    Time waited = 0;
    bool ended = false;
};

struct Timers {
    std::vector<std::shared_ptr<Timer>> all;
    Handle last = 0;
    float scale = 1;
    Time clock =
        std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch())
            .count();
    std::mt19937 random{std::random_device{}()};
};
RunState<Timers> timers;

Handle add(std::function<void(float)> tick, float interval, bool once, bool paused) {
    timers->all.push_back(
        std::make_shared<Timer>(Timer{++timers->last, std::move(tick), microseconds(interval), once, paused}));
    return timers->last;
}
}  // namespace

Handle Scheduler::schedule(std::function<void(float)> tick, float interval, bool paused) {
    return add(std::move(tick), interval, false, paused);
}

Handle Scheduler::scheduleOnce(std::function<void()> function, float delay) {
    return add([function = std::move(function)](float) { function(); }, delay, true, false);
}

void Scheduler::unschedule(Handle handle) {
    std::erase_if(timers->all, [&](auto& timer) { return timer->handle == handle && (timer->ended = true); });
}

void Scheduler::setTimeScale(float scale) { timers->scale = scale; }

void Scheduler::advance(float seconds) {
    timers->clock += microseconds(seconds);
    Time passed = microseconds(seconds * timers->scale);
    for (const auto& timer : std::vector(timers->all)) {  // a tick may add and end timers
        if (timer->ended || timer->paused) continue;
        timer->waited += passed;
        if (timer->waited < timer->interval) continue;
        auto waited = static_cast<float>(static_cast<double>(timer->waited) / 1e6);
        timer->waited = timer->interval > 0 ? timer->waited % timer->interval : 0;
        if (timer->once) unschedule(timer->handle);
        guarded("timer", [&] { timer->tick(waited); });
    }
}

int Scheduler::timerCount() { return static_cast<int>(timers->all.size()); }

int64_t timeSeconds() { return timers->clock / 1'000'000; }
void setTimeSeconds(int64_t seconds) { timers->clock = seconds * 1'000'000; }

void randomSeed(int seed) { timers->random.seed(static_cast<unsigned>(seed)); }
int randomInt(int low, int high) { return std::uniform_int_distribution(low, std::max(low, high))(timers->random); }
