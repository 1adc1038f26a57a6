#include "Script/Friend/AddFriendUILayer.h"

#include "Script/Common/notBuiltYet.h"

bool sendAddFriendReq(const std::string&) {
    notBuiltYet("sendAddFriendReq");
    return false;
}
