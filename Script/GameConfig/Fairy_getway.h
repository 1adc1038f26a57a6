// Where a companion or an item can be got, besides the levels that drop it.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fairy_getway;
