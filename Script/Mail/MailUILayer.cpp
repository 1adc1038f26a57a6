/*
 * Shows the mailbox four rows at a time, with one mail in full beside them. A list reply arrives
 * through freshMailInfoList, which fills the rows and selects the first; select draws the detail
 * from the store or requests it, and the reply comes back through showMailDetail. Reading, taking
 * and deleting just send a status request, and the buttons and icons follow when the reply reaches
 * setCurrentMailStatus. The functions at the end pass the store's calls on to the open screen.
 */
#include "Script/Mail/MailUILayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Mail/MailDetailPanel.h"
#include "host/services/UserData.h"

namespace {
constexpr int64_t kRows = 4;

int64_t totalMails() { return UserData::GetUserInfo().m_totalMailNum; }

bool isEmptied(int64_t status) { return status == PB_MAIL_STATUS_GOT; }
bool canBeTaken(int64_t status) { return status != PB_MAIL_STATUS_GOT && status != PB_MAIL_STATUS_DEL; }

// Only the page in the store is searched, so taking all attachments means those of the rows on
// show, not of the whole mailbox.
std::vector<MailId> mailsWithAttachments(bool (*fits)(int64_t status)) {  // of the page
    std::vector<MailId> mails;
    for (const auto& [index, mail] : getMailInfoList())
        if (mail.has_attach && fits(mail.mail_status)) mails.push_back(mail.id);
    return mails;
}

class MailUILayer : public Screen {
public:
    static const ScreenStyle style;

    MailRange range() const { return range_; }

    void freshMailInfoList() {
        // The selection goes first: with no row selected, clearing the detail cannot touch the
        // icon of a row that belonged to the old page.
        highlight(0);
        showMailDetail(nullptr);
        mailIndexes_.clear();
        // The map runs in ascending order of place, so row 1 gets the lowest. Should a reply hold
        // more than four mails, the rest are left out.
        for (const auto& [index, mail] : getMailInfoList())
            if (std::ssize(mailIndexes_) < kRows) mailIndexes_.push_back(index);
        // The range comes from the mails that really arrived, not from what was asked for. The
        // page buttons, the page number and the next paging request all build on it.
        range_ = mailIndexes_.empty() ? MailRange{} : MailRange{mailIndexes_.front(), mailIndexes_.back()};
        for (int row = 1; row <= kRows; ++row) showOneMailBasicInfo(row);
        setPageButtonStatus();
        // This needs the rows filled above. On an empty page row 1 has no mail, and nothing is
        // selected.
        select(1);
        showPageNum();
    }

    void showMailDetail(const MailDetail* mail) {
        // The id is set before the status call below, which compares against it to tell whether
        // the shown mail is meant. For null it becomes 0 and 0, and the status 0 resets the panel
        // to not taken.
        currentMail_ = mail ? mail->id : MailId{};
        drawMailDetail(*this, mail);
        setCurrentMailStatus(currentMail_, mail ? mail->mail_status : 0);
    }

    // For the shown mail this updates the take button and the icon of the selected row. Any other
    // mail can at most have its icon changed.
    void setCurrentMailStatus(MailId id, int64_t status) {
        if (id != currentMail_) return setNotCurrentMailStatus(id, status);
        setAlreadyGot(*this, isEmptied(status));
        if (!isUnread(status) && selectedRow_ != 0) showIcon(selectedRow_, status);
    }

    // The reply does not tell a single take from a take of the page, so take_ decides. For a page
    // the mails are gathered from the store, which by now holds the new statuses; mails on the
    // page emptied earlier are offered too.
    void onReceiveAttachmentGot(MailId taken) {
        if (take_ == Take::one) askToDelete("M_MESSAGE_DELETED_TIPS_3", {taken});
        if (take_ == Take::page) askToDelete("M_MESSAGE_DELETED_TIPS_4", mailsWithAttachments(isEmptied));
    }

private:
    enum class Take { none, one, page };

