// The recipes that turn items and spare companions into a rare companion.
#pragma once
#include <vector>

#include "Script/GameConfig/Cells.h"

struct FairyExchangeRecipe {
    static constexpr int kMostMaterials = 4;

    int exchangeId = 0;
    std::vector<ItemPair> needItemList;  // items and companions
    int desId = 0;                       // a companion, or an item that stands for one
    int64_t desNum = 0;
    int64_t level = 0;  // of the hero

    bool isLevelReached() const;
    bool canBeExchanged() const;
};

std::vector<FairyExchangeRecipe> fairyExchangeRecipes();
bool isItemMaterial(int64_t id);   // else it is a companion
int64_t heldMaterial(int64_t id);  // of companions only the untouched ones in the bag
