// Fragments, and the equipment that they compose.
#pragma once
#include <cstdint>

struct FragmentRecipe {  // all 0 for an item that composes nothing
    int64_t needed = 0;
    int equipId = 0;
    int exchangeId = 0;
};
FragmentRecipe checkSingleEquipfrag(int fragmentId);
int checkSingleFragByEquip(int equipId);                   // its fragment; 0 when it has none
bool checkSingleFragEnough(int fragmentId, int64_t held);  // also true for an item that composes nothing
