// Who leads the invasion of which map.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table npc_map;
