// What the host's awakening screen asks of the tables. An awakening attribute is named by its id, 2011 to 2133; its
// last digit is its kind.
#pragma once
#include <cstdint>
#include <string_view>

int64_t getEquipAwakeExp(int quality);                     // experience that a consumed equipment gives
int64_t getEquipAwakeUpgradeNeedExp(int level, int kind);  // 0 for a level that there isn't
int getEquipAwakeMaxLv();                                  // the highest level
std::string_view getEquipAwakeNameByID(int awakeId);       // key of its text
std::string_view getEquipAwakeDesByID(int awakeId);        // key of its text
int64_t getEquipAwakeBaseAtt(int awakeId);                 // value at the first level
int64_t getEquipAwakeUpgradePerLv(int awakeId);            // what each further level adds
int64_t getEquipAwakeOPenLvByTag(int slot);                // 0 to 3; the level that opens the slot
