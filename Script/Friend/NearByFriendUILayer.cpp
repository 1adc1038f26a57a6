// The players near the hero: the screen behind the HUD's friend button.
#include "Script/Friend/PlayerListScreen.h"
#include "host/services/XLogicManager.h"

namespace {
// Shows the nearby players on the shared list screen, and asks for three player attributes about
// duels each time its route opens it.
class NearByFriendUILayer : public PlayerListScreen {
public:
    static const ScreenStyle style;

    NearByFriendUILayer()
        : PlayerListScreen({.list = PlayerList::nearby, .refresh = refreshIfOpen<NearByFriendUILayer>}) {}
};

const ScreenStyle NearByFriendUILayer::style =
    listStyle(UITagTable::NearByFriendUILayer, "nearByFriendUI", "nearByFriendUI");

void openNearByFriendUILayer() {
    // The requests go out before the screen opens, and nothing here waits for their replies.
    for (int attribute : {PB_ATTR_PLAYER_PVP_DUEL_TIMES, PB_ATTR_PLAYER_PVP_DUELED_TIMES, PB_ATTR_PLAYER_PVP_RED})
        XLogicManager::sharedManager()->reqPlayerAttributes(attribute);
    openScreen<NearByFriendUILayer>();
}

const Route route{UITagTable::NearByFriendUILayer, openNearByFriendUILayer};
}  // namespace
