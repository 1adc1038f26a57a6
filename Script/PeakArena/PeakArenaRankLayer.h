// The hub of the peak arena.
#pragma once
#include <optional>

#include "host/engine/Basics.h"

void openPeakArenaRankLayer(std::optional<Point> listOffset = {});  // where its list stood when the player left it
