// What awakening adds to two skills of a companion. Skill_type2 is 0 for the general attack and 1 for the special
// skill: the other way round than in fairyskill.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fairy_Awaken;
