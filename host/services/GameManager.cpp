#include "host/services/GameManager.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

void StopHeroMove() { hostLog("StopHeroMove"); }

void Hero::MoveToSpriteTranspoint(bool normal) {
    hostLog(normal ? "the hero walks to the normal dungeons" : "the hero walks to the elite dungeons");
}

GameManager* GameManager::Get() {
    static RunState<GameManager> manager;
    return &manager.get();
}
