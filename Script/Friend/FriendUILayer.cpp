// The player's friends.
#include "Script/Common/playerOnTheWire.h"
#include "Script/Friend/AddFriendUILayer.h"
#include "Script/Friend/PlayerListScreen.h"

namespace {
// Looks for the record only when the question is answered, since a list reply may have come in the
// meantime. If the player has no record by then, nothing is sent.
void deleteFriend(PlayerId player) {
    if (FriendInfoDataCenter::getSignleFriendInfo(player)) send_message("CSDelPartnerReq", fieldsOf(player, kShortId));
}

// The row is not removed here: a success requests the list again, and its reply brings the rows up
// to date. A failure only tells the player.
bool onFriendDeleted(const Message& reply) {
    const bool deleted = reply.flag("succ");
    tell(deleted ? "FRIEND_LAYER_TIP1" : "FRIEND_LAYER_TIP2");
    if (deleted) FriendInfoDataCenter::requestList(PlayerList::friends);
    return true;
}

class FriendUILayer : public PlayerListScreen {
public:
    static const ScreenStyle style;

    FriendUILayer()
        : PlayerListScreen({.list = PlayerList::friends,
                            .refresh = refreshIfOpen<FriendUILayer>,
                            .showsOnline = true,
                            .emptiesPanel = true}) {}

private:
    void InitLayer() override {
        addMsgCallBack("CSDelPartnerRsp", onFriendDeleted);  // outlives the screen
        PlayerListScreen::InitLayer();
        onTap("addFriendBt", [] { showUILayerByTag(UITagTable::AddFriendUILayer, true); });
        onTap("deleteFriendBt", [this] { askToDelete(); });
    }

    // The add-friend dialog is a screen of its own and would otherwise stay open, whichever way
    // this one closes.
    void onClosed(CloseWay) override { closeAddFriendUILayer(); }

    // A list reply may move the selection while the question is open.
    void askToDelete() {
        const std::string question = LanguageLocalization::GetLocalization("M_FRIEND_DELETE1", "SimpleChinese");
        // Without a selected player no question appears. The id is copied, so a yes deletes the
        // player who was asked about, even if another is selected by then.
        if (const auto player = selectedPlayer()) ask(question, [asked = *player] { deleteFriend(asked); });
    }
};

const ScreenStyle FriendUILayer::style = listStyle(UITagTable::FriendUILayer, "friendUI", "friendLayout");

const Route route{UITagTable::FriendUILayer, [] { openScreen<FriendUILayer>(); }};
}  // namespace
