// What the screens of the peak arena share, and the handler of its results.
#pragma once
#include <array>
#include <string>

#include "Script/PeakArena/FairyTroop.h"

struct PeakArenaMgr {
    static constexpr int kTroops = 3;  // one for each round

    // The attackers of the next match, as positions, by the server's troop number. The screens edit them in place.
    std::array<std::array<int, kTroopSlots>, kTroops> OwntroopFairyTable{};
    std::string enemyName, ownName;  // of the match that was started last

    static PeakArenaMgr& Get();
    static void Init();  // from now on every result opens its screen, whatever is open
    static void Exit();  // empties the troops and the names
};
