// The server's clock, and countdowns to a point of it.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "host/engine/Basics.h"

int64_t serverTime();
int64_t serverTimeIn(int64_t seconds);  // bears any number from outside
std::string durationText(int64_t seconds);

// "6/30/0" is half past six. Fewer parts end with the seconds too: "0/30" is 30. A fourth part doesn't count.
int64_t secondsOfDay(std::string_view time, char separator);

// Holds one of the host's countdown ids, and stops its countdown when it goes.
class Countdown {
public:
    using Tick = std::function<void(int remaining)>;  // whole seconds; the last call has 0

    explicit Countdown(int timerId) : timerId_(timerId) {}
    Countdown(const Countdown&) = delete;
    Countdown& operator=(const Countdown&) = delete;
    ~Countdown() { stop(); }

    void start(int64_t endTime, Tick tick);  // one that runs is renewed
    void stop();

private:
    int timerId_;
    Handle handle_ = 0;
    std::shared_ptr<Tick> tick_ = std::make_shared<Tick>();  // shared with the host's timer, which a renewal keeps
};
