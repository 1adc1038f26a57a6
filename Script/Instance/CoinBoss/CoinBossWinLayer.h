// The result of a battle against the gold boss, where diamonds multiply the reward.
#pragma once
#include <cstdint>

struct CoinBossWinData {
    int64_t maxHurt = 0;  // the best damage so far, this battle included
    int64_t nowHurt = 0;
    int64_t rankNum = 0;
    int64_t rankChange = 0;  // above 0: a rise
    int64_t itemId = 0;      // the reward
};

void showCoinBossWinLayer(const CoinBossWinData& result);  // an open one keeps what it shows
