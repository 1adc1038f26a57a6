// What the host asks about the leader of a monster invasion, by map.
#include <unordered_map>

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/WorldTables.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// The three columns of npc_map that the host can ask for; ofLeader() picks one of them.
struct Leader {
    int64_t npcId, npcFlip, type;
};
RunState<std::unordered_map<int64_t, Leader>> leaders;  // by map

// When several rows name the same map, the last one counts.
void initNpcMapData() {
    hostLog("Load NpcMapRelateData");
    for (Table::Row row : npc_map)
        (*leaders)[row.number("map_id")] = {row.number("npc_id"), row.number("npc_flip"), row.number("type")};
}

// One look-up serves three host functions; the member pointer chooses the field at compile time.
template <int64_t Leader::*field>
std::optional<int64_t> ofLeader(const Value& map) {
    // Fills the map on the first question after a load, so the host needn't call initNpcMapData()
    // itself.
    if (leaders->empty()) initNpcMapData();
    auto leader = leaders->find(idOf(map));
    if (leader == leaders->end()) return std::nullopt;
    return leader->second.*field;
}
}  // namespace

BRIDGE_FUNCTION(initNpcMapData);
BRIDGE_FUNCTION_AS("getNpcIdByMapId", ofLeader<&Leader::npcId>);
BRIDGE_FUNCTION_AS("getLevelTypeByMapId", ofLeader<&Leader::type>);
BRIDGE_FUNCTION_AS("getNpcFlipByMapId", ofLeader<&Leader::npcFlip>);

MODULE("Script/GameConfig/NpcMapRelateData") {
    bridge::requireModule("Script/GameConfig/npc_map");
    // Without this the look-ups would go on answering from the rows of the earlier load.
    leaders->clear();
}
