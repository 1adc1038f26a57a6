#include "Script/Chat/ChatShowPage.h"

#include "Script/Common/notBuiltYet.h"
#include "runtime/Object.h"

Object* createChatShowPage(Layout*, const ChatPageStyle&) {
    notBuiltYet("createChatShowPage");
    auto* page = new Object;
    page->hold();
    return page;
}
void destroyChatShowPage(Object* page) { page->destroy(); }
