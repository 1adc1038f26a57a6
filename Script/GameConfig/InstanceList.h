// The fighting levels: story chapters, dungeons of all kinds, city battles.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table instances;
