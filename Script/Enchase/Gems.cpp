/*
 * Answers questions about gem holes from the item store, which it reads anew on each call; the one
 * thing kept here is the set of the player's locks. The state of a hole comes from holesAt and
 * holdsUsablePiece together, while priceToOpen works on a map of holes that the caller has already
 * fetched.
 */
#include "Script/Enchase/Gems.h"

#include <algorithm>
#include <set>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::set<std::pair<int, int>>> EquipEnchaseLockTable;  // position and hole; outlasts a logout
}

const GemKind* findGemKind(int itemId) {
    const GemKind* kind = std::ranges::find(kGemKinds, itemId, &GemKind::itemId);
    return kind == std::end(kGemKinds) ? nullptr : kind;
}

std::optional<Holes> holesAt(int position) {
    const ItemRecord* record = ItemManager::Get()->findItemByPos(position);
    if (!record || !record->m_equipInfo) return std::nullopt;
    return record->m_equipInfo->getEquipHole();
}

bool holdsUsablePiece(int position) {
    const ItemRecord* record = ItemManager::Get()->findItemByPos(position);
    return record && !record->isEmpty && !record->isLocked;
}

// The piece has a say before its holes do: an empty or locked record counts as closed even if it
// still carries hole data.
HoleState checkEquipHoleExist(int position, int hole) {
    const auto holes = holesAt(position);
    if (!holdsUsablePiece(position) || !holes || !holes->contains(hole)) return HoleState::closed;
    return holes->at(hole).item_gem_id ? HoleState::filled : HoleState::open;
}

// With only hole 1 open, opening hole 3 adds up exchanges 40100 and 40110.
int64_t priceToOpen(const Holes& holes, int hole) {
    int64_t sum = 0;
    for (int each = 1; each <= hole; ++each)
        if (!holes.contains(each)) sum = plus(sum, priceOf(holeExchangeId(each)));
    return sum;
}

RecastPrice recastPrice(int lockedGems) {
    constexpr int kInDiamonds[] = {20790, 20800, 20900, 21000};  // exchange ids; the next one is the price in anima
    // The clamp keeps the index inside the array, so 4 locked gems cost the same as 3: ids 21000
    // and 21001.
    const int id = kInDiamonds[std::clamp<int>(lockedGems, 0, std::size(kInDiamonds) - 1)];
    return {priceOf(id), priceOf(id + 1)};
}

bool getEquipEnchaseLock(int position, int hole) { return EquipEnchaseLockTable->contains({position, hole}); }

void setEquipEnchaseLock(int position, int hole, bool locked) {
    // A hole outside 1 to 4 never gets into the set, even when a lock is asked for.
    if (locked && hole >= 1 && hole <= kGemHoles)
        EquipEnchaseLockTable->insert({position, hole});
    else
        EquipEnchaseLockTable->erase({position, hole});
}
