// The editor of the three troops that defend the player's rank in the peak arena.
#pragma once
#include <optional>

#include "Script/PeakArena/PeakTroops.h"

void openPeakArenaDefenceCamp(const std::optional<TroopInfo>& defence);  // as the server told it last
