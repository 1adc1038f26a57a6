#include "host/services/ItemManager.h"

#include "runtime/bridge/RunState.h"

ItemManager* ItemManager::Get() {
    static RunState<ItemManager> manager;
    return &manager.get();
}

int ItemManager::getItemNumberById(int itemId) const {
    auto number = numbers_.find(itemId);
    return number == numbers_.end() ? 0 : number->second;
}

Color3 ItemManager::getLabelColorByQuality(int quality) const {
    constexpr Color3 colors[] = {{255, 255, 255}, {90, 220, 90},  {80, 160, 255},
                                 {200, 100, 255}, {255, 160, 40}, {255, 70, 70}};
    return colors[quality < 0 || quality > 5 ? 0 : quality];
}
