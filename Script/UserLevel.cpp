#include "Script/UserLevel.h"

#include <string>

#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/Lookup.h"
#include "runtime/bridge/Bridge.h"

namespace {
const int feedCompanion = 2061;  // made to be fed to others

// 0 for a column or a row that the table lacks: companions of some qualities have none.
int64_t valueAt(int level, const std::string& column) {
    return Level.hasColumn(column) ? Level[level].number(column) : 0;
}

std::string levelExp(int quality) { return "Fairy" + std::to_string(quality) + "_level_Exp"; }
}  // namespace

// A row holds the step from the level below, so the first one never counts.
int64_t companionExpNeeded(int level, int quality) {
    const std::string column = levelExp(quality);
    int64_t sum = 0;
    for (int step = 2; step <= level && Level[step]; ++step) sum += valueAt(step, column);
    return sum;
}

int companionLevelReached(int64_t exp, int quality) {
    if (exp < 0) return 0;
    const std::string column = levelExp(quality);
    int level = 1;
    while (Level[level + 1] && (exp -= valueAt(level + 1, column)) >= 0) ++level;
    return level;
}

// Not what the levels took: the first row counts here, and the companion's own does not.
int64_t companionEssence(int level, int quality) {
    const std::string column = levelExp(quality);
    int64_t sum = 0;
    for (int step = 1; step < level && Level[step]; ++step) sum += valueAt(step, column);
    return sum;
}

int64_t companionFeedExp(int id, int level, int quality) {
    return valueAt(level, id == feedCompanion ? "Quality_Fairy" : "Fairy_Quality" + std::to_string(quality));
}

BRIDGE_FUNCTION_AS("getInstanceExp", [](const Value& level) { return Level[idOf(level)].text("Upgrade_Exp"); });
BRIDGE_FUNCTION_AS("getInstanceElseExp", [](const Value& level) { return Level[idOf(level)].text("Else_Exp"); });

MODULE("Script/UserLevel") {}  // its functions are there from the start
