// Names and icon frames for the host's ranking board of companions. An id without a row gives "".
#include "Script/Common/Drawing.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/Lookup.h"
#include "runtime/bridge/Bridge.h"

namespace {
std::string nameIn(Table::Row row) { return row ? GetLuaLocalization(row.text("Name")) : ""; }

std::string frameIn(Table::Row row, std::string_view column) { return row ? systemIconFrame(row.text(column)) : ""; }

std::string getFairyNameById(const Value& id) { return nameIn(fairys[idOf(id)]); }
std::string getFairyIconById(const Value& id) { return frameIn(fairys[idOf(id)], "icon"); }

// These two look up equipment, whatever their names say.
std::string getDungeonNameById(const Value& id) { return nameIn(EquipmentItems[idOf(id)]); }
std::string getDungeonIconById(const Value& id) { return frameIn(EquipmentItems[idOf(id)], "LookFace"); }
}  // namespace

BRIDGE_FUNCTION(getFairyNameById);
BRIDGE_FUNCTION(getFairyIconById);
BRIDGE_FUNCTION(getDungeonNameById);
BRIDGE_FUNCTION(getDungeonIconById);
