#include "Script/Chat/ChatMsg.h"

#include "Script/Common/notBuiltYet.h"

bool sendWorldNote(const std::string&, bool) {
    notBuiltYet("sendWorldNote");
    return false;
}
void reqToPrivateChat(PlayerId, const std::string&) { notBuiltYet("reqToPrivateChat"); }
