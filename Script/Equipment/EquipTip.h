// The tip of a piece of equipment.
#pragma once
#include <optional>
#include <set>
#include <vector>

#include "host/engine/Basics.h"

struct TipHole {
    int gemId = 0;  // 0: closed or empty
    int attrKey = 0;
    int attrValue = 0;
};

// A piece as its tip shows it. With nothing but the id it is a new one that no one wears.
struct EquipTip {
    int equipId = 0;
    int strengthenLevel = 0;
    int playerLevel = 0;                             // 0 leaves the level line empty
    std::optional<std::vector<TipHole>> ownHoles{};  // hole 1 first
    std::vector<TipHole> otherHoles{};               // of another player's piece, hole 1 first
    int wearerId = 0;                                // the companion who wears it
    std::set<int> activeSuits{};
    std::optional<int> starLevel{};  // none: no star panel
    std::optional<int> dragonHeartOrder{};
};
void showEquipTip(const EquipTip& piece, Point at);  // shows nothing for an unknown id

// The roster position of the companion who wears what lies at that item position; 0 when no companion does.
int getFairyPosByEquipPos(int itemPosition);
