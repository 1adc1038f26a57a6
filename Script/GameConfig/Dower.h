// The talent levels: what lighting each one costs and adds.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Dower;
