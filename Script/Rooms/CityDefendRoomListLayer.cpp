/*
 * Shows the open city-defence rooms and lets the player join one or lead a new one. Opening
 * registers the handler of the list, sends the first query and then shows the screen, which
 * repeats the query on a timer. A reply looks the screen up, so one that arrives with no list open
 * is dropped. Taps pass through small guards before a request goes out. The count of entries lives
 * outside the screen, in run state, so both the guards and the next list see it.
 */
#include "Script/Rooms/CityDefendRoomListLayer.h"

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "Script/Rooms/CityDefendRoomLayer.h"
#include "Script/Rooms/CityInstanceList.h"
#include "host/services/CallNativeFuncManager.h"
#include "host/services/ItemManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/TimeManager.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"

namespace {
constexpr float kPollSeconds = 3;
constexpr int kExchangeScreen = 2;
constexpr int kCityButtonPriority = -133;

struct Entries {
    int remainCount = 5;  // of 3, until the host tells the true number
};
RunState<Entries> entries;  // outlasts the list and a logout

bool SendGetCityDefendRoomListMsg() { return send_message("CSCDEFQueryRoomReq", {}); }

// The guards of the buttons. One that fails tells the player why.
bool holds(bool condition, const char* refusal) {
    // Hands the condition back unchanged, so that guards chain with && and the first to fail ends
    // the chain: the player gets one message, not several.
    if (!condition) tell(refusal);
    return condition;
}
bool hasStarted() { return holds(GetCityDefendStartState(), "M_CITYDEFEND_TIMEISUP"); }
bool hasEntries() { return holds(entries->remainCount > 0, "M_ACTIVITY_NOMORETIME"); }
// Equal power is enough. A level that names no city asks for 0, so such a room isn't barred here.
bool hasPowerFor(int topLevel, const char* refusal) {
    return holds(UserData::GetUserInfo().effectiveness >= requiredPower(topLevel), refusal);
}

// The row carries its room's level, so the power can be tested before anything is sent.
void join(const RoomRow& room) {
    if (hasEntries() && hasPowerFor(room.top_level, "M_CITYDEFEND_ERROR6"))
        send_message("CSCDEFJoinRoomReq", {{"room_id", room.room_id}});
}

// Tests no power: with kAnyRoom no room is named, and so no city level is known here.
void quickJoin() {
    if (hasStarted() && hasEntries()) send_message("CSCDEFJoinRoomReq", {{"room_id", kAnyRoom}});
}

void onJoinFailure(const Message& reply) {
    hostLog(numbered("could not join the city-defence room: error ", reply.number("errcode")));
    tell("M_JOINROOM_FAIL");
}

Controls toolbar() { return Controls::of("chatToolbar"); }

void showToolbarButtons(bool shown) {
    toolbar().setVisible({"createButton", "EnterButton", "createLabel", "joinLabel"}, shown);
}

class CityDefendRoomListLayer : public Screen {
public:
    static const ScreenStyle style;

    void showRemainCount() { label("todayTimeNum").setString(std::to_string(entries->remainCount) + "/3"); }

    // Rebuilds every row, since rooms may have come, gone or filled up since the last poll. An
    // empty reply leaves an empty list.
    void refreshRoomListLayer(const std::vector<RoomRow>& rooms) {
        list("roomScrollList").clearChildrens();
        for (const RoomRow& room : rooms) addRoom(room);
    }

