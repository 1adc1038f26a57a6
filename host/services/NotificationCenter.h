// Events that anyone may watch.
#pragma once
#include <functional>
#include <map>
#include <string>

#include "host/engine/Basics.h"
#include "host/services/Events.h"

class NotificationCenter {
public:
    static NotificationCenter* defaultCenter();
    // The observer answers 1 when it closed its screen, else 0.
    Handle registerScriptObserver(std::function<int(int event)> observer);
    void unregisterScriptObserver(Handle handle);  // harmless for 0 and for one already gone
    // Observers run before it returns. One that is removed meanwhile gets no further event, one that is added none of
    // this.
    void broadcast(int event, void* sender = nullptr, const std::string& a = "", const std::string& b = "");

    // ---- only in the stand-in

    int observerCount() const { return static_cast<int>(observers_.size()); }

private:
    std::map<Handle, std::function<int(int)>> observers_;
    Handle last_ = 0;
};
