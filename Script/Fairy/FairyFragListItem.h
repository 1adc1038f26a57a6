// A stack of fragments as a cell of the companion bag, with what its buttons do.
#pragma once
#include "Script/Common/Row.h"
#include "Script/Fairy/FairyFragments.h"

class FairyFragListItem {
public:
    // The cell's number, from 1, is in the names by which the tutorial knows its buttons.
    FairyFragListItem(const Row& cell, const FairyFragment& fragment, int index);

    int exchangeId() const { return fragment_.recipe.exchangeId; }
    void updateFragAmount() const;

private:
    FairyFragment fragment_;
    Weak<RIDUD::UILabelTTF> numberLabel_;
};