    void InitLayer() override {
        for (int row = 1; row <= kRows; ++row) {
            onTap(numbered("mailBt", row), [this, row] { select(row); });
            // The row buttons stay hidden until a page arrives and fills them.
            setVisible(numbered("mailBt", row), false);
        }
        onTap("closeBt", [this] { destroy(); });
        onTap("getBt", [this] { take(Take::one, {currentMail_}); });
        onTap("getALLBt", [this] { take(Take::page, mailsWithAttachments(canBeTaken)); });
        onTap("deleteBt", [this] { deleteCurrentMail(); });
        onTap("NextPageBt", [this] { askForNextPage(); });
        onTap("LastPageBt", [this] { askForPreviousPage(); });
        picture("alreadyGotPic").setSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_ALREADYGOT"));
        setVisible({"getBt", "deleteBt", "alreadyGotPic"}, false);
        InitCurrentMail();
    }

    void InitCurrentMail() {
        if (totalMails() > 0) {
            // A provisional range lets the page buttons be right before the reply: 3 mails give 1
            // to 3, 9 give 1 to 4. Without mails nothing is sent and the range stays 0 to 0, which
            // hides both buttons.
            range_ = {1, std::min(totalMails(), kRows)};
            sendGetMailListReq(range_);
        }
        setPageButtonStatus();
    }

    void askForNextPage() const {
        // With 6 mails and 1 to 4 on show, 2 remain and the request is for 5 to 6. The range
        // itself changes when the reply comes.
        const int64_t remaining = std::min(minus(totalMails(), range_.over), kRows);
        if (remaining > 0) sendGetMailListReq({range_.over + 1, range_.over + remaining});
    }

    void askForPreviousPage() const {
        // From 5 to 6 this goes back to 1 to 4. The lower limit of 1 holds when fewer than four
        // places lie before the page.
        const int64_t first = std::max<int64_t>(minus(range_.start, kRows), 1);
        sendGetMailListReq({first, first + std::min(totalMails(), kRows - 1)});
    }

    void setPageButtonStatus() const {
        setVisible("NextPageBt", range_.over < totalMails());
        setVisible("LastPageBt", range_.start > 1);
    }

    void showPageNum() const {
        // Rounded up, so 9 mails make (9 + 3) / 4 = 3 pages. A page that starts at 5 is number 5 /
        // 4 + 1 = 2 and reads 2/3.
        const int64_t pages = (totalMails() + kRows - 1) / kRows;
        label("pageNumLabel").setString(pages > 0 ? fillText("%d/%d", {range_.start / kRows + 1, pages}) : "");
    }

    // Null for an empty row, and for every row between a deletion and the page that follows it.
    const MailInfo* mailIn(int row) const {
        // Rows count from 1 and mailIndexes_ from 0. The list holds places, not pointers, so each
        // lookup goes to the store as it is now.
        if (row > std::ssize(mailIndexes_)) return nullptr;
        const auto mail = getMailInfoList().find(mailIndexes_[row - 1]);
        return mail == getMailInfoList().end() ? nullptr : &mail->second;
    }

    void showOneMailBasicInfo(int row) const {
        const MailInfo* mail = mailIn(row);
        setVisible({numbered("mailBt", row), numbered("mailIcon", row), numbered("mailText", row)}, mail != nullptr);
        if (!mail) return;
        showIcon(row, mail->mail_status);
        label(numbered("mailText", row)).setString(mail->title);
    }

    void showIcon(int row, int64_t status) const {
        const char* frame =
            isUnread(status) ? "map_ui_system_icon_FRAME_ICON_MAIL_NEW" : "map_ui_system_icon_FRAME_ICON_MAIL_OPEN";
        picture(numbered("mailIcon", row)).setSprite(frameOf(KICON_BIN, frame));
    }

