#include "host/services/SpriteMonsterMgr.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

SpriteMonsterMgr* SpriteMonsterMgr::Get() {
    static RunState<SpriteMonsterMgr> manager;
    return &manager.get();
}

void SpriteMonsterMgr::CreateCacheMonster(int monsterId) { logCall("CreateCacheMonster", monsterId); }

void SpriteMonsterMgr::updateSpecialMonsterHPLayer(int monsterId, int64_t hp, int64_t fullHp, int kind) {
    logCall("updateSpecialMonsterHPLayer", monsterId, hp, fullHp, kind);
}
