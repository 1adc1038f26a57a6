// The companion level-up screen.
#pragma once
#include "Script/FairyLayer/LastLayer.h"

void openFairyLevelUpLayer(int fairyPos, LastLayer lastLayer);

namespace FairyLevelUpLayer {
void DebugExpSpeed(double number);  // testers change how fast the experience bar runs
double expSpeed();
}  // namespace FairyLevelUpLayer
