// What strengthening and star upgrades cost, and what breaking up a piece gives back.
#pragma once
#include <cstdint>

int getEquipTypeById(int equipId);  // 1; 2 for a ring or necklace; 0 for what is no equipment

struct EquipUpgradeCost {
    int64_t coins = 0;
    int64_t fragStones = 0;
    int64_t copies = 0;  // of the same equipment, from the bag
};
EquipUpgradeCost getEquipUpgradeCost(int quality, int nextLevel, int equipType);

int getEquipStarLimit(int quality);  // 0 for a quality that takes no stars

struct EquipStarUpgradeCost {  // of one attempt
    int64_t coins = 0;
    int materialId = 0;
    int64_t materialCount = 0;
    int64_t wishNumber = 0;  // attempts that fill the progress bar
};
EquipStarUpgradeCost getEquipStarUpgradeCost(int quality, int starLevel);

struct EquipBreakMoney {
    int64_t coins = 0;
    int64_t fragStones = 0;
    int64_t starMaterial = 0;
};
EquipBreakMoney getEquipBreakMoney(int equipId, int strengthenLevel, int equipType, int starLevel);
