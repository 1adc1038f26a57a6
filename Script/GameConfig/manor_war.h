// The cities of the guild territory war, by 1000 + city number.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Manor_war;
