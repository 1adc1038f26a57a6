/*
 * Turns one note into a row of coloured text. A system note becomes a single label; a player's
 * note becomes the channel's prefix, a name as a link, and the content. The page's style sets font
 * size and touch priority, while the kind of note sets the wording and colour. A tap on the name
 * leads to the player pop-up.
 */
#include "Script/Chat/ChatListItem.h"

#include "Script/Chat/ChatLayer.h"
#include "Script/Chat/ChatPlayerOption.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "host/services/UserData.h"
#include "host/ui/Widgets.h"

namespace {
constexpr Color3 kSystemColor{255, 198, 118}, kWorldColor{255, 137, 41}, kGuildColor{17, 179, 255},
    kPrivateColor{206, 58, 255};

struct Wording {
    Color3 color;
    std::vector<std::string> beforeName;
    std::string afterName;
};

// A type other than world or guild is worded as private. There the direction matters: a received
// note reads channel, name, LABEL3, content; a sent one reads channel, LABEL1, name, LABEL2,
// content.
Wording wordingOf(const ChatNoteInfo& note) {
    if (note.noteType == kWorldChannel) return {kWorldColor, {localized("M_CHAT_WORLD")}, ": "};
    if (note.noteType == kGuildChannel) return {kGuildColor, {localized("M_CHAT_CONFERENCE")}, ": "};
    const std::string channel = localized("M_CHAT_PRIVATE");
    if (!note.isSend) return {kPrivateColor, {channel}, localized("CHATLISTITEM_LABEL3")};
    return {kPrivateColor, {channel, localized("CHATLISTITEM_LABEL1")}, localized("CHATLISTITEM_LABEL2")};
}

void onNameTapped(PlayerId player, const std::string& name) {
    // The room mode is asked at the tap, not when the row is built, so rows made earlier obey it
    // too. The hero's own id opens nothing.
    if (!isChatInRoomMode() && !player.isEqual(UserData::getUserId())) openChatPlayerOption(player, name);
}

void writeSystemNote(HtmlNode& row, std::string content, int fontSize) {
    std::erase(content, '\\');
    row.addLabel(localized("M_CHAT_SYSTEM") + ":" + content, fontSize, KJLinXin, kSystemColor);
}

// In plain runs: what a player wrote is never read as markup.
void writePlayerNote(HtmlNode& row, const ChatNoteInfo& note, const ChatPageStyle& style) {
    const Wording wording = wordingOf(note);
    for (const std::string& text : wording.beforeName) row.addLabel(text, style.fontSize, KJLinXin, wording.color);
    // The handler takes copies, since the row can outlive the note it was made from.
    const auto onTap = [player = note.targetId, name = note.name](int) { onNameTapped(player, name); };
    row.addHyperLink(note.name, style.fontSize, KJLinXin, kWhite, onTap, style.touchPriority, style.isButtonEnable);
    row.addLabel(wording.afterName + note.content, style.fontSize, KJLinXin, wording.color);
}
}  // namespace

Node* createChatListItem(const ChatNoteInfo& note, float maxWidth, const ChatPageStyle& style) {
    HtmlNode* row = HtmlNode::create(maxWidth);
    row->begin();
    if (note.isSystem)
        writeSystemNote(*row, note.content, style.fontSize);
    else
        writePlayerNote(*row, note, style);
    row->finish();
    return row;
}
