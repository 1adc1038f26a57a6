/*
 * Each function registers a callback with the host and at once gives the lifetime the step that
 * takes it back, so callers needn't unregister by hand. `onEvent` is built on `observe`, which
 * passes on every event, and does its own filtering.
 */
#include "Script/Common/Listening.h"

#include "host/engine/Scheduler.h"

void onMessage(Lifetime& lifetime, const std::string& name, MessageFunction handler) {
    addMsgCallBack(name, handler);
    // Captures a copy of the handler, because removal takes both the name and the handler.
    lifetime.atEnd([name, handler] { removeMsgCallBack(name, handler); });
}

void observe(Lifetime& lifetime, std::function<int(int event)> observer) {
    Handle handle = NotificationCenter::defaultCenter()->registerScriptObserver(std::move(observer));
    lifetime.atEnd([handle] { NotificationCenter::defaultCenter()->unregisterScriptObserver(handle); });
}

void onEvent(Lifetime& lifetime, int event, std::function<void()> handler) {
    observe(lifetime, [event, handler = std::move(handler)](int happened) {
        if (happened == event) handler();
        // Answers 0 whatever the handler did: it has no result to pass on.
        return 0;
    });
}

Handle every(Lifetime& lifetime, float seconds, std::function<void()> handler) {
    Handle timer = Scheduler::schedule([handler = std::move(handler)](float) { handler(); }, seconds);
    lifetime.atEnd([timer] { Scheduler::unschedule(timer); });
    return timer;
}
