// The canned line with which a player calls others into his room.
#pragma once
#include <string>

#include "Script/ChatToolLayer.h"

std::string callFor(RoomKind kind);  // "" outside a room
