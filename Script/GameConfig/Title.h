// The titles a hero can win, learn and wear.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Title;
