// The reward pools of the level lottery, one for each range of hero levels.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Lv_Lottery;
