/*
 * Turns the server's troop messages into fixed tables indexed by troop and slot, and back again,
 * and applies the player's changes to the tables. Both readers go through one loop that skips
 * values without a cell. Picking replaces a whole troop, while dragging exchanges two cells that
 * the host names by an index. Roster positions are the player's own data; fairy ids are looked up
 * from them when a message is built or a cell is drawn.
 */
#include "Script/PeakArena/PeakTroops.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "host/ui/Widgets.h"

namespace {
// The host knows a cell by an index from 11 to 34: the troop and the slot, both from 1.
struct Cell {
    int troop, slot;

    // Index 24 is troop 1, slot 3: 24 / 10 - 1 = 1 and 24 % 10 - 1 = 3. index() reverses it: (1 +
    // 1) * 10 + 3 + 1 = 24.
    static Cell at(int index) { return {index / 10 - 1, index % 10 - 1}; }
    int index() const { return (troop + 1) * 10 + slot + 1; }
    // at() accepts whatever number it gets, and 0 becomes troop -1, slot -1, so this must hold
    // before a cell is used to index a table.
    bool exists() const { return troop >= 0 && troop < kTroops && slot >= 0 && slot < kTroopSlots; }
};

// Calls `take` with the troop, the slot and the value for each value of that field that has a cell.
template <class Take>
void forEachSlot(const MessageList& wire, const FieldName& field, Take take) {
    for (const Message troop : wire) {
        const int gno = toInt(troop.number("gno"));
        const std::vector<int64_t> values = troop.numbers(field);
        // The cell is tested with each value, so surplus values are ignored and a troop with a
        // number out of range stops before its first one.
        for (int slot = 0; slot < std::ssize(values) && Cell{gno, slot}.exists(); ++slot)
            take(gno, slot, toInt(values[slot]));
    }
}
}  // namespace

TroopInfo readTroopInfo(const MessageList& wire) {
    // The braces zero the table, which is what leaves a troop or slot that wasn't sent empty.
    TroopInfo troops{};
    forEachSlot(wire, "fairy_id", [&](int troop, int slot, int id) { troops[troop][slot].fairy_id = id; });
    forEachSlot(wire, "pos", [&](int troop, int slot, int pos) { troops[troop][slot].pos = pos; });
    forEachSlot(wire, "fairy_grade", [&](int troop, int slot, int grade) { troops[troop][slot].grade = grade; });
    return troops;
}

void takePositions(OwnTroops& troops, const MessageList& wire) {
    forEachSlot(wire, "pos", [&](int troop, int slot, int pos) { troops[troop][slot] = pos; });
}

std::vector<Fields> wireTroops(const OwnTroops& troops) {
    std::vector<Fields> wire;
    for (int gno = 0; gno < kTroops; ++gno) {
        std::vector<int> positions, ids;
        for (int pos : troops[gno]) {
            // Both lists get one entry for each slot, so they stay in step. A position whose
            // lookup gives 0 is sent as 0 in both.
            ids.push_back(G_GetFairyIdByPos(pos));
            positions.push_back(ids.back() == 0 ? 0 : pos);
        }
        wire.push_back({{"gno", gno}, {"pos", positions}, {"fairy_id", ids}, {"effectiveness", 0}});
    }
    return wire;
}

bool areFull(const OwnTroops& troops) {
    return std::ranges::all_of(troops, [](const auto& troop) { return std::ranges::count(troop, 0) == 0; });
}

void pickTroop(const OwnTroops& troops, int troop, FairysChosen onChosen) {
    std::vector<int> members, others;
    for (int each = 0; each < kTroops; ++each)
        for (int pos : troops[each])
            if (pos != 0) (each == troop ? members : others).push_back(pos);
    openFairySelectLayer(FairySelectMode::forPeakArena(others), members, std::move(onChosen));
}

void takePickedTroop(OwnTroops& troops, int troop, std::vector<int> picked) {
    // Pads a short choice with zeros and cuts a long one, so the copy below overwrites the whole
    // troop, leaves no old member behind and can't run past its end.
    picked.resize(kTroopSlots);
    std::ranges::copy(picked, troops[troop].begin());
}

void makeDropTarget(IconButton& cell, int troop, int slot, int dragKind) {
    cell.setButtonIndex(Cell{troop, slot}.index());
    cell.creatDragReceiver(dragKind);
}

void exchangeCells(OwnTroops& troops, int fromIndex, int toIndex) {
    const Cell from = Cell::at(fromIndex), to = Cell::at(toIndex);
    if (!from.exists() || !to.exists()) return;
    // The exchange is tried on a copy, so a refusal leaves the player's troops as they were.
    OwnTroops after = troops;
    std::swap(after[from.troop][from.slot], after[to.troop][to.slot]);
    // Moving companions within one troop can't create a duplicate there, so only an exchange
    // between two troops needs the check, and then both can be affected.
    if (from.troop != to.troop &&
        (G_checkHasSameFairyInOneTroop(after[from.troop]) || G_checkHasSameFairyInOneTroop(after[to.troop])))
        return tell("M_TOP_PVP_NOSAME");
    troops = after;
}

const PlayerFairyInfo* showInCell(IconButton& cell, int pos) {
    if (pos == 0) cell.setIconSprite(nullptr);
    const PlayerFairyInfo* fairy = peekFairy(pos);
    Sprite* icon = fairy ? fairy->icon() : nullptr;
    // A position that yields no companion or no icon ends here, before the cell is made draggable.
    if (!icon) return nullptr;
    cell.setIconSprite(icon);
    cell.setDragMove(true);
    return fairy;
}
