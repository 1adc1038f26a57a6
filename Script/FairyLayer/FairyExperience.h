// A companion's experience, and the spare companions that can add to it.
#pragma once
#include <cstdint>
#include <vector>

#include "Script/Common/ExpBars.h"

struct FairyExperience {
    int quality = 0, level = 0;
    int64_t exp = 0;  // inside the level

    int64_t total() const;           // from level 1 on
    int64_t span(int levels) const;  // of so many levels, this one first; those above the top count nothing
    LevelProgress progress() const;  // never more than full, and the top level is full
};

// The positions of at most so many spare companions: those that give the most experience, from the least to the most.
std::vector<int> bestFeedFor(int levelledPos, size_t most);
