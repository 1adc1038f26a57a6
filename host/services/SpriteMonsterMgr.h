// The monsters of the running fight.
#pragma once

class SpriteMonsterMgr {
public:
    static SpriteMonsterMgr* Get();

    void CreateCacheMonster(int monsterId);  // prepares one monster of the kind ahead of a fight
};
