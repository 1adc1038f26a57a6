// The items of other players, and which of the players is looked at.
#pragma once
#include <functional>
#include <map>
#include <optional>

#include "Script/Friend/PlayerItem.h"
#include "host/services/UserInfo.h"

// All that is known of one player.
struct PlayerTotalItem {
    int64_t exp = 0;
    int64_t effectiveness = 0;                                // combat power
    std::map<int, PlayerItem> itemList;                       // by position
    const PlayerItem* getEquipItemByPos(int position) const;  // null for an empty one
    int weaponId() const;                                     // of the hero; 0 without one
};
const PlayerTotalItem* getPlayerItems(PlayerId player);  // null while they haven't been fetched

namespace PlayerItemCenter {
void setSelectedPlayer(std::optional<PlayerId> player);
std::optional<PlayerId> getSelectedPlayer();
void clearOtherPlayerItems();  // at logout
}  // namespace PlayerItemCenter

// Each shows the busy overlay until the reply, and tells whether the request went out.
bool sendGetUserItemInfo(PlayerId player);
bool sendCSGetUserAttributesReq(PlayerId player);
bool sendCSGetUserInfoReq(PlayerId player);  // the host reads the reply and keeps the record in UserData

// Replies are read from the first of these calls on. The first function given stays for the run, and is called on a
// later tick than the reply.
void setGetUserItemCallback(std::function<void(PlayerId owner)> callback);  // for each reply, while one is selected
void setGetUserWeaponCallback(std::function<void()> callback);              // for each item reply
void setGetUserAttrCallback(std::function<void()> callback);  // once for all replies of a tick about the selected one
