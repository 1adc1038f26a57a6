// The six attributes that the growth screens show of a companion, and the panel that holds them now and after.
#pragma once
#include <array>

#include "Script/Common/Controls.h"
#include "Script/Fairy/PlayerFairyInfo.h"

struct FairyAttrRow {
    int number;          // from 1; the row's controls end in it
    int key;             // in FairyAttributes
    const char* column;  // in the companion tables
    const char* nameKey;
};
std::array<FairyAttrRow, 6> fairyAttrRows();  // the first is the kind of attack that the hero uses

void showAttackName(const Controls& panel);  // the other rows' names are the layout's

// A null map leaves its column as it is.
void RefreshAttrPanel(const Controls& panel, const FairyAttributes* current, const FairyAttributes* next);
