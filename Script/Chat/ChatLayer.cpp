/*
 * Runs the chat window: tabs with lists of notes, a choice of who gets the typed text, and an
 * input box. The visible page and the addressee are separate state, so showing the guild's page
 * does not direct text to the guild. Input passes a debug command check and then goes to the
 * world, the guild or partner_, as channel_ says. Nothing is added to a list here, because notes
 * appear when the chat store announces them. The free functions at the end look the window up at
 * each call, so callers hold no pointer to it.
 */
#include "Script/Chat/ChatLayer.h"

#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ChatPlayerOption.h"
#include "Script/Chat/ChatShowPage.h"
#include "Script/Chat/ShieldLayer.h"
#include "Script/Common/Kit.h"
#include "Script/DebugMgr.h"

namespace {
constexpr int kNoteFontSize = 24, kNamePriority = -135;

struct Page {
    const char *toggle, *container, *list;
    std::vector<std::string> channels;
};
const Page kPages[] = {
    {"channelBt1", "worldChatContainer", "worldChatList", {kWorldChannel, kGuildChannel, kPrivateChannel}},
    {"channelBt3", "guildChatContainer", "guildChatList", {kGuildChannel}},
    {"channelBt2", "personChatContainer", "personChatList", {kPrivateChannel}},
};

enum class SendTo { world, partner, guild };

class ChatLayer : public Screen {
public:
    static const ScreenStyle style;
    // Belongs to this one window: the next one opened starts with false and has to be told again.
    bool isInRoomMode = false;

    void startPrivateChat(const ChatPartner& partner) {
        partner_ = partner;
        selectChannel(SendTo::partner, partner.name);
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("sendChatBt", [this] { sendInput(); });
        onTap("shieldListBt", [] { showUILayerByTag(UITagTable::ShieldLayer, true); });
        onTap("chatChannelBt1", [this] { selectWorld(); });
        onTap("chatChannelBt2", [this] { selectRecentPartner(); });
        onTap("chatChannelBt3", [this] { selectChannel(SendTo::guild, localized("M_CHAT_CONFERENCECHAT")); });
        for (const Page& page : kPages) addPage(page);
        showPage(kPages[0]);
        selectWorld();
    }

    void onClosed(CloseWay) override {
        // Both can be opened from this window but are screens of their own, so they need closing
        // along with it.
        closeChatPlayerOption();
        closeShieldLayer();
    }

    void addPage(const Page& page) {
        // The handler keeps a reference to the page, which stays valid because kPages lives as
        // long as the program. The notes object made below is destroyed at the end of the screen,
        // so that it stops observing the store.
        onTap(page.toggle, [this, &page] { showPage(page); });
        Object* notes = createChatShowPage(
            layout(),
            {.channels = page.channels, .list = page.list, .fontSize = kNoteFontSize, .touchPriority = kNamePriority});
        atEnd([notes] { destroyChatShowPage(notes); });
    }

    void showPage(const Page& shown) {
        // Pages are told apart by address, so the argument has to be an element of kPages; a copy
        // would match none and hide all three.
        for (const Page& page : kPages) {
            button(page.toggle).setSelected(&page == &shown);
            setVisible(page.container, &page == &shown);
        }
    }

    void selectChannel(SendTo channel, const std::string& target) {
        channel_ = channel;
        button("chatChannelBt1").setSelected(channel == SendTo::world);
        button("chatChannelBt2").setSelected(channel == SendTo::partner);
        button("chatChannelBt3").setSelected(channel == SendTo::guild);
        label("chatLabel").setString(target);
    }

    void selectWorld() { selectChannel(SendTo::world, localized("M_CHAT_WORLDCHAT")); }

    void selectRecentPartner() {
        // An empty name counts as no partner, since send() drops a private text that has no named
        // recipient.
        if (const auto recent = getRecentChatPlayer(); recent && !recent->name.empty())
            return startPrivateChat(*recent);
        tell("NOCHATOBJ_TIP");
        button("chatChannelBt2").setSelected(false);
    }

    void sendInput() {
        const std::string text = editBox("chatInput").getString();
        // A text that the debug command check accepts is not sent as chat. The box is emptied in
        // either case.
        if (!DebugMgr::ExecDebugCmd(text)) {
            editBox("chatInput").closeKeyboard();
            if (!text.empty()) send(text);
        }
        editBox("chatInput").setString("");
    }

    void send(const std::string& text) const {
        if (channel_ == SendTo::world)
            sendWorldNote(text, true);
        else if (channel_ == SendTo::guild)
            sendGuildNote(text, true);
        else if (!partner_.name.empty())
            sendPersonalNote(text, true, partner_);
    }

    SendTo channel_ = SendTo::world;
    ChatPartner partner_;
};

const ScreenStyle ChatLayer::style{
    .tag = UITagTable::ChatUILayer, .file = "chatUI", .layout = "chatUILayout", .zOrder = 80};

const Route route{UITagTable::ChatUILayer, [] { openScreen<ChatLayer>(); }};
}  // namespace

void startPrivateChat(const ChatPartner& partner) {
    if (auto window = findScreen<ChatLayer>()) window->startPrivateChat(partner);
}

void SetPPVEModle() {
    if (auto window = findScreen<ChatLayer>()) window->isInRoomMode = true;
}

bool isChatInRoomMode() {
    const auto window = findScreen<ChatLayer>();
    return window && window->isInRoomMode;
}

void closeChatLayer() { closeScreen<ChatLayer>(); }
