// The companion level-up screen.
#pragma once

namespace FairyLevelUpLayer {
void DebugExpSpeed(double number);  // testers change how fast the experience bar runs
double expSpeed();
}  // namespace FairyLevelUpLayer
