// Timed effects in battle. Those that name a companion come from its help skill.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table buffs;
