#include "Script/Friend/FriendInfoDataCenter.h"

#include "Script/Common/notBuiltYet.h"

void FriendInfoDataCenter::clearFriendInfo() { notBuiltYet("FriendInfoDataCenter::clearFriendInfo"); }
