// What the co-op hall and the PvP hall have in common. The host builds and removes a hall, draws its list of rooms and
// speaks to the server; the hall keeps the seats, and leads the player into a room and back.
#pragma once
#include <vector>

#include "Script/Common/Screen.h"
#include "Script/Rooms/Seats.h"

class WaitingRoom;

// The host has each of these calls twice, once for either hall.
struct RoomProtocol {
    void (MessageHandler::*pollRooms)();
    void (MessageHandler::*getRoomList)();  // after a room
    std::vector<RoomRow> (MessageHandler::*getRoomData)();
    void (MessageHandler::*exitRoom)();
    void (MessageHandler::*setReady)(bool ready);
    void (MessageHandler::*startGame)();
    void (MessageHandler::*kickOffFromRoom)(int seat);
    const char* startRequest;  // the busy key, which the host drops
};

inline MessageHandler& roomService() { return *MessageHandler::sShareInstance(); }

class RoomHall : public Screen {
public:
    const Seats& seats() const { return seats_; }
    bool isCreator() const { return isCreator_; }

    // What the host tells.
    void UpdatePage() { rooms_ = (roomService().*protocol_.getRoomData)(); }
    void PlayerOnSeat(int seat, const RoomPlayer* player);
    void PlayerLeaveSeat(int seat);
    void EnterRoom(const std::string& roomLayout, int roomId, int topLevel);  // also after each change of the room
    void roomClosed();                                                        // acts for a guest only

    // What the room does.
    void roomBuilt(std::weak_ptr<WaitingRoom> room) { room_ = std::move(room); }
    void setReady(bool ready) const { (roomService().*protocol_.setReady)(ready); }
    void kick(int seat) const { (roomService().*protocol_.kickOffFromRoom)(seat); }
    void startGame() const;
    void leaveRoom();  // of the player's own will, or kicked

protected:
    explicit RoomHall(const RoomProtocol& protocol) : protocol_(protocol) {}

    static Button& toolbarButton(const std::string& name);  // the screen that bound it last has its taps
    void pollRooms() const { (roomService().*protocol_.pollRooms)(); }
    void startUpdate();
    void stopUpdate() { stop(update_); }
    virtual void onClose() { stopUpdate(); }  // at the close button, or when the update finds the hall gone

    bool isInRoom() const { return !room_.expired(); }
    Controls buildInside(const std::string& layoutName) const;  // hidden; its script has run on return
    void showInstead(const Controls& other) const;
    Controls buildRoom(const std::string& roomLayout, bool asCreator);

private:
    void update();
    void removeRoom();
    void ShowHall();

    const RoomProtocol& protocol_;
    std::vector<RoomRow> rooms_{{.room_id = 1, .top_level = 1, .current_online = 2, .max_online = 4}};  // not drawn
    Seats seats_;
    std::weak_ptr<WaitingRoom> room_;
    bool isCreator_ = false;
    Handle update_ = 0;
    int ticks_ = 0;  // since the last poll; a stop of the update keeps them
};

// Makes an entry point of a hall's method. It does nothing when the host calls after the hall has gone.
template <class Hall, class Owner, class... Arguments>
auto inHall(void (Owner::*method)(Arguments...)) {
    return [method](Arguments... arguments) {
        if (const auto hall = findScreen<Hall>()) ((*hall).*method)(arguments...);
    };
}
