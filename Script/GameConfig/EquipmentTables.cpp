/*
 * Defines the equipment tables and finds rows in them by type and level instead of by key. The
 * first search in a table builds a sorted list of its rows' places, which later searches in that
 * table reuse. A search narrows that list to one type, then picks a level or a key and fetches the
 * row from the table. Prices are read from a row that the caller has already found.
 */
#include "Script/GameConfig/EquipmentTables.h"

#include <algorithm>
#include <map>
#include <vector>

#include "runtime/bridge/RunState.h"

const Table EquipQuality{"EquipQuality", "EquipQuality"};
const Table EquipIntensify{"EquipIntensify", "EquipIntensify"};
const Table Star_Equip{"Star_Equip", "Star_Equip"};
const Table Harness{"Harness", "Harness"};
const Table Equipment_Awaken{"Equipment_Awaken", "Equipment_Awaken"};
const Table Quality_Money{"Quality_Money", "Quality_Money"};
const Table Wish{"Wish", "Wish"};
const Table Skill_Item{"Skill_Item", "Skill_Item"};
const Table badgeunlock{"badgeunlock", "badgeunlock"};

namespace {
struct Place {
    int64_t type, level;
    int key;
    // Compares type, then level, then key. The searches below depend on this order of the members.
    auto operator<=>(const Place&) const = default;
};
// Keyed by the table's address, so a table must be passed as the same object each time, not as a
// copy.
RunState<std::map<const Table*, std::vector<Place>>> index;

const std::vector<Place>& placesIn(const Table& table) {
    auto& places = (*index)[&table];
    // An empty list means not yet built; a table without rows is therefore scanned again at each
    // call.
    if (places.empty()) {
        for (Table::Row row : table) places.push_back({row.number("Type"), row.number("Level"), row.key()});
        // Makes binary search possible and puts the lowest key first among rows of equal type and
        // level.
        std::ranges::sort(places);
    }
    return places;
}

auto placesOfType(const Table& table, int64_t type) {
    return std::ranges::equal_range(placesIn(table), type, {}, &Place::type);
}
}  // namespace

Table::Row findByTypeAndLevel(const Table& table, int64_t type, int64_t level) {
    auto places = placesOfType(table, type);
    // Within one type the levels ascend, so this lands on the first row of the level, the one with
    // the lowest key. With level 5 under keys 7 and 9 it finds key 7; asked for level 6, it
    // reaches the end and the answer is an empty row.
    auto found = std::ranges::lower_bound(places, level, {}, &Place::level);
    return found != places.end() && found->level == level ? table[found->key] : Table::Row();
}

Table::Row findByType(const Table& table, int64_t type) {
    auto places = placesOfType(table, type);
    // The places are ordered by level before key, so the first need not have the lowest key: with
    // level 1 at key 9 and level 2 at key 4, the row of key 4 is returned.
    return places.empty() ? Table::Row() : table[std::ranges::min(places, {}, &Place::key).key];
}

int highestLevel(const Table& table, int64_t type) {
    auto places = placesOfType(table, type);
    // The last place of the type has its highest level, thanks to the sorting.
    return places.empty() ? 0 : static_cast<int>(places.back().level);
}

QualityPrice priceFor(Table::Row row, int quality) {
    static constexpr struct {
        std::string_view money, article, item;
    } columns[] = {{"Quality0_Money", "Quality0_Article", "Quality0_Item"},
                   {"Quality1_Money", "Quality1_Article", "Quality1_Item"},
                   {"Quality2_Money", "Quality2_Article", "Quality2_Item"},
                   {"Quality3_Money", "Quality3_Article", "Quality3_Item"},
                   {"Quality4_Money", "Quality4_Article", "Quality4_Item"},
                   {"Quality5_Money", "Quality5_Article", "Quality5_Item"}};
    // Qualities 0 to 5 have columns; -1 or 6 gives a price of nothing.
    if (quality < 0 || quality >= std::ssize(columns)) return {};
    auto& [money, article, item] = columns[quality];
    return {row.number(money), row.text(article), row.number(item)};
}
