// The reward levels of the slot machine: the rows of Lv_Lottery as the hero stands among them.
#pragma once
#include <vector>

#include "Script/GameConfig/Table.h"

Table::Row currentRewardLevel();  // none while the hero's record holds a step of the level board instead
int64_t nextRewardLevel();        // the hero level at which better prizes come; 0 after the last
std::vector<Table::Row> rewardLevelsFromCurrent();  // the hero's own, those above it, then those below it
int getMaxlvLotteryId();                            // the key of the highest; 0 without any
