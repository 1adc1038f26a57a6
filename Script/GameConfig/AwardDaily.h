// The reward bundles, from which the daily goals, the login and online gifts and the gold boss draw their rewards.
#pragma once
#include <initializer_list>
#include <vector>

#include "Script/GameConfig/Table.h"

extern const Table AwardDaily;
inline constexpr int kDropsOfABundle = 11;  // the columns RaidDrops1 and on

// A bundle's category, Type1, and what its Type2 then counts.
enum class Bundle {
    activenessBox = 1,      // the box, from 1; Active is the activeness that it takes
    loginDay = 2,           // the day, 1 to 7
    vipDaily = 4,           // the VIP level
    onlineGift = 7,         // the step, from 0
    eightDayGift = 8,       // the day, 1 to 10
    eightDayVipGift = 11,   // the same; its rewards follow those of that day
    topActivenessBox = 14,  // takes the place of activenessBox from hero level 100
};

std::vector<Table::Row> bundlesOf(std::initializer_list<Bundle> categories);  // by ascending id
std::vector<ItemPair> rewardsOf(Table::Row bundle);                           // of the slots that hold one, in order
ItemPair firstRewardOf(Table::Row bundle);                                    // item 0 when it has none

// The steps of the gold boss's ladder, the lowest first: Active is the damage that it takes, RaidDrops1 the reward.
std::vector<Table::Row> damageLadder();
