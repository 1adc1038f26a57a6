/*
 * Keeps a copy of the bag by position, which the host updates through the bridge functions, and
 * joins it with the smelting recipes to tell what can be melted. The recipes are read from the
 * table at the first request and then kept. Callers get copies of the stacks, so isStillInBag lets
 * them check a choice against the present bag before they send its position.
 */
#include "Script/Smelt/SmeltBag.h"

#include <algorithm>
#include <map>
#include <optional>

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/ItemTables.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
using Recipes = std::multimap<int64_t, int64_t>;  // item id to the coins that one such item gives

// Both outlast a logout: only the host empties the mirror.
RunState<std::map<int, BagStack>> itemsInPackData;
RunState<std::optional<Recipes>> smeltExchangeData;

Recipes readRecipes() {
    Recipes recipes;
    for (Table::Row row : ExchangeItems)
        if (row.number("Type") == kSmeltExchangeType)
            recipes.emplace(row.number("FromItems"), toItemPair(row.text("ToItems")).count);
    return recipes;
}

void addItemForSmelt(const std::string& idAndAmount, int lv, int pos) {
    if (pos == 0) return;
    const ItemPair item = toItemPair(idAndAmount);
    if (item.id == 0) hostLog("nothing to smelt in \"" + idAndAmount + "\"");
    (*itemsInPackData)[pos] = {pos, item.id, item.count, lv};  // what lay there before is gone either way
}

void removeItemForSmelt(int pos) { itemsInPackData->erase(pos); }
void reOrderItemForSmelt() { itemsInPackData->clear(); }
}  // namespace

std::vector<SmeltCandidate> itemsCanSmelt() {
    std::optional<Recipes>& recipes = *smeltExchangeData;
    if (!recipes) recipes = readRecipes();
    std::vector<SmeltCandidate> candidates;
    // A stack gives one candidate for each recipe of its item, and none without a recipe. Five
    // items at 3 coins each come to 15.
    for (const auto& [pos, stack] : *itemsInPackData)
        for (auto [recipe, end] = recipes->equal_range(stack.itemId); recipe != end; ++recipe)
            candidates.push_back({stack, times(recipe->second, stack.itemNum)});
    // The map runs by position and the sort is stable, so stacks of the same item stay in the
    // order of their positions.
    std::ranges::stable_sort(candidates, std::greater{}, [](const SmeltCandidate& each) { return each.stack.itemId; });
    return candidates;
}

bool isStillInBag(const BagStack& stack) {
    const auto found = itemsInPackData->find(stack.pos);
    return found != itemsInPackData->end() && found->second == stack;
}

BRIDGE_FUNCTION(addItemForSmelt);
BRIDGE_FUNCTION(removeItemForSmelt);
BRIDGE_FUNCTION(reOrderItemForSmelt);
