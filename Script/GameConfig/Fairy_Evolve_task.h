// The tasks that lead a companion to its evolution, in order.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Fairy_Evolve_task;
