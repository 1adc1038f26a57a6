// Which monsters appear on each map of an instance.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table MapMonsterInformation;