    void setNotCurrentMailStatus(MailId id, int64_t status) const {
        // A read status often concerns a mail whose detail is still on its way, so it is not yet
        // the shown one. Its row is found by id; a mail that is on no row changes nothing.
        if (status != PB_MAIL_STATUS_READ && status != PB_MAIL_STATUS_GOT) return;
        for (int row = 1; row <= kRows; ++row)
            if (const MailInfo* mail = mailIn(row); mail && mail->id == id) showIcon(row, status);
    }

    void highlight(int selected) {
        selectedRow_ = selected;
        for (int row = 1; row <= kRows; ++row) button(numbered("mailBt", row)).setSelected(row == selected);
    }

    void select(int row) {
        const MailInfo* mail = mailIn(row);
        if (!mail) return;
        highlight(row);
        if (const MailDetail* detail = getMailDetailById(mail->id))
            showMailDetail(detail);
        else
            sendGetMailInfoReq(mail->id);
        // The row keeps its unread icon until the server confirms. A mail already read or taken
        // sends no second request.
        if (isUnread(mail->mail_status)) sendSetMailStatusReq({mail->id}, PB_MAIL_STATUS_READ);
    }

    void take(Take mode, const std::vector<MailId>& mails) {
        // An empty list sends nothing and leaves take_ as it was, so a reply still under way keeps
        // its meaning.
        if (mails.empty()) return;
        take_ = mode;
        sendSetMailStatusReq(mails, PB_MAIL_STATUS_GOT);
    }

    void deleteCurrentMail() {
        // No detail is found while nothing is shown, and the tap does nothing. Otherwise the
        // question comes up only if attachments would be lost; a mail without any, or already
        // emptied, is deleted at once.
        const MailDetail* mail = getMailDetailById(currentMail_);
        if (!mail) return;
        if (!isEmptied(mail->mail_status) && !mail->items.empty())
            askToDelete("M_MESSAGE_DELETED_TIPS_2", {mail->id});
        else
            sendSetMailStatusReq({mail->id}, PB_MAIL_STATUS_DEL);
    }

    // The question stays with these mails, whatever a reply brings on show before it is answered.
    void askToDelete(const char* question, std::vector<MailId> mails) {
        // The ids are moved into the callback and the screen is not captured, so the answer still
        // works after the mail box has closed.
        ask(localized(question), [mails = std::move(mails)] {
            if (!mails.empty()) sendSetMailStatusReq(mails, PB_MAIL_STATUS_DEL);
        });
    }

    MailRange range_;
    std::vector<int64_t> mailIndexes_;  // of the rows
    int selectedRow_ = 0;               // from 1
    MailId currentMail_;                // the one shown in full
    Take take_ = Take::none;            // what was asked for last
};

const ScreenStyle MailUILayer::style{.tag = UITagTable::MailUI,
                                     .file = "MailUI",
                                     .layout = "MailUI",
                                     .zOrder = 10,
                                     .onStack = true,
                                     .closesOn = ClosesOn::nothing};
}  // namespace

void openMailUILayer() { openScreen<MailUILayer>(); }

void freshMailInfoList() {
    if (auto box = findScreen<MailUILayer>()) box->freshMailInfoList();
}

void showMailDetail(const MailDetail& mail) {
    if (auto box = findScreen<MailUILayer>()) box->showMailDetail(&mail);
}

void setCurrentMailStatus(MailId id, int64_t status) {
    if (auto box = findScreen<MailUILayer>()) box->setCurrentMailStatus(id, status);
}

void onReceiveAttachmentGot(MailId taken) {
    if (auto box = findScreen<MailUILayer>()) box->onReceiveAttachmentGot(taken);
}

MailRange mailRangeOnShow() {
    // The range is that of the last page drawn, even if the store has been cleared since;
    // onMailStatusRsp relies on this to ask for the same places again.
    const auto box = findScreen<MailUILayer>();
    return box ? box->range() : MailRange{};
}
