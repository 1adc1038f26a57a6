// What the look-ups that the host calls have in common.
#pragma once
#include <string>

#include "runtime/bridge/Value.h"

// An id as the host passes it. Ids are numbers: one that comes as text, or not at all, belongs to no row.
inline int64_t idOf(const Value& given) { return given.as<int64_t>().value_or(-1); }

// A name as the host passes it: "" for what is no text.
inline std::string nameOf(const Value& given) { return given.as<std::string>().value_or(""); }
