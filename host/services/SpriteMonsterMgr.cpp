#include "host/services/SpriteMonsterMgr.h"

#include <string>

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

SpriteMonsterMgr* SpriteMonsterMgr::Get() {
    static RunState<SpriteMonsterMgr> manager;
    return &manager.get();
}

void SpriteMonsterMgr::CreateCacheMonster(int monsterId) { hostLog("CreateCacheMonster " + std::to_string(monsterId)); }
