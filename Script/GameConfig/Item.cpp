/*
 * Joins three files into one table, so their keys must differ.
 */
#include "Script/GameConfig/Item.h"

const Table Items{"Items", "Item", {"Items/goods", "Items/equipment", "Items/companions"}};
