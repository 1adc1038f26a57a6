// The room in which up to four players wait for a co-op dungeon.
#include "Script/Common/Kit.h"
#include "Script/Rooms/PPVEHall.h"
#include "Script/Rooms/WaitingRoom.h"

namespace {
RoomDesign coOpDesign() {
    return {.levelPrefix = "LV  ",
            .close = "closeBtn",
            .title = "title",
            .creatorMark = "iconHost",
            .creatorName = "namelabel",
            .creatorLevel = "levellabel",
            .hidden = {"percentlabel", "networklabel"},
            .head = "place",
            .kick = "kickPlaceBtn",
            .name = "namelabel",
            .level = "levellabel",
            .waiting = "labelwait",
            .ready = "readyPic",
            .hiddenOfGuests = {"percentlabel", "networklabel"},
            .shownWithGuests = {}};
}

// Adds the dungeon's level and the players' combat power to what WaitingRoom shows. The powers are
// read from the seats again at each change.
class PPVERoom : public WaitingRoom {
public:
    static const ScreenStyle style;
    explicit PPVERoom(std::shared_ptr<RoomHall> hall) : WaitingRoom(std::move(hall), coOpDesign()) {}

private:
    void InitRoomTitle(int roomId, int topLevel) override {
        WaitingRoom::InitRoomTitle(roomId, topLevel);
        // exchange stores the new level and returns the old one, so the label is written once per
        // level: from -1 to 30 it is set, from 30 to 30 nothing happens.
        if (std::exchange(shownTopLevel_, topLevel) == topLevel) return;
        label("roomlevel").setString(numbered("Lv ", topLevel) + localized("SCRIPT_PPVEROOM_LABEL2"));
        setVisible("roomlevel", true);
    }

    void UpdateGuestSeat() override {
        WaitingRoom::UpdateGuestSeat();
        // Has to follow the base call, so that it overrides the state left there.
        if (isCreator()) button("goReadyBtn").setEnabled(true);  // its tap tests whether all are ready
        UpdatePPVEFightNum();
    }

    // RoomHall calls this after a seat is taken or vacated.
    void onSeatChanged() override { UpdatePPVEFightNum(); }

    // Seat 0 is the creator's. An empty guest seat is blanked, or the power of a guest who has
    // left would stay on show.
    void UpdatePPVEFightNum() {
        showPower(label("hostFightNum"), seats()[0]);
        for (int seat = 1; seat <= Seats::kGuests; ++seat) {
            Label& power = label(numbered("guestFightNum", seat));
            if (seats().hasGuest(seat))
                showPower(power, seats()[seat]);
            else
                power.setString("");
        }
    }

    static void showPower(Label& power, const RoomPlayer& player) {
        // A player whose power isn't known leaves the label as it is.
        if (player.fightNum) power.setString(numbered(localized("M_MSROOM_FIGHT"), *player.fightNum));
    }

    int shownTopLevel_ = -1;
};

const ScreenStyle PPVERoom::style{.layout = "ppveRoom"};
}  // namespace

MODULE("Script/ppveRoom") {
    // Without a hall there are no seats to show, so no room is attached.
    if (auto hall = ppveHall()) attachToLayout<PPVERoom>(std::move(hall));
}
