// What the screens of the peak arena share, and the handler of its results.
#pragma once
#include <string>

#include "Script/PeakArena/PeakTroops.h"

struct PeakArenaMgr {
    // The attackers of the next match. The screens edit them in place.
    OwnTroops OwntroopFairyTable{};
    std::string enemyName, ownName;  // of the match that was started last

    static PeakArenaMgr& Get();
    static void Init();  // from now on every result opens its screen, whatever is open
    static void Exit();  // empties the troops and the names
};
