// The hero has fallen at the world boss: he revives at once for diamonds, or waits until it is free.
#pragma once
#include <cstdint>

struct WorldBossFailData {
    int64_t coin = 0, reputation = 0;  // earned so far
    int64_t revivalTime = 0;           // the server time from which he may revive for free, or leave
};

void showWorldBossFailLayer(const WorldBossFailData& defeat);  // an open one keeps what it shows
void closeWorldBossFailLayer();
