/*
 * Reads the hero dungeons out of the instances table at first use and answers from that list what
 * looks locked, what comes next and what it costs. Two ids steer the answers, one for the progress
 * and one for the dungeon being played; both come in through the bridge functions at the end. The
 * answers are worked out at each call, so a changed id takes effect at once.
 */
#include "Script/Instance/HeroInstance/HeroInstanceData.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/GameConfig/WorldTables.h"

namespace {
// All of these outlast a logout.
RunState<std::vector<HeroInstance>> instanceDatas;
RunState<int> nowCompleteInstanceId, nowInstanceId;

std::vector<HeroInstance> readHeroInstances() {
    constexpr int kHeroDungeonType = 14;
    constexpr int kPrices = 20059;  // + position, in ExchangeParameter
    std::vector<HeroInstance> dungeons;
    for (const Table::Row row : instances) {
        if (row.number("Type") != kHeroDungeonType) continue;
        // Counts the rows taken so far, so the third dungeon gets position 3 and its price from
        // row 20062; without a price row it costs 0 coins.
        const int position = toInt(std::ssize(dungeons)) + 1;
        const Table::Row price = ExchangeParameter[kPrices + position];
        dungeons.push_back({row.key(), position, localized(row.text("RaidName")), std::string(row.text("Icon")),
                            price ? toItemPair(price.text("FromItems")) : ItemPair{kCoinItem, 0}});
    }
    return dungeons;
}

// Null when the dungeon being played is the last one or isn't in the list.
const HeroInstance* nextDungeon() {
    const std::vector<HeroInstance>& dungeons = heroInstances();
    for (size_t next = 1; next < dungeons.size(); ++next)
        if (dungeons[next - 1].id == *nowInstanceId) return &dungeons[next];
    return nullptr;
}

void SetNowCompleteInstanceId(int id) { *nowCompleteInstanceId = id; }
void SetNowHeroInstanceId(int id) { *nowInstanceId = id; }
void OnEnterHeroInstance() { showUILayerByTag(UITagTable::WorldBossHPLayer, true); }
}  // namespace

const std::vector<HeroInstance>& heroInstances() {
    if (instanceDatas->empty()) *instanceDatas = readHeroInstances();
    return *instanceDatas;
}

// The next one to be won looks locked too, on purpose.
bool looksLocked(const HeroInstance& dungeon) {
    constexpr int kLastWithLock = 10;
    // Relies on consecutive ids: with a first id of 100, a completed 102 makes 3, so position 4
    // looks locked and position 3 doesn't.
    const int64_t completed = minus(*nowCompleteInstanceId, heroInstances().front().id) + 1;
    return dungeon.position != 1 && dungeon.position <= kLastWithLock && dungeon.position > completed;
}

int GetNowHeroInstanceId() { return *nowInstanceId; }

int GetNextHeroInstanceId() {
    const HeroInstance* next = nextDungeon();
    return next ? next->id : 0;
}

std::optional<ItemPair> GetNextHeroInstanceCostData() {
    const HeroInstance* next = nextDungeon();
    return next ? std::optional(next->cost) : std::nullopt;
}

bool SendHeroInstanceCreateReq(int id) { return send_message("CSBattleCreateReq", {{"battle_id", id}, {"map_id", 0}}); }

BRIDGE_FUNCTION(SetNowCompleteInstanceId);
BRIDGE_FUNCTION(SetNowHeroInstanceId);
BRIDGE_FUNCTION(OnEnterHeroInstance);
