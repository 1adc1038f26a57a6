/*
 * Looks up fighters' figures by id, null for an unknown one, and keeps the manager that enter
 * points at a layer and its kind. Equipping a weapon is only logged.
 */
#include "host/services/LevelManager.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

Figure* LevelLayer::getPlayer(PlayerId id) {
    auto figure = players_.find(id);
    return figure == players_.end() ? nullptr : &figure->second;
}

void LevelLayer::EquipOnePlayerWeapon(int64_t userId, int weaponItemId) {
    logCall("EquipOnePlayerWeapon", userId, weaponItemId);
}

LevelManager* LevelManager::sShareInstance() {
    static RunState<LevelManager> manager;
    return &manager.get();
}

void LevelManager::enter(LevelLayer* layer, LevelKind kind) {
    layer_ = layer;
    kind_ = kind;
}
