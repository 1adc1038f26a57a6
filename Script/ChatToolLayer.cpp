/*
 * Switches the controls of the chat toolbar as screens and rooms come and go, and wires their
 * taps. A change of the bar goes through SetChatToolLayer, which hands the flags to the main menu
 * and then hides the room controls; a hall or a room therefore shows its own after that call, as
 * InitPPVELayer and InitPPVERoom do. The run state keeps the room kind for the canned chat call
 * and a weak handle on the small chat page, which InitSmallChatArea builds anew for the current
 * layout.
 */
#include "Script/ChatToolLayer.h"

#include "Script/Chat/ChatLayer.h"
#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ChatShowPage.h"
#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/Rooms/RoomCall.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"
#include "host/services/GameManager.h"
#include "host/services/MainMenuLayer.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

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
Controls toolbarControls() { return Controls::of("chatToolbar"); }

// has() is asked first because Controls::setVisible would make an inert control and log an error
// for a name that the layout lacks.
void setVisible(std::initializer_list<const char*> names, bool visible) {
    const Controls controls = toolbarControls();
    for (const char* name : names)
        if (controls.has(name)) controls.setVisible(name, visible);
}

void onTap(const char* name, void (*handler)()) {
    if (const Controls controls = toolbarControls(); controls.has(name))
        controls.button(name).getMenuItem()->setTapHandler([handler](MenuItem*) { handler(); });
}

void openChat() {
    playSound(SOUND_CLICK);
    StopHeroMove();
    showUILayerByTag(UITagTable::ChatUILayer, true);
}

void openRoomChat() {
    openChat();
    SetPPVEModle();
}

void autoChat() {
    // Anything but 0 refuses the call and shows the rest of the pause: a value of 3 gives 10 - 3 =
    // 7 between the two texts.
    if (int since = GameApi::GetPPVEAutoChatCD())
        return ShowMessage(localized("M_PPVE_TIPS_1") + std::to_string(kAutoChatPause - since) +
                           localized("M_PPVE_TIPS_2"));
    if (std::string text = callFor(toolbar->room); !text.empty()) sendWorldNote(text, true);
}

Object* createChatPage(Layout* layout) {
    return createChatShowPage(layout, {.channels = {"WORLD", "PARTY", "PM"},
                                       .list = "chatList",
                                       .fontSize = 16,
                                       .touchPriority = -128,
                                       .isButtonEnable = false});
}

// Both a rebuild of the chat area and the end of a toolbar layer lead here, in either order. The
// check on the weak handle keeps the later of the two from touching a page that has gone.
void destroyChatPage(const Weak<Object>& page) {
    if (page) destroyChatShowPage(page.get());
}

bool InitSmallChatArea() {
    Layout* layout = toolbarControls().layout();
    if (!layout) return true;
    onTap("chatBt", openChat);
    onTap("chatBt2", openChat);
    // The page before must go first, since the next line overwrites the toolbar's handle on it.
    destroyChatPage(toolbar->channelPage);
    toolbar->channelPage = createChatPage(layout);
    // The toolbar before this one may go later than this one comes; it takes only its own page along.
    if (Layer* layer = getUILayerByTag(UITagTable::ChatToolbar, false))
        layer->addDestructorHandler([page = toolbar->channelPage] { destroyChatPage(page); });
    return true;
}

Layout* CreateChatToolLayer(Node* parent) {
    // The parent only decides whether anything happens. The layout returned is looked up by name,
    // not built here, and is null when there is none.
    if (!parent) return nullptr;
    HideChatToolLayerAllItems();
    return toolbarControls().layout();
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
    // Without a main menu this ends before the hiding, so the room controls stay as they were.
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
    // A hall that comes back from the confirming step thus needs no call of its own to take these
    // controls away.
    setVisible(kConfirmControls, false);
}

void ShowConfirmButtons() { setVisible(kConfirmControls, true); }

void ShowPPVEChatButton() { setVisible({"ppveChatButton"}, true); }

void ShowAutoChatItems(RoomKind kind) {
    // autoChat reads the kind at the tap, not here, so the kind set last decides whose players are
    // called.
    toolbar->room = kind;
    onTap("autoChatBtn", autoChat);
    setVisible({"autoChatBtn", "autoChatLabel"}, true);
}

BRIDGE_FUNCTION(CreateChatToolLayer);
BRIDGE_FUNCTION(InitSmallChatArea);
BRIDGE_FUNCTION(InitPPVELayer);
BRIDGE_FUNCTION(InitPPVERoom);
