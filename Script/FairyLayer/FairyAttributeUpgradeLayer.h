// The screen that cultivates the skills of the player's best companions.
#pragma once

void openFairyAttributeUpgradeLayer(int firstPos);  // the companion at that position heads the list
