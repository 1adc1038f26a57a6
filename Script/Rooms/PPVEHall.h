// The hall of the co-op dungeons.
#pragma once
#include <memory>

class RoomHall;

std::shared_ptr<RoomHall> ppveHall();  // null while it is closed
