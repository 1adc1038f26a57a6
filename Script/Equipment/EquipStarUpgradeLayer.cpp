#include "Script/Equipment/EquipStarUpgradeLayer.h"

#include "Script/Common/notBuiltYet.h"

bool setStarUpgradedEquipPos(int) {
    notBuiltYet("setStarUpgradedEquipPos");
    return false;
}
void onReceiveEquipStarResult(int, int, int, int64_t, int) {}
