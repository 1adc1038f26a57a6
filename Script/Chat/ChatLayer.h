// What others tell the chat window. It opens by its tag; while it is closed, these do nothing.
#pragma once

struct ChatPartner;

void startPrivateChat(const ChatPartner& partner);  // what is typed goes to the partner; the page stays
void SetPPVEModle();                                // it was opened from a room: the names in its notes lead nowhere
bool isChatInRoomMode();
void closeChatLayer();
