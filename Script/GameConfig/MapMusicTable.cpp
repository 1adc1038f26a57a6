// What the host asks about the maps of an instance.
#include <map>

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/WorldTables.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// By instance and map. Before the host has it filled, no map has music.
RunState<std::map<std::pair<int64_t, int64_t>, std::string>> instanceMusic;

void initInstanceMusic() {
    for (Table::Row row : Map_Basic) (*instanceMusic)[{row.number("RaidID"), row.number("MapID")}] = row.text("BGMID");
}

Value getInstanceMusicId(const Value& instance, const Value& map) {  // a text, or the number 0 for none
    auto music = instanceMusic->find({idOf(instance), idOf(map)});
    if (music == instanceMusic->end()) return 0;
    return music->second;
}

std::optional<int> getInstanceId(const Value& instance) {  // the row of its first map
    const int64_t id = idOf(instance);
    for (Table::Row row : Map_Basic)
        if (row.number("RaidID") == id) return row.key();
    return std::nullopt;
}
}  // namespace

BRIDGE_FUNCTION(initInstanceMusic);
BRIDGE_FUNCTION(getInstanceMusicId);
BRIDGE_FUNCTION(getInstanceId);

MODULE("Script/GameConfig/MapMusicTable") {
    bridge::requireModule("Script/GameConfig/RaidMusic");
    hostLog("Load MapMusicTable");
    instanceMusic->clear();
}
