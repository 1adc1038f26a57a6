// The five levels of the spirit search, which the host runs.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table SearchSpirit;
