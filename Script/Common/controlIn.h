// A control of one of several containers that hold the same names. For one that isn't there an inert one stands in, and
// the log says so.
#pragma once
#include <string>

#include "host/ui/ControlNames.h"
#include "runtime/Log.h"

template <class T>
T& controlIn(const Container& container, const std::string& name) {
    if (auto* found = dynamic_cast<T*>(findInContainer(container, name))) return *found;
    Log::error("a container lacks the control " + name);
    return *new T;  // goes when the frame ends
}
