/*
 * Turns event names into numbers and delivers broadcast events to the registered observers. These
 * sit in a map under rising handles, so they run in order of registration.
 */
#include "host/services/NotificationCenter.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

// The macro makes one comparison per entry of HOST_EVENTS; a name that matches none gives 0.
int eventByName(std::string_view name) {
#define EVENT(event) \
    if (name == #event) return event;
    HOST_EVENTS(EVENT)
#undef EVENT
    return 0;
}

NotificationCenter* NotificationCenter::defaultCenter() {
    static RunState<NotificationCenter> center;
    return &center.get();
}

Handle NotificationCenter::registerScriptObserver(std::function<int(int)> observer) {
    observers_[++last_] = std::move(observer);
    return last_;
}

void NotificationCenter::unregisterScriptObserver(Handle handle) { observers_.erase(handle); }

void NotificationCenter::broadcast(int event, void*, const std::string&, const std::string&) {
    // Handles only grow, so one above this mark was added during the broadcast and must wait for
    // the next.
    const Handle latest = last_;
    const std::string what = "event " + std::to_string(event);
    for (auto next = observers_.begin(); next != observers_.end() && next->first <= latest;) {
        const Handle handle = next->first;
        const auto observer = next->second;  // a copy: it may unregister itself
        guarded(what, observer, event);
        // Searches by key, because the observer may have erased its own entry or others and left
        // an iterator dangling.
        next = observers_.upper_bound(handle);
    }
}
