// What the host asks about the other players in a level: their weapons, to dress their figures, and their records.
#include <utility>
#include <vector>

#include "Script/Friend/PlayerItemCenter.h"
#include "host/services/LevelManager.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<PlayerId>> ReqPlayerWeaponTable;  // outlasts a logout; the next item reply empties it

// Everyone leaves the queue, also those whose items have not come yet.
void dressWaitingPlayers() {
    LevelLayer* level = LevelManager::sShareInstance()->getCurrentLevelLayer();
    for (PlayerId player : std::exchange(*ReqPlayerWeaponTable, {})) {
        const PlayerTotalItem* items = getPlayerItems(player);
        if (level && items && items->weaponId() != 0) level->EquipOnePlayerWeapon(player.getID(), items->weaponId());
    }
}

// Only here the channel comes before the time.
bool reqPlayerWeapon(int64_t userId, int channelId, int64_t regTime) {
    const PlayerId player = PlayerIdMake(userId, regTime, channelId);
    ReqPlayerWeaponTable->push_back(player);
    setGetUserWeaponCallback(dressWaitingPlayers);
    sendGetUserItemInfo(player);
    return false;
}

void sendGetOtherUserinfo(int64_t userId, int64_t regTime, int channelId) {
    sendCSGetUserInfoReq(PlayerIdMake(userId, regTime, channelId));
}
}  // namespace

MODULE("Script/Friend/OtherPlayerWeapon") {}
MODULE("Script/Friend/playerfunccall") {}
BRIDGE_FUNCTION(reqPlayerWeapon);
BRIDGE_FUNCTION(sendGetOtherUserinfo);
