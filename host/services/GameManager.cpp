#include "host/services/GameManager.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

void StopHeroMove() { hostLog("StopHeroMove"); }

void Hero::MoveToSpriteTranspoint(bool normal) {
    hostLog(normal ? "the hero walks to the normal dungeons" : "the hero walks to the elite dungeons");
}

GameManager* GameManager::Get() {
    static RunState<GameManager> manager;
    return &manager.get();
}
