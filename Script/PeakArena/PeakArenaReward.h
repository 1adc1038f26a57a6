// What each band of ranks in the peak arena receives.
#pragma once

void openPeakArenaReward();
