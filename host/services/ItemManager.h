// The player's items.
#pragma once
#include <map>

#include "host/engine/Basics.h"
#include "host/services/ItemRecord.h"

class ItemManager {
public:
    static ItemManager* Get();
    int getItemNumberById(int itemId) const;           // how many the player holds, worn ones included
    Color3 getLabelColorByQuality(int quality) const;  // name colour of an item

    // ---- only in the stand-in

    void setItemNumber(int itemId, int number) { numbers_[itemId] = number; }

private:
    std::map<int, int> numbers_;
};
