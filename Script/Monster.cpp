// Prepares the monsters of a raid ahead of the fight.
#include <algorithm>

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/WorldTables.h"
#include "host/services/SpriteMonsterMgr.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// Raid and row of the placements that come in waves, sorted. They are few of the many, and the table is long.
RunState<std::vector<std::pair<int64_t, int>>> waves;

bool CreateRaidCacheMonster(const Value& raid) {
    if (waves->empty()) {
        for (Table::Row row : Monster_Basic)
            if (row.number("Group") > 0) waves->emplace_back(row.number("RaidID"), row.key());
        std::ranges::sort(*waves);
    }
    for (auto [raidId, place] : std::ranges::equal_range(*waves, idOf(raid), {}, &std::pair<int64_t, int>::first)) {
        Table::Row row = Monster_Basic[place];
        for (int64_t turn = row.number("Turn"); turn > 0; --turn)
            SpriteMonsterMgr::Get()->CreateCacheMonster(static_cast<int>(row.number("MonsterID")));
    }
    return true;
}
}  // namespace

BRIDGE_FUNCTION(CreateRaidCacheMonster);

MODULE("Script/Monster") {
    bridge::requireModule("Script/GameConfig/MonsterBasic");
    waves->clear();
}
