/*
 * Keeps the room of the city defence that the hero has joined and shows its host and guests. A
 * join reply fills the shared `room` first, then opens the screen and has it drawn from there.
 * Taps only send requests to the server; they leave `room` as it is. Leaving, a closed room and a
 * kick all run through backToList, which closes the screen, sees that the exit is sent and brings
 * up the list of rooms.
 */
#include "Script/Rooms/CityDefendRoomLayer.h"

#include <algorithm>
#include <array>
#include <optional>
#include <span>

#include "Script/ChatToolLayer.h"
#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Rooms/CityDefendRoomListLayer.h"
#include "Script/Rooms/CityInstanceList.h"
#include "Script/Rooms/RoomData.h"
#include "host/services/UserData.h"

namespace {
constexpr int kGuests = 3;

struct Player {
    int avatar = 0;
    std::string name;  // tells players apart
    int64_t level = 0;
    bool ready = false;
    int64_t fightNum = 0;
};
using Seat = std::optional<Player>;

struct Room {
    int64_t room_id = 1, top_level = 50;
    std::array<Seat, kGuests + 1> seats;  // as the server counts them: 0 is the host's

    std::span<const Seat> guests() const { return std::span(seats).subspan(1); }
};
RunState<Room> room;  // outlasts the screen and a logout; what its city asks for stands in roomData

// An empty seat is nobody's, so it never matches.
bool isHero(const Seat& seat) { return seat && seat->name == UserData::getUserName(); }

void readSeats(const MessageList& seats) {
    // The message replaces all seats: whoever it doesn't list is gone.
    room->seats = {};
    for (const Message seat : seats) {
        const int64_t id = seat.number("id");
        // Valid ids are 0 to 3, and the check has to come before the id indexes the array. A bad
        // entry is logged and skipped; the others are still read.
        if (id < 0 || id > kGuests) {
            hostLog(numbered("a city-defence room has no seat ", id));
            continue;
        }
        room->seats[id] = Player{.avatar = toInt(seat.number("avatar")),
                                 .name = seat.text("name"),
                                 .level = seat.number("level"),
                                 .ready = seat.flag("ready"),
                                 .fightNum = seat.number("effective")};
    }
}

void start() {
    // This check is needed beside the next one: with every guest seat empty, nobody is unready and
    // the start would go through. Empty seats next to a ready guest don't hold it up.
    if (std::ranges::none_of(room->guests(), &Seat::has_value)) return tell("M_CITYDEFEND_ERROR4");
    if (std::ranges::any_of(room->guests(), [](const Seat& guest) { return guest && !guest->ready; }))
        return tell("M_CITYDEFEND_ERROR3");
    send_message("CSCDEFStartReq", {});
}

void toggleReady() {
    // The host sits outside the guests, so for the host nothing is sent. The flag isn't switched
    // here; it only changes when seats are read again.
    const auto guests = room->guests();
    if (const auto own = std::ranges::find_if(guests, isHero); own != guests.end())
        send_message((*own)->ready ? "CSCDEFCancelReadyReq" : "CSCDEFReadyReq", {});
}

void sendExit() { send_message("CSCDEFExitRoomReq", {}); }

// Declared ahead because the handlers below need it, while its body needs the complete screen
// class.
void backToList();

void onRoomClosed(const Message&) {
    backToList();
    tell("M_CITYDEFEND_ERROR2");
}

void onKicked(const Message&) {
    backToList();
    tell("M_CITYDEFEND_ERROR5");
}

class CityDefendRoomLayer : public Screen {
public:
    static const ScreenStyle style;

    // Draws everything from `room`. InitLayer fills in no player, so this must follow each
    // opening. The host gets the start button, everyone else the ready button.
    void RefreshLayer() {
        const bool isHost = isHero(room->seats[0]);
        label("titleTxt").setString(numbered(localized("INSTANCE_ROOM_TITLE"), room->room_id));
        label("roomNameTxt").setString(defendedCityName(room->top_level));
        showPlayer(room->seats[0], {"hostHeadIcon", "hostPlayerLevel", "hostPlayerName", "hostFightNum"});
        for (int seat = 1; seat <= kGuests; ++seat) showGuest(seat, isHost);
        setVisible("goBt", isHost);
        setVisible("readyBt", !isHost);
        onTap("goBt", [] { start(); });
        onTap("readyBt", [] { toggleReady(); });
    }

private:
    struct SeatControls {
        std::string head, level, name, power;
    };

