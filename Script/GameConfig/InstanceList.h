// The dungeons as the player sees them in lists.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table instances;
