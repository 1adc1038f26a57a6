/*
 * Writes a player's data into the controls of a list screen's side panel. init must come first, as
 * it hands over the controls that the other methods write to. Every write goes through a helper
 * that checks whether the layout has the control, so one set of methods serves different layouts.
 * No player is remembered here; the methods are const because only the controls change.
 */
#include "Script/Friend/SelectedFriendContainer.h"

#include "Script/Common/HeroPictures.h"
#include "Script/Common/Texts.h"
#include "host/services/UserData.h"

void SelectedFriendContainer::init(const Controls& layout) {
    controls_ = layout;
    // No guild is known before the first selection, so its caption starts hidden.
    showGuildCaption(false);
}

void SelectedFriendContainer::setSelectFriend(const FriendInfo& player) const {
    setHeadIcon(classPortrait(player.type));
    setText("friendName", player.name);
    setText("friendRankNo", std::to_string(player.rank));
    setText("leftPKNumLabel", std::to_string(player.leftPkNum));
    setText("killedByPlayerNumLabel", std::to_string(player.killedByPlaerNum));
    // The number stands between the localized text and the sign: a killPunishNum of 5 ends in
    // "5%".
    setText("publishNumLabel", localized("M_REDNAME_PENALTY") + std::to_string(player.killPunishNum) + "%");
    setText("killPlayerNumLabel", std::to_string(player.killPlayerNum) + localized("M_REDNAME_4"));
    SetGuild(player.guildName);
}

// Also zeroes the two duel counts, which belong to the hero; showPlayerInfo has to run afterwards
// to bring them back.
void SelectedFriendContainer::unselectedFriend() const {
    setHeadIcon(nullptr);
    for (const char* label : {"friendName", "friendRankNo"}) setText(label, "");
    for (const char* label : {"pvpDuelTimesNumLable", "pvpDueledTimesNumLable", "leftPKNumLabel", "killPlayerNumLabel",
                              "killedByPlayerNumLabel", "publishNumLabel"})
        setText(label, "0");
    SetGuild("");
}

void SelectedFriendContainer::showPlayerInfo() const {
    const UserInfo& hero = UserData::GetUserInfo();
    setText("pvpDuelTimesNumLable", std::to_string(hero.m_pvpDuelTimesNum));
    setText("pvpDueledTimesNumLable", std::to_string(hero.m_pvpDueledTimesNum));
}

void SelectedFriendContainer::setText(const std::string& label, std::string text) const {
    if (controls_.has(label)) controls_.label(label).setString(std::move(text));
}

void SelectedFriendContainer::setHeadIcon(Sprite* head) const {
    if (controls_.has("headIcon")) controls_.picture("headIcon").setSprite(head);
}

// Caption and name change together, so an empty name leaves no caption standing alone.
void SelectedFriendContainer::SetGuild(const std::string& name) const {
    setText("guildLabel", name);
    showGuildCaption(!name.empty());
}

void SelectedFriendContainer::showGuildCaption(bool shown) const {
    if (controls_.has("sociatyText")) controls_.setVisible("sociatyText", shown);
}
