#include "Script/Friend/FriendListItem.h"

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/HeroPictures.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"

namespace {
constexpr int kFontSize = 28;
constexpr Color3 kNameColor{255, 90, 40}, kOnlineColor{56, 221, 7}, kOfflineColor{155, 155, 155};

void showHeadPart(const Row& row, Sprite* part, float scale) {
    if (row.put("map_ui2_FRAME_FRIEND_ICON_PLAYER1", part)) part->setScale(scale, scale);
}

void showOnlineText(const Row& row, bool online) {
    row.label("map_ui2_FRAME_FRIEND_TEXT_ONLINE_PLAYER1", localized(online ? "M_FRIEND_ONLINE_1" : "M_FRIEND_ONLINE_2"),
              {kFontSize, online ? kOnlineColor : kOfflineColor});
}
}  // namespace

FriendListItem createFriendListItem(UIScrollList& list, const FriendInfo& player, bool withOnlineText) {
    const Row row = Row::tappable(list, KUI_BIN_2, "map_ui2_FRAME_FRIEND_FRAME_PLAYER1",
                                  "map_ui2_FRAME_FRIEND_FRAME_PLAYER1_SELECTED");
    showHeadPart(row, classHeadIcon(player.type), 0.6f);
    showHeadPart(row, frameOf(KUI_BIN, "map_ui_FRAME_FRAME_HEADSHOTINBATTLE"), 0.8f);
    row.label("map_ui2_FRAME_FRIEND_TEXT_LEVEL_PLAYER1", numbered("Lv ", player.level), {kFontSize, kWhite});
    row.label("map_ui2_FRAME_FRIEND_TEXT_NAME_PLAYER1", player.name, {kFontSize, kNameColor});
    if (withOnlineText) showOnlineText(row, player.onlineFlag);
    Button& chat = row.button("chatBt", "map_ui2_FRAME_FRIEND_ICON_CHAT", {"map_ui2_FRAME_FRIEND_ICON_CHAT"});
    Button& more = row.button("moreBt", "map_ui2_FRAME_FRIEND_ICON_MORE",
                              {"map_ui2_FRAME_FRIEND_ICON_MORE", "map_ui2_FRAME_FRIEND_ICON_MORE_CLICKED"});
    row.label("map_ui2_FRAME_FRIEND_ICON_MORE_TEXT", localized("M_FRIEND_MORE"), {kFontSize, kWhite});
    return {row, chat, more};
}
