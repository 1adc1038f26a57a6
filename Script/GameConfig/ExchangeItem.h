// Recipes that turn items into items: shop rows, composition, decomposition, purchases.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table ExchangeItems;
