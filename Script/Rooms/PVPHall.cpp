/*
 * Runs the hall of the PvP rooms and the dialog in which a player sets up a new one. The dialog's
 * buttons write the choice into roomData, and onConfirm reads it back to pick both the room's
 * layout and the request. A room that the host opens comes through enter instead. A flag tracks
 * whether the dialog shows, because the toolbar's buttons lie outside it and have to be held back
 * meanwhile. Seats, polling and the way back from a room are left to RoomHall.
 */
#include "Script/Rooms/PVPHall.h"

#include "Script/Common/Kit.h"
#include "Script/Rooms/RoomData.h"
#include "Script/Rooms/RoomHall.h"

namespace {
constexpr int k1vs1 = 1, k2vs2 = 2;  // the kind of a room: players on each side
constexpr int kProtect = 1, kFree = 2;
constexpr const char* kDialog = "pvp_s1";

// One request serves both the polling and the refresh after a room.
constexpr RoomProtocol kProtocol{.pollRooms = &MessageHandler::pvp_getRoomList,
                                 .getRoomList = &MessageHandler::pvp_getRoomList,
                                 .getRoomData = &MessageHandler::pvp_getRoomData,
                                 .exitRoom = &MessageHandler::pvp_exitRoom,
                                 .setReady = &MessageHandler::pvp_setReady,
                                 .startGame = &MessageHandler::pvp_startGame,
                                 .kickOffFromRoom = &MessageHandler::pvp_kickOffFromRoom,
                                 .startRequest = "CSPVPStartReq"};

// Any kind but 1 gets the larger room. The names must match the layouts that the room screens
// attach to.
const char* roomLayoutOf(int kind) { return kind == k1vs1 ? "pvp_1vs1" : "pvp_2vs2"; }

class PVPHall : public RoomHall {
public:
    static const ScreenStyle style;
    PVPHall() : RoomHall(kProtocol) {}

    void enter(int roomId, int topLevel, int kind) {
        // Kept for the line that calls other players into the room.
        roomData->g_PVPTopLevel = topLevel;
        EnterRoom(roomLayoutOf(kind), roomId, topLevel);
    }

    void onConfirm() {
        hideDialog();
        const int kind = roomData->g_PVPCount;
        // Built as the creator's before the request goes out, so that a later pvp_EnterRoom
        // refreshes this room instead of building a guest's.
        const Controls room = buildRoom(roomLayoutOf(kind), true);
        if (kind == k1vs1)
            roomService().pvp_createRoom_1vs1();
        else
            roomService().pvp_createRoom_2vs2();
        showInstead(room);
    }

    void hideDialog() {  // the update stays off
        // There is no layout before the first tap on the create button.
        if (dialog_.layout()) dialog_.layout()->setVisibleInStyle(false);
        showsDialog_ = false;
    }

private:
    // The update begins only when the player comes back from a room.
    void InitLayer() override {
        onTap("closeBtn", [this] { onClose(); });  // the host removes the hall
        onTap(toolbarButton("createButton"), [this] { onPVPCreateRoom(); });
        onTap(toolbarButton("EnterButton"), [this] {
            // Without this test, a tap on the toolbar could join a room while the player is still
            // setting up his own.
            if (!showsDialog_) roomService().pvp_joinRoom(kAnyRoom);
        });
        pollRooms();
    }

    // RoomHall::update also calls this once the layer is gone, so it must not touch the layout.
    void onClose() override {
        stopUpdate();
        roomService().pvp_exitRoom();
    }

    void onPVPCreateRoom() {
        // The toolbar button can be tapped again at any time; this keeps a second dialog from
        // opening, or one from opening over a room.
        if (isInRoom() || showsDialog_) return;
        stopUpdate();
        if (!dialog_.layout()) dialog_ = buildInside(kDialog);
        dialog_.setLayoutVisible(true);
        showsDialog_ = true;
    }

    Controls dialog_;  // built once, so that it keeps the player's choice
    bool showsDialog_ = false;
};

const ScreenStyle PVPHall::style{.layout = "pvpUI"};

// Its layout binds the buttons of the choices by name.
class PVPCreateDialog : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        // A default RoomData supplies the start values: protected, one player on each side, level
        // 40. The other fields, for co-op and city defence, stay untouched. This runs when the
        // dialog is built, not each time it is shown, so a choice survives a cancel.
        const RoomData start;
        roomData->g_PVPCount = start.g_PVPCount;
        roomData->g_PVPType = start.g_PVPType;
        roomData->g_PVPTopLevel = start.g_PVPTopLevel;
        onTap("ok_btn", inHall<PVPHall>(&PVPHall::onConfirm));
        onTap("cancle_btn", inHall<PVPHall>(&PVPHall::hideDialog));
    }
};

const ScreenStyle PVPCreateDialog::style{.layout = kDialog};
}  // namespace

std::shared_ptr<RoomHall> pvpHall() { return findScreen<PVPHall>(); }

MODULE("Script/pvpUI") { attachToLayout<PVPHall>(); }
MODULE("Script/pvp_s1") { attachToLayout<PVPCreateDialog>(); }

BRIDGE_FUNCTION_AS("UpdatePVPPage", inHall<PVPHall>(&RoomHall::UpdatePage));
BRIDGE_FUNCTION_AS("pvp_EnterRoom", inHall<PVPHall>(&PVPHall::enter));
BRIDGE_FUNCTION_AS("pvp_PlayerOnSeat", inHall<PVPHall>(&RoomHall::PlayerOnSeat));
BRIDGE_FUNCTION_AS("pvp_PlayerLeaveSeat", inHall<PVPHall>(&RoomHall::PlayerLeaveSeat));
BRIDGE_FUNCTION_AS("pvp_kickOffFromRoom", inHall<PVPHall>(&RoomHall::leaveRoom));
BRIDGE_FUNCTION_AS("closePVPRoom", inHall<PVPHall>(&RoomHall::roomClosed));  // the room's auto-chat button stays
// The choice buttons just record the choice; no room is requested until the dialog is confirmed.
BRIDGE_FUNCTION_AS("onBtn1vs1", [] { roomData->g_PVPCount = k1vs1; });
BRIDGE_FUNCTION_AS("onBtn2vs2", [] { roomData->g_PVPCount = k2vs2; });
BRIDGE_FUNCTION_AS("onBtnProtect", [] { roomData->g_PVPType = kProtect; });
BRIDGE_FUNCTION_AS("onBtnFree", [] { roomData->g_PVPType = kFree; });
BRIDGE_FUNCTION_AS("onClosePVPRoom", [] {});
