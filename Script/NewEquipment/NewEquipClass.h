// What is written about a badge: its level, and its attributes for each of the three groups of hero classes.
#pragma once
#include <string>
#include <vector>

#include "Script/NewEquipment/NewEquipDataCenter.h"

std::string badgeLevelText(const NewEquipmentInfo& badge);

struct ClassGroup {
    const char* nameKey;
    std::vector<NewEquipmentInfo::Attribute> NewEquipmentInfo::*attributes;
    int baseClass, advancedClass;  // hero types, each together with the next one

    bool hasAdvanced(int heroType) const { return heroType == advancedClass || heroType == advancedClass + 1; }
    bool has(int heroType) const { return heroType == baseClass || heroType == baseClass + 1 || hasAdvanced(heroType); }
    std::string lineOf(const NewEquipmentInfo& piece) const;  // the group's name and its attributes
};

inline constexpr ClassGroup kClassGroups[] = {
    {"M_511", &NewEquipmentInfo::masterAttrTable, 3, 9},
    {"M_411", &NewEquipmentInfo::warriorAttrTable, 1, 7},
    {"M_611", &NewEquipmentInfo::assassinAttrTable, 5, 11},
};
