#include "Script/spriteDataConfig.h"

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/spriteDataList.h"
#include "host/bridge/Bridge.h"

MODULE("Script/spriteDataConfig") { bridge::requireModule("Script/GameConfig/spriteDataList"); }

std::optional<std::string_view> GetASpriteData(const Value& place) {
    int64_t id = idOf(place);
    return spriteDataList[id / 2 + id % 2].find(id % 2 ? "Sheet" : "Texture");
}
BRIDGE_FUNCTION(GetASpriteData);

int GetAspriteNum() { return spriteDataList.size(); }
BRIDGE_FUNCTION(GetAspriteNum);
