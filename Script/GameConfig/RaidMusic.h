// The maps of each instance with their music, drops and rewards.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Map_Basic;
