// Rewards and materials name a companion either by its own id or by an item that brings it.
#pragma once
#include "Script/Fairy/FairyLuaInterface.h"
#include "host/services/ItemManager.h"

inline constexpr int kFairyFragmentType = 21;  // of Items

inline bool standsForCompanion(int itemId) {
    const ItemInfo* info = ItemManager::Get()->getItemInfoById(itemId);
    return G_GetIsFairyById(itemId) || (info && info->m_type == kFairyFragmentType);
}
