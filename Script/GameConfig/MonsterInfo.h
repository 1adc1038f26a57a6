// Animations, monsters and effects that behave in a special way.
#pragma once
#include "host/bridge/Value.h"

bool isIdInTable(const Value& list, const Value& id);  // also false when there is no such list
