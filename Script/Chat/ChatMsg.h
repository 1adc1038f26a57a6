// The notes of the chat: their store and their messages. The channels are "WORLD", "PARTY" (the guild) and "PM".
#pragma once
#include <cstdint>
#include <deque>
#include <functional>
#include <optional>
#include <string>

#include "host/services/UserInfo.h"

inline constexpr const char *kWorldChannel = "WORLD", *kGuildChannel = "PARTY", *kPrivateChannel = "PM";

struct ChatNoteInfo {
    std::string noteType;  // its channel
    bool isSend = true;    // the hero wrote it
    std::string content;
    PlayerId targetId;  // whom a tap on the name is about
    bool isSystem = false;
    std::string name;       // of its sender; on the hero's own notes, of their target
    int64_t noteIndex = 0;  // grows from note to note, across the channels
};

struct ChatPartner {
    PlayerId id;
    std::string name;
};

// A note reaches the store only when the server shows it back.
bool sendWorldNote(const std::string& content, bool dnd);
bool sendGuildNote(const std::string& content, bool dnd);
bool sendPersonalNote(const std::string& content, bool dnd, const ChatPartner& recipient);
std::optional<ChatPartner> getRecentChatPlayer();  // to whom the hero wrote last

const std::deque<ChatNoteInfo>* getNotesStore(const std::string& channel);  // oldest first; null for no channel

// An observer has one function for each channel.
using NoteNotice = std::function<void(const ChatNoteInfo&)>;
void registerUINoteNotice(const std::string& channel, NoteNotice notice, const void* observer);
void unregisterUINoteNotice(const void* observer);

void reqToPrivateChat(PlayerId player, const std::string& name);  // opens the chat window for a talk with the player
