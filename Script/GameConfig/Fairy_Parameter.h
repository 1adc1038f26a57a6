// What a companion's quality and grade do: strength, cost of the grade, limits of training.
// Row 1 holds the strength of every quality, and stands in for a quality and grade without a row.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fairy_Parameter;
