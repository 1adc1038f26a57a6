/*
 * Turns the composition rows of ExchangeItems into two maps, from fragment to recipe and from
 * equipment to fragment, and answers every lookup from them. The maps hold copies of the numbers,
 * so a lookup doesn't touch the table again.
 */
#include "Script/Equipment/EquipFragment.h"

#include <unordered_map>
#include <vector>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/GameConfig/ItemTables.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kComposition = 3;  // Type in ExchangeItems

// Of several items in a cell the last one stands for all; an empty cell gives 0, which callers
// read as none.
int lastId(const std::vector<ItemPair>& items) { return items.empty() ? 0 : toInt(items.back().id); }

// Lists ask for each of their rows, so the table is walked once. Of several recipes the first counts.
struct Compositions {
    std::unordered_map<int64_t, FragmentRecipe> byFragment;
    std::unordered_map<int64_t, int> fragmentByEquip;

    Compositions() {
        for (Table::Row row : ExchangeItems) {
            if (row.number("Type") != kComposition) continue;
            const auto fragments = itemPairs(row.text("FromItems")), equipment = itemPairs(row.text("ToItems"));
            // emplace leaves an existing entry alone, and that is how the first recipe wins;
            // assigning through [] would let the last one win.
            for (ItemPair fragment : fragments)
                byFragment.emplace(fragment.id, FragmentRecipe{fragment.count, lastId(equipment), row.key()});
            for (ItemPair piece : equipment) fragmentByEquip.emplace(piece.id, lastId(fragments));
        }
    }
};
RunState<Compositions> compositions;
}  // namespace

FragmentRecipe checkSingleEquipfrag(int fragmentId) {
    auto found = compositions->byFragment.find(fragmentId);
    return found == compositions->byFragment.end() ? FragmentRecipe() : found->second;
}

int checkSingleFragByEquip(int equipId) {
    auto found = compositions->fragmentByEquip.find(equipId);
    return found == compositions->fragmentByEquip.end() ? 0 : found->second;
}

bool checkSingleFragEnough(int fragmentId, int64_t held) { return checkSingleEquipfrag(fragmentId).needed <= held; }

BRIDGE_FUNCTION(checkSingleFragEnough);
