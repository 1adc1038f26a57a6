/*
 * Keeps the current page of the mailbox and the details of opened mails, and exchanges both with
 * the server. Requests change nothing here; the store changes when a reply arrives, and the
 * handler then tells the mail box what to redraw. Handlers update the store before they call the
 * screen, because the screen reads its rows and details back from it. registerMailCallBack has to
 * run before replies can be handled, and unRegisterMailInfo undoes it.
 */
#include "Script/Mail/MailMsg.h"

#include <algorithm>
#include <optional>

#include "Script/Common/Prices.h"
#include "Script/Mail/MailUILayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/Constants.h"
#include "runtime/bridge/RunState.h"

namespace {
struct MailStore {
    std::map<int64_t, MailInfo> MailInfoList;
    std::vector<MailDetail> MailDetailList;  // of each mail opened since the login
};
RunState<MailStore> store;

MailId idIn(const Message& mail) { return {mail.number("mail_id_high"), mail.number("mail_id_low")}; }
Fields fieldsOf(MailId id) { return {{"mail_id_high", id.high}, {"mail_id_low", id.low}}; }

auto findDetail(MailId id) { return std::ranges::find(store->MailDetailList, id, &MailDetail::id); }

void onMailListRsp(const Message& reply) {
    // The page is replaced, not merged: the screen builds its rows from whatever places the map
    // holds, so old ones must not linger.
    store->MailInfoList.clear();
    for (const Message& entry : reply.messages("base_mails")) {
        // An entry without its place or its mail is skipped; the rest of the page still counts.
        if (!entry.has("index") || !entry.has("mail")) continue;
        const Message mail = entry.message("mail");
        store->MailInfoList[entry.number("index")] = {.id = idIn(mail),
                                                      .mail_status = mail.number("mail_status"),
                                                      .title = mail.text("title"),
                                                      .has_attach = mail.flag("has_attach")};
    }
    freshMailInfoList();
}

void onMailInfoRsp(const Message& reply) {
    if (!reply.has("mail")) return;
    const Message mail = reply.message("mail");
    const MailDetail detail{.id = idIn(mail),
                            .title = mail.text("title"),
                            .from = mail.text("from"),
                            .content = mail.text("content"),
                            .mail_status = mail.number("mail_status"),
                            .items = readItems(mail.messages("items"))};
    store->MailDetailList.push_back(detail);
    showMailDetail(detail);
}

// Either part may be missing: the mail can be off the page, or never opened. A deletion erases the
// detail but leaves the row, marked as deleted, until onMailStatusRsp clears the page.
void keepStatus(MailId id, int64_t status) {
    auto& page = store->MailInfoList;
    const auto row = std::ranges::find(page, id, [](const auto& entry) { return entry.second.id; });
    if (row != page.end()) row->second.mail_status = status;
    const auto detail = findDetail(id);
    if (detail == store->MailDetailList.end()) return;
    if (status == PB_MAIL_STATUS_DEL)
        store->MailDetailList.erase(detail);
    else
        detail->mail_status = status;
}

// One reply can cover several mails. The screen is asked about deleting emptied mails after the
// loop, when the store has all the new statuses, and not at all if the reply also deleted
// something. With several taken mails the last id is passed on.
void onMailStatusRsp(const Message& reply) {
    bool deleted = false;
    std::optional<MailId> taken;
    for (const Message& change : reply.messages("mails")) {
        const MailId id = idIn(change);
        const int64_t status = change.number("new_status");
        if (status == PB_MAIL_STATUS_DEL) deleted = true;
        if (status == PB_MAIL_STATUS_GOT) taken = id;
        keepStatus(id, status);
        setCurrentMailStatus(id, status);
    }
    if (deleted) {  // the later mails have moved up
        // Until the new page arrives the store has no rows, so a tap on a row still drawn finds no
        // mail and does nothing.
        store->MailInfoList.clear();
        sendGetMailListReq(mailRangeOnShow());
    } else if (taken) {
        onReceiveAttachmentGot(*taken);
    }
}

constexpr std::pair<const char*, void (*)(const Message&)> kHandlers[] = {
    {"CSGetMailListRsp", onMailListRsp}, {"CSGetMailInfoRsp", onMailInfoRsp}, {"CSSetMailStatusRsp", onMailStatusRsp}};
}  // namespace

const std::map<int64_t, MailInfo>& getMailInfoList() { return store->MailInfoList; }

// The pointer leads into a vector and can go stale as soon as a detail is added or erased. Use it
// at once and keep the id, as the mail box does.
const MailDetail* getMailDetailById(MailId id) {
    const auto detail = findDetail(id);
    return detail == store->MailDetailList.end() ? nullptr : &*detail;
}

bool sendGetMailListReq(MailRange range) {
    return send_message("CSGetMailListReq", {{"index_start", range.start}, {"index_over", range.over}});
}

bool sendGetMailInfoReq(MailId id) { return send_message("CSGetMailInfoReq", fieldsOf(id)); }

// All the mails travel in one message and get the same status. An empty list would still be sent,
// so callers check for it first.
bool sendSetMailStatusReq(const std::vector<MailId>& mails, int status) {
    std::vector<Fields> changes;
    for (MailId id : mails) changes.emplace_back(fieldsOf(id)).add("new_status", status);
    return send_message("CSSetMailStatusReq", {{"mails", changes}});
}

void registerMailCallBack() {
    for (const auto& [name, handler] : kHandlers) addMsgCallBack(name, handler);
}

// The same table serves adding and removing, so a handler added to it is covered by both.
void unRegisterMailInfo() {
    *store = {};
    for (const auto& [name, handler] : kHandlers) removeMsgCallBack(name, handler);
}
