// Where the player sets the attacking troops against those of the challenged player, and starts the match.
#pragma once
#include <string>

#include "Script/PeakArena/PeakTroops.h"
#include "host/services/UserInfo.h"

struct PeakOpponent {
    PlayerId id;
    std::string name;
    TroopInfo troops;
};

void openPeakArenaFightPrepare(const PeakOpponent& enemy);  // edits the troops of PeakArenaMgr in place
