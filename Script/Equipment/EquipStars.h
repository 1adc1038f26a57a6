// How the stars of equipment are drawn: five icons, which start anew in a higher tier after every five stars.
#pragma once
#include <array>

inline constexpr int kStarsPerTier = 5;
inline constexpr int kEmptyStar = 0;  // a place still to be earned; a number above it is the tier of a lit star
inline constexpr int kNoStar = -1;    // a place beyond the star limit

std::array<int, kStarsPerTier> getEquipStarShowEachLevel(int starLimit, int starLevel);
