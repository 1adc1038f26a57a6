// What each VIP level allows. Level 0 has a row, but rowCount() leaves it out and so is the highest level.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Vip;
