// The overlay that shows how many best-fighter matches are left today.
#pragma once

void openBestFighterRemainTimeLayer(int lastTimes);  // an open one keeps its text
