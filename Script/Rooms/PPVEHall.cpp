/*
 * Runs the hall of the co-op dungeons on top of RoomHall, which keeps the seats, the update timer
 * and the room. To create a room, the player opens the dungeon list and confirms a choice, and
 * gotoNewRoom then puts the room in its place; a guest's room comes through enter. The update
 * stops when the dungeon list opens or a room is built. It starts again with addPPVEUIUpdateTimer,
 * or when RoomHall brings the hall back. The host reaches all this by the bridge names at the end.
 */
#include "Script/Rooms/PPVEHall.h"

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/GameConfig/WorldTables.h"
#include "Script/Rooms/RoomData.h"
#include "Script/Rooms/RoomHall.h"
#include "Script/StaminaPurchase.h"
#include "host/services/UserData.h"

namespace {
constexpr int kStaminaShown = 2, kStaminaNeeded = 10;  // they differ on purpose
constexpr int kToCreate = 1, kToInvite = 2;
constexpr const char* kDungeonList = "ppveMapListUI";
constexpr const char* kRoom = "ppveRoom";

// pollRooms serves the regular update, getRoomList the single refresh after a room is left or
// closed.
constexpr RoomProtocol kProtocol{.pollRooms = &MessageHandler::getPPVERooms,
                                 .getRoomList = &MessageHandler::getRoomList,
                                 .getRoomData = &MessageHandler::getRoomData,
                                 .exitRoom = &MessageHandler::exitRoom,
                                 .setReady = &MessageHandler::setReady,
                                 .startGame = &MessageHandler::startGame,
                                 .kickOffFromRoom = &MessageHandler::kickOffFromRoom,
                                 .startRequest = "CSPVEStartReq"};

// Shared by the buttons to confirm and to invite. With 9 stamina the player is sent to
// onStaminaClicked and no choice goes out; 10 is enough.
void selectInstance(int how) {
    if (UserData::GetUserInfo().m_stamina < kStaminaNeeded) return onStaminaClicked();
    GameApi::PPVELayer_sendSelectInstanceid(how);
}

void showRoomItems() {
    HideChatToolLayerAllItems();
    ShowAutoChatItems(RoomKind::ppve);
    ShowPPVEChatButton();
}

class PPVEHall : public RoomHall {
public:
    static const ScreenStyle style;
    PPVEHall() : RoomHall(kProtocol) {}

    void addPPVEUIUpdateTimer() {
        // Stops a running timer before it starts one, so repeated calls from the host don't add
        // up.
        startUpdate();
        label("oneCost").setString(numbered(localized("M_ONE_CONSUME_POWER"), kStaminaShown));
        label("totalNow").setString(numbered(localized("M_REMAIN_STAMINA"), UserData::GetUserInfo().m_stamina));
    }

    // Builds the room as the creator's before the service is asked for it. An EnterRoom that
    // follows then finds a room and refreshes it, instead of building one as a guest's. Because
    // that room is no longer new to enter, the chat items have to be shown here.
    void gotoNewRoom() {
        showInstead(buildRoom(kRoom, true));
        showRoomItems();
        RIDUD::UIManager::sharedManager()->removeUILayout(kDungeonList);
        roomService().createRoom();
        GameApi::PPVELayer_clearObjectValues();
    }

    void enter(int roomId, int topLevel) {
        roomData->g_topPPVELevel = topLevel;
        // Read before EnterRoom, which builds a missing room and would spoil the answer. When the
        // host calls again for the same room, the chat items are left alone.
        const bool isNew = !isInRoom();
        EnterRoom(kRoom, roomId, topLevel);
        if (isNew) showRoomItems();
    }

