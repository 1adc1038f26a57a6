/*
 * Defines the equipment table; its second name, unlike the variable, is singular.
 */
#include "Script/GameConfig/EquipmentItem.h"

const Table EquipmentItems{"EquipmentItems", "EquipmentItem"};
