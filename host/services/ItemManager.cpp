#include "host/services/ItemManager.h"

#include "host/bridge/RunState.h"

ItemManager* ItemManager::Get() {
    static RunState<ItemManager> manager;
    return &manager.get();
}

int ItemManager::getItemNumberById(int itemId) const {
    auto number = numbers_.find(itemId);
    return number == numbers_.end() ? 0 : number->second;
}
