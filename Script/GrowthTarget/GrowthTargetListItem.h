// The row of one growth target.
#pragma once
#include <vector>

#include "Script/Common/Row.h"

class GrowthTargetListItem {
public:
    struct Reward {
        Button& slot;
        int itemId;
    };
    struct Buttons {
        Button& claimOrGo;
        std::vector<Reward> rewards;
    };

    GrowthTargetListItem(UIScrollList& list, int position);  // from 1; it names the row's button for the tutorial
    const Row& row() const { return row_; }

    // Draws the target as the store has it now, in place of what the row showed before. The buttons are new ones.
    Buttons show(int targetId) const;

private:
    Row row_;
    int position_;
};
