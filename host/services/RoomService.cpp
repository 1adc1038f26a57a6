// The co-op and PvP rooms, whose protocol the host owns. Each call leaves a line in the log and asks the server; the
// sample replies answer with the console's `room` and `seat`.
#include <array>

#include "host/services/GameApi.h"
#include "host/services/SampleRoom.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
using SampleRoom::Kind;

// The seat index is the seat number that the logic's callbacks receive; an empty optional is a
// free seat.
struct Room {
    Kind kind;
    int id, topLevel;
    std::array<std::optional<RoomPlayer>, SampleRoom::kSeats> seats = {};
};
// The optional is empty while the hero is in no room. One arrow on this variable reaches the
// optional, so the Room itself needs (*room)->.
RunState<std::optional<Room>> room;

// The dungeon picked in the co-op map list; id 0 stands for none. The link to its row is weak, as
// the row belongs to the list and can go before the choice does.
struct Dungeon {
    int id = 0;
    int topLevel = 0;
    Weak<Button> row;
};
RunState<Dungeon> chosen;

// PvP rooms also tell their type, 1 for 1vs1 and 2 for 2vs2, the same numbers that the create
// requests send.
void announce(const Room& entered) {
    if (entered.kind == Kind::ppve)
        bridge::call("EnterRoom", entered.id, entered.topLevel);
    else
        bridge::call("pvp_EnterRoom", entered.id, entered.topLevel, entered.kind == Kind::pvp1vs1 ? 1 : 2);
}

// Finds the hero by comparing user names seat by seat. Outside a room, or without a match, the
// answer is 0, the same as for the first seat.
int heroSeat() {
    for (int seat = 0; seat < SampleRoom::kSeats; ++seat)
        if (const auto player = SampleRoom::playerOn(seat); player && player->name == UserData::getUserName())
            return seat;
    return 0;
}

template <class T>
T* controlOf(const char* layoutName, const char* name) {
    // Null when there is no such layout, so each caller has to test the result before using it.
    const Layout* layout = RIDUD::UIManager::sharedManager()->getUILayout(layoutName);
    return layout ? layout->FindChildObjectByName<T>(name) : nullptr;
}

void choose(Dungeon dungeon) {
    // The old row must lose its mark before the assignment below overwrites the only link to it.
    // It is tested first because it may be gone by now.
    if (chosen->row) chosen->row->setSelected(false);
    *chosen = std::move(dungeon);
    // This row needs no test: its own click handler is what calls choose.
    chosen->row->setSelected(true);
    // With a dungeon chosen there is something to create a room for, so the toolbar's create and
    // invite controls appear. A missing control is skipped.
    for (const char* name : {"confirmCreateButton", "confirmCreateLabel", "inviteFriend", "inviteFriendLabel"})
        if (auto* control = controlOf<Control>("chatToolbar", name)) control->setVisible(true);
}

// Serves both halls: it sends the request, then fills the hall's list at once from the given rows
// without waiting for a reply. The member pointer decides what a click does, so rows in ppveUI
// lead to joinRoom and rows in pvpUI to pvp_joinRoom.
void askForRooms(const char* request, const char* hall, const std::vector<RoomRow>& rooms,
                 void (MessageHandler::*join)(int roomId)) {
    askServer(request);
    auto* list = controlOf<UIScrollList>(hall, "roomList");
    // Without the hall on screen the request has still gone out; only the rows are left out.
    if (!list) return;
    // Without this, each refresh would append the rooms below the earlier ones.
    list->clearChildrens();
    for (const RoomRow& row : rooms) {
        // A room with id 1204, top level 24 and 2 of 4 players online reads "Room 1204, Lv 24,
        // 2/4".
        const std::string text = "Room " + std::to_string(row.room_id) + ", Lv " + std::to_string(row.top_level) +
                                 ", " + std::to_string(row.current_online) + "/" + std::to_string(row.max_online);
        Button* item = list->AddNewItem(nullptr, nullptr, text, "", {}, -130);
        // The id is captured by value, because the vector of rows is a temporary that is gone by
        // the time of a click.
        item->setHostHandler([list, item, join, id = row.room_id] {
            // A click counts only while the list reports the row as in view.
            if (list->checkChildInView(item)) (MessageHandler::sShareInstance()->*join)(id);
        });
    }
}

// Forgets the room before asking, so isEntered is already false when the request goes out,
// whatever the reply.
void exitRoom(const char* request) {
    room->reset();
    askServer(request);
}
}  // namespace

// Any earlier room is replaced before the announcement, so a callback that asks for seats already
// sees the new one.
void SampleRoom::enter(Kind kind, int roomId, int topLevel) { announce(room->emplace(Room{kind, roomId, topLevel})); }

bool SampleRoom::isEntered() { return room->has_value(); }

// Outside a room each seat reads as empty. Inside one, at() throws for a seat beyond 0 to 3.
std::optional<RoomPlayer> SampleRoom::playerOn(int seat) { return *room ? (*room)->seats.at(seat) : std::nullopt; }

