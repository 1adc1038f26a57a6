// Look-ups into the tables of companion skills. Each gives the first row that fits, or none.
#pragma once
#include "Script/Common/Numbers.h"
#include "Script/GameConfig/Table.h"

// The two tables number their kinds crosswise.
enum class FairySkillKind { special = 0, general = 1, help = 2, rage = 3 };
enum class FairyAwakenKind { general = 0, special = 1 };

Table::Row getFairySkillByFairyIDAndType(int fairyId, FairySkillKind kind);
Table::Row getFairyAwakSkillByFairyIDAndType(int fairyId, FairyAwakenKind kind);
Table::Row getFairySkillBySkillID(int skillId);
Table::Row getFairyAwakSkillBySkillID(int skillId);
int64_t getFairyAwakSkillHertBySkillID(int skillId);   // the damage that awakening adds; 0 without a row
Table::Row getFairySkillBufferByFairyID(int fairyId);  // the buff that its help skill casts

struct FairyAttack {
    Table::Row skill, awakening;
};
FairyAttack generalAttackOf(int fairyId);
FairyAttack specialSkillOf(int fairyId);

double baseRageSpeedOf(int fairyId);  // in percent, before cultivation

inline std::string skillValueText(double skillValue) { return numberText(skillValue) + "%"; }
