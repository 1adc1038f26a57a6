#include "host/services/GameAudioManager.h"

#include <string>

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

GameAudioManager* GameAudioManager::sharedManager() {
    static RunState<GameAudioManager> manager;
    return &manager.get();
}

void GameAudioManager::playEffect(int soundId, bool, int) { hostLog("playEffect " + std::to_string(soundId)); }
void GameAudioManager::preLoadEffect(int soundId) { hostLog("preLoadEffect " + std::to_string(soundId)); }
