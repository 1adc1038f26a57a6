// The rows of the three lists on the gold boss's rank screen.
#pragma once
#include "Script/Common/Row.h"
#include "Script/GameConfig/Table.h"
#include "Script/Instance/Ranking.h"

// A score of this ranking is the damage times 100 plus the VIP level.
inline int64_t hurtInScore(int64_t score) { return score / 100; }
inline int64_t vipInScore(int64_t score) { return score % 100; }

void addDamageLadderRow(UIScrollList& list, Table::Row step);
void addRankRewardRow(UIScrollList& list, const Ranking::RewardBand& band);

Row addCoinBossPlayerRow(UIScrollList& list, int place, const Ranking::Player& player);  // place from 1
// A player's row ends in one of these.
void markAsOwn(const Row& playerRow);
Button& addDetailButton(const Row& playerRow);

// The two side by side, as one node.
Node* vipAndName(int64_t vipLevel, Color3 vipColor, const std::string& name, Color3 nameColor);
