// What the kinds of fights between players are called. The names stay in the language in which the module was loaded.
#pragma once
#include <string>

std::string PKTypeName(int type);  // types count from 1; "" for one that there isn't
