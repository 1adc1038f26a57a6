// The hero's level that opens each companion slot, by the host's positions.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table fairysunlock;
