// The files of the sprite sheets that the host loads ahead: sheet, texture, sheet, texture ...
#include "Script/GameConfig/InterfaceTables.h"
#include "Script/GameConfig/Lookup.h"
#include "runtime/bridge/Bridge.h"

namespace {
std::optional<std::string_view> GetASpriteData(const Value& place) {  // from 1; none past the end
    const int64_t id = idOf(place);
    return spriteDataList[id / 2 + id % 2].find(id % 2 ? "Sheet" : "Texture");
}

int GetAspriteNum() { return spriteDataList.size(); }  // pairs of sheet and texture
}  // namespace

BRIDGE_FUNCTION(GetASpriteData);
BRIDGE_FUNCTION(GetAspriteNum);

MODULE("Script/spriteDataConfig") { bridge::requireModule("Script/GameConfig/spriteDataList"); }
