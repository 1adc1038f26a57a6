#include "host/services/GameAudioManager.h"

#include "host/engine/Log.h"

GameAudioManager* GameAudioManager::sharedManager() {
    static GameAudioManager manager;
    return &manager;
}

void GameAudioManager::playEffect(int soundId, bool, int) { hostLog("playEffect " + std::to_string(soundId)); }
void GameAudioManager::preLoadEffect(int soundId) { hostLog("preLoadEffect " + std::to_string(soundId)); }
