// The upgrade panel of the badge screen: what feeding the selected stones gives.
#pragma once
#include <vector>

#include "Script/Common/Controls.h"
#include "Script/Common/ExpBars.h"
#include "Script/NewEquipment/NewEquipDataCenter.h"

struct BadgeGrowth {
    explicit BadgeGrowth(const Message& reply);

    bool is_succ;  // the stones were fed; false for a preview
    int64_t add_exp;
    LevelProgress now, after;  // a level without a total has the rate 0
    std::vector<NewEquipmentInfo::Attribute> attributesAfter;
};

void showGrowthTexts(const Controls& panel, const BadgeGrowth& growth, const NewEquipmentInfo* badge);
