// Prepares the monsters of a raid ahead of the fight.
#pragma once
#include "host/bridge/Value.h"

bool CreateRaidCacheMonster(const Value& raid);  // always true
