#include "Script/Chat/ChatPlayerOption.h"

#include "Script/Common/notBuiltYet.h"

void openChatPlayerOption(PlayerId, const std::string&) { notBuiltYet("openChatPlayerOption"); }
void openChatPlayerOption(PlayerId, const std::string&, const PlayerOptionDetails&) {
    notBuiltYet("openChatPlayerOption");
}
