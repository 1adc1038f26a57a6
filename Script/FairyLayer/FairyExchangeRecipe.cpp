/*
 * Reads the companion exchange recipes from ExchangeItems and tells whether the player can carry
 * one out. The recipes are built anew on each call, and the hero's level and the held counts are
 * asked for at each check, so no result is kept here.
 */
#include "Script/FairyLayer/FairyExchangeRecipe.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kFirstRecipe = 2800, kLastRecipe = 2810;  // rows of ExchangeItems

FairyExchangeRecipe readRecipe(Table::Row row) {
    std::vector<ItemPair> materials = itemPairs(row.text("FromItems"));
    // Materials after the fourth are dropped, so they are neither shown nor checked.
    materials.resize(std::min<size_t>(materials.size(), FairyExchangeRecipe::kMostMaterials));
    const ItemPair target = toItemPair(row.text("ToItems"));
    return {row.key(), std::move(materials), toInt(target.id), target.count, row.number("Level")};
}

// The first recipe that can be exchanged now, counted from 1; -1 without one.
int GetFairyExchangeIndex() {
    const auto recipes = fairyExchangeRecipes();
    const auto found = std::ranges::find_if(recipes, &FairyExchangeRecipe::canBeExchanged);
    // A match at place 0 gives 1.
    return found == recipes.end() ? -1 : toInt(found - recipes.begin() + 1);
}
}  // namespace

bool FairyExchangeRecipe::isLevelReached() const { return UserData::GetUserLevel() >= level; }

// A recipe with an empty material list depends on the level alone.
bool FairyExchangeRecipe::canBeExchanged() const {
    return isLevelReached() &&
           std::ranges::all_of(needItemList, [](ItemPair need) { return heldMaterial(need.id) >= need.count; });
}

std::vector<FairyExchangeRecipe> fairyExchangeRecipes() {
    std::vector<FairyExchangeRecipe> recipes;
    // Reading stops at the first missing row: if 2803 is absent, only 2800 to 2802 are returned,
    // even if 2804 exists.
    for (int id = kFirstRecipe; id <= kLastRecipe && ExchangeItems[id]; ++id)
        recipes.push_back(readRecipe(ExchangeItems[id]));
    return recipes;
}

bool isItemMaterial(int64_t id) { return static_cast<bool>(Items[id]); }

int64_t heldMaterial(int64_t id) {
    return isItemMaterial(id) ? ItemManager::Get()->getItemNumberById(toInt(id)) : GetExchangeFairyCountById(toInt(id));
}

BRIDGE_FUNCTION(GetFairyExchangeIndex);
