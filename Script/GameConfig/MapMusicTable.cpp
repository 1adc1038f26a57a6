#include "Script/GameConfig/MapMusicTable.h"

#include <map>
#include <string>

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/RaidMusic.h"
#include "host/bridge/Bridge.h"
#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

namespace {
RunState<std::map<std::pair<int64_t, int64_t>, std::string>> instanceMusic;  // by instance and map
}

MODULE("Script/GameConfig/MapMusicTable") {
    bridge::requireModule("Script/GameConfig/RaidMusic");
    hostLog("Load MapMusicTable");
    instanceMusic->clear();
}

void initInstanceMusic() {
    for (Table::Row row : Map_Basic) (*instanceMusic)[{row.number("RaidID"), row.number("MapID")}] = row.text("BGMID");
}
BRIDGE_FUNCTION(initInstanceMusic);

Value getInstanceMusicId(const Value& instance, const Value& map) {
    auto music = instanceMusic->find({idOf(instance), idOf(map)});
    if (music == instanceMusic->end()) return 0;
    return music->second;
}
BRIDGE_FUNCTION(getInstanceMusicId);

std::optional<int> getInstanceId(const Value& instance) {
    const int64_t id = idOf(instance);
    for (Table::Row row : Map_Basic)
        if (row.number("RaidID") == id) return row.key();
    return std::nullopt;
}
BRIDGE_FUNCTION(getInstanceId);
