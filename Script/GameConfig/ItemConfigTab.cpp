#include "Script/GameConfig/ItemConfigTab.h"

#include "Script/GameConfig/EquipmentItem.h"
#include "Script/GameConfig/ExchangeItem.h"
#include "Script/GameConfig/InstanceList.h"
#include "Script/GameConfig/Item.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/SearchSpirit.h"
#include "Script/GameConfig/characterString.h"
#include "host/bridge/Bridge.h"
#include "host/bridge/RunState.h"
#include "host/engine/Log.h"
#include "host/services/InstanceManager.h"

namespace {
constexpr int kVipBags = 1700;  // recipe of the bag of VIP level 0

using Field = std::optional<std::string_view>;

// "" for an id without a row, no value for a column that the table or the row lacks.
Field fieldOf(const Table& table, int64_t id, std::string_view column) {
    Table::Row row = table[id];
    if (!row) return "";
    return table.hasColumn(column) ? row.find(column) : std::nullopt;
}

auto anyField(const Table& table) {
    return [&table](int64_t id, const std::string& column) { return fieldOf(table, id, column); };
}
auto itemField(const char* column) {
    return [column](int64_t id) { return fieldOf(Items, id, column); };
}

Field getSearchSpiritField(int64_t level, const std::string& column) {
    hostLog("getSearchSpiritField: " + std::to_string(level) + " " + column);
    return fieldOf(SearchSpirit, level, column);
}

std::string_view getVipBagItemList(int vipLevel) { return ExchangeItems[int64_t{kVipBags} + vipLevel].text("ToItems"); }

RunState<std::vector<int>> ExchangeIds;

// The host counts positions up from 1 until it gets 0.
int getExchangeId(double position) {
    if (ExchangeIds->empty())
        for (Table::Row row : ExchangeItems) ExchangeIds->push_back(row.key());
    if (!(position >= 1 && position <= static_cast<double>(ExchangeIds->size()))) return 0;
    auto place = static_cast<size_t>(position);
    return static_cast<double>(place) == position ? (*ExchangeIds)[place - 1] : 0;
}

// The lowest open dungeon that drops the material, the highest one when none is open.
int searchInstanceIdByMat(int64_t itemId) {
    int found = 0;
    for (Table::Row row : instances) {
        int64_t type = row.number("Type");
        std::string_view drop = row.text("RaidDrops1");
        if ((type != 1 && type != 5) || drop.find('/') == drop.npos || toNumber(drop) != itemId) continue;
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
BRIDGE_FUNCTION_AS("getLocalizationString", [](const std::string& key) { return getLocalizationString(key); });
BRIDGE_FUNCTION(getSearchSpiritField);
BRIDGE_FUNCTION(getVipBagItemList);
BRIDGE_FUNCTION(getExchangeId);
BRIDGE_FUNCTION(searchInstanceIdByMat);

MODULE("Script/GameConfig/ItemConfigTab") {
    for (const char* table :
         {"Item", "EquipmentItem", "characterString", "ExchangeItem", "SearchSpirit", "InstanceList", "Localization"})
        bridge::requireModule(std::string("Script/GameConfig/") + table);
}
