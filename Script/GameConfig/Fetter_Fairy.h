// Bonds between companions, or between a companion and a piece of equipment. The owner comes first.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fetter_Fairy;
