// The sprite sheets that the host loads ahead, in this order, each with its texture.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table spriteDataList;
