/*
 * Works out a dragon heart's order from the holes of the item at a position and leaves attribute
 * texts to ItemManager.
 */
#include "host/services/DragonHeartManager.h"

#include <algorithm>

#include "host/services/ItemManager.h"

DragonHeartManager* DragonHeartManager::Get() {
    static DragonHeartManager manager;
    return &manager;
}

int DragonHeartManager::getDragonHeartOrderExt(int position) const {
    constexpr int attributeHole = 417000, highestOrder = 3;
    const ItemRecord* record = ItemManager::Get()->findItemByPos(position);
    if (!record || !record->m_equipInfo) return 0;
    int order = 0;
    // Each matching hole adds 1, so two give order 2, while five are capped at 3.
    for (const auto& [number, hole] : record->m_equipInfo->holes) order += hole.item_gem_id == attributeHole;
    return std::min(order, highestOrder);
}

std::string DragonHeartManager::getDragonHeartAttrDescValueStr(int attrKey, double value) const {
    return ItemManager::Get()->getAttributionText(attrKey, value);
}