    void InitLayer() override {
        addCityBackground(*layer());
        onTap("closeBt", [] { backToList(); });
        SetChatBar(false, kCityToolbarOrder);
        addMsgCallBack("CSCDEFCloseRoomRsp", onRoomClosed);  // both for the run
        addMsgCallBack("CSCDEFKickoffRsp", onKicked);
        layout()->setVisibleInStyle(true);
        ShowAutoChatItems(RoomKind::cityDefend);
        ShowPPVEChatButton();
    }

    void onClosed(CloseWay way) override {
        // Covers the exit for every close but the host's; backToList relies on it when it destroys
        // the screen.
        if (way != kByHost) sendExit();
        HideChatToolLayerAllItems();  // the quick chat must not call players into a room that the hero has left
        resumeCityDefendRoomList();
    }

    // For an empty seat the portrait is hidden and the texts are blanked, so nothing remains of a
    // player who sat there before.
    void showPlayer(const Seat& player, const SeatControls& controls) {
        setVisible(controls.head, player.has_value());
        if (player) picture(controls.head).setSprite(classPortrait(player->avatar));
        label(controls.level).setString(player ? numbered("Lv.", player->level) : "");
        label(controls.name).setString(player ? player->name : "");
        label(controls.power).setString(player ? numbered(localized("M_MSROOM_FIGHT"), player->fightNum) : "");
    }

    void showGuest(int seat, bool mayKick) {
        const Seat& guest = room->seats[seat];
        showPlayer(guest, {numbered("guestHeadIcon", seat), numbered("guestPlayerLevel", seat),
                           numbered("guestPlayerName", seat), numbered("guestFightNum", seat)});
        setVisible(numbered("guestIconReady", seat), guest && guest->ready);
        setVisible(numbered("guestWaitTxt", seat), !guest);
        // Only the host sees this, and only on a taken seat. The seats on screen are numbered 1 to
        // 3 as the server counts them, so the number is sent unchanged.
        setVisible(numbered("guestKickBt", seat), guest && mayKick);
        onTap(numbered("guestKickBt", seat), [seat] { send_message("CSCDEFKickoffReq", {{"seat", seat}}); });
    }
};

const ScreenStyle CityDefendRoomLayer::style{
    .tag = UITagTable::CityDefendRoomLayer, .file = "CityDefendRoomUI", .layout = "CityDefendRoomUI", .onStack = true};

const Route route{UITagTable::CityDefendRoomLayer, [] { openScreen<CityDefendRoomLayer>(); }};

// The server hears of it also after a kick, and when no room is open.
void backToList() {
    // Destroying the screen already sends the exit through onClosed; sending it here as well would
    // do so twice.
    if (const auto screen = findScreen<CityDefendRoomLayer>())
        screen->destroy();
    else
        sendExit();
    showUILayerByTag(UITagTable::CityDefendRoomListLayer, true);
}
}  // namespace

void onCityDefendRoomJoined(const Message& reply) {
    room->room_id = reply.number("room_id");
    room->top_level = reply.number("top_level");
    // Stored before the screen opens, and in roomData instead of `room`, where the rest of the
    // reply goes.
    roomData->CityDefendRoomData.fightNum = toInt(requiredPower(room->top_level));
    // A reply without seats leaves those already known in place.
    if (const MessageList seats = reply.messages("seats"); !seats.empty()) readSeats(seats);
    // A room must have a host in seat 0. Without one no screen opens, though the number, the level
    // and the required power have been taken over by then.
    if (!room->seats[0]) return hostLog("==== Room Data Error ====");
    if (const auto screen = openScreen<CityDefendRoomLayer>()) screen->RefreshLayer();
}
