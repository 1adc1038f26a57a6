// The player's items.
#pragma once
#include <map>

class ItemManager {
public:
    static ItemManager* Get();
    int getItemNumberById(int itemId) const;  // how many the player holds, worn ones included

    void setItemNumber(int itemId, int number) { numbers_[itemId] = number; }

private:
    std::map<int, int> numbers_;
};
