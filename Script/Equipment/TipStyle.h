// What the tips of all kinds of items have in common.
#pragma once
#include <string>

#include "Script/Common/ItemSlot.h"
#include "Script/Common/Texts.h"
#include "Script/Equipment/TipColor.h"
#include "host/services/ItemManager.h"

// Font sizes.
inline constexpr int kTipTitle = 22, kTipLarge = 20, kTipNormal = 18, kTipSmall = 16;

inline Color3 activeColor(bool active) { return active ? TipColorGreen : TipColorGray; }  // of a bonus

inline std::string gradeText(const ItemInfo& item) {
    return localized("EQUIPMENTQULITY_LABEL") + std::to_string(item.m_order);
}
