// A companion's row in the companion bag.
#pragma once
#include "Script/Common/Row.h"
#include "Script/Fairy/PlayerFairyInfo.h"

struct FairyBagListItem {
    Row row;
    Button &back, &headIcon, &levelUp, &train, &rankUp;

    // The row's number, from 1, is in the names by which the tutorial finds its buttons.
    static FairyBagListItem create(UIScrollList& list, const PlayerFairyInfo& fairy, int index);
    void showTipIcon(bool isVisible) const;  // the mark of a new companion
};
