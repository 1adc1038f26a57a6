// The three troops of one side in the peak arena: how the server tells them, and how the player rearranges them.
#pragma once
#include <array>

#include "Script/Fairy/FairySelectLayer.h"
#include "Script/PeakArena/FairyTroop.h"
#include "runtime/protobuf/Message.h"

class IconButton;
struct PlayerFairyInfo;

inline constexpr int kTroops = 3;  // one for each round

// Troops and slots count from 0 here, as the server's troop numbers do; the names of controls count from 1.
template <class Slot>
using ByTroopAndSlot = std::array<std::array<Slot, kTroopSlots>, kTroops>;

struct TroopMember {
    int fairy_id = 0;  // 0: the slot is empty
    int pos = 0;
    int grade = 0;
};
using TroopInfo = ByTroopAndSlot<TroopMember>;
TroopInfo readTroopInfo(const MessageList& wire);  // a troop or a slot that did not come is empty

using OwnTroops = ByTroopAndSlot<int>;                           // positions in the roster; 0 is an empty slot
void takePositions(OwnTroops& troops, const MessageList& wire);  // a slot that did not come keeps its companion
std::vector<Fields> wireTroops(const OwnTroops& troops);         // a position without a companion goes as empty
bool areFull(const OwnTroops& troops);

// Opens the picker, without the members of the other two.
void pickTroop(const OwnTroops& troops, int troop, FairysChosen onChosen);
void takePickedTroop(OwnTroops& troops, int troop, std::vector<int> picked);  // empty slots move to the end

// The grid of cells in which the player drags the companions about.
void makeDropTarget(IconButton& cell, int troop, int slot, int dragKind);
void exchangeCells(OwnTroops& troops, int fromIndex, int toIndex);  // tells the player when it must refuse
// Position 0 clears the cell; one without a companion leaves it as it is. Gives the companion that it now shows.
const PlayerFairyInfo* showInCell(IconButton& cell, int pos);
