// What the level table says about the experience of companions.
#pragma once
#include <cstdint>

int64_t companionExpNeeded(int level, int quality);        // in all, from level 1 up to this level
int companionLevelReached(int64_t exp, int quality);       // 100 at most, 0 for less than no experience
int64_t companionEssence(int level, int quality);          // that taking the companion apart gives back
int64_t companionFeedExp(int id, int level, int quality);  // that it gives to the companion it is fed to
