// The base attributes that a companion has by its level.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fairy_Quality;
