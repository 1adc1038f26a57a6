// Records of items.
#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <string>

// What is the same for all items of an id.
struct ItemInfo {
    std::string m_name;           // display name, already localised
    int m_quality = 0;            // 0 to 5
    int m_order = 0;              // grade number
    std::string m_szDescription;  // for the tip
    int m_type = 0;               // 21 companion item (companion id = item id modulo 10000), 27 drop item
};

struct EquipHole {
    int hole_index = 0;                // number of the hole, from 1
    int item_gem_id = 0;               // 0 open and empty; 417000 a dragon-heart attribute
    int attr_key = 0, attr_value = 0;  // for getAttributionText
    int min_value = 0, max_value = 0;  // recast range
};

struct EquipData {
    std::map<int, EquipHole> getEquipHole() const { return holes; }  // by hole number from 1; no entry: closed
    std::set<int> getSuitEquip() const { return suits; }             // ids of the active equipment sets

    std::map<int, EquipHole> holes;
    std::set<int> suits;
};

struct ManorBaseInfo {
    int64_t hurtGetCoin = 0;  // coins that one hunt gives
    int64_t pickGetExp = 0;   // experience that one collect gives
};

// One position of the item store.
struct ItemRecord {
    bool isEmpty = true;
    bool isLocked = false;                    // slot not usable yet
    int64_t amount = 0;                       // stack count; garden plot: server time at which its cooldown ends
    int position = 0;                         // place inside its bag, from 1
    int itemLevel = 0;                        // strengthen level; garden plot: its level 1 to 5
    int starLevel = 0;                        // stars of the equipment
    int starTimes = 0;                        // wish count toward the next star
    int64_t starColdTime = 0;                 // server time at which the wish count lapses; 0 or less: none
    EquipData* m_equipInfo = nullptr;         // null for plain items
    ManorBaseInfo m_manorBaseInfo;            // garden plots only
    int getItemId() const { return itemId; }  // 0 when empty
    ItemInfo* getItemInfo() const { return itemInfo; }  // null when empty: a garden plot is locked then

    int itemId = 0;
    ItemInfo* itemInfo = nullptr;
};
