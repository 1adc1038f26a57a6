// The pace of the game, which the host doesn't tell.
#pragma once
#include <cmath>

#include "client/Client.h"
#include "host/engine/Scheduler.h"

// Lets a second pass, and gives the whole seconds that a timer has seen of it: 1 at the normal speed.
inline long gameSpeed(Client& client) {
    float seen = 0;
    const Handle timer = Scheduler::schedule([&seen](float passed) { seen += passed; }, 0);
    client.tick(1);
    Scheduler::unschedule(timer);
    return std::lround(seen);
}
