/*
 * Works out which companions can be decomposed and keeps the player's choice among them with its
 * expected yield. decomposeCandidates joins the roster with the exchange table once per call, so a
 * candidate carries its gains and the choice needs no further lookups. DecomposeChoice keeps the
 * fragment totals in step as candidates come and go, but sums soul stones and essence afresh on
 * request. Candidates are copies and don't follow later changes of the roster.
 */
#include "Script/FairyLayer/DecomposeChoice.h"

#include <algorithm>
#include <map>
#include <tuple>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/GameConfig/ItemTables.h"

namespace {
constexpr int kIntoMaterials = 14, kIntoFragments = 20;  // types of ExchangeItems

// What the rows of that type give, by companion id.
std::map<int64_t, std::string_view> gainsOfType(int type) {
    std::map<int64_t, std::string_view> gains;
    for (const Table::Row row : ExchangeItems)
        if (row.number("Type") == type) gains.emplace(row.number("FromItems"), row.text("ToItems"));
    return gains;
}

bool mayBeDecomposed(const PlayerFairyInfo& fairy) {
    const int quality = getFairyQualityById(fairy.fairyId);
    return quality >= 3 && quality <= 6 && !fairy.isOnExpedition() && isNormalFairy(fairy.pos) && fairy.fairyGrade == 0;
}
}  // namespace

std::vector<DecomposeCandidate> decomposeCandidates() {
    auto fragments = gainsOfType(kIntoFragments), materials = gainsOfType(kIntoMaterials);
    std::vector<DecomposeCandidate> candidates;
    for (const auto& [pos, fairy] : peekFairyRoster()) {
        if (!mayBeDecomposed(fairy)) continue;
        DecomposeCandidate candidate{pos, fairy.fairyId, getFairyQualityById(fairy.fairyId), fairy.fairyLevel,
                                     toItemPair(fragments[fairy.fairyId])};
        // The pairs are told apart by their place, soul stones first and essence second, without a
        // look at their ids. With fewer than two pairs both gains stay 0, and the essence for the
        // level isn't added either.
        if (const auto gains = itemPairs(materials[fairy.fairyId]); gains.size() >= 2) {
            candidate.soulStones = gains[0].count;
            candidate.essence = plus(gains[1].count, companionEssence(candidate.level, candidate.quality));
        }
        candidates.push_back(candidate);
    }
    // `greater` turns the whole tuple round: quality 6 at level 10, then quality 6 at level 1,
    // then quality 5 at level 80. Ties stay in roster order.
    std::ranges::stable_sort(candidates, std::greater{}, [](const DecomposeCandidate& candidate) {
        return std::tuple(candidate.quality, candidate.level, candidate.fairyId);
    });
    return candidates;
}

bool DecomposeChoice::has(int pos) const {
    return std::ranges::find(chosen_, pos, &DecomposeCandidate::pos) != chosen_.end();
}

void DecomposeChoice::add(const DecomposeCandidate& candidate) {
    // Without this check a second add would count the fragments twice.
    if (has(candidate.pos)) return;
    chosen_.push_back(candidate);
    addFairyChip(candidate.fragments);
}

void DecomposeChoice::remove(const DecomposeCandidate& candidate) {
    // Fragments are taken off only if something was erased. They come from the argument, so it
    // must carry the same fragments as the candidate that was added.
    if (std::erase_if(chosen_, [&](const DecomposeCandidate& chosen) { return chosen.pos == candidate.pos; }))
        removeChip(candidate.fragments);
}

void DecomposeChoice::removeQuality(int quality) {
    std::erase_if(chosen_, [quality](const DecomposeCandidate& chosen) { return chosen.quality == quality; });
    // Rebuilt from those that remain, so the chips then follow the order of the remaining choice.
    chips_.clear();
    for (const DecomposeCandidate& chosen : chosen_) addFairyChip(chosen.fragments);
}

std::vector<int> DecomposeChoice::positions() const {
    std::vector<int> positions;
    for (const DecomposeCandidate& chosen : chosen_) positions.push_back(chosen.pos);
    return positions;
}

// Adds to the item's existing chip or appends a new one: 30 and then 20 of one item make a single
// chip of 50. Id 0 never gets a chip.
void DecomposeChoice::addFairyChip(ItemPair chip) {
    if (const auto total = std::ranges::find(chips_, chip.id, &ItemPair::id); total != chips_.end())
        total->count = plus(total->count, chip.count);
    else if (chip.id != 0)
        chips_.push_back(chip);
}

void DecomposeChoice::removeChip(ItemPair chip) {
    const auto total = std::ranges::find(chips_, chip.id, &ItemPair::id);
    if (total == chips_.end()) return;
    total->count = minus(total->count, chip.count);
    // A chip that reaches zero goes away, and if its item is chosen again it returns at the end.
    if (total->count <= 0) chips_.erase(total);
}

int64_t DecomposeChoice::sumOf(int64_t DecomposeCandidate::*gain) const {
    int64_t sum = 0;
    for (const DecomposeCandidate& chosen : chosen_) sum = plus(sum, chosen.*gain);
    return sum;
}
