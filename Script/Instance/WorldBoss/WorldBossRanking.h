// A player's place among those who fight the world boss, and how it reads.
#pragma once
#include <cstdint>
#include <string>

class Message;

struct WorldBossRanking {
    int64_t rank = 0;  // from 1
    std::string name;
    int64_t hurt = 0;
    int64_t percentage = 0;            // of all damage, in hundredths of a percent
    int64_t coin = 0, reputation = 0;  // the reward, once the boss has ended

    static WorldBossRanking of(const Message& row);
    bool isRanked() const { return rank > 0; }
    std::string nameText() const;    // "3.Ana"
    std::string damageText() const;  // the damage, and its share in brackets
};

std::string GetWorldBossDamagePercentStr(int64_t percentage);
