// The hall of the PvP rooms, and its dialog for a new room.
#pragma once
#include <memory>

class RoomHall;

std::shared_ptr<RoomHall> pvpHall();  // null while it is closed
