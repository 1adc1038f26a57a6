// What evolution adds to a companion's attributes.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fairy_Evolve;
