// What the host's awakening screen asks of the tables. An awakening attribute is named by its id, 2011 to 2133; its
// last digit is its kind.
#include "Script/GameConfig/EquipmentTables.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kLevelRow = 5, kFoodRow = 6;  // Types in Quality_Money
constexpr int kBaseRow = 10;                // Type in Equipment_Awaken; rows of other types tell the growth
constexpr int64_t kFirstSlot = 40001;       // key in badgeunlock

struct EquipAwakeLayer {
    std::optional<int> curPos;  // of the equipment on the screen
};
RunState<EquipAwakeLayer> screen;  // outlasts a logout

void setEquipAwakeLayerItemPos(int position) { screen->curPos = position; }
std::optional<int> getEquipAwakeLayerItemPos() { return screen->curPos; }

Table::Row baseRow(int awakeId) {
    for (Table::Row row : Equipment_Awaken)
        if (row.number("Nature_ID") == awakeId && row.number("Type") == kBaseRow) return row;
    return {};
}

Table::Row growthRow(int awakeId) {  // rows behind a gap in the keys don't count
    for (int key = 1; Table::Row row = Equipment_Awaken[key]; ++key)
        if (row.number("Nature_ID") == awakeId && row.number("Type") != kBaseRow) return row;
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
std::string_view getEquipAwakeNameByID(int awakeId) { return baseRow(awakeId).text("Nature_ID_Name"); }
std::string_view getEquipAwakeDesByID(int awakeId) { return growthRow(awakeId).text("Nature_ID_Name"); }

int64_t getEquipAwakeBaseAtt(int awakeId) { return attributeIn(baseRow(awakeId)); }         // at the first level
int64_t getEquipAwakeUpgradePerLv(int awakeId) { return attributeIn(growthRow(awakeId)); }  // of each further one

// `actions`: their Type1 in ExchangeParameter, for the kinds from 1 on.
int64_t countFor(int kind, std::initializer_list<std::string_view> actions) {
    if (kind < 1 || kind > std::ssize(actions)) return 0;
    for (Table::Row row : ExchangeParameter)
        if (row.text("Type1") == actions.begin()[kind - 1]) return toItemPair(row.text("FromItems")).count;
    return 0;
}
int64_t getEqipAwakeNeedDiamondOrYinzhan(int currency) { return countFor(currency, {"311073", "311074"}); }
int64_t getEquipAwakeDecomposeYinzNum(int kind) { return countFor(kind, {"311075", "311076", "311077"}); }

int64_t getEquipAwakeOPenLvByTag(int slot) {  // 0 to 3
    Table::Row row = badgeunlock[kFirstSlot + slot];
    return row ? row.number("Unlock_level") : 1;
}
}  // namespace

BRIDGE_FUNCTION(setEquipAwakeLayerItemPos);
BRIDGE_FUNCTION(getEquipAwakeLayerItemPos);
BRIDGE_FUNCTION(getEquipAwakeExp);
BRIDGE_FUNCTION(getEquipAwakeUpgradeNeedExp);
BRIDGE_FUNCTION(getEquipAwakeMaxLv);
BRIDGE_FUNCTION(getEquipAwakeNameByID);
BRIDGE_FUNCTION(getEquipAwakeDesByID);
BRIDGE_FUNCTION(getEquipAwakeBaseAtt);
BRIDGE_FUNCTION(getEquipAwakeUpgradePerLv);
BRIDGE_FUNCTION(getEqipAwakeNeedDiamondOrYinzhan);
BRIDGE_FUNCTION(getEquipAwakeDecomposeYinzNum);
BRIDGE_FUNCTION(getEquipAwakeOPenLvByTag);
