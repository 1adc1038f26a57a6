// The world boss has ended: who hurt it most, who dealt the last hit, and what each of them and the player get.
#pragma once
#include <map>

#include "Script/Instance/WorldBoss/WorldBossRanking.h"

struct WorldBossResult {
    std::map<int64_t, WorldBossRanking> ranking;  // by rank
    WorldBossRanking selfRanking, lastKill;       // unranked when there is none
};

void showWorldBossOverLayer(WorldBossResult result);  // an open one keeps what it shows
