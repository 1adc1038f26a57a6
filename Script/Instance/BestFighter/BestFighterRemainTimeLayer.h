// The overlay that shows how many best-fighter matches are left today.
#pragma once
#include <cstdint>

inline constexpr int64_t kBestFighterMatchesADay = 15;

// These two draw nothing. The count stops at 0.
void setBestFighterMatchesLeft(int64_t matches);
void useBestFighterMatch();

void openBestFighterRemainTimeLayer(int64_t matchesLeft);  // an open one keeps its text
void refreshBestFighterRemainTimeLayer();                  // opens it when it is closed
void closeBestFighterRemainTimeLayer();
