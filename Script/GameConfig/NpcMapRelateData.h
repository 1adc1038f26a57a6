// What the host asks about the leader of a monster invasion, by map.
#pragma once
#include <optional>

#include "host/bridge/Value.h"

void initNpcMapData();  // the look-ups call it when they need it
std::optional<int64_t> getNpcIdByMapId(const Value& map);
std::optional<int64_t> getLevelTypeByMapId(const Value& map);
std::optional<int64_t> getNpcFlipByMapId(const Value& map);
