// What a player can hold, and what it can be exchanged for.
#pragma once
#include "Script/GameConfig/Table.h"

// Everything a player can hold but equipment; the currencies are items too.
extern const Table Items;

// Wearable equipment.
extern const Table EquipmentItems;

// Recipes that turn items into items: shop rows, composition, decomposition, purchases.
extern const Table ExchangeItems;
