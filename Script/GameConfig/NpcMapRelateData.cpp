#include "Script/GameConfig/NpcMapRelateData.h"

#include <unordered_map>

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/npc_map.h"
#include "host/bridge/Bridge.h"
#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

namespace {
struct Leader {
    int64_t npcId, npcFlip, type;
};
RunState<std::unordered_map<int64_t, Leader>> leaders;  // by map

std::optional<int64_t> ofLeader(const Value& map, int64_t Leader::*field) {
    if (leaders->empty()) initNpcMapData();
    auto leader = leaders->find(idOf(map));
    if (leader == leaders->end()) return std::nullopt;
    return leader->second.*field;
}
}  // namespace

MODULE("Script/GameConfig/NpcMapRelateData") {
    bridge::requireModule("Script/GameConfig/npc_map");
    leaders->clear();
}

void initNpcMapData() {
    hostLog("Load NpcMapRelateData");
    for (Table::Row row : npc_map)
        (*leaders)[row.number("map_id")] = {row.number("npc_id"), row.number("npc_flip"), row.number("type")};
}
BRIDGE_FUNCTION(initNpcMapData);

std::optional<int64_t> getNpcIdByMapId(const Value& map) { return ofLeader(map, &Leader::npcId); }
std::optional<int64_t> getLevelTypeByMapId(const Value& map) { return ofLeader(map, &Leader::type); }
std::optional<int64_t> getNpcFlipByMapId(const Value& map) { return ofLeader(map, &Leader::npcFlip); }
BRIDGE_FUNCTION(getNpcIdByMapId);
BRIDGE_FUNCTION(getLevelTypeByMapId);
BRIDGE_FUNCTION(getNpcFlipByMapId);
