// The upgrade panel of the badge screen: what feeding the selected stones gives.
#pragma once
#include <functional>
#include <vector>

#include "Script/Common/Controls.h"
#include "Script/NewEquipment/NewEquipDataCenter.h"

struct BadgeGrowth {
    struct Exp {
        int64_t lv = 0;
        double rate = 0;  // of the level's experience; 0 when the level has no total
    };
    explicit BadgeGrowth(const Message& reply);

    bool is_succ;  // the stones were fed; false for a preview
    int64_t add_exp;
    Exp now, after;
    std::vector<NewEquipmentInfo::Attribute> attributesAfter;
};

void setUpBadgeExpBars(const Controls& panel);
void showGrowthTexts(const Controls& panel, const BadgeGrowth& growth, const NewEquipmentInfo* badge);
void showExpBars(const Controls& panel, const BadgeGrowth& growth);
void growExpBar(const Controls& panel, const BadgeGrowth& growth, std::function<void()> done);
