// Everything a player can hold but equipment; the currencies are items too.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Items;
