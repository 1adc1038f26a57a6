/*
 * Sorts and searches Lv_Lottery around the row whose key is stored in the hero's record.
 */
#include "Script/LevelLottery/RewardLevels.h"

#include <algorithm>

#include "Script/GameConfig/RewardTables.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<int> maxLotteryId;  // outlasts a logout; 0 until it is found

// No row counts as level 0.
int64_t levelOf(Table::Row row) { return row ? row.number("Level") : 0; }
}  // namespace

Table::Row currentRewardLevel() { return Lv_Lottery[UserData::GetUserInfo().m_level_lottery_type]; }

int64_t nextRewardLevel() {
    const int64_t current = levelOf(currentRewardLevel());
    // The levels ahead come in rising order, so the first one above the current is the nearest.
    for (const Table::Row row : rewardLevelsFromCurrent())
        if (levelOf(row) > current) return levelOf(row);
    return 0;
}

std::vector<Table::Row> rewardLevelsFromCurrent() {
    std::vector<Table::Row> rows;
    for (const Table::Row row : Lv_Lottery) rows.push_back(row);
    std::ranges::stable_sort(rows, {}, [current = levelOf(currentRewardLevel())](Table::Row row) {
        // False sorts before true, which puts lower levels last: on level 30, the levels 10, 20,
        // 30 and 40 come out as 30, 40, 10, 20.
        return std::pair(levelOf(row) < current, levelOf(row));
    });
    return rows;
}

int getMaxlvLotteryId() {
    // A result of 0 is not remembered as found, so the next call searches again.
    if (*maxLotteryId != 0) return *maxLotteryId;
    Table::Row highest;
    for (const Table::Row row : Lv_Lottery)
        if (levelOf(row) > levelOf(highest)) highest = row;
    return *maxLotteryId = highest ? highest.key() : 0;
}

BRIDGE_FUNCTION(getMaxlvLotteryId);
