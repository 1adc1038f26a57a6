// What strengthening and star upgrades cost, and what breaking up a piece gives back.
#pragma once
#include <cstdint>
#include <string>

inline constexpr int kOrdinaryEquip = 1, kJewellery = 2;  // rings and necklaces grow by rules of their own
int getEquipTypeById(int equipId);                        // one of the two; 0 for what is no equipment

int64_t getEquipLevelCap(int equipType, int heroLevel);  // of strengthening

// "7/60", the strengthening level and its cap; of jewellery "+7".
std::string getEquipLevelStr(int equipId, int level, int heroLevel);

struct EquipUpgradeCost {
    int64_t coins = 0;
    int64_t fragStones = 0;
    int64_t copies = 0;  // of the same equipment, from the bag
};
EquipUpgradeCost getEquipUpgradeCost(int quality, int64_t nextLevel, int equipType);
bool isEquipCouldUpgradeByPos(int position);  // below its cap, and the hero can pay for the next level

int getEquipStarLimit(int quality);  // 0 for a quality that takes no stars

struct EquipStarUpgradeCost {  // of one attempt
    int64_t coins = 0;
    int materialId = 0;
    int64_t materialCount = 0;
    int64_t wishNumber = 0;  // attempts that fill the progress bar
};
EquipStarUpgradeCost getEquipStarUpgradeCost(int quality, int64_t starLevel);

struct EquipBreakMoney {
    int64_t coins = 0;
    int64_t fragStones = 0;
    int64_t starMaterial = 0;
};
EquipBreakMoney getEquipBreakMoney(int equipId, int strengthenLevel, int equipType, int starLevel);
