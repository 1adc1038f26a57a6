/*
 * Defines three tables; Items and ExchangeItems are each joined from separate files for goods,
 * equipment and companions.
 */
#include "Script/GameConfig/ItemTables.h"

const Table Items{"Items", "Item", {"Items/goods", "Items/equipment", "Items/companions"}};
const Table EquipmentItems{"EquipmentItems", "EquipmentItem"};
const Table ExchangeItems{
    "ExchangeItems", "ExchangeItem", {"ExchangeItems/goods", "ExchangeItems/equipment", "ExchangeItems/companions"}};
