// The player's stacks of companion fragments.
#pragma once
#include <cstdint>
#include <vector>

#include "Script/Fairy/FairyConfigTable.h"

struct FairyFragment {
    int pos = 0;  // in the item store
    int itemId = 0;
    FairyFragmentRecipe recipe;

    int64_t amount() const;  // at this moment; 0 once the stack has gone
    bool isEnough() const { return amount() >= recipe.needed; }
    void merge() const;  // asks the server, also for a stack that is short; nothing without a recipe
};

// Those that can be merged first, then by the companion's quality and element, the stack's size and the item id.
// Fragments that make no companion come last.
std::vector<FairyFragment> getSortedFairyFragments();
