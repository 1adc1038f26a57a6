// Exploration and exchange of elves: what the host reports of them, and what the tables say.
#pragma once
#include <cstdint>
#include <optional>

#include "Script/GameConfig/Table.h"

// The maps, each with an event and its two choices. UI_ID "1/2003": elf 2003 waits behind choice 1.
extern const Table Explore;

namespace ElfExploreDataCenter {
int64_t MapId();  // a key of Explore; 0 until the first map arrives
int64_t ExploreLeftTimes();

struct Encounter {
    int64_t choice;  // behind which the elf waits
    int elfId;
};
std::optional<Encounter> GetMapElfIdAndEventId(int64_t mapId);  // none when the hero has that elf already

// Nothing for an elf without an exchange recipe.
void SendExchangeElfMessagge(int elfId);
std::optional<int64_t> GetExchangeElfUnLockLevel(int elfId);
}  // namespace ElfExploreDataCenter
