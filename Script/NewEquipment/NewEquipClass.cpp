#include "Script/NewEquipment/NewEquipClass.h"

#include "Script/Common/Texts.h"
#include "host/services/ItemManager.h"

std::string ClassGroup::lineOf(const NewEquipmentInfo& piece) const {
    std::string text = localized(nameKey) + " ";
    for (auto [key, value] : piece.*attributes)
        if (std::string attribute = ItemManager::Get()->getAttributionText(key, value); !attribute.empty())
            text += attribute + " ";
    return text;
}
