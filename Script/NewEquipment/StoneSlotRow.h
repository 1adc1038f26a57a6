// The row of one stone slot of a badge.
#pragma once
#include "Script/Common/Row.h"

class StoneSlotRow {
public:
    explicit StoneSlotRow(UIScrollList& list);
    void show(int slotPosition, int badgeLevel);

    const Row& row() const { return row_; }
    int position() const { return position_; }
    bool takesStone() const;  // it is open and empty
    Button& stoneButton() const { return *stoneButton_.get(); }
    Button& fuseButton() const { return *fuseButton_.get(); }

private:
    Row row_, add_, lock_, fuse_, hint_;
    Weak<IconButton> stoneButton_, fuseButton_;
    Weak<RIDUD::UILabelTTF> level_, text_;
    int position_ = 0;
    bool open_ = false;
};
