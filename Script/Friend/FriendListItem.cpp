/*
 * Builds the row of one player from his record: portrait, level, name, online text and the two
 * buttons. No handlers are attached here; the caller gets the row and the buttons back for that.
 * Nothing is kept for later updates, so changed data needs a new row.
 */
#include "Script/Friend/FriendListItem.h"

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/HeroPictures.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"

namespace {
constexpr int kFontSize = 28;
constexpr Color3 kNameColor{255, 90, 40}, kOnlineColor{56, 221, 7}, kOfflineColor{155, 155, 155};
constexpr float kHeadScale = 0.6f, kHeadFrameScale = 0.8f;

// Portrait and frame go to the same place, the frame second, each with a scale of its own.
void showHead(const Row& row, int heroClass) {
    const char* place = "map_ui2_FRAME_FRIEND_ICON_PLAYER1";
    row.picture(place, scaled(classHeadIcon(heroClass), kHeadScale));
    row.picture(place, scaled(frameOf(KUI_BIN, "map_ui_FRAME_FRAME_HEADSHOTINBATTLE"), kHeadFrameScale));
}

// Sets text and colour together, so the white that the label was made with does not remain.
void SetOnlineText(RIDUD::UILabelTTF& label, bool online) {
    label.setString(localized(online ? "M_FRIEND_ONLINE_1" : "M_FRIEND_ONLINE_2"));
    label.setColor(online ? kOnlineColor : kOfflineColor);
}
}  // namespace

FriendListItem createFriendListItem(UIScrollList& list, const FriendInfo& player, bool withOnlineText) {
    const Row row = Row::tappable(list, KUI_BIN_2, "map_ui2_FRAME_FRIEND_FRAME_PLAYER1",
                                  "map_ui2_FRAME_FRIEND_FRAME_PLAYER1_SELECTED");
    showHead(row, player.type);
    row.label("map_ui2_FRAME_FRIEND_TEXT_LEVEL_PLAYER1", numbered("Lv ", player.level), {kFontSize, kWhite});
    row.label("map_ui2_FRAME_FRIEND_TEXT_NAME_PLAYER1", player.name, {kFontSize, kNameColor});
    // The label is made in any case and stays empty if the list does not show who is online.
    auto& online = row.label("map_ui2_FRAME_FRIEND_TEXT_ONLINE_PLAYER1", "", {kFontSize, kWhite});
    if (withOnlineText) SetOnlineText(online, player.onlineFlag);
    Button& chat = row.button("chatBt", "map_ui2_FRAME_FRIEND_ICON_CHAT", {"map_ui2_FRAME_FRIEND_ICON_CHAT"});
    Button& more = row.button("moreBt", "map_ui2_FRAME_FRIEND_ICON_MORE",
                              {"map_ui2_FRAME_FRIEND_ICON_MORE", "map_ui2_FRAME_FRIEND_ICON_MORE_CLICKED"});
    row.label("map_ui2_FRAME_FRIEND_ICON_MORE_TEXT", localized("M_FRIEND_MORE"), {kFontSize, kWhite});
    // The result refers to the buttons and does not own them, so it must not be used after they
    // are gone.
    return {row, chat, more};
}
