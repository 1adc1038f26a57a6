/*
 * Reads the price of an action from its FromItems cell, either as the count alone or as the first
 * item with its count. The C++ functions answer with texts, while the bridged versions turn an
 * empty text into the number 0 for the host.
 */
#include "Script/GameConfig/ExchangeParameter.h"

#include "Script/GameConfig/Lookup.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

const Table ExchangeParameter{"ExchangeParameter", "ExchangeParameter"};

namespace {
Value textOrZero(std::string_view text) { return text.empty() ? Value(0) : Value(text); }
}  // namespace

std::string_view getExchangeParameterCostNum(int64_t exchangeId) {
    std::string_view cost = ExchangeParameter[exchangeId].text("FromItems");
    size_t slash = cost.find('/');
    // Takes everything after the first slash: "416001/500" gives "500", but "416015/10;416001/500"
    // would give "10;416001/500". Hence the limit to prices of one item.
    return slash == cost.npos ? "" : cost.substr(slash + 1);
}

ExchangeCost GetFromItems(int64_t exchangeId) {
    std::string_view cost = ExchangeParameter[exchangeId].text("FromItems");
    // Cutting at the semicolon first keeps later items out of the count: "416015/10;416001/500"
    // gives "416015" and "10".
    std::string_view pair = cost.substr(0, cost.find(';'));
    size_t slash = pair.find('/');
    // A cell without a slash, such as "0", means no price and leaves both texts empty.
    if (slash == pair.npos) return {};
    ExchangeCost first{pair.substr(0, slash), pair.substr(slash + 1)};
    hostLog(std::string(cost));
    hostLog(std::string(first.count));
    return first;
}

BRIDGE_FUNCTION_AS("getExchangeParameterCostNum",
                   [](const Value& id) { return textOrZero(getExchangeParameterCostNum(idOf(id))); });
BRIDGE_FUNCTION_AS("GetFromItems", [](const Value& id) {
    ExchangeCost cost = GetFromItems(idOf(id));
    return std::pair(textOrZero(cost.itemId), textOrZero(cost.count));
});
