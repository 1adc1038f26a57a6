// The lists of friends, enemies, nearby and red-named players.
#pragma once

namespace FriendInfoDataCenter {
void clearFriendInfo();
}  // namespace FriendInfoDataCenter
