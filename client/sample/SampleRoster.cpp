// What the sample replies about companions work out from the player's choice. Testers may call these too:
//
//   call addFragments 442002 15    puts them on the fragment tab of the companion bag
#include <algorithm>

#include "Script/Common/Controls.h"
#include "Script/Common/Numbers.h"
#include "Script/FairyLayer/DecomposeChoice.h"
#include "Script/SpriteElf/SpriteMergeListItem.h"
#include "client/ConsoleScript.h"
#include "client/sample/positionsIn.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// On the stack of their kind, else in the first free place. Without one they are lost.
void addFragments(int itemId, int64_t count) {
    ItemManager& items = *ItemManager::Get();
    int freePlace = 0;
    for (int pos = kFairyFragment + 1; pos <= kFairyFragment + FAIRYFRAGMENTBAGCAPACITY; ++pos) {
        const ItemRecord* stack = items.findItemByPos(pos);
        if (!stack || stack->isEmpty) {
            if (freePlace == 0) freePlace = pos;
        } else if (stack->getItemId() == itemId) {
            items.setItem(pos, itemId, plus(stack->amount, count));
            return;
        }
    }
    if (freePlace != 0) items.setItem(freePlace, itemId, count);
}

DecomposeChoice choiceOf(const std::string& list) {
    const std::vector<int> positions = positionsIn(list);
    DecomposeChoice choice;
    for (const DecomposeCandidate& candidate : decomposeCandidates())
        if (std::ranges::count(positions, candidate.pos)) choice.add(candidate);
    return choice;
}

// Notes what these companions give as materials, and the first kind of their fragments.
void noteDecomposition(const std::string& list) {
    const DecomposeChoice choice = choiceOf(list);
    const ItemPair fragments = choice.fairyChips().empty() ? ItemPair{} : choice.fairyChips().front();
    note("soulStonesGained", choice.hunshiNum());
    note("essenceGained", choice.jingyuanNum());
    note("fragmentGained", fragments.id);
    note("fragmentsGained", fragments.count);
}

void addFragmentsOf(const std::string& list) {
    const DecomposeChoice choice = choiceOf(list);
    for (const ItemPair fragments : choice.fairyChips()) addFragments(toInt(fragments.id), fragments.count);
}

// A merge names its companions by id: notes the position of each as merged1, merged2 and so on.
void noteMerged(const std::string& ids) {
    std::deque<PlayerFairyInfo> candidates = getMergeCandidates();
    int number = 0;
    for (int id : positionsIn(ids)) {
        const auto copy = std::ranges::find(candidates, id, &PlayerFairyInfo::fairyId);
        if (copy == candidates.end()) continue;
        note(numbered("merged", ++number), copy->pos);
        candidates.erase(copy);
    }
}
}  // namespace

BRIDGE_FUNCTION(addFragments);
BRIDGE_FUNCTION(noteDecomposition);
BRIDGE_FUNCTION(addFragmentsOf);
BRIDGE_FUNCTION(noteMerged);
