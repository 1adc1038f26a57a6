#include "host/services/SpriteMonsterMgr.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

SpriteMonsterMgr* SpriteMonsterMgr::Get() {
    static RunState<SpriteMonsterMgr> manager;
    return &manager.get();
}

void SpriteMonsterMgr::CreateCacheMonster(int monsterId) { logCall("CreateCacheMonster", monsterId); }
