// The row of one growth target.
#pragma once
#include <functional>

#include "Script/Common/Row.h"

class GrowthTargetListItem {
public:
    struct Taps {
        std::function<void(int targetId)> claimOrGo;
        std::function<void(const Button& tapped, int64_t itemId)> reward;
    };
    // `position` counts from 1 and names the row's button for the tutorial.
    GrowthTargetListItem(UIScrollList& list, int position, Taps taps);
    void show(int targetId) const;  // as the store has it now, in place of what the row showed before

private:
    Row row_;
    int position_;
    Taps taps_;
};
