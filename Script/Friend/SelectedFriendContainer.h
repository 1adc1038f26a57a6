// The panel beside a list of players: the selected one, and the hero's own duel counts.
#pragma once
#include "Script/Common/Controls.h"
#include "Script/Friend/FriendInfoDataCenter.h"

// Each screen's layout holds only some of the panel's controls; the others are passed over.
class SelectedFriendContainer {
public:
    void init(const Controls& layout);
    void setSelectFriend(const FriendInfo& player) const;
    void unselectedFriend() const;
    void showPlayerInfo() const;  // the hero's counts

private:
    void setText(const std::string& label, std::string text) const;
    void setHeadIcon(Sprite* head) const;
    void SetGuild(const std::string& name) const;
    void showGuildCaption(bool shown) const;

    Controls controls_;
};
