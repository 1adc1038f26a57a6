#include "host/services/LevelManager.h"

#include "runtime/bridge/RunState.h"

Figure* LevelLayer::getPlayer(PlayerId id) {
    auto figure = players_.find(id);
    return figure == players_.end() ? nullptr : &figure->second;
}

LevelManager* LevelManager::sShareInstance() {
    static RunState<LevelManager> manager;
    return &manager.get();
}

void LevelManager::enter(LevelLayer* layer, LevelKind kind) {
    layer_ = layer;
    kind_ = kind;
}
