// Attributes of equipment: their names, and what a piece gives.
#pragma once
#include <span>
#include <string>
#include <vector>

#include "Script/GameConfig/AttributeColumns.h"
#include "Script/GameConfig/EquipmentTables.h"

using EquipAttribute = AttributeColumn;

// In the order in which the player sees them. A ratio raises the attribute whose name it shares.
inline constexpr EquipAttribute AttrIndex[] = {
    AttributeColumns::PhyAttack,
    AttributeColumns::MagAttack,
    AttributeColumns::SkiAttack,
    AttributeColumns::PhyDefense,
    AttributeColumns::MagDefense,
    AttributeColumns::SkiDefense,
    AttributeColumns::HP,
    {"PhyAttack_Ratio", AttributeColumns::PhyAttack.nameKey},
    {"MagAttack_Ratio", AttributeColumns::MagAttack.nameKey},
    {"SkiAttack_Ratio", AttributeColumns::SkiAttack.nameKey},
    {"PhyDefense_Ratio", AttributeColumns::PhyDefense.nameKey},
    {"MagDefense_Ratio", AttributeColumns::MagDefense.nameKey},
    {"SkiDefense_Ratio", AttributeColumns::SkiDefense.nameKey},
    {"HP_Ratio", AttributeColumns::HP.nameKey},
    AttributeColumns::Accurate,
    AttributeColumns::Dodge,
    AttributeColumns::Wreck,
    AttributeColumns::Parry,
    AttributeColumns::CriticalStrike,
    AttributeColumns::Tenacity,
    AttributeColumns::Slay,
    {"Ignore_PhyDefense", "Nature_ID_Name_3114"},
    {"Ignore_MagDefense", "Nature_ID_Name_3124"},
    {"Ignore_SkiDefense", "Nature_ID_Name_3134"},
    {"PhyAttack_Reduction", "Nature_ID_Name_3084"},
    {"MagAttack_Reduction", "Nature_ID_Name_3094"},
    {"SkiAttack_Reduction", "Nature_ID_Name_3104"},
};
inline constexpr auto StarAttributes = std::span(AttrIndex).first<7>();  // those that stars raise

std::optional<std::string> getEquipAttrStrByTableIndex(std::string_view column);  // name; none for any other column
std::string getEquipAttrFormatStr(std::string_view column, int64_t value);        // "250", of a ratio "2.5%"
std::string getEquipAttrLine(const EquipAttribute& attribute, int64_t value);     // "Life+250"

struct EquipInfo {
    struct Basic {
        EquipAttribute attribute;
        int64_t value;
        int64_t growth;  // with each strengthening level
        int64_t valueAt(int strengthenLevel) const { return value + growth * strengthenLevel; }
    };
    struct Locked {
        EquipAttribute attribute;
        int64_t value;
        int level;  // the strengthening level from which on it counts
    };
    std::vector<Basic> basicInfo;
    std::vector<Locked> lockedInfo;
};
const EquipInfo& getEquipInfo(int equipId);

// What a star level adds; no row above the quality's star limit. `part`: of the body, as in EquipmentItems.
Table::Row getEquipStarInfo(int part, int quality, int64_t starLevel);
