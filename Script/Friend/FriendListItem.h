// A row of a list of players.
#pragma once
#include "Script/Common/Row.h"
#include "Script/Friend/FriendInfoDataCenter.h"

struct FriendListItem {
    Row row;
    Button &chatButton, &moreButton;
};

FriendListItem createFriendListItem(UIScrollList& list, const FriendInfo& player, bool withOnlineText);
