/*
 * Defines the table MonsterSkills, whose rows come from the file MonsterSkill.
 */
#include "Script/GameConfig/MonsterSkill.h"

const Table MonsterSkills{"MonsterSkills", "MonsterSkill"};
