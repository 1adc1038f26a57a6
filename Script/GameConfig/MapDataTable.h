// What the host asks about monsters before it loads a map.
#pragma once
#include "host/bridge/Value.h"

// Whether the instance has the map. The monsters on it are then in the global G_MonsterTable, which keeps its earlier
// list otherwise.
bool GetOneMapMonsterIds(const Value& instance, const Value& map);

bool PreLoadOneMonsterAudio(const Value& monster);  // the sounds of its skills; always true
