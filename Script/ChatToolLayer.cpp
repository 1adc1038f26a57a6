#include "Script/ChatToolLayer.h"

#include "Script/Chat/ChatLayer.h"
#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ChatShowPage.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/seedFromClock.h"
#include "Script/CommonDefine.h"
#include "Script/Rooms/RoomData.h"
#include "Script/UILayerRouter.h"
#include "host/engine/Scheduler.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"
#include "host/services/GameManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kAutoChatPause = 10;  // seconds between two calls
constexpr std::initializer_list<const char*> kConfirmControls{"confirmCreateButton", "confirmCreateLabel",
                                                              "inviteFriend", "inviteFriendLabel"};

struct ChatToolbar {
    RoomKind room = RoomKind::none;  // whose players the canned chat calls
    Weak<Object> channelPage;        // the small chat area
};
RunState<ChatToolbar> toolbar;

// The host may build the toolbar anew at any time, so its controls are looked up at each use.
Layout* toolbarLayout() { return RIDUD::UIManager::sharedManager()->getUILayout("chatToolbar"); }

void setVisible(std::initializer_list<const char*> controls, bool visible) {
    Layout* layout = toolbarLayout();
    if (!layout) return;
    for (const char* name : controls)
        if (auto* control = layout->FindChildObjectByName(name)) control->setVisible(visible);
}

void onTap(const char* name, void (*handler)()) {
    Layout* layout = toolbarLayout();
    auto* button = layout ? layout->FindChildObjectByName<Button>(name) : nullptr;
    if (button) button->getMenuItem()->setTapHandler([handler](MenuItem*) { handler(); });
}

// ---- the chat window

void openChat() {
    playSound(SOUND_CLICK);
    StopHeroMove();
    showUILayerByTag(UITagTable::ChatUILayer, true);
}

void openRoomChat() {
    openChat();
    SetPPVEModle();
}

// ---- calling other players into the room

std::string ppveCall(int level) {
    seedFromClock();
    const std::string lv = std::to_string(level);
    switch (randomInt(1, 3)) {
        case 1:
            return "The Lv" + lv + GetLuaLocalization("M_SPEAK_DETAIL_1");
        case 2:
            return "The Lv" + lv + GetLuaLocalization("M_SPEAK_DETAIL_2");
        default:
            return GetLuaLocalization("M_SPEAK_DETAIL_3_1") + lv + GetLuaLocalization("M_SPEAK_DETAIL_3_2");
    }
}

std::string pvpCall(const RoomData& room) {
    const bool duel = room.g_PVPCount == 1;
    if (room.g_PVPType != 1) return GetLuaLocalization(duel ? "M_PVP_SPEAK_DETAIL_3" : "M_PVP_SPEAK_DETAIL_4");
    const std::string lv = std::to_string(room.g_PVPTopLevel / 10 * 10);
    return duel ? "A thrilling battle awaits you in the Lv" + lv + GetLuaLocalization("M_PVP_SPEAK_DETAIL_1")
                : "The Lv" + lv + GetLuaLocalization("M_PVP_SPEAK_DETAIL_2");
}

std::string cityDefendCall(int fightNum) {
    return fillText(GetLuaLocalization("M_TD_SPEAK_DETAIL_" + std::to_string(randomInt(1, 3))), {fightNum});
}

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

void autoChat() {
    if (int since = GameApi::GetPPVEAutoChatCD())
        return ShowMessage(GetLuaLocalization("M_PPVE_TIPS_1") + std::to_string(kAutoChatPause - since) +
                           GetLuaLocalization("M_PPVE_TIPS_2"));
    if (std::string text = callFor(toolbar->room); !text.empty()) sendWorldNote(text, true);
}

// ---- the small chat area

Object* createChatPage(Layout* layout) {
    return createChatShowPage(layout, {.channels = {"WORLD", "PARTY", "PM"},
                                       .list = "chatList",
                                       .fontSize = 16,
                                       .touchPriority = -128,
                                       .isButtonEnable = false});
}

void destroyChatPage(const Weak<Object>& page) {
    if (page) destroyChatShowPage(page.get());
}

// ---- what the host calls

bool InitSmallChatArea() {
    Layout* layout = toolbarLayout();
    if (!layout) return true;
    onTap("chatBt", openChat);
    onTap("chatBt2", openChat);
    destroyChatPage(toolbar->channelPage);
    toolbar->channelPage = createChatPage(layout);
    // The toolbar before this one may go later than this one comes; it takes only its own page along.
    if (Layer* layer = getUILayerByTag(UITagTable::ChatToolbar, false))
        layer->addDestructorHandler([page = toolbar->channelPage] { destroyChatPage(page); });
    return true;
}

Layout* CreateChatToolLayer(Node* parent) {
    if (!parent) return nullptr;
    HideChatToolLayerAllItems();
    return toolbarLayout();
}

void InitPPVELayer(Layer*) {
    SetChatBar(false, 10);
    ShowPPVELayerItems();
}

void InitPPVERoom(Layer*) {
    SetChatBar(false, 10);
    ShowAutoChatItems(RoomKind::ppve);
    ShowPPVEChatButton();
}
}  // namespace

Object* smallChatArea() { return toolbar->channelPage.get(); }

void SetChatBar(bool isExtraVisible, int order) { SetChatToolLayer(true, true, isExtraVisible, order); }

void SetChatToolLayer(bool isChatVisible, bool isFuncVisible, bool isExtraVisible, int order) {
    auto* menu = MainMenuLayer::getMainMenuLayer();
    if (!menu) return;
    menu->setChatToolbar(isChatVisible, isFuncVisible, isExtraVisible, order);
    HideChatToolLayerAllItems();
}

void InitMoneyConfigLayer(Layer*) { SetChatBar(false, -1); }
void InitElfLayer(Layer*) { SetChatBar(false, -1); }

void HideChatToolLayerAllItems() {
    onTap("ppveChatButton", openRoomChat);  // the toolbar may be a new one
    setVisible(
        {"ppveChatButton", "createButton", "EnterButton", "createLabel", "joinLabel", "autoChatBtn", "autoChatLabel"},
        false);
    setVisible(kConfirmControls, false);
}

void ShowPPVELayerItems() {
    setVisible({"EnterButton", "createButton", "createLabel", "joinLabel", "ppveChatButton"}, true);
    setVisible(kConfirmControls, false);
}

void ShowConfirmButtons() { setVisible(kConfirmControls, true); }

void ShowPPVEChatButton() { setVisible({"ppveChatButton"}, true); }

void ShowAutoChatItems(RoomKind kind) {
    toolbar->room = kind;
    onTap("autoChatBtn", autoChat);
    setVisible({"autoChatBtn", "autoChatLabel"}, true);
}

BRIDGE_FUNCTION(CreateChatToolLayer);
BRIDGE_FUNCTION(InitSmallChatArea);
BRIDGE_FUNCTION(InitPPVELayer);
BRIDGE_FUNCTION(InitPPVERoom);
