// The items of other players, and which of the players is looked at.
#pragma once
#include <map>

#include "host/services/UserInfo.h"

struct PlayerItem {
    int itemId = 0;
};

struct PlayerTotalItem {
    std::map<int, PlayerItem> itemList;                       // by position
    const PlayerItem* getEquipItemByPos(int position) const;  // null for an empty one
};
const PlayerTotalItem* getPlayerItems(PlayerId player);  // null while they haven't been fetched

namespace PlayerItemCenter {
void clearOtherPlayerItems();
}  // namespace PlayerItemCenter