    // Public because resumeCityDefendRoomList calls it after a room: createRoom leaves the picker
    // open, so it has to be put away then.
    void hidePicker() const {
        picker_.setLayoutVisible(false);
        ShowPPVELayerItems();
    }

private:
    void InitLayer() override {
        ItemManager::Get()->checkBagEmptyItemNum();
        addCityBackground(*layer());
        showRemainCount();
        onTap("closeBt", [this] { destroy(); });
        onTap("exchangeBt", [] { CallNativeFuncManager::Get()->AddIndexLayerToMainScene(kExchangeScreen); });
        takeToolbar();
        // The opening call has already sent the first query; the timer keeps the rows current
        // after that.
        every(kPollSeconds, [] { SendGetCityDefendRoomListMsg(); });
        // For the run: a join that is answered after the list has closed still opens the room.
        addMsgCallBack("CSCDEFJoinRoomRsp", onCityDefendRoomJoined);
        addMsgCallBack("CSCDEFJoinRoomFailureRsp", onJoinFailure);
        // Must come before InitCreateRoomLayer, whose rows print the required power once and
        // aren't redrawn; with an unfilled table they would show 0.
        readCityPowers();
        layout()->setVisibleInStyle(true);
        InitCreateRoomLayer();
    }

    void onClosed(CloseWay way) override {
        // When the host closes the screen, the toolbar and the timer are left as they are.
        if (way == kByHost) return;
        showToolbarButtons(false);
        TimeManager::Get()->stopTimer(TIMER_CITYDEFEND_REMAIN);
    }

    void takeToolbar() {
        SetChatBar(false, kCityToolbarOrder);
        showToolbarButtons(true);
        ShowPPVEChatButton();
        // The co-op and PvP halls bind the same toolbar buttons to their own actions, so the list
        // has to take them over each time it opens.
        onTap(toolbar().button("EnterButton"), [] { quickJoin(); });
        onTap(toolbar().button("createButton"), [this] { showPicker(); });
        onTap(toolbar().button("confirmCreateButton"), [this] { createRoom(); });
        onTap(toolbar().button("inviteFriend"), [this] { inviteFriend(); });
    }

    void addRoom(const RoomRow& room) {
        const Row row = Row::tappable(list("roomScrollList"), kPpveSheet, "map_ui_ppve_FRAME_CITYDEFEND_GRID_ROOM",
                                      "map_ui_ppve_FRAME_CITYDEFEND_GRID_ROOM_CLICKED");
        row.picture("map_ui_ppve_FRAME_CITYDEFEND_ICON_CITY", defendedCityIcon(room.top_level));
        row.label("map_ui_ppve_FRAME_CITYDEFEND_NUMBER_ROOMNUMBER", std::to_string(room.room_id), {.size = 24});
        row.label("map_ui_ppve_FRAME_CITYDEFEND_NUMBER_ROOMFIGHT", std::to_string(requiredPower(room.top_level)),
                  {.size = 30});
        row.label("map_ui_ppve_FRAME_CITYDEFEND_NUMBER_HEADCOUNT",
                  fillText("%d/%d", {room.current_online, room.max_online}), {.size = 24});
        // The room is captured by value: the vector it comes from is gone once onRoomList returns,
        // before a tap can come.
        onTap(row.self(), row.ifInView([room] { join(room); }));
    }

    // The picker of the city for a new room.
    void InitCreateRoomLayer() {
        picker_ = addPopUp("CityDefendCreateRoomUI", "CityDefendCreateRoomUI");
        onTap(picker_.button("closeBt"), [this] { hidePicker(); });
        for (const City& city : CityInstanceList) addCity(city);
    }

    void addCity(const City& city) {
        const Row row =
            Row::tappable(picker_.list("roomScrollList"), kPpveSheet, "map_ui_ppve_FRAME_CITYCREATEROOM_BUTTON_ROOM1",
                          "map_ui_ppve_FRAME_CITYCREATEROOM_BUTTON_ROOM1_CLICKED", kCityButtonPriority);
        row.picture("map_ui_ppve_FRAME_CITYCREATEROOM_ICON_CITY1", defendedCityIcon(city.top_level));
        row.label("map_ui_ppve_FRAME_CITYCREATEROOM_TEXT_ROOMNAME", defendedCityName(city.top_level), {.size = 24});
        row.label("map_ui_ppve_FRAME_CITYCREATEROOM_TEXT_ROOMFIGHT", localized("M_CITYDEFEND_NEEDFIGHT1"),
                  {.size = 18, .align = Align::right});
        row.label("map_ui_ppve_FRAME_CITYCREATEROOM_NUM_ROOMFIGHT", std::to_string(requiredPower(city.top_level)));
        // The city can be captured by reference because CityInstanceList lasts for the whole
        // program, which also keeps chosen_ valid. The row is copied for the highlight.
        onTap(row.self(), [this, row, &city] {
            highlight_.moveTo(row);
            chosen_ = &city;
        });
    }

