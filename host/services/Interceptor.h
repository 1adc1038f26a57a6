// Only in the stand-in: lets a test see or change the server's messages, and the calls that scripts make to the logic.
#pragma once
#include <functional>
#include <string>

#include "runtime/Files.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

struct Interceptor {
    std::function<void(const std::string& name, bytes& data)> beforeMessage = [](auto&, auto&) {};
    std::function<Values(const std::string& function, const Values& arguments)> call = bridge::callWith;
};

inline RunState<Interceptor> interceptor;
