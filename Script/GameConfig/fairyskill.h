// Skills of companions. Skill_type2: 0 special skill, 1 general attack, 2 help skill, 3 rage skill.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table fairyskill;
