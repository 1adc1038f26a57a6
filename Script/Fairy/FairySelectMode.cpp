/*
 * Decides whom the companion picker lists. The factory functions describe each use as a set of
 * limits, and selectableFairys applies them to the sorted roster after moving the preselected
 * companions to the front. Where a mode allows one companion per id, the first suitable one in
 * that order wins, so the reordering has to come before the filtering.
 */
#include "Script/Fairy/FairySelectMode.h"

#include <algorithm>
#include <set>

#include "Script/Fairy/FairyDataCenter.h"

namespace {
bool holds(const std::vector<int>& positions, int pos) { return std::ranges::find(positions, pos) != positions.end(); }

// The general limits come first, then those of the kind. Rebirth and decomposing split the
// companions between them: grade 1 and up for the one, grade 0 for the other, and neither takes
// one that is away.
bool checkFairyCanSelected(const FairySelectMode& mode, const PlayerFairyInfo& fairy) {
    const int quality = getFairyQualityById(fairy.fairyId);
    if (holds(mode.exceptPos, fairy.pos) || !(mode.isAllFairy || isNormalFairy(fairy.pos))) return false;
    // The lower bound is inclusive, the upper one exclusive: minimum 3 with maximum 10 admits 3 to
    // 9, and the feeding maximum of 3 stops at 2.
    if (quality < mode.minQuality || (mode.maxQuality && quality >= *mode.maxQuality)) return false;
    if (mode.kind == FairySelectMode::rebirth) return fairy.fairyGrade >= 1 && !fairy.isOnExpedition();
    if (mode.kind == FairySelectMode::decompose) return fairy.fairyGrade == 0 && !fairy.isOnExpedition();
    return mode.kind != FairySelectMode::peakArena || !isFriendlyFairy(fairy.pos);
}
}  // namespace

FairySelectMode FairySelectMode::toEquip(bool isAllFairy) { return {.isAllFairy = isAllFairy}; }

FairySelectMode FairySelectMode::toFeed(int levelledPos) {
    // The companion being levelled is excepted, so it can't be offered as its own food.
    return {.multiSelectNum = 6, .maxQuality = 3, .exceptPos = {levelledPos}, .isShowExp = true};
}

FairySelectMode FairySelectMode::forRebirth() {
    return {.kind = rebirth, .multiSelectNum = TotalFairyBagCap, .minQuality = 3, .maxQuality = 10};
}

FairySelectMode FairySelectMode::toDecompose() {
    return {.kind = decompose, .multiSelectNum = TotalFairyBagCap, .minQuality = 3, .maxQuality = 10};
}

FairySelectMode FairySelectMode::forExpedition() {
    return {.kind = expedition,
            .multiSelectNum = 10,
            .isAllFairy = true,
            .minQuality = 5,
            .maxQuality = 10,
            .canSelectSameFairy = false};
}

FairySelectMode FairySelectMode::forManorWar(std::vector<int> exceptPos) {
    return {.kind = manorWar,
            .multiSelectNum = 4,
            .isAllFairy = true,
            .minQuality = 6,
            .exceptPos = std::move(exceptPos),
            .canSelectSameFairy = false};
}

FairySelectMode FairySelectMode::forPeakArena(std::vector<int> exceptPos) {
    return {
        .kind = peakArena, .multiSelectNum = 4, .isAllFairy = true, .minQuality = 4, .exceptPos = std::move(exceptPos)};
}

FairySelectMode FairySelectMode::forKingDungeon() {
    return {.multiSelectNum = 4, .isAllFairy = true, .canSelectSameFairy = false, .isHideStatus = true};
}

std::vector<PlayerFairyInfo> selectableFairys(const FairySelectMode& mode, const std::vector<int>& preselected) {
    std::vector<PlayerFairyInfo> roster = getSortedUserFairys(), listed;
    // Stable, so both groups keep their sorted order. If two companions share an id and the later
    // one is preselected, it now comes first and survives the filter below; otherwise its twin
    // would take the place.
    std::ranges::stable_partition(roster, [&](const PlayerFairyInfo& fairy) { return holds(preselected, fairy.pos); });
    std::set<int> takenIds;  // one that is away doesn't keep others of its id off the list
    for (PlayerFairyInfo& fairy : roster) {
        // One that the mode rejects is skipped before its id is recorded, so it doesn't block a
        // suitable twin. One that is away is itself dropped if its id was taken earlier.
        if (!checkFairyCanSelected(mode, fairy) || takenIds.contains(fairy.fairyId)) continue;
        if (!mode.canSelectSameFairy && !fairy.isOnExpedition()) takenIds.insert(fairy.fairyId);
        listed.push_back(std::move(fairy));
    }
    return listed;
}
