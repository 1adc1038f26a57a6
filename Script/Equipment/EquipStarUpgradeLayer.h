// The dialog that adds stars to a piece of equipment.
#pragma once
#include <cstdint>

struct StarProgress {
    int starLevel = 0;
    int64_t starColdTime = 0;  // server time at which the wish count lapses; 0 or less: never
    int starTimes = 0;         // the wish count: failed attempts at the next star
};

bool setStarUpgradedEquipPos(int pos);  // then it is opened by its tag
void onReceiveEquipStarResult(int pos, int result, const StarProgress& progress);
