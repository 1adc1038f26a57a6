#include "Script/Chat/ChatShowPage.h"

#include "Script/Common/notBuiltYet.h"

Object* createChatShowPage(Layout*, const ChatPageStyle&) {
    notBuiltYet("createChatShowPage");
    return nullptr;
}
void destroyChatShowPage(Object*) { notBuiltYet("destroyChatShowPage"); }
