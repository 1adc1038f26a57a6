// One of the six equipment cells on the gem screen: the piece, and its holes in small.
#pragma once
#include "Script/Common/Row.h"

inline constexpr int kEquipSlots = 6;

class EnchaseEquipBtn {
public:
    EnchaseEquipBtn(const Row& area, int slot);
    void show(int page) const;
    void setSelected(bool selected) const;
    Button& button() const { return *button_.get(); }

private:
    int slot_;
    Weak<IconButton> button_;
    Row contents_;
};
