// The monsters of the running fight.
#pragma once
#include <cstdint>

class SpriteMonsterMgr {
public:
    static SpriteMonsterMgr* Get();

    void CreateCacheMonster(int monsterId);  // prepares one monster of the kind ahead of a fight
    // Health on the overlay; kind 1 world boss, 2 hero dungeon, 3 city.
    void updateSpecialMonsterHPLayer(int monsterId, int64_t hp, int64_t fullHp, int kind);
};
