// The companions as the picker shows them, two to a row.
#pragma once
#include <array>
#include <string>
#include <vector>

#include "Script/Common/Row.h"
#include "Script/Fairy/FairySelectMode.h"

struct FairySelectListItem {
    Row row;
    std::string name;                 // by which the tutorial knows it
    std::array<Button*, 2> controls;  // the frame and the check mark
    int pos, fairyId;
    bool isAway;
    bool isSelectFlag = false;

    void setItemStatus(bool selected);
};

std::vector<FairySelectListItem> addFairySelectItems(UIScrollList& list, const FairySelectMode& mode,
                                                     const std::vector<int>& preselected);
