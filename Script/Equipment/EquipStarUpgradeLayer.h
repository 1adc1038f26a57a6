// The dialog that adds stars to a piece of equipment.
#pragma once
#include <cstdint>

bool setStarUpgradedEquipPos(int pos);  // then it is opened by its tag
void onReceiveEquipStarResult(int pos, int result, int stars, int64_t starColdTime, int starTimes);
