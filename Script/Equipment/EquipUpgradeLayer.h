// The dialog that strengthens a piece of equipment.
#pragma once

bool setUpgradedEquipPos(int pos);  // then it is opened by its tag
void onReceiveEquipUpgradeResult(int pos, int result, int level);
