// The companions. Each of them is a follower elf, too.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table fairys;

// The fragment item of a companion is "44" followed by the companion's id.
constexpr int fragmentOfFairy(int fairyId) { return 440000 + fairyId; }
// An item that stands for a companion ends in the companion's id.
constexpr int fairyOfItem(int itemId) { return itemId % 10000; }
