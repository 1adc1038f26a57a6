// The activity centre's view of the growth fund: bought once, it pays a bonus at each of some levels.
#pragma once
#include "Script/Operation/ClaimControls.h"

void showGrowthFund(const Controls& centre, ClaimControls& claims, int group);
