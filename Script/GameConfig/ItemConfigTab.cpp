/*
 * Answers the host's questions about single cells, mostly through small functions bound to one
 * table or one column. These go through fieldOf(), which tells an unknown id from a missing value.
 * Other look-ups first work out which row is meant: a VIP level becomes a recipe number, a
 * position becomes a recipe key, and a material leads to a dungeon.
 */
#include "Script/GameConfig/ItemConfigTab.h"

#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/WorldTables.h"
#include "host/services/InstanceManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int64_t kVipBags = 1700;  // recipe of the bag of VIP level 0

using Field = std::optional<std::string_view>;

// "" for an id without a row, no value for a column that the table or the row lacks.
Field fieldOf(const Table& table, int64_t id, std::string_view column) {
    Table::Row row = table[id];
    if (!row) return "";
    // The column is checked first because find() throws for one that the table lacks. hasColumn()
    // doesn't count the key column, so asking for that gives no value either.
    return table.hasColumn(column) ? row.find(column) : std::nullopt;
}

// Keeps a reference to the table, which must therefore outlive the function; the tables bound
// below are globals.
auto anyField(const Table& table) {
    return [&table](const Value& id, const Value& column) { return fieldOf(table, idOf(id), nameOf(column)); };
}
auto itemField(const char* column) {
    return [column](const Value& id) { return fieldOf(Items, idOf(id), column); };
}

Field getSearchSpiritField(const Value& level, const Value& column) {
    hostLog("getSearchSpiritField: " + nameOf(level) + " " + nameOf(column));
    return fieldOf(SearchSpirit, idOf(level), nameOf(column));
}

// VIP level 3 reads recipe 1703. A level that is no number counts as -1 and leads to 1699, just
// below the bags.
std::string_view getVipBagItemList(const Value& vipLevel) {
    return ExchangeItems[kVipBags + vipLevel.as<int>().value_or(-1)].text("ToItems");
}

// The keys of all recipes in the table's order, filled by the first call of getExchangeId().
RunState<std::vector<int>> ExchangeIds;

// The host counts positions up from 1 until it gets 0.
int getExchangeId(const Value& position) {
    if (ExchangeIds->empty())
        for (Table::Row row : ExchangeItems) ExchangeIds->push_back(row.key());
    const int64_t place = idOf(position);
    // Position 1 is element 0. A position past the end gives the 0 that stops the host's count,
    // and so does one that is no number, since idOf() makes it -1.
    return place >= 1 && place <= std::ssize(*ExchangeIds) ? (*ExchangeIds)[place - 1] : 0;
}

// The lowest open dungeon that drops the material, the highest one when none is open.
int searchInstanceIdByMat(const Value& item) {
    const int64_t itemId = idOf(item);
    int found = 0;
    for (Table::Row row : instances) {
        // A row without a drop has the id 0 and is passed over, so that asking for item 0 doesn't
        // match it.
        const int64_t type = row.number("Type"), drop = toItemPair(row.text("RaidDrops1")).id;
        if ((type != 1 && type != 5) || !drop || drop != itemId) continue;
        // Set before the stars are looked at, so the last match remains when the loop never
        // breaks. If 101, 102 and 103 drop the item and only 101 has -1 stars, the result is 102;
        // if all three have -1, it is 103. It stays 0 when no dungeon drops the item.
        found = row.key();
        if (InstanceManager::Get()->getOneInstanceStars(found) != -1) break;
    }
    return found;
}
}  // namespace

std::optional<std::string_view> getCharacterField(int heroClass, std::string_view column) {
    return fieldOf(Characters, heroClass, column);
}

std::string getLocalizationString(std::string_view key) {
    return LanguageLocalization::GetLocalization(key, "SimpleChinese");
}

BRIDGE_FUNCTION_AS("getItemField", anyField(Items));
BRIDGE_FUNCTION_AS("getItemName", itemField("Name"));
BRIDGE_FUNCTION_AS("getItemDesc", itemField("description"));
BRIDGE_FUNCTION_AS("getItemOverlapped", itemField("Overlapped"));
BRIDGE_FUNCTION_AS("getItemSource", itemField("Source"));      // no item has one
BRIDGE_FUNCTION_AS("getItemGetPrice", itemField("GetPrice"));  // nor this
BRIDGE_FUNCTION_AS("getItemSellPrice", itemField("SellPrice"));
BRIDGE_FUNCTION_AS("getItemRequiredLevel", itemField("RequiredLevel"));
BRIDGE_FUNCTION_AS("getItemRequiredType", itemField("Type"));
BRIDGE_FUNCTION_AS("getEquipmentField", anyField(EquipmentItems));
BRIDGE_FUNCTION_AS("getCharacterField", anyField(Characters));
BRIDGE_FUNCTION_AS("getExchangeField", anyField(ExchangeItems));
BRIDGE_FUNCTION_AS("getLocalizationString", [](const Value& key) { return getLocalizationString(nameOf(key)); });
BRIDGE_FUNCTION(getSearchSpiritField);
BRIDGE_FUNCTION(getVipBagItemList);
BRIDGE_FUNCTION(getExchangeId);
BRIDGE_FUNCTION(searchInstanceIdByMat);

MODULE("Script/GameConfig/ItemConfigTab") {
    // These are names of modules, not of tables: characterString holds Characters, and
    // InstanceList holds instances.
    for (const char* table :
         {"Item", "EquipmentItem", "characterString", "ExchangeItem", "SearchSpirit", "InstanceList", "Localization"})
        bridge::requireModule(std::string("Script/GameConfig/") + table);
}
