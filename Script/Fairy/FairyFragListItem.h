// A stack of fragments as a cell of the companion bag.
#pragma once
#include "Script/Common/Row.h"
#include "Script/Fairy/FairyFragments.h"

struct FairyFragListItem {
    FairyFragment fragment;
    Button &icon, &getway, &merge;
    Weak<RIDUD::UILabelTTF> numberLabel;

    // The cell's number, from 1, is in the names by which the tutorial knows its buttons.
    static FairyFragListItem create(const Row& cell, const FairyFragment& fragment, int index);
    void updateFragAmount() const;
};
