// How the sample server hands things to the hero. A negative count takes them away.
#pragma once
#include <cstdint>
#include <string_view>

#include "Script/GameConfig/Cells.h"

void give(ItemPair gift);                  // into the bag, or a currency into the hero's record
void addItems(int itemId, int64_t count);  // into the bag, whatever it is
void addToHero(std::string_view field, int64_t amount);
