/*
 * Puts together the localized texts for a badge's level and for one class group's attributes.
 */
#include "Script/NewEquipment/NewEquipClass.h"

#include "Script/Common/Texts.h"
#include "host/services/ItemManager.h"

std::string badgeLevelText(const NewEquipmentInfo& badge) {
    return localized("M_TIPS_EQUIPMENT_2") + fillText("%d/%d", {badge.level, badge.maxLevel});
}

std::string ClassGroup::lineOf(const NewEquipmentInfo& piece) const {
    std::string text = localized(nameKey) + " ";
    // An attribute for which the item manager has no text leaves no gap in the line.
    for (auto [key, value] : piece.*attributes)
        if (std::string attribute = ItemManager::Get()->getAttributionText(key, value); !attribute.empty())
            text += attribute + " ";
    return text;
}
