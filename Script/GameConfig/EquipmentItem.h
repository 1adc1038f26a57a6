// Wearable equipment.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table EquipmentItems;
