// Stones in the class-bound equipment: what they do and when their slots open.
#pragma once
#include <optional>
#include <string>

#include "host/engine/Basics.h"

inline constexpr int kBadges = 2, kStoneSlots = 3, kStoneBagPlaces = 200;

int stoneSlotPosition(int badge, int slot);                                    // in the item store; both count from 1
int stoneAt(int position);                                                     // its id; 0 when there is none
std::optional<int> findInStoneBag(int stoneId, int places = kStoneBagPlaces);  // the first position; id 0: a free one

// The stone of the next level has the next id.
inline int stoneLevel(int stoneId) { return stoneId % 100; }
bool hasNextLevel(int stoneId);
Color3 stoneLevelColor(int level);

std::string getNewEquipStoneDes(int stoneId);

// The level that the equipment must have; none when the item position is no slot that is shown.
std::optional<int64_t> getNewEquipSlotUnlockLevel(int slotPosition);
