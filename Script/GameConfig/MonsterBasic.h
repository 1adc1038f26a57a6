// Every monster that stands in an instance or comes in its waves.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Monster_Basic;
