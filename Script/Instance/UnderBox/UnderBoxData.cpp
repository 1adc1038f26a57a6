/*
 * Holds the box state the host pushed last: a mask of the taken boxes, and the counts of unlocked
 * boxes and of resets. Each push replaces one value, and the getters work out states and rows from
 * them when asked.
 */
#include "Script/Instance/UnderBox/UnderBoxData.h"

#include <bitset>

#include "Script/Common/Numbers.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Boxes {
    std::bitset<BOX_COUNT> taken;  // the lowest bit is the first box
    int openNum = 0, resetNum = 0;
};
RunState<Boxes> boxes;  // only the host clears it

bool UpdateUnderBoxGetStatus(int64_t mask) {
    boxes->taken = static_cast<uint64_t>(mask);
    return true;
}

bool UpdateUnderBoxOpenNum(int count) {
    boxes->openNum = count;
    return true;
}

bool UpdateUnderBoxResetNum(int count) {
    boxes->resetNum = count;
    return true;
}

void ResetUnderBoxData() { *boxes = {}; }
}  // namespace

UnderBoxState underBoxState(int box) {
    // The lock goes first: with openNum 3, box 4 is locked whatever its bit says, while box 3
    // reads bit 2.
    if (box > boxes->openNum) return UnderBoxState::locked;
    return boxes->taken[box - 1] ? UnderBoxState::taken : UnderBoxState::ready;
}

int UnderBoxOpenNum() { return boxes->openNum; }
// After two resets this is row 20702.
int nextUnderBoxReset() { return toInt(plus(kFirstUnderBoxReset, boxes->resetNum)); }

BRIDGE_FUNCTION(UpdateUnderBoxGetStatus);
BRIDGE_FUNCTION(UpdateUnderBoxOpenNum);
BRIDGE_FUNCTION(UpdateUnderBoxResetNum);
BRIDGE_FUNCTION(ResetUnderBoxData);
