// How a data centre tells its screens of replies: a moment later, and once for all replies that come together.
#pragma once
#include "host/engine/Scheduler.h"

class DeferredCall {
public:
    static constexpr float kDelay = 0.01f;

    DeferredCall() = default;
    DeferredCall(const DeferredCall&) = delete;
    DeferredCall& operator=(const DeferredCall&) = delete;
    ~DeferredCall() {
        if (timer_) Scheduler::unschedule(timer_);
    }

    void request(void (*call)()) {  // does nothing while a call is pending
        if (timer_) return;
        timer_ = Scheduler::scheduleOnce(
            [this, call] {
                timer_ = 0;
                call();
            },
            kDelay);
    }

private:
    Handle timer_ = 0;
};
