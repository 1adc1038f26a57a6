// The combat attributes that equipment and companions raise: the column of each in the tables, and its name.
#pragma once
#include <string_view>

// Ties a table column to the key of its display text. The two are spelled differently for several
// attributes, so neither can be derived from the other.
struct AttributeColumn {
    // Must match the table's heading to the letter; both views refer to string literals here,
    // which live as long as the program.
    std::string_view column;
    std::string_view nameKey;  // of the text
};

namespace AttributeColumns {
inline constexpr AttributeColumn PhyAttack{"PhyAttack", "M_ATTRIBUTE_PHYATTACK"};
inline constexpr AttributeColumn MagAttack{"MagAttack", "M_ATTRIBUTE_MAGATTACK"};
inline constexpr AttributeColumn SkiAttack{"SkiAttack", "M_ATTRIBUTE_SKIATTACK"};
// The columns write "Defense" but the keys "DEFENCE", here and in the two that follow.
inline constexpr AttributeColumn PhyDefense{"PhyDefense", "M_ATTRIBUTE_PHYDEFENCE"};
inline constexpr AttributeColumn MagDefense{"MagDefense", "M_ATTRIBUTE_MAGDEFENCE"};
inline constexpr AttributeColumn SkiDefense{"SkiDefense", "M_ATTRIBUTE_SKIDEFENCE"};
// The key says LIFE, not HP.
inline constexpr AttributeColumn HP{"HP", "M_ATTRIBUTE_LIFE"};
inline constexpr AttributeColumn Accurate{"Accurate", "M_ATTRIBUTE_ACCURATE"};
inline constexpr AttributeColumn Dodge{"Dodge", "M_ATTRIBUTE_DODGE"};
inline constexpr AttributeColumn Wreck{"Wreck", "M_ATTRIBUTE_WRECK"};
// The key says BLOCK, not PARRY.
inline constexpr AttributeColumn Parry{"Parry", "M_ATTRIBUTE_BLOCK"};
// The key is shortened to CRITICAL.
inline constexpr AttributeColumn CriticalStrike{"CriticalStrike", "M_ATTRIBUTE_CRITICAL"};
inline constexpr AttributeColumn Tenacity{"Tenacity", "M_ATTRIBUTE_TENACITY"};
inline constexpr AttributeColumn Slay{"Slay", "M_ATTRIBUTE_SLAY"};
inline constexpr AttributeColumn Speed{"Speed", "M_ATTRIBUTE_SPEED"};
}  // namespace AttributeColumns
