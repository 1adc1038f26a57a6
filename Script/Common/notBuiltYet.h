// What a function does whose header is there before its feature. This file goes with the last of them.
#pragma once
#include <string>

#include "runtime/Log.h"

inline void notBuiltYet(const std::string& function) { hostLog("not built yet: " + function); }
