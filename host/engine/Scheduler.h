// Repeating and single timers, and the device clock. Time passes only through `advance`, so that tests and the console
// hold it in their hands.
#pragma once
#include <cstdint>
#include <functional>

#include "host/engine/Basics.h"

class Scheduler {
public:
    static Handle schedule(std::function<void(float dt)> tick, float interval,
                           bool paused = false);  // interval 0 or less: every frame
    static Handle scheduleOnce(std::function<void()> function, float delay);
    static void unschedule(Handle handle);  // harmless for 0 and for a timer that has ended
    static void setTimeScale(float scale);  // 1 is normal

    static void advance(float seconds);  // one frame
    static int timerCount();
};

int64_t timeSeconds();  // device clock
void setTimeSeconds(int64_t seconds);

void randomSeed(int seed);
int randomInt(int low, int high);  // both ends included
