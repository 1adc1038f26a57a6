/*
 * Keeps what the server last told of the tower, namely the rewards by floor, the final reward and
 * the opponent, and works out the rules of a climb. The setters fill `tower` from replies and the
 * getters read it. The rules use nothing but the hero's record passed to them, so they work before
 * any reply has come.
 */
#include "Script/AresPagoda/AresPagodaDataCenter.h"

#include <algorithm>
#include <map>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Common/playerOnTheWire.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kPotentialItem = 416016;

struct Tower {
    std::map<int64_t, PagodaRewards> AresPagodaLayerTable;  // by floor
    std::optional<ItemPair> bigReward;
    AresPagodaOpponet opponent;
};
RunState<Tower> tower;  // outlasts a logout, until the next replies replace it

// An entry that lacks its id or its count is treated as no item at all.
std::optional<ItemPair> readCompleteItem(const Message& entry) {
    if (!entry.has("item_id") || !entry.has("item_num")) return std::nullopt;
    return readItem(entry);
}
}  // namespace

// Coin and potential go to their own fields and do not count towards `mostItems`. With a limit of
// 1 and the entries sword, coin, shield, potential, the sword and the coin are read, the shield
// ends the loop, and potential stays 0. If a currency is listed twice, the later count replaces
// the earlier one.
PagodaRewards readPagodaRewards(const MessageList& rewards, size_t mostItems) {
    PagodaRewards read;
    for (const Message& entry : rewards) {
        const auto item = readCompleteItem(entry);
        if (!item) continue;
        if (item->id == kCoinItem)
            read.coin = item->count;
        else if (item->id == kPotentialItem)
            read.potential = item->count;
        else if (read.items.size() < mostItems)
            read.items.push_back(*item);
        else
            break;
    }
    return read;
}

void setAresPagodaRewards(const Message& info) {
    const MessageList floors = info.messages("rewards"), finish = info.messages("big_reward");
    // A reply without floors changes nothing, so the floors and the final reward held before stay
    // in place.
    if (floors.empty()) return;
    tower->AresPagodaLayerTable.clear();
    for (const Message& floor : floors)
        if (floor.has("num"))
            tower->AresPagodaLayerTable[floor.number("num")] = readPagodaRewards(floor.messages("rewards"));
    // Once floors are given, a missing final reward does clear the old one. Just the first entry
    // is read.
    tower->bigReward = finish.empty() ? std::nullopt : readCompleteItem(finish[0]);
}

void setAresPagodaOpponet(const Message& opponent) {
    tower->opponent = {.name = opponent.text("name"),
                       .fight = opponent.number("fight"),
                       .occupationType = toInt(opponent.number("type")),
                       .weapon_id = toInt(opponent.number("weapon_id")),
                       .player = playerIn(opponent, kShortId)};
}

PagodaRewards getAresPagodaLayerRewards(int floor) {
    const auto listed = tower->AresPagodaLayerTable.find(floor);
    return listed == tower->AresPagodaLayerTable.end() ? PagodaRewards{} : listed->second;
}

std::optional<ItemPair> getAresPagodaFinishReward() { return tower->bigReward; }
// The reference leads to the held record, so its contents change with the next
// setAresPagodaOpponet; copy it to keep the old values.
const AresPagodaOpponet& getAresPagodaOpponet() { return tower->opponent; }

bool hasFloorsLeft(const UserInfo& hero) { return hero.m_aresPagodaCurrentLayer < AresPagodaTotalLayer; }
int64_t nextFloor(const UserInfo& hero) { return plus(hero.m_aresPagodaCurrentLayer, 1); }

// A total of 0 gives 0 percent, which would count as low, so it is ruled out first. As the
// percentage is rounded down, 99 of 1000 is 9 and low, while 100 of 1000 is 10 and not.
bool isLowOnTowerHP(const UserInfo& hero) { return hero.m_aresPagodaTotalHP != 0 && towerHPPercent(hero) < 10; }

// Multiplied first: 0.29 x 100 would round down to 28.
int towerHPPercent(const UserInfo& hero) {
    if (hero.m_aresPagodaTotalHP <= 0) return 0;
    // The clamp keeps the result within 0 and 100 even when the current HP is negative or above
    // the total.
    return toInt(std::clamp<int64_t>(times(hero.m_aresPagodaCurrentHP, 100) / hero.m_aresPagodaTotalHP, 0, 100));
}

// Each refill has its own exchange, in a row of ids: after two refills the next is 31030 + 2 =
// 31032.
int64_t nextRefillExchange(const UserInfo& hero) {
    constexpr int kFirstRefill = 31030;
    return plus(kFirstRefill, hero.m_aresPagodaBuyHPTime);
}
