/*
 * Draws one mail in full, or clears the panel when there is none. drawMailDetail replaces every
 * label and both lists, so nothing of the previous mail stays. setAlreadyGot has to run after it,
 * because both set the visibility of getBt and the later call must win.
 */
#include "Script/Mail/MailDetailPanel.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyLuaInterface.h"

namespace {
constexpr int kAttachmentPriority = -132;

std::string dateText(int64_t time) {
    const Date date = GameApi::GetTimeBySec(time);
    return fillText("%d-%d-%d", {date.year, date.month, date.day});
}

void showContent(UIScrollList& list, const std::string& content) {
    list.clearChildrens();
    list.scrollToStart();
    // An empty text stops here, after the previous mail's text has been cleared.
    if (content.empty()) return;
    auto* text = RIDUD::UILabelTTF::create(content, KJLinXin, 24, {list.getViewSize().width / uiScale(), 0});
    list.AddBaseItem(text->getContentSize(), text);
}

Sprite* companionIcon(int id) { return G_GetIsFairyById(id) ? fairyIcon(id) : nullptr; }

void showAttachMent(UIScrollList& list, const std::vector<ItemPair>& items) {
    const char* frame = "map_ui2_FRAME_MAIL_FRAME_ATTACHMENT1";
    list.clearChildrens();
    for (const ItemPair& item : items) {
        Button& slot = Row::tappable(list, KUI_BIN_2, frame, frame, kAttachmentPriority).self();
        showItem(slot, item, {.fontSize = 20});
        // This comes after showItem so that a companion's own icon has the last word; for other
        // items the slot stays as showItem left it.
        if (Sprite* icon = companionIcon(toInt(item.id))) slot.setIconSprite(icon);
    }
    list.scrollToStart();
}
}  // namespace

void drawMailDetail(const Controls& box, const MailDetail* mail) {
    // The empty MailDetail takes the place of null, so the same lines clear the labels and lists.
    // The date needs its own check, since time 0 would still print as a date.
    const MailDetail none;
    const MailDetail& shown = mail ? *mail : none;
    box.label("mailTitle").setString(shown.title);
    box.label("mailTimeLable").setString(mail ? dateText(shown.id.high) : "");
    box.label("mailSender2Lable").setString(shown.from);
    showContent(box.list("mailContentList"), shown.content);
    showAttachMent(box.list("mailAttachmentList"), shown.items);
    box.setVisible({"attachmentLable", "mailAttachmentList", "getBt"}, !shown.items.empty());
    box.setVisible("deleteBt", mail != nullptr);
}

void setAlreadyGot(const Controls& box, bool taken) {
    box.setVisible("alreadyGotPic", taken);
    box.button("getBt").setEnabled(!taken);
    // A taken mail shows the disabled button even if its item list is empty. Otherwise the
    // visibility set by drawMailDetail stands.
    if (taken) box.setVisible("getBt", true);
}
