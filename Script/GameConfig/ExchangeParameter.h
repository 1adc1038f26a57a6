// Priced actions whose effect lies with the server: refills, resets, further tries, unlocks.
#pragma once
#include <string_view>

#include "Script/GameConfig/Table.h"

extern const Table ExchangeParameter;

// Both answer texts, "" for an action without a price; the host gets the number 0 then. toNumber() makes numbers of
// them.
std::string_view getExchangeParameterCostNum(int64_t exchangeId);  // the count, of actions that cost one kind of item

struct ExchangeCost {
    std::string_view itemId, count;
};
ExchangeCost GetFromItems(int64_t exchangeId);  // the first kind of item that the action costs
