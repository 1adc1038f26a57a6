/*
 * Turns the server's guild info into a Territory and keeps the current one for the run. read()
 * only builds and returns a value; it becomes current when a caller assigns it to Get(). It first
 * sets all cities from the unlocked count, then lays the held ones over them. The functions at the
 * end look up a city's name and pictures.
 */
#include "Script/Guild/Territory.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/WorldTables.h"
#include "Script/Guild/ManorTroop.h"

namespace {
// Cities unlock in order: a count of 2 gives UNLOCK for 1 and 2, LOCK for 3 and 4. Zero or less
// locks them all, and a count above CITY_NUMBER adds no cities.
Territory withUnlocked(int64_t cities) {
    Territory territory;
    for (int city = 1; city <= CITY_NUMBER; ++city)
        territory.CityStatus[city] = city <= cities ? CityState::UNLOCK : CityState::LOCK;
    return territory;
}

// The wrapper makes a new run start with every city at LOCK. A plain Territory{} has no entries,
// and stateOf() then gives none.
struct Known {
    Territory territory = withUnlocked(0);
};
RunState<Known> known;  // the map empties it when it closes

HeldCity readCity(const Message& wire) {
    // Keeps a score that wasn't sent apart from one of 0.
    const auto score = [&](const FieldName& field) {
        return wire.has(field) ? std::optional(wire.number(field)) : std::nullopt;
    };
    return {.fairyList = readPositions(wire),
            .reward_tm = wire.number("reward_tm"),
            .rewards = readItems(wire.messages("rewards")),
            .lostReward = readItems(wire.messages("lost")),
            .reward_score = score("reward_score"),
            .lost_score = score("lost_score")};
}
}  // namespace

Territory& Territory::Get() { return known->territory; }

Territory Territory::read(const Message& guildInfo) {
    Territory territory = withUnlocked(guildInfo.number("unlocknum"));
    territory.fight_times = guildInfo.number("fight_times");
    territory.left_tm = guildInfo.number("left_tm");
    for (const Message wire : guildInfo.messages("info")) {
        // Group 0 is city 1. The check comes before either map is written, so a group of 4, which
        // would be city 5, is logged and skipped.
        const int city = toInt(plus(wire.number("groupno"), 1));
        if (city < 1 || city > CITY_NUMBER) {
            hostLog(numbered("the territory has no city ", city));
            continue;
        }
        // Being held overrides the unlocked count. If a group comes twice, the later entry wins.
        territory.CityStatus[city] = CityState::OWNED;
        territory.held[city] = readCity(wire);
    }
    return territory;
}

std::optional<CityState> Territory::stateOf(int city) const {
    const auto found = CityStatus.find(city);
    return found == CityStatus.end() ? std::nullopt : std::optional(found->second);
}

// The pointer leads into the map, so don't keep it once the territory may have been replaced.
const HeldCity* Territory::find(int city) const {
    const auto found = held.find(city);
    return found == held.end() ? nullptr : &found->second;
}

std::vector<int> Territory::garrisonedFairys() const {
    std::vector<int> positions;
    for (const auto& [city, record] : held)
        positions.insert(positions.end(), record.fairyList.begin(), record.fairyList.end());
    return positions;
}

void CSPackGuildInfoReq() { send_message("CSPackGuildInfoReq", {}); }

// City 1 is row 1001, city 4 is row 1004.
Table::Row cityRow(int city) {
    constexpr int kRowBeforeFirst = 1000;
    return Manor_war[kRowBeforeFirst + city];
}

std::string cityName(int city) { return localized(cityRow(city).text("Manor_name")); }

Sprite* cityIcon(int city) { return frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_CITY", city)); }

Sprite* territoryScoreIcon() { return scaled(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_416063"), 0.5f); }
