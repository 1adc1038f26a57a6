// The panel of the reward that the arena rank has piled up.
#pragma once

bool openDailyRewardPvaiLayer();  // whether it is open now
