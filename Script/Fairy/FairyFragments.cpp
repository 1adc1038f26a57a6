/*
 * Collects the player's stacks of companion fragments from their range of the item store, joins
 * each with its merge recipe and sorts them for display. A FairyFragment keeps position and item
 * id but not the amount, which is read from the store whenever it is asked for.
 */
#include "Script/Fairy/FairyFragments.h"

#include <algorithm>
#include <tuple>

#include "Script/Fairy/FairyBasicInfo.h"
#include "host/services/ItemManager.h"
#include "host/services/Transport.h"

namespace {
bool comesBefore(const FairyFragment& a, const FairyFragment& b) {
    // Two fragments without a companion count as equal, and the stable sort leaves them in the
    // order of the store.
    if (!a.recipe.fairyId || !b.recipe.fairyId) return a.recipe.fairyId != 0;
    const FairyBasicInfo &ofA = getFairyBasicInfo(a.recipe.fairyId), &ofB = getFairyBasicInfo(b.recipe.fairyId);
    // Where the higher value comes first, the two have changed sides.
    return std::tuple(b.isEnough(), ofB.quality, ofA.element, b.amount(), a.itemId) <
           std::tuple(a.isEnough(), ofA.quality, ofB.element, a.amount(), b.itemId);
}
}  // namespace

int64_t FairyFragment::amount() const {
    const ItemRecord* stack = ItemManager::Get()->findItemByPos(pos);
    // The id is compared because another item may have moved into the position since the fragment
    // was read.
    return stack && stack->getItemId() == itemId ? stack->amount : 0;
}

void FairyFragment::merge() const {
    if (recipe.exchangeId != 0) OnlineNetworkManager::sShareInstance()->sendEquipComposeReq(recipe.exchangeId, pos, 1);
}

std::vector<FairyFragment> getSortedFairyFragments() {
    std::vector<FairyFragment> fragments;
    // Positions in the range begin one above its base, so the last one is the base plus the
    // capacity.
    for (int pos = kFairyFragment + 1; pos <= kFairyFragment + FAIRYFRAGMENTBAGCAPACITY; ++pos)
        if (const ItemRecord* stack = ItemManager::Get()->findItemByPos(pos); stack && !stack->isEmpty)
            fragments.push_back({pos, stack->getItemId(), getFairyfragExchangeInfo(stack->getItemId())});
    // Each comparison reads the amounts from the store again, so the store must not change during
    // the sort or the order would contradict itself.
    std::ranges::stable_sort(fragments, comesBefore);
    return fragments;
}
