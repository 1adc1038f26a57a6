// A companion's experience, and the two bars of the level-up screen that show it.
#pragma once
#include <cstdint>
#include <functional>

#include "Script/Common/Controls.h"

struct FairyExperience {
    int quality = 0, level = 0;
    int64_t exp = 0;  // inside the level

    int64_t total() const;           // from level 1 on
    int64_t span(int levels) const;  // of so many levels, this one first; those above the top count nothing
    double rate() const;             // how much of the level is done; the top level is full
};

void setUpExpBars(const Controls& screen);
void previewExp(const Controls& screen, const FairyExperience& now, const FairyExperience& next);
// However many levels lie between the two, the bar fills once.
void growExp(const Controls& screen, const FairyExperience& from, const FairyExperience& to,
             std::function<void()> done);

void DebugExpSpeed(double number);  // testers change how fast the bar grows
