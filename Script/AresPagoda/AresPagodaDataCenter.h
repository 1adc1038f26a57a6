// What the server tells of the tower, and the rules of a climb. Progress, HP, refills and resets are in the hero's
// record.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"
#include "host/services/UserInfo.h"
#include "runtime/protobuf/Message.h"

inline constexpr int AresPagodaTotalLayer = 10;
inline constexpr int AresPagodaBuyHPMaxTime = 3;
inline constexpr int kPagodaResetExchange = 31040;

// What a floor gives.
struct PagodaRewards {
    int64_t coin = 0, potential = 0;
    std::vector<ItemPair> items;
};
// Stops at the first item beyond `mostItems`: currencies behind it are not read either.
PagodaRewards readPagodaRewards(const MessageList& rewards, size_t mostItems = SIZE_MAX);

struct AresPagodaOpponet {
    std::string name;
    int64_t fight = 0;
    int occupationType = 0, weapon_id = 0;
    PlayerId player;
};

// Asks for a companion of at least that grade.
struct AssistCondition {
    int fairy_id = 0, fairy_grade = 0, condition_no = 0;
};

void setAresPagodaRewards(const Message& info);      // of CSMarsTowerInfoRsp
void setAresPagodaOpponet(const Message& opponent);  // of CSMarsTowerRsp
PagodaRewards getAresPagodaLayerRewards(int floor);  // none for a floor that the server has not listed
std::optional<ItemPair> getAresPagodaFinishReward();
const AresPagodaOpponet& getAresPagodaOpponet();

bool hasFloorsLeft(const UserInfo& hero);
int64_t nextFloor(const UserInfo& hero);
bool isLowOnTowerHP(const UserInfo& hero);  // less than a tenth is left
int towerHPPercent(const UserInfo& hero);   // rounded down
int64_t nextRefillExchange(const UserInfo& hero);
