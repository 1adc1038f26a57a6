#include "Script/Chat/ChatMsg.h"

#include "Script/Common/notBuiltYet.h"
#include "Script/NetWork/MsgDispatcher.h"

bool sendWorldNote(const std::string& content, bool dnd) {
    notBuiltYet("the note store");
    return send_message("CSNoteReq", {{"type", "WORLD"}, {"content", content}, {"dnd", dnd}});
}
void reqToPrivateChat(PlayerId, const std::string&) { notBuiltYet("reqToPrivateChat"); }
