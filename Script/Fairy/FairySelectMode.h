// What the companion picker is opened for: whom it lists, and how many of them may be chosen.
#pragma once
#include <optional>
#include <vector>

#include "Script/Fairy/PlayerFairyInfo.h"

struct FairySelectMode {
    enum Kind { general, rebirth, decompose, expedition, manorWar, peakArena };

    Kind kind = general;
    std::optional<int> multiSelectNum = {};  // the most that may be chosen; none: one, and a tap moves the choice
    bool isAllFairy = false;                 // false: only those in the bag
    int minQuality = 0;
    std::optional<int> maxQuality = {};  // this one is too high already
    std::vector<int> exceptPos = {};
    bool canSelectSameFairy = true;  // false lists one companion of each id
    bool isShowExp = false;
    bool isHideStatus = false;

    static FairySelectMode toEquip(bool isAllFairy);
    static FairySelectMode toFeed(int levelledPos);
    static FairySelectMode forRebirth();
    static FairySelectMode toDecompose();
    static FairySelectMode forExpedition();
    static FairySelectMode forManorWar(std::vector<int> exceptPos);
    static FairySelectMode forPeakArena(std::vector<int> exceptPos);  // defence and attack alike
    static FairySelectMode forKingDungeon();
};

// The player's companions that the mode admits, in the picker's order: the preselected ones first.
std::vector<PlayerFairyInfo> selectableFairys(const FairySelectMode& mode, const std::vector<int>& preselected);
