// The skills of monsters.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table MonsterSkills;
