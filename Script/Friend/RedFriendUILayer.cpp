// The red-named players near the hero, and how long the selected one's name stays red.
#include <algorithm>
#include <set>

#include "Script/Common/playerOnTheWire.h"
#include "Script/Friend/PlayerListScreen.h"

namespace {
std::string redNameTimeText(int seconds) {
    constexpr int kMostHours = 999;
    if (seconds <= 0) return "0";
    return fillText("%02d:%02d:%02d", {std::min(seconds / 3600, kMostHours), seconds % 3600 / 60, seconds % 60});
}

class RedFriendUILayer : public PlayerListScreen {
public:
    static const ScreenStyle style;

    RedFriendUILayer() : PlayerListScreen({.list = PlayerList::redNamed, .refresh = refreshIfOpen<RedFriendUILayer>}) {}

private:
    void InitLayer() override {
        PlayerListScreen::InitLayer();
        onMessageForTheRun<RedFriendUILayer, &RedFriendUILayer::onRedNameTime>("CSGetRednameTimeRsp");
    }

    void onRefreshTapped() override {
        expired_.clear();
        PlayerListScreen::onRefreshTapped();
    }

    void onSelected(PlayerId player) override {
        asked_ = player;
        send_message("CSGetRednameTimeReq", fieldsOf(player, kEnemyId));
    }

    void onRedNameTime(const Message& reply) {
        if (const int64_t seconds = reply.number("time"); seconds > 0) {
            expired_.erase(asked_);
            countdown(TIMER_RED_NAME_REMAIN, serverTimeIn(seconds), [this](int left) { showTimeLeft(left); });
        } else if (expired_.insert(asked_).second) {
            FriendInfoDataCenter::requestList(PlayerList::redNamed);
        }
    }

    void showTimeLeft(int seconds) {
        label("redNameTimeNumLabel").setString(redNameTimeText(seconds));
        if (seconds == 0) FriendInfoDataCenter::requestList(PlayerList::redNamed);
    }

    PlayerId asked_;  // the reply doesn't say whose time it tells
    // Each new list asks for a time, so a player whose time is up may ask for a new list only once.
    std::set<PlayerId> expired_;
};

const ScreenStyle RedFriendUILayer::style = listStyle(UITagTable::RedFriendUILayer, "redFriendUI", "redFriendUI");

const Route route{UITagTable::RedFriendUILayer, [] { openScreen<RedFriendUILayer>(); }};
}  // namespace