    void closePPVERoom() {
        // The hide comes first, because roomClosed brings the hall's own items back. It skips the
        // creator, as roomClosed does, since his room stays open.
        if (!isCreator()) HideChatToolLayerAllItems();
        roomClosed();
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { onClose(); });  // the host removes the hall
        onTap(toolbarButton("createButton"), [this] { onCreateRoom(); });
        onTap(toolbarButton("EnterButton"), [] { roomService().joinRoom(kAnyRoom); });
        onTap(toolbarButton("confirmCreateButton"), [] { selectInstance(kToCreate); });
        onTap(toolbarButton("inviteFriend"), [] { selectInstance(kToInvite); });
        roomData->g_topPPVELevel = 0;
        pollRooms();
    }

    void onCreateRoom() {
        // showInstead is about to hide the hall, so there is no visible list to keep current.
        stopUpdate();
        const Controls dungeons = buildInside(kDungeonList);
        GameApi::PPVELayer_InitMap();
        showInstead(dungeons);
        onTap(dungeons.button("closeBtn"), [this] { onCloseSelectMap(); });
        HideChatToolLayerAllItems();
        ShowPPVEChatButton();
    }

    void onCloseSelectMap() {  // the update stays off
        // showInstead only hid the hall, so it needs no rebuilding, just showing.
        layout()->setVisibleInStyle(true);
        RIDUD::UIManager::sharedManager()->removeUILayout(kDungeonList);
        ShowPPVELayerItems();
        GameApi::PPVELayer_clearObjectValues();
    }
};

const ScreenStyle PPVEHall::style{.layout = "ppveUI"};

int addPPVEUIUpdateTimer() {
    if (const auto hall = findScreen<PPVEHall>()) hall->addPPVEUIUpdateTimer();
    return 1;
}

// Without an open hall there are no seats, so the count is 0.
int getGuestCount() { return ppveHall() ? ppveHall()->seats().guestCount() : 0; }

void InitAllInstance() {
    constexpr std::string_view kCoOp = "2";
    // The type is compared as text, and rows of other types are skipped. The row's key goes to the
    // host as the dungeon's id, next to its level.
    for (const Table::Row row : instances)
        if (row.text("Type") == kCoOp) GameApi::InsertPPVEInstance(row.key(), std::string(row.text("RequiredLevel")));
}

bool sendCSPPVECountReq() { return send_message("CSPPVECountReq", {}); }
}  // namespace

std::shared_ptr<RoomHall> ppveHall() { return findScreen<PPVEHall>(); }

MODULE("Script/ppveUI") {
    attachToLayout<PPVEHall>();
    onMessage(module, "CSPPVECountRsp", [](const Message&) {});  // expected, and not read
}

BRIDGE_FUNCTION(addPPVEUIUpdateTimer);
BRIDGE_FUNCTION(getGuestCount);
BRIDGE_FUNCTION(InitAllInstance);
BRIDGE_FUNCTION(sendCSPPVECountReq);
// Methods of the base class are bound through PPVEHall too, so that the call finds this hall and
// not the PvP one.
BRIDGE_FUNCTION_AS("UpdatePPVEPage", inHall<PPVEHall>(&RoomHall::UpdatePage));
BRIDGE_FUNCTION_AS("gotoNewRoom", inHall<PPVEHall>(&PPVEHall::gotoNewRoom));
BRIDGE_FUNCTION_AS("EnterRoom", inHall<PPVEHall>(&PPVEHall::enter));
BRIDGE_FUNCTION_AS("PlayerOnSeat", inHall<PPVEHall>(&RoomHall::PlayerOnSeat));
BRIDGE_FUNCTION_AS("PlayerLeaveSeat", inHall<PPVEHall>(&RoomHall::PlayerLeaveSeat));
BRIDGE_FUNCTION_AS("kickOffFromRoom", inHall<PPVEHall>(&RoomHall::leaveRoom));
BRIDGE_FUNCTION_AS("closePPVERoom", inHall<PPVEHall>(&PPVEHall::closePPVERoom));
BRIDGE_FUNCTION_AS("PlayerBaseInfo", [] {});  // a countdown and its remaining seconds, which the hall doesn't show
BRIDGE_FUNCTION_AS("onJoinRoomImmediate", [] {});
