// The player's enemies. One is removed in the pop-up of his row.
#include "Script/Chat/ShieldPlayerCenter.h"
#include "Script/Friend/PlayerListScreen.h"

namespace {
// Requests the whole list again instead of taking out one row. With any number but 1 the list
// stays as it is.
void onEnemyRemoved(const Message& reply) {
    if (reply.number("succ") == 1) FriendInfoDataCenter::requestList(PlayerList::enemies);
}

class EnemiesFriendUILayer : public PlayerListScreen {
public:
    static const ScreenStyle style;

    EnemiesFriendUILayer()
        : PlayerListScreen(
              {.list = PlayerList::enemies, .refresh = refreshIfOpen<EnemiesFriendUILayer>, .showsOnline = true}) {}

private:
    void InitLayer() override {
        PlayerListScreen::InitLayer();
        // The callback is a free function that uses nothing of the screen, so it can still run
        // after the screen has closed.
        setDelEnemyCallBack(onEnemyRemoved);
    }
};

const ScreenStyle EnemiesFriendUILayer::style =
    listStyle(UITagTable::EnemiesFriendUILayer, "enemiesFriend", "enemiesFriendUI");

const Route route{UITagTable::EnemiesFriendUILayer, [] { openScreen<EnemiesFriendUILayer>(); }};
}  // namespace
