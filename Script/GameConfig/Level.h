// What depends on a level, 1 to 100. Script/UserLevel.h reads the experience of companions from it.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Level;
