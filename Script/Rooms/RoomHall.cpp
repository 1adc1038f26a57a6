#include "Script/Rooms/RoomHall.h"

#include "Script/ChatToolLayer.h"
#include "Script/Rooms/WaitingRoom.h"
#include "host/engine/Scheduler.h"
#include "host/services/ScreenStack.h"
#include "runtime/Log.h"

Button& RoomHall::toolbarButton(const std::string& name) { return Controls::of("chatToolbar").button(name); }

// Not one of the screen's own timers: its next tick must still come when the host has removed the hall.
void RoomHall::startUpdate() {
    constexpr float kTickSeconds = 1;
    const auto tick = [hall = std::static_pointer_cast<RoomHall>(shared_from_this())](float) {
        const auto kept = hall;  // the update may end its own timer, and this closure with it
        kept->update();
    };
    stopUpdate();
    update_ = Scheduler::schedule(tick, kTickSeconds);
}

void RoomHall::update() {
    constexpr int kTicksToAPoll = 6;
    if (!layer()) {
        const bool hasSuccessor = Controls::of(style().layout).layout() != nullptr;
        if (hasSuccessor) return stopUpdate();  // a hall that has opened since is not this one's to close
        return onClose();
    }
    if (++ticks_ < kTicksToAPoll) return;
    ticks_ = 0;
    pollRooms();
}

void RoomHall::PlayerOnSeat(int seat, const RoomPlayer* player) {
    if (!Seats::exists(seat) || !player) return hostLog(numbered("nobody can take the seat ", seat));
    seats_.take(seat, *player);
    if (const auto room = room_.lock()) room->onSeatChanged();
}

void RoomHall::PlayerLeaveSeat(int seat) {
    if (!Seats::exists(seat)) return hostLog(numbered("nobody can leave the seat ", seat));
    seats_.vacate(seat);
    if (const auto room = room_.lock()) room->onSeatChanged();
}

void RoomHall::EnterRoom(const std::string& roomLayout, int roomId, int topLevel) {
    if (const auto room = room_.lock())
        room->UpdateGuestSeat();
    else
        showInstead(buildRoom(roomLayout, false));
    if (const auto room = room_.lock()) room->InitRoomTitle(roomId, topLevel);
}

void RoomHall::startGame() const {
    PushOneWaitingLayer(protocol_.startRequest);
    (roomService().*protocol_.startGame)();
}

void RoomHall::leaveRoom() {
    const auto tellHost = [this] {
        (roomService().*protocol_.exitRoom)();
        (roomService().*protocol_.getRoomList)();
    };
    const bool tellsHostFirst = isInRoom() && room_.lock()->design().tellsHostFirst;
    HideChatToolLayerAllItems();
    if (tellsHostFirst) tellHost();
    ShowHall();
    if (!tellsHostFirst) tellHost();
}

void RoomHall::roomClosed() {
    if (isCreator_) return;
    ShowHall();
    (roomService().*protocol_.getRoomList)();
}

Controls RoomHall::buildInside(const std::string& layoutName) const {
    return Controls(RIDUD::UIManager::sharedManager()->createUILayoutFromParent("UIplist/" + layoutName + ".plist",
                                                                                layout(), layoutName, false));
}

void RoomHall::showInstead(const Controls& other) const {
    if (!other.layout()) return;
    other.layout()->setVisibleInStyle(true);
    setLayoutVisible(false);
}

Controls RoomHall::buildRoom(const std::string& roomLayout, bool asCreator) {
    stopUpdate();
    removeRoom();
    isCreator_ = asCreator;  // the room reads it while it is built
    return buildInside(roomLayout);
}

void RoomHall::removeRoom() {
    if (const auto room = std::exchange(room_, {}).lock())
        RIDUD::UIManager::sharedManager()->removeUILayout(room->style().layout);
}

void RoomHall::ShowHall() {
    removeRoom();
    seats_ = {};  // or the next room would show this one's guests, and wait for them
    if (layout()) layout()->setVisibleInStyle(true);
    ShowPPVELayerItems();
    startUpdate();
}
