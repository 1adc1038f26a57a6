// What the host asks about the maps of an instance.
#pragma once
#include <optional>

#include "host/bridge/Value.h"

void initInstanceMusic();                                           // before it no map has music
Value getInstanceMusicId(const Value& instance, const Value& map);  // a text, or the number 0 for none
std::optional<int> getInstanceId(const Value& instance);            // row of its first map in Map_Basic
