/*
 * Builds a tip from the item's static info and the level and attribute values handed in. createTip
 * starts it, the calls of add append its lines in turn, and addNodeDone comes after the last.
 */
#include "Script/Equipment/AlchemyTip.h"

#include "Script/Equipment/TipStyle.h"
#include "host/services/TipMgr.h"

void showOtherAlchemyTip(const AlchemyTip& item, Point at) {
    ItemManager& items = *ItemManager::Get();
    const ItemInfo* info = items.getItemInfoById(item.itemId);
    if (!info) return;
    TipMgr& tip = *TipMgr::Get();
    tip.createTip(itemIcon(item.itemId), at);
    tip.add(info->m_name, qualityColor(info->m_quality), kTipTitle);
    tip.add(localized("M_EQUIPMENT_LEVEL") + std::to_string(item.level), TipColorOrange, kTipLarge);
    for (const auto& [attrKey, basicValue, intensifyValue] : item.attributes) {
        // Both parts are shown as one sum, taken in double so that it can't overflow int64_t.
        const std::string text = items.getAttributionText(attrKey, static_cast<double>(basicValue) + intensifyValue);
        if (!text.empty()) tip.add(text, TipColorOrange, kTipLarge);
    }
    tip.add(info->m_szDescription, TipColorWhite, kTipLarge);
    // A cost of 0 still gives the line of the next level, as the test is for presence.
    tip.add(item.consume ? localized("M_ELITE_NEXTLEVEL") + std::to_string(*item.consume)
                         : localized("M_REACH_HIGHESTLEVEL"),
            TipColorGreen, kTipLarge);
    tip.addNodeDone();
}
