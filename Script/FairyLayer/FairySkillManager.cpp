/*
 * Finds the rows for a companion's skills, awakenings and buff by scanning the tables from the
 * top. The lookups by id or kind rest on two small searches, and generalAttackOf and
 * specialSkillOf pair a skill with its awakening. Either half of such a pair can be an empty row.
 */
#include "Script/FairyLayer/FairySkillManager.h"

#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/WorldTables.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The column is checked first, so that a row without it never counts as a match, not even when the
// number sought is 0, as for the special kind.
bool holds(const Table::Row& row, const char* column, int number) {
    return row.find(column) && row.number(column) == number;
}

Table::Row firstWith(const Table& table, const char* column, int number) {
    for (const Table::Row row : table)
        if (holds(row, column, number)) return row;
    return {};
}

Table::Row firstOfKind(const Table& table, int fairyId, int kind) {
    for (const Table::Row row : table)
        if (holds(row, "fairy_ID", fairyId) && holds(row, "Skill_type2", kind)) return row;
    return {};
}
}  // namespace

Table::Row getFairySkillByFairyIDAndType(int fairyId, FairySkillKind kind) {
    return firstOfKind(fairyskill, fairyId, static_cast<int>(kind));
}

Table::Row getFairyAwakSkillByFairyIDAndType(int fairyId, FairyAwakenKind kind) {
    return firstOfKind(Fairy_Awaken, fairyId, static_cast<int>(kind));
}

Table::Row getFairySkillBySkillID(int skillId) { return firstWith(fairyskill, "skill_ID", skillId); }
Table::Row getFairyAwakSkillBySkillID(int skillId) { return firstWith(Fairy_Awaken, "ID", skillId); }
Table::Row getFairySkillBufferByFairyID(int fairyId) { return firstWith(buffs, "fairy_id", fairyId); }

// The empty row is tested before it is read, so an unknown skill adds 0.
int64_t getFairyAwakSkillHertBySkillID(int skillId) {
    const Table::Row awakening = getFairyAwakSkillBySkillID(skillId);
    return awakening ? awakening.number("hurt") : 0;
}

FairyAttack generalAttackOf(int fairyId) {
    return {getFairySkillByFairyIDAndType(fairyId, FairySkillKind::general),
            getFairyAwakSkillByFairyIDAndType(fairyId, FairyAwakenKind::general)};
}

// The same kind has different numbers in the two tables: 0 among the skills, 1 among the
// awakenings.
FairyAttack specialSkillOf(int fairyId) {
    return {getFairySkillByFairyIDAndType(fairyId, FairySkillKind::special),
            getFairyAwakSkillByFairyIDAndType(fairyId, FairyAwakenKind::special)};
}

// The rate is in tenths of a percent on top of 100: a rate of 250 gives 125.
double baseRageSpeedOf(int fairyId) { return 100 + GetFairyRageRate(fairyId) / 10.0; }

BRIDGE_FUNCTION(getFairyAwakSkillHertBySkillID);
