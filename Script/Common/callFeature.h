// Calls a function of a feature that may not be built yet. The feature enters it in the bridge under that name, in its
// own file; until then the call does nothing and the log says so. No new calls: features call each other through
// headers.
#pragma once
#include <string>

#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

template <class Result = void, class... Arguments>
Result callFeature(const std::string& function, Arguments&&... arguments) {
    if (!bridge::knows(function)) {
        hostLog("not built yet: " + function);
        return Result();
    }
    Value result = bridge::call(function, std::forward<Arguments>(arguments)...);
    if constexpr (!std::is_void_v<Result>) {
        if (auto fitting = result.as<Result>()) return *fitting;
        throw bridge::Error(function + ": the result does not fit: " + result.describe());
    }
}

// The same for what is asked again and again: without the feature the answer is none, false or 0, and the log stays
// silent.
template <class Result>
Result askFeature(const std::string& function) {
    return bridge::knows(function) ? callFeature<Result>(function) : Result();
}
