/*
 * Logs the sound calls with their ids and plays nothing; the loop flag and third argument of
 * playEffect are dropped.
 */
#include "host/services/GameAudioManager.h"

#include "runtime/Log.h"

GameAudioManager* GameAudioManager::sharedManager() {
    static GameAudioManager manager;
    return &manager;
}

void GameAudioManager::playEffect(int soundId, bool, int) { logCall("playEffect", soundId); }
void GameAudioManager::preLoadEffect(int soundId) { logCall("preLoadEffect", soundId); }
void GameAudioManager::stopPlayBGM() { logCall("stopPlayBGM"); }
