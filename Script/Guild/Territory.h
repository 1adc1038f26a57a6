// The cities of the territory war, as the server told them last. The map fills them, and empties them when it closes.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Script/GameConfig/Table.h"

class Message;
class Sprite;

inline constexpr int CITY_NUMBER = 4;  // cities count from 1, the server's groups from 0
inline constexpr int kTerritoryScoreItem = 416063;

enum class CityState { LOCK, UNLOCK, OWNED, REWARD };

struct HeldCity {
    std::vector<int> fairyList;  // the garrison, as positions
    int64_t reward_tm = 0;       // when the reward is ready
    std::vector<ItemPair> rewards, lostReward;
    std::optional<int64_t> reward_score, lost_score;
};

struct Territory {
    std::map<int, CityState> CityStatus;
    std::map<int, HeldCity> held;
    int64_t fight_times = 0;  // searches left
    int64_t left_tm = 0;      // seconds until there is another

    static Territory& Get();
    static Territory read(const Message& guildInfo);  // a held city is OWNED, whatever the time

    std::optional<CityState> stateOf(int city) const;  // none from the map's closing to the next reply
    const HeldCity* find(int city) const;              // null for one that isn't held
    std::vector<int> garrisonedFairys() const;
};

void CSPackGuildInfoReq();  // the reply is what moves the cities from state to state

Table::Row cityRow(int city);
std::string cityName(int city);
Sprite* cityIcon(int city);
Sprite* territoryScoreIcon();  // at half its size, as everywhere
