// What the sample server hands out for a claim, from the tables that the screens show. Testers may call these too:
//
//   call giveItem 416020 10     into the bag, or a currency into the hero's record
//   call giveBundle 4103        a row of AwardDaily
//   call giveSignInCell 2       doubled from its VIP level on
//   call giveStarChest 4 1      the chapter, and its chest
//   call giveTarget 7004        the rewards of a growth target
//   call giveActivenessBox 2    of the daily goals
#include <algorithm>
#include <map>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/DailyGoals/dailyGoalsDataCenter.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/RewardTables.h"
#include "client/fields/HeroFields.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The items that stand in the hero's record, not in his bag.
const std::map<int64_t, std::string_view> kCurrencies = {
    {416000, "stamina"}, {kCoinItem, "coin"}, {kDiamondItem, "diamond"}, {416003, "exp"},       {416004, "reputation"},
    {416005, "anima"},   {416007, "exploit"}, {416015, "fragStone"},     {416018, "soulStone"},
};

void give(ItemPair gift) {
    if (const auto currency = kCurrencies.find(gift.id); currency != kCurrencies.end())
        return setHeroField(currency->second, plus(heroField(currency->second), gift.count));
    ItemManager* items = ItemManager::Get();
    const int id = toInt(gift.id);
    items->setItemNumber(id, toInt(plus(items->getItemNumberInOnlyInBag(id), gift.count)));
}

void giveItem(int64_t id, int64_t count) { give({id, count}); }
BRIDGE_FUNCTION(giveItem);

void giveBundle(int64_t id) {
    if (const Table::Row bundle = AwardDaily[id]) std::ranges::for_each(rewardsOf(bundle), give);
}
BRIDGE_FUNCTION(giveBundle);

void giveSignInCell(int64_t number) {
    const Table::Row cell = Sing_in[number];
    if (!cell) return;
    const int factor = cell.number("SDouble") == 1 && heroField("vip") >= cell.number("Vip_number") ? 2 : 1;
    for (const ItemPair gift : itemPairs(cell.text("Reward"))) give({gift.id, times(gift.count, factor)});
}
BRIDGE_FUNCTION(giveSignInCell);

void giveStarChest(int64_t chapter, int chest) {
    const std::string column = "raiddrops" + std::to_string(chest);
    if (const Table::Row row = StarReward[chapter]; row && StarReward.hasColumn(column))
        std::ranges::for_each(itemPairs(row.text(column)), give);
}
BRIDGE_FUNCTION(giveStarChest);

void giveTarget(int64_t id) {
    for (const char* column : {"Reward1", "Reward2", "Reward3", "Reward4"})
        std::ranges::for_each(itemPairs(Target[id].text(column)), give);
}
BRIDGE_FUNCTION(giveTarget);

void giveActivenessBox(int64_t slot) {
    const auto& boxes = dailyGoalsDataCenter::ActiveRewardItems();
    if (const auto box = boxes.find(slot); box != boxes.end()) give({box->second.rewardId, box->second.rewardNum});
}
BRIDGE_FUNCTION(giveActivenessBox);
}  // namespace
