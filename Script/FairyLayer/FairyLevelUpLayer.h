// The companion level-up screen.
#pragma once
#include "Script/FairyLayer/LastLayer.h"

void openFairyLevelUpLayer(int fairyPos, LastLayer lastLayer);
int levelUpFairyPos();  // of the companion on the screen; 0 while it is closed

void DebugExpSpeed(double number);  // testers change how fast the bar grows
