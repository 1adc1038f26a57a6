// What the host's awakening screen asks of the tables. An awakening attribute is named by its id, 2011 to 2133; its
// last digit is its kind.
#include "Script/GameConfig/EquipmentTables.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kLevelRow = 5, kFoodRow = 6;  // Types in Quality_Money
constexpr int kBaseRow = 10;                // Type in Equipment_Awaken; rows of other types tell the growth
constexpr int64_t kFirstSlot = 40001;       // key in badgeunlock

Table::Row rowOf(int awakeId, bool base) {
    for (Table::Row row : Equipment_Awaken)
        if (row.number("Nature_ID") == awakeId && (row.number("Type") == kBaseRow) == base) return row;
    return {};
}

// Each row raises a single attribute.
int64_t attributeIn(Table::Row row) {
    for (std::string_view column :
         {"PhyAttack", "MagAttack", "SkiAttack", "PhyDefense", "MagDefense", "SkiDefense", "HP", "PhyAttack_Derate",
          "MagAttack_Derate", "SkiAttack_Derate", "Ignore_PhyDefense", "Ignore_MagDefense", "Ignore_SkiDefense"})
        if (int64_t value = row.number(column)) return value;
    return 0;
}

int64_t getEquipAwakeExp(int quality) {  // that a consumed equipment gives
    return toItemPair(priceFor(findByType(Quality_Money, kFoodRow), quality).article).count;
}
int64_t getEquipAwakeUpgradeNeedExp(int level, int kind) {  // 0 for a level that there isn't
    return priceFor(findByTypeAndLevel(Quality_Money, kLevelRow, level), kind).money;
}
int getEquipAwakeMaxLv() { return highestLevel(Quality_Money, kLevelRow) + 1; }

// Keys of texts.
std::string_view getEquipAwakeNameByID(int awakeId) { return rowOf(awakeId, true).text("Nature_ID_Name"); }
std::string_view getEquipAwakeDesByID(int awakeId) { return rowOf(awakeId, false).text("Nature_ID_Name"); }

int64_t getEquipAwakeBaseAtt(int awakeId) { return attributeIn(rowOf(awakeId, true)); }        // at the first level
int64_t getEquipAwakeUpgradePerLv(int awakeId) { return attributeIn(rowOf(awakeId, false)); }  // of each further one

int64_t getEquipAwakeOPenLvByTag(int slot) {  // 0 to 3
    Table::Row row = badgeunlock[kFirstSlot + slot];
    return row ? row.number("Unlock_level") : 1;
}
}  // namespace

BRIDGE_FUNCTION(getEquipAwakeExp);
BRIDGE_FUNCTION(getEquipAwakeUpgradeNeedExp);
BRIDGE_FUNCTION(getEquipAwakeMaxLv);
BRIDGE_FUNCTION(getEquipAwakeNameByID);
BRIDGE_FUNCTION(getEquipAwakeDesByID);
BRIDGE_FUNCTION(getEquipAwakeBaseAtt);
BRIDGE_FUNCTION(getEquipAwakeUpgradePerLv);
BRIDGE_FUNCTION(getEquipAwakeOPenLvByTag);
