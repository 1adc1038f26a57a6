// Stones in the class-bound equipment: what they do and when their slots open.
#pragma once
#include <optional>
#include <string>

std::string getNewEquipStoneDes(int stoneId);

// The level that the equipment must have; none when the item position is no slot that is shown.
std::optional<int64_t> getNewEquipSlotUnlockLevel(int slotPosition);