    void showPicker() {
        if (!hasStarted() || !hasEntries()) return;
        picker_.setLayoutVisible(true);
        // Clears the toolbar before the confirm buttons go up; in the reverse order they would be
        // hidden too.
        HideChatToolLayerAllItems();
        ShowConfirmButtons();
    }

    // The order matters: chosen_ is null until a city is tapped, and && stops there before
    // chosen_->top_level is read. createRoom and inviteFriend rely on this test for their own use
    // of chosen_.
    bool mayLeadChosenCity() const {
        return holds(chosen_ != nullptr, "M_CHOOSE_INSTANCE") && hasEntries() &&
               hasPowerFor(chosen_->top_level, "M_CITYDEFEND_ERROR1");
    }

    void createRoom() const {  // the picker stays, beneath the room
        if (mayLeadChosenCity())
            send_message("CSCDEFCreateRoomReq", {{"top_level", chosen_->top_level}, {"battle_id", chosen_->battle_id}});
    }

    void inviteFriend() const {
        if (mayLeadChosenCity()) MainMenuLayer::getMainMenuLayer()->ShowCDEFInstanceHelpLayer(true, chosen_->battle_id);
    }

    Controls picker_;
    // Hiding the picker doesn't clear it, so the choice holds when the picker is opened again.
    const City* chosen_ = nullptr;
    RowHighlight highlight_;
};

const ScreenStyle CityDefendRoomListLayer::style{.tag = UITagTable::CityDefendRoomListLayer,
                                                 .file = "CityDefendRoomListUI",
                                                 .layout = "CityDefendRoomListUI",
                                                 .onStack = true,
                                                 .showsChatAfter = kByPlayer};

const Route route{UITagTable::CityDefendRoomListLayer, [] { openScreen<CityDefendRoomListLayer>(); }};

bool onRoomList(const Message& reply) {
    std::vector<RoomRow> rooms;
    for (const Message room : reply.messages("rooms"))
        rooms.push_back({toInt(room.number("room_id")), toInt(room.number("top_level")),
                         toInt(room.number("current_online")), toInt(room.number("max_online"))});
    if (const auto screen = findScreen<CityDefendRoomListLayer>()) screen->refreshRoomListLayer(rooms);
    return true;
}

// Stores the count even when no list is open, so that the next one starts with it.
void UpdateCityDefendRemainCount(int count) {
    entries->remainCount = count;
    if (const auto screen = findScreen<CityDefendRoomListLayer>()) screen->showRemainCount();
}
}  // namespace

void OpenCityDefenceRoomList() {
    addMsgCallBack("CSCDEFQueryRoomRsp", onRoomList);  // for the run
    SendGetCityDefendRoomListMsg();
    // Asks for the player's remaining entries; until an answer comes, the stored count stands.
    XLogicManager::sharedManager()->reqPlayerAttributes(PB_ATTR_PLAYER_CDEF_TIMES);
    showUILayerByTag(UITagTable::CityDefendRoomListLayer, true);
}

void resumeCityDefendRoomList() {
    if (const auto screen = findScreen<CityDefendRoomListLayer>()) screen->hidePicker();
}

BRIDGE_FUNCTION(OpenCityDefenceRoomList);
BRIDGE_FUNCTION(SendGetCityDefendRoomListMsg);
BRIDGE_FUNCTION(UpdateCityDefendRemainCount);
