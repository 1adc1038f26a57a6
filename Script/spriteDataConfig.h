// The files of the sprite sheets that the host loads ahead: sheet, texture, sheet, texture ...
#pragma once
#include <optional>
#include <string_view>

#include "host/bridge/Value.h"

std::optional<std::string_view> GetASpriteData(const Value& place);  // from 1; none past the end
int GetAspriteNum();                                                 // pairs of sheet and texture
