// What the host asks about monsters before it loads a map.
#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/WorldTables.h"
#include "host/services/GameAudioManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<int64_t>> monsterTable;

// Whether the instance has the map. Its monsters are then in the global table, which keeps its earlier list otherwise.
bool GetOneMapMonsterIds(const Value& instance, const Value& map) {
    hostLog("GetOneMapMonsterIds " + instance.describe() + " " + map.describe());
    for (std::string_view entry : pieces(MapMonsterInformation[idOf(instance)].text("Maps"), ';')) {
        int64_t id = toNumber(entry);
        hostLog("map " + std::to_string(id));
        if (id != idOf(map)) continue;
        auto monsters = pieces(entry.substr(entry.find(':') + 1), '/') | std::views::transform(toNumber);
        monsterTable->assign(monsters.begin(), monsters.end());
        return true;
    }
    return false;
}

// The sounds of its skills.
bool PreLoadOneMonsterAudio(const Value& monster) {
    std::string_view skills = MonsterBasicInfomation[idOf(monster)].text("Skill");
    if (skills.empty()) return true;
    hostLog("monster skills " + std::string(skills));
    for (std::string_view skill : pieces(skills, ';')) {
        hostLog("monster skill " + std::string(skill));
        if (auto sound = MonsterSkills[skill].find("sound_id"))
            GameAudioManager::sharedManager()->preLoadEffect(static_cast<int>(toNumber(*sound)));
    }
    return true;
}
}  // namespace

BRIDGE_FUNCTION(GetOneMapMonsterIds);
BRIDGE_FUNCTION(PreLoadOneMonsterAudio);
BRIDGE_GLOBAL_AS("G_MonsterTable", *monsterTable);

MODULE("Script/GameConfig/MapDataTable") {
    bridge::requireModule("Script/GameConfig/RaidBasic");
    bridge::requireModule("Script/GameConfig/MonsterBasicInfomation");
    bridge::requireModule("Script/GameConfig/MonsterSkill");
    monsterTable->clear();
}