// Needs an entered room, as value() throws without one. The seat is stored first, then the logic
// hears of the player and finally of the room again, so both callbacks find the new state. The PvP
// kinds share callbacks with the prefix pvp_.
void SampleRoom::setSeat(int seat, std::optional<RoomPlayer> player) {
    Room& entered = room->value();
    const std::string hall = entered.kind == Kind::ppve ? "" : "pvp_";
    // The seat argument wins over any seat_id the player came with, so the record agrees with its
    // index.
    if (player) player->seat_id = seat;
    entered.seats.at(seat) = player;
    if (player)
        bridge::call(hall + "PlayerOnSeat", seat, &*player);
    else
        bridge::call(hall + "PlayerLeaveSeat", seat);
    announce(entered);
}

void GameApi::PPVELayer_InitMap() {
    logCall("PPVELayer_InitMap");
    bridge::call("InitAllInstance");
}

void GameApi::InsertPPVEInstance(int instanceId, const std::string& requiredLevel) {
    logCall("InsertPPVEInstance", instanceId, requiredLevel);
    auto* list = controlOf<UIScrollList>("ppveMapListUI", "dungeonList");
    if (!list) return;
    Button* row = list->AddNewItem(nullptr, nullptr, "Lv " + requiredLevel + " dungeon", "", {}, -130);
    // The handler carries the whole choice: instance 7 with level "30" stores id 7 and top level
    // 30 on a click. The first goes out with PPVELayer_sendSelectInstanceid, the second with
    // createRoom. Text that does not start with a number gives level 0.
    row->setHostHandler([dungeon = Dungeon{instanceId, std::atoi(requiredLevel.c_str()), row}] { choose(dungeon); });
}

void GameApi::PPVELayer_sendSelectInstanceid(int how) {
    logCall("PPVELayer_sendSelectInstanceid", how);
    askServer("CSPVESelectInstanceReq", {{"instance_id", chosen->id}, {"how", how}});
}

// From here on the select and create requests carry 0 until another row is chosen.
void GameApi::PPVELayer_clearObjectValues() {
    logCall("PPVELayer_clearObjectValues");
    *chosen = {};
}

std::vector<RoomRow> MessageHandler::getRoomData() { return {{1204, 24, 2, 4}, {1205, 31, 3, 4}}; }
void MessageHandler::getPPVERooms() {
    askForRooms("CSPVERoomListReq", "ppveUI", getRoomData(), &MessageHandler::joinRoom);
}
void MessageHandler::getRoomList() { getPPVERooms(); }
void MessageHandler::createRoom() { askServer("CSPVECreateRoomReq", {{"top_level", chosen->topLevel}}); }
void MessageHandler::joinRoom(int roomId) { askServer("CSPVEJoinRoomReq", {{"room_id", roomId}}); }
// The leading :: reaches the helper above; a plain exitRoom would find this member instead.
void MessageHandler::exitRoom() { ::exitRoom("CSPVEExitRoomReq"); }
void MessageHandler::setReady(bool ready) { askServer("CSPVEReadyReq", {{"seat", heroSeat()}, {"ready", ready}}); }
void MessageHandler::startGame() { askServer("CSPVEStartReq"); }
void MessageHandler::kickOffFromRoom(int seat) { askServer("CSPVEKickoffReq", {{"seat", seat}}); }

std::vector<RoomRow> MessageHandler::pvp_getRoomData() { return {{2310, 39, 2, 4}, {2311, 39, 1, 2}}; }
void MessageHandler::pvp_getRoomList() {
    askForRooms("CSPVPRoomListReq", "pvpUI", pvp_getRoomData(), &MessageHandler::pvp_joinRoom);
}
void MessageHandler::pvp_createRoom_1vs1() { askServer("CSPVPCreateRoomReq", {{"type", 1}}); }
void MessageHandler::pvp_createRoom_2vs2() { askServer("CSPVPCreateRoomReq", {{"type", 2}}); }
void MessageHandler::pvp_joinRoom(int roomId) { askServer("CSPVPJoinRoomReq", {{"room_id", roomId}}); }
void MessageHandler::pvp_exitRoom() { ::exitRoom("CSPVPExitRoomReq"); }
void MessageHandler::pvp_setReady(bool ready) { askServer("CSPVPReadyReq", {{"seat", heroSeat()}, {"ready", ready}}); }
void MessageHandler::pvp_startGame() { askServer("CSPVPStartReq"); }
void MessageHandler::pvp_kickOffFromRoom(int seat) { askServer("CSPVPKickoffReq", {{"seat", seat}}); }
// Only asks: the seats held here stay as they are until setSeat is called.
void MessageHandler::pvp_changeSeat(int seat) {
    askServer("CSPVPChangeSeatReq", {{"from", heroSeat()}, {"seat", seat}});
}
