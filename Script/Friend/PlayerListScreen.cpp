/*
 * Fills a list of players, keeps one of them selected and shows that one in the detail panel.
 * InitLayer registers the screen's refresh function and requests the list; each refresh runs
 * resetList, which rebuilds the rows from the data centre and selects the first. Rows hold only
 * player ids, and a tap looks the player up again. Derived screens hook in through onSelected and
 * onRefreshTapped.
 */
#include "Script/Friend/PlayerListScreen.h"

#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ChatPlayerOption.h"
#include "Script/Friend/FriendListItem.h"

using FriendInfoDataCenter::getSignleFriendInfo;

namespace {
struct Tab {
    const char* button;
    int tag;
};
// The tap handlers keep references to these entries, so the table must live as long as the
// program.
constexpr Tab kTabs[] = {{"friendListBtn", UITagTable::FriendUILayer},
                         {"nearByFriendBtn", UITagTable::NearByFriendUILayer},
                         {"redFriendBtn", UITagTable::RedFriendUILayer},
                         {"enemiesBtn", UITagTable::EnemiesFriendUILayer}};

void chatWith(PlayerId player) {
    if (const FriendInfo* info = getSignleFriendInfo(player)) reqToPrivateChat(player, info->name);
}
}  // namespace

void PlayerListScreen::InitLayer() {
    onTap("closeBt", [this] { destroy(); });
    if (has("friendUpdateBt")) onTap("friendUpdateBt", [this] { onRefreshTapped(); });
    // A tab leaves the closing of this screen to the host's broadcast.
    for (const Tab& tab : kTabs)
        if (tab.tag != style().tag) onTap(tab.button, [&tab] { showUILayerByTag(tab.tag, true); });
    // The panel is set up before the list is requested, because a refresh writes into it.
    detailInfoContainer_.init(*this);
    FriendInfoDataCenter::setListCallback(mode_.list, mode_.refresh);
    FriendInfoDataCenter::requestList(mode_.list);
}

void PlayerListScreen::onRefreshTapped() { FriendInfoDataCenter::requestList(mode_.list); }

// The selection isn't carried over: after a refresh the first row is selected, whoever was
// selected before.
void PlayerListScreen::resetList() {
    if (mode_.emptiesPanel) detailInfoContainer_.unselectedFriend();
    list("friendList").clearChildrens();
    selectedPlayer_.reset();
    for (const FriendInfo& player : FriendInfoDataCenter::getList(mode_.list)) addRow(player);
    // Has to follow unselectedFriend, which sets the hero's duel counts to 0 along with the rest.
    detailInfoContainer_.showPlayerInfo();
}

void PlayerListScreen::addRow(const FriendInfo& player) {
    const FriendListItem item = createFriendListItem(list("friendList"), player, mode_.showsOnline);
    const Row& row = item.row;
    onTap(row.self(), row.ifInView([this, row, id = player.id] { setSelectedItem(row, id); }));
    // The id is captured and not the reference, as the list may have changed by the time of the
    // tap; a player who is no longer found is passed over.
    onTap(item.chatButton, row.ifInView([id = player.id] { chatWith(id); }));
    onTap(item.moreButton, row.ifInView([this, id = player.id] { showOptions(id); }));
    // resetList has emptied the selection, so the first row added takes it and the later ones find
    // it set.
    if (!selectedPlayer_) setSelectedItem(row, player.id);
}

// The highlight and the id move in any case; the panel and onSelected follow only if the player is
// still found.
void PlayerListScreen::setSelectedItem(const Row& row, PlayerId player) {
    highlight_.moveTo(row);
    selectedPlayer_ = player;
    if (const FriendInfo* info = getSignleFriendInfo(player)) {
        detailInfoContainer_.setSelectFriend(*info);
        onSelected(player);
    }
}

void PlayerListScreen::showOptions(PlayerId player) const {
    if (const FriendInfo* info = getSignleFriendInfo(player))
        openChatPlayerOption(
            player, info->name,
            {.level = info->level, .strength = info->strength, .isEnemy = mode_.list == PlayerList::enemies});
}
