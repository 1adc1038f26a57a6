// For tests that try out every function of the bridge: which there are, and which argument one has refused.
#pragma once
#include <string>
#include <vector>

#include "runtime/bridge/Bridge.h"

namespace bridge {

std::vector<std::string> functionNames();  // in order

struct BadArgument : Error {  // thrown before the function has run
    BadArgument(const std::string& what, size_t place) : Error(what), place(place) {}
    size_t place;  // from 0
};

}  // namespace bridge
