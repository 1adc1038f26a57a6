// Talents of companions, each gained at a grade.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Dower_Fairy;
