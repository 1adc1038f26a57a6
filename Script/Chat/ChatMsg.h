// The notes of the chat: their store and their messages.
#pragma once
#include <string>

#include "host/services/UserInfo.h"

bool sendWorldNote(const std::string& content, bool dnd);
void reqToPrivateChat(PlayerId player, const std::string& name);  // opens the chat window for a talk with the player
