/*
 * Picks the line that calls others into a room, using what the rooms have stored in roomData.
 * Co-op and city defence draw one of three texts at random, while PvP chooses by the room's type
 * and size.
 */
#include "Script/Rooms/RoomCall.h"

#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"
#include "Script/Common/seedFromClock.h"
#include "Script/Rooms/RoomData.h"
#include "host/engine/Scheduler.h"

namespace {
std::string ppveCall(int level) {
    seedFromClock();
    const std::string lv = std::to_string(level);
    switch (randomInt(1, 3)) {
        case 1:
            return "The Lv" + lv + localized("M_SPEAK_DETAIL_1");
        case 2:
            return "The Lv" + lv + localized("M_SPEAK_DETAIL_2");
        // Takes the 3, the last value of the range, and gives every path a return.
        default:
            return localized("M_SPEAK_DETAIL_3_1") + lv + localized("M_SPEAK_DETAIL_3_2");
    }
}

std::string pvpCall(const RoomData& room) {
    const bool duel = room.g_PVPCount == 1;
    // A room that isn't protected gets a text without a level.
    if (room.g_PVPType != 1) return localized(duel ? "M_PVP_SPEAK_DETAIL_3" : "M_PVP_SPEAK_DETAIL_4");
    // Integer division rounds down to the tens: 47 / 10 * 10 = 40.
    const std::string lv = std::to_string(room.g_PVPTopLevel / 10 * 10);
    return duel ? "A thrilling battle awaits you in the Lv" + lv + localized("M_PVP_SPEAK_DETAIL_1")
                : "The Lv" + lv + localized("M_PVP_SPEAK_DETAIL_2");
}

std::string cityDefendCall(int fightNum) {
    // A draw of 2 picks M_TD_SPEAK_DETAIL_2, with fightNum passed along for the text.
    return localized(numbered("M_TD_SPEAK_DETAIL_", randomInt(1, 3)), fightNum);
}
}  // namespace

std::string callFor(RoomKind kind) {
    switch (kind) {
        case RoomKind::ppve:
            return ppveCall(roomData->g_topPPVELevel);
        case RoomKind::pvp:
            return pvpCall(*roomData);
        case RoomKind::cityDefend:
            return cityDefendCall(roomData->CityDefendRoomData.fightNum);
        default:
            return "";
    }
}
