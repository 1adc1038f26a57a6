// What the sample server hands out for a claim, from the tables that the screens show. Testers may call these too:
//
//   call giveBundle 4103        a row of AwardDaily
//   call giveSignInCell 2       doubled from its VIP level on
//   call giveStarChest 4 1      the chapter, and its chest
//   call giveTarget 7004        the rewards of a growth target
//   call giveActivenessBox 2    of the daily goals
#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/DailyGoals/dailyGoalsDataCenter.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/RewardTables.h"
#include "client/fields/HeroFields.h"
#include "client/sample/give.h"
#include "runtime/bridge/Bridge.h"

namespace {
void giveBundle(int64_t id) {
    if (const Table::Row bundle = AwardDaily[id]) std::ranges::for_each(rewardsOf(bundle), give);
}

void giveSignInCell(int64_t number) {
    const Table::Row cell = Sing_in[number];
    if (!cell) return;
    const int factor = cell.number("SDouble") == 1 && heroField("vip") >= cell.number("Vip_number") ? 2 : 1;
    for (const ItemPair gift : itemPairs(cell.text("Reward"))) give({gift.id, times(gift.count, factor)});
}

void giveStarChest(int64_t chapter, int chest) {
    const std::string column = "raiddrops" + std::to_string(chest);
    if (const Table::Row row = StarReward[chapter]; row && StarReward.hasColumn(column))
        std::ranges::for_each(itemPairs(row.text(column)), give);
}

void giveTarget(int64_t id) {
    for (const char* column : {"Reward1", "Reward2", "Reward3", "Reward4"})
        std::ranges::for_each(itemPairs(Target[id].text(column)), give);
}

void giveActivenessBox(int64_t slot) {
    const auto& boxes = dailyGoalsDataCenter::ActiveRewardItems();
    if (const auto box = boxes.find(slot); box != boxes.end()) give({box->second.rewardId, box->second.rewardNum});
}
}  // namespace

BRIDGE_FUNCTION(giveBundle);
BRIDGE_FUNCTION(giveSignInCell);
BRIDGE_FUNCTION(giveStarChest);
BRIDGE_FUNCTION(giveTarget);
BRIDGE_FUNCTION(giveActivenessBox);
