// One note as a row of rich text.
#pragma once
#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ChatShowPage.h"

class Node;

Node* createChatListItem(const ChatNoteInfo& note, float maxWidth, const ChatPageStyle& style);
