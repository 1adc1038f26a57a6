/*
 * Keeps the latest notes of each channel and passes new ones on to observers. Sending only posts a
 * request with a sequence number; the reply can bring a refusal, while the text itself comes back
 * as CSNoteShow, which stores and announces it. Senders and observers both install the message
 * handlers through listen(), so no separate start is needed. Reading and adding notes goes through
 * store(), which first drops what belonged to another hero.
 */
#include "Script/Chat/ChatMsg.h"

#include <map>
#include <set>

#include "Script/Chat/ChatLayer.h"
#include "Script/Common/Texts.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/UILayerRouter.h"
#include "host/services/UserData.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr size_t kNotesKept = 10;  // of each channel

struct Channel {
    std::deque<ChatNoteInfo> notes;
    std::map<const void*, NoteNotice> observers;
};

struct ChatDataCenter {
    std::map<std::string, Channel> channels{{kWorldChannel, {}}, {kGuildChannel, {}}, {kPrivateChannel, {}}};
    std::set<int64_t> TempSendNoteList;  // indexes of the sent notes that wait for their reply
    // Numbers sent requests and shown notes alike, so the indexes of notes have gaps: with 5 here,
    // a sent note takes seq 5 and the next note shown gets 6.
    int64_t noteIndex = 0;
    std::optional<ChatPartner> recentChatPlayer;
    PlayerId reader;  // the hero whose notes and partner these are
};
RunState<ChatDataCenter> center;  // outlasts a logout

// What one hero has read is not for the next on this device. The host builds the toolbar, which shows the notes, before
// it tells the logic of a login, so the hero is compared at each use.
ChatDataCenter& store() {
    const PlayerId hero = UserData::getUserId();
    // With no hero set nothing is dropped; the notes go once a different hero is seen. Observers
    // are kept, so open pages stay registered across the change.
    if (hero != PlayerId{} && hero != center->reader) {
        center->reader = hero;
        center->recentChatPlayer.reset();
        for (auto& [name, channel] : center->channels) channel.notes.clear();
    }
    return *center;
}

Channel* findChannel(const std::string& name) {
    auto& channels = store().channels;
    const auto found = channels.find(name);
    return found == channels.end() ? nullptr : &found->second;
}

void onNoteRsp(const Message& reply) {
    // A seq is erased at its first reply, so a second refusal of the same note tells the player
    // nothing.
    const bool waited = reply.has("seq") && store().TempSendNoteList.erase(reply.number("seq")) > 0;
    if (waited && reply.text("succ") == "NOTALLOW") tell("M_BAN_CHAT");
}

void onNoteShow(const Message& shown) {
    Channel* channel = findChannel(shown.text("type"));
    // Notes of an unknown channel and notes that name no player are dropped before they use up an
    // index.
    if (!channel || !namesPlayer(shown, kShortId)) return;
    const bool isOwn = shown.text("name") == UserData::getUserName();
    const ChatNoteInfo note{.noteType = shown.text("type"),
                            .isSend = isOwn,
                            .content = shown.text("content"),
                            .targetId = playerIn(shown, kShortId),
                            .isSystem = shown.flag("system"),
                            .name = isOwn ? shown.text("tname") : shown.text("name"),
                            .noteIndex = store().noteIndex++};
    // Stored before the notices run, so a page created during one of them finds the note in the
    // store. Trimming comes last; until then the channel can hold 11 notes.
    channel->notes.push_back(note);
    for (const auto& [observer, notice] : std::map(channel->observers))  // one may remove another
        if (channel->observers.contains(observer)) notice(note);
    if (channel->notes.size() > kNotesKept) channel->notes.pop_front();
}

// From the first use on, and for good; the bus lists a handler once.
void listen() {
    addMsgCallBack("CSNoteRsp", onNoteRsp);
    addMsgCallBack("CSNoteShow", onNoteShow);
}

bool sendNote(const char* channel, const std::string& content, bool dnd, const std::string& name, Fields request = {}) {
    listen();
    const int64_t index = store().noteIndex++;
    store().TempSendNoteList.insert(index);
    request.insert(request.end(),
                   {{"type", channel}, {"content", content}, {"dnd", dnd}, {"seq", index}, {"name", name}});
    return send_message("CSNoteReq", request);
}
}  // namespace

bool sendWorldNote(const std::string& content, bool dnd) {
    return sendNote(kWorldChannel, content, dnd, UserData::getUserName());
}

bool sendGuildNote(const std::string& content, bool dnd) {
    return sendNote(kGuildChannel, content, dnd, UserData::getUserName());
}

bool sendPersonalNote(const std::string& content, bool dnd, const ChatPartner& recipient) {
    store().recentChatPlayer = recipient;
    return sendNote(kPrivateChannel, content, dnd, recipient.name, fieldsOf(recipient.id, kShortId));
}

std::optional<ChatPartner> getRecentChatPlayer() { return store().recentChatPlayer; }

// The result points into the store, whose content changes with each note and with the hero, so a
// caller has to copy what must last.
const std::deque<ChatNoteInfo>* getNotesStore(const std::string& channel) {
    const Channel* found = findChannel(channel);
    return found ? &found->notes : nullptr;
}

void registerUINoteNotice(const std::string& channel, NoteNotice notice, const void* observer) {
    listen();
    if (Channel* found = findChannel(channel)) found->observers[observer] = std::move(notice);
}

void unregisterUINoteNotice(const void* observer) {
    // One observer may be registered in several channels under the same address, so all of them
    // are searched.
    for (auto& [name, channel] : center->channels) channel.observers.erase(observer);
}

void reqToPrivateChat(PlayerId player, const std::string& name) {
    // The window has to be there first, because startPrivateChat() finds it by a lookup.
    showUILayerByTag(UITagTable::ChatUILayer, true);
    startPrivateChat({player, name});
}
