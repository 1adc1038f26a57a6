// The tip of another player's alchemy item.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "host/engine/Basics.h"

struct AlchemyTip {
    struct Attribute {
        int attrKey = 0;
        int64_t basicValue = 0, intensifyValue = 0;
    };
    int itemId = 0;
    std::vector<Attribute> attributes{};
    int level = 0;
    std::optional<int64_t> consume{};  // what the next level takes; none at the highest
};
void showOtherAlchemyTip(const AlchemyTip& item, Point at);  // shows nothing for an unknown id
