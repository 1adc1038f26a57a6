#include "Script/PeakArena/PeakArenaRankLayer.h"

#include "Script/Common/notBuiltYet.h"

void openPeakArenaRankLayer(std::optional<Point>) { notBuiltYet("openPeakArenaRankLayer"); }
