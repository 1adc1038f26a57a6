// What the sample replies about smelting, stones and gems do to the hero's items. Testers may call these too:
//
//   call openHoles 2001 4    opens all holes of the hero's helmet
#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Enchase/Gems.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "Script/Smelt/SmeltBag.h"
#include "client/fields/HeroFields.h"
#include "client/sample/give.h"
#include "client/sample/positionsIn.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
ItemManager& items() { return *ItemManager::Get(); }

void emptyPlaces(const std::string& list) {
    for (int position : positionsIn(list)) items().setItem(position, 0, 0);
}

// Adds up the coins before emptying the places, while the stacks can still be priced. The loop
// runs over the candidates, so a position named twice is paid once. The sum is handed out as
// kSmeltCoinItem.
void smeltStacks(const std::string& list) {
    const std::vector<int> positions = positionsIn(list);
    int64_t coins = 0;
    for (const SmeltCandidate& each : itemsCanSmelt())
        if (std::ranges::count(positions, each.stack.pos)) coins = plus(coins, each.totalCoin);
    emptyPlaces(list);
    addItems(kSmeltCoinItem, coins);
}

void moveStone(int from, int to) { items().moveStone(from, to); }

// With two more of its kind from the bag; nothing happens without them.
void fuseStone(int chosen) {
    const int stoneId = stoneAt(chosen);
    // An empty place gives 0 and ends here, as does a stone of the highest level.
    if (!stoneId || !hasNextLevel(stoneId)) return;
    std::vector<int> others;
    for (int position = kNewEquipStorage + 1; position <= kNewEquipStorage + kStoneBagPlaces; ++position)
        if (position != chosen && stoneAt(position) == stoneId) others.push_back(position);
    if (others.size() < 2) return;
    for (int position : {others[0], others[1]}) items().setItem(position, 0, 0);
    // The next level of a stone has the next id, so 413001 becomes 413002. It stays in the chosen
    // place.
    items().setItem(chosen, stoneId + 1, 1);
}

// A single pass, in which each place is chosen once. Nine equal stones in places 1 to 9 become
// three of the next level, in 1, 4 and 7; those three are not fused further until the next call.
void fuseAllStones() {
    for (int place = 1; place <= kStoneBagPlaces; ++place) fuseStone(kNewEquipStorage + place);
}

void emptyStoneBag() {
    for (int position = kNewEquipStorage + 1; position <= kNewEquipStorage + kStoneBagPlaces; ++position)
        if (stoneAt(position)) items().setItem(position, 0, 0);
}

// Null when there is no record as well as when the record carries no equipment data.
EquipData* pieceAt(int gemPosition) {
    const ItemRecord* record = items().findItemByPos(gemPosition);
    return record ? record->m_equipInfo : nullptr;
}

// Opens every hole up to the last one named, capped at kGemHoles. Only the number is written, so
// gems already set stay.
void openHoles(int gemPosition, int last) {
    if (EquipData* piece = pieceAt(gemPosition))
        for (int hole = 1; hole <= std::min(last, kGemHoles); ++hole) piece->holes[hole].hole_index = hole;
}

// The value starts at the lowest of its range.
void setGem(int gemPosition, int hole, int gemId, int attribute, int lowest, int highest) {
    if (EquipData* piece = pieceAt(gemPosition)) piece->holes[hole] = {hole, gemId, attribute, lowest, lowest, highest};
}

// Steps the value through its range, so that each run of a script shows the same.
void rerollGem(int gemPosition, int hole) {
    EquipData* piece = pieceAt(gemPosition);
    if (!piece || !piece->holes.contains(hole)) return;
    EquipHole& gem = piece->holes[hole];
    // Counts both ends of the range. At least 1, or the remainder below would divide by zero.
    const int64_t values = std::max<int64_t>(minus(gem.max_value, gem.min_value) + 1, 1);
    // With a range of 20 to 40 there are 21 values and the step is 8: 34 is 14 above the lowest,
    // 14 + 8 leaves 1, and the gem shows 21.
    gem.attr_value = toInt(gem.min_value + (minus(gem.attr_value, gem.min_value) + values / 3 + 1) % values);
}

// Takes nothing when it returns false. A price equal to what the hero has is accepted.
bool pay(std::string_view currency, int64_t price) {
    if (heroField(currency) < price) return false;
    addToHero(currency, -price);
    return true;
}

void buyHole(int gemPosition, int exchangeId) {
    int hole = 1;
    while (hole < kGemHoles && holeExchangeId(hole) != exchangeId) ++hole;
    const EquipData* piece = pieceAt(gemPosition);
    // The piece is checked first, so that nothing is paid where there is none to open.
    const bool bought = piece && pay("diamond", priceToOpen(piece->holes, hole));
    if (bought) openHoles(gemPosition, hole);
    bridge::call("onReceiveEquipHoleUnlock", bought);
}

// Kind 0 uses up one of the hero's recasts whatever the number of locked gems; the other kinds pay
// a price that depends on it.
bool payForRecast(int spendKind, int lockedGems) {
    if (spendKind == 0) return pay("m_gemRecastTimes", 1);
    const RecastPrice price = recastPrice(lockedGems);
    return spendKind == kGemAnimaItem ? pay("anima", price.anima) : pay("diamond", price.diamonds);
}

void recastGems(int gemPosition, const std::string& holes, int spendKind) {
    const std::vector<int> named = positionsIn(holes);
    int gems = 0, locked = 0;
    for (int hole = 1; hole <= kGemHoles; ++hole) {
        if (checkEquipHoleExist(gemPosition, hole) != HoleState::filled) continue;
        ++gems;
        // A filled hole that the list leaves out counts as locked: with three gems and only hole 2
        // named, two are locked.
        locked += !std::ranges::count(named, hole);
    }
    // At least one gem must be free to change. This is tested before paying, so a recast with all
    // gems locked costs nothing.
    const bool done = locked < gems && payForRecast(spendKind, locked);
    if (done)
        for (int hole : named) rerollGem(gemPosition, hole);
    // The reply goes out either way, with 0 for success.
    bridge::call("onRecieveGemRecast", done ? 0 : 1);
}
}  // namespace

BRIDGE_FUNCTION(emptyPlaces);
BRIDGE_FUNCTION(smeltStacks);
BRIDGE_FUNCTION(moveStone);
BRIDGE_FUNCTION(fuseStone);
BRIDGE_FUNCTION(fuseAllStones);
BRIDGE_FUNCTION(emptyStoneBag);
BRIDGE_FUNCTION(openHoles);
BRIDGE_FUNCTION(setGem);
BRIDGE_FUNCTION(buyHole);
BRIDGE_FUNCTION(recastGems);
