#include "Script/Equipment/EquipUpgradeLayer.h"

#include "Script/Common/notBuiltYet.h"

bool setUpgradedEquipPos(int) {
    notBuiltYet("setUpgradedEquipPos");
    return false;
}
void onReceiveEquipUpgradeResult(int, int, int) {}
