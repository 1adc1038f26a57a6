// Only in the stand-in: the co-op or PvP room that the hero is in, as the server tells it to the host. Every change
// reaches the logic through the room's callbacks.
#pragma once
#include <optional>

#include "host/services/Transport.h"

namespace SampleRoom {
enum class Kind { ppve, pvp1vs1, pvp2vs2 };
inline constexpr int kSeats = 4;

void enter(Kind kind, int roomId, int topLevel);  // with all seats empty
bool isEntered();
std::optional<RoomPlayer> playerOn(int seat);
void setSeat(int seat, std::optional<RoomPlayer> player);
}  // namespace SampleRoom
