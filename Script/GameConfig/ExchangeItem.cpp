/*
 * Defines the recipe table, whose third argument lists three further names for goods, equipment
 * and companions.
 */
#include "Script/GameConfig/ExchangeItem.h"

const Table ExchangeItems{
    "ExchangeItems", "ExchangeItem", {"ExchangeItems/goods", "ExchangeItems/equipment", "ExchangeItems/companions"}};
