// Server time, and countdowns to a point of it.
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "host/engine/Basics.h"

class TimeManager {
public:
    static TimeManager* Get();
    bool isInited() const { return synced_; }             // whether the clock is synchronised with the server
    int64_t getCurServerTime() const;                     // 0 until synchronised
    std::string getCurServerTimeQOR() const;              // time of day, "hour:minute:second"
    std::string getCurServerDateQOR() const;              // date as text
    int getTimeZone() const { return 0; }                 // offset of the local zone in minutes
    static std::string secondsToString(int64_t seconds);  // below 0 it reads as 0
    // Calls back with the whole seconds left, once a second, and with 0 at the end. An id that runs is replaced.
    Handle registerLuaTimer(std::function<void(int remaining)> tick, int timerId, int64_t endTime);
    bool hasTimer(int timerId) const { return countdowns_.contains(timerId); }  // false during the last call
    void renewTimer(int timerId, int64_t endTime);               // does nothing for an id that does not run
    void stopTimer(int timerId) { countdowns_.erase(timerId); }  // without a call
    void unregisterLuaTimer(Handle handle, int timerId);         // the one that the handle names

    // ---- only in the stand-in

    void sync(int64_t serverTime);  // as the server's answer does; broadcasts the event
    void step();                    // once a frame
    int countdownCount() const { return static_cast<int>(countdowns_.size()); }

private:
    struct Countdown {
        Handle handle;
        std::function<void(int)> tick;
        int64_t end;
        int told = -1;  // seconds left at the last call
    };
    int remaining(const Countdown& countdown) const;
    std::map<int, Countdown> countdowns_;
    int64_t ahead_ = 0;  // of the server's clock against the device's
    Handle last_ = 0;
    bool synced_ = false;
};
