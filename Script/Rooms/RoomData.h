// What the player's room is like, for the texts that call other players into it. The rooms fill it.
#pragma once
#include "runtime/bridge/RunState.h"

struct RoomData {
    int g_topPPVELevel = 0;  // top level of the co-op room
    int g_PVPType = 1;       // 1 protected, 2 free
    int g_PVPCount = 1;      // players on each side
    int g_PVPTopLevel = 40;
    struct {
        int fightNum = 0;  // combat power that the room's city asks for
    } CityDefendRoomData;
};

inline RunState<RoomData> roomData;
