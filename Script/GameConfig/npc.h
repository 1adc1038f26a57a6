// The people of the town, and those who lead a monster invasion.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table npcs;
