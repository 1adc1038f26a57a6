// Repeating and single timers, and the device clock.
#pragma once
#include <cstdint>
#include <functional>

#include "host/engine/Basics.h"

class Scheduler {
public:
    // Repeats; the tick gets the seconds since its last call. Interval 0 or less: every frame.
    static Handle schedule(std::function<void(float dt)> tick, float interval, bool paused = false);
    static Handle scheduleOnce(std::function<void()> function, float delay);
    static void unschedule(Handle handle);  // harmless for 0 and for a timer that has ended
    static void setTimeScale(float scale);  // of timers and actions; 1 is normal

    // ---- only in the stand-in

    static void advance(float seconds);  // one frame; time passes only here, so tests and the console hold it in hand
    static int timerCount();
};

int64_t timeSeconds();  // device clock

void randomSeed(int seed);
int randomInt(int low, int high);  // both ends included

// ---- only in the stand-in

void setTimeSeconds(int64_t seconds);
