// The rooms in which two or four players wait for a fight against each other.
#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Rooms/PVPHall.h"
#include "Script/Rooms/WaitingRoom.h"

namespace {
// The controls of both rooms have the same names, behind that of the kind.
RoomDesign pvpDesign(const std::string& kind) {
    // For "2vs2" this gives names such as closeBtn_2vs2 and 2vs2_ready0. The creator's controls
    // end in 0, his seat; the names for guests carry no seat number here.
    return {.needsEverySeat = true,
            .levelPrefix = "LV",
            .close = "closeBtn_" + kind,
            .title = kind + "_roomTile",
            .creatorMark = kind + "_host0",
            .creatorName = kind + "_playername0",
            .creatorLevel = kind + "_playerlevel0",
            .hidden = {kind + "_kickGuest0", kind + "_waitTile0", kind + "_ready0"},
            .head = kind + "_occupation",
            .kick = kind + "_kickGuest",
            .name = kind + "_playername",
            .level = kind + "_playerlevel",
            .waiting = kind + "_waitTile",
            .ready = kind + "_ready",
            .hiddenOfGuests = {kind + "_host"},
            .shownWithGuests = {kind + "_percentWin", kind + "_network"}};
}

RoomDesign duelDesign() {
    RoomDesign design = pvpDesign("1vs1");
    // A duel has one opponent, so one guest fills the room.
    design.guests = 1;
    design.kick = "1v1_kickGuest";  // so spelt in the layout
    // Makes RoomHall::leaveRoom tell the host before it shows the hall; for the 2vs2 room it does
    // so afterwards.
    design.tellsHostFirst = true;
    return design;
}

class PVPRoom : public WaitingRoom {
protected:
    using WaitingRoom::WaitingRoom;

    void InitLayer() override {
        // The base goes first, so that chat items it may show are hidden again below.
        WaitingRoom::InitLayer();
        HideChatToolLayerAllItems();  // until the host's next pvp_EnterRoom
    }

    // RoomHall::EnterRoom calls this for a room that is already open, which brings back the chat
    // items that InitLayer hid.
    void UpdateGuestSeat() override {
        WaitingRoom::UpdateGuestSeat();
        ShowAutoChatItems(RoomKind::pvp);
        ShowPPVEChatButton();
    }
};

class PVP1vs1Room : public PVPRoom {
public:
    static const ScreenStyle style;
    explicit PVP1vs1Room(std::shared_ptr<RoomHall> hall) : PVPRoom(std::move(hall), duelDesign()) {}
};

class PVP2vs2Room : public PVPRoom {
public:
    static const ScreenStyle style;
    explicit PVP2vs2Room(std::shared_ptr<RoomHall> hall) : PVPRoom(std::move(hall), pvpDesign("2vs2")) {}

private:
    void InitLayer() override {
        PVPRoom::InitLayer();
        onTap("2vs2_waitButton0", [] {});  // nobody moves to the creator's seat
        // The handler copies the seat number, since the loop variable is gone by the time of a
        // tap.
        for (int seat = 1; seat <= Seats::kGuests; ++seat)
            onTap(numbered("2vs2_waitButton", seat), [this, seat] { onChangeSeat(seat); });
    }

    // The creator keeps his seat, and a guest can ask for a free one only. No seat changes here:
    // the hall's seats follow PlayerOnSeat and PlayerLeaveSeat.
    void onChangeSeat(int seat) const {
        if (!isCreator() && !seats().hasGuest(seat)) roomService().pvp_changeSeat(seat);
    }
};

// The layout names must match those that the hall builds in roomLayoutOf, or the room would come
// up without its screen.
const ScreenStyle PVP1vs1Room::style{.layout = "pvp_1vs1"};
const ScreenStyle PVP2vs2Room::style{.layout = "pvp_2vs2"};
}  // namespace

MODULE("Script/pvp_1vs1") {
    if (auto hall = pvpHall()) attachToLayout<PVP1vs1Room>(std::move(hall));
}

MODULE("Script/pvp_2vs2") {
    if (auto hall = pvpHall()) attachToLayout<PVP2vs2Room>(std::move(hall));
}
