// The mailbox and the block list of the sample game, which change as the player uses them. Testers may call these too:
//
//   call postMail 0 "Steward" "A gift" "For you." "416001/500;416020/2"    sent 0 days ago; "0" for no attachments
#include <algorithm>
#include <map>
#include <sstream>

#include "Script/Common/Countdown.h"
#include "Script/Common/Prices.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/Mail/MailMsg.h"
#include "client/fields/HeroFields.h"
#include "client/sample/give.h"
#include "host/services/Constants.h"
#include "host/services/Transport.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
struct Mailbox {
    std::vector<MailDetail> mails;  // newest first
    // Counts the mails ever posted, not those still there, so that a deleted mail's number isn't
    // used again.
    int64_t posted = 0;
};
RunState<Mailbox> mailbox;
RunState<std::vector<PlayerId>> blocked;
RunState<std::map<int64_t, std::string>> playerNames;  // by account

// Encodes the fields as the named message and hands it to the client's own handler, as if it had
// arrived from the server.
void reply(const std::string& name, const Fields& fields) {
    MessageHandler::sShareInstance()->receive(name, ProtobufCodec::encode(name, fields));
}

Fields headOf(const MailDetail& mail) {
    return {{"mail_id_high", mail.id.high},
            {"mail_id_low", mail.id.low},
            {"mail_status", mail.mail_status},
            {"title", mail.title}};
}

// The low half of the id is enough, because the counter makes it unique. The pointer goes stale
// once a mail is added or removed.
MailDetail* findMail(int64_t low) {
    const auto mail = std::ranges::find(mailbox->mails, low, [](const MailDetail& each) { return each.id.low; });
    return mail == mailbox->mails.end() ? nullptr : &*mail;
}

void countMails() { setHeroField("m_totalMailNum", std::ssize(mailbox->mails)); }

// Resets the counter as well, so the next mail has number 1 again.
void emptyMailbox() {
    *mailbox = {};
    countMails();
}

void postMail(int daysAgo, const std::string& from, const std::string& title, const std::string& content,
              const std::string& items) {
    // Two days ago is -172800 seconds from now. The high half of the id is thus the time of
    // posting.
    const MailId id{serverTimeIn(times(daysAgo, -24 * 60 * 60)), ++mailbox->posted};
    // Goes to the front whatever its age, so a script has to post the oldest mail first to keep
    // the list in order.
    mailbox->mails.insert(mailbox->mails.begin(), {id, title, from, content, 0, itemPairs(items)});
    countMails();
}

// Both ends count from 1 and are included: 1 to 10 with three mails gives 1, 2 and 3. A range
// beyond the end still gets a reply, with an empty page.
void listMails(int start, int over) {
    std::vector<Fields> page;
    for (int index = std::max(start, 1); index <= over && index <= std::ssize(mailbox->mails); ++index) {
        const MailDetail& mail = mailbox->mails[index - 1];
        Fields head = headOf(mail);
        head.add("has_attach", !mail.items.empty());
        page.push_back({{"index", index}, {"mail", head}});
    }
    reply("CSGetMailListRsp", {{"base_mails", page}});
}

// Leaves the status alone; marking a mail is up to changeMails. An unknown number gets no reply.
void openMail(int low) {
    const MailDetail* mail = findMail(low);
    if (!mail) return;
    std::vector<Fields> items;
    for (const ItemPair& item : mail->items) items.push_back({{"item_id", item.id}, {"item_num", item.count}});
    Fields fields = headOf(*mail);
    fields.insert(fields.end(), {{"from", mail->from}, {"content", mail->content}, {"items", items}});
    reply("CSGetMailInfoRsp", {{"mail", fields}});
}

void changeMails(const std::string& lows, int status) {  // of "[3, 17]"
    std::vector<Fields> changes;
    std::istringstream list(lows);
    // Skips one character, the bracket or comma, before each number; the closing bracket ends the
    // loop, and so does an empty list.
    for (int64_t low; list.ignore() >> low;) {
        MailDetail* mail = findMail(low);
        // A status only ever rises, so claiming a mail again neither pays twice nor appears among
        // the changes.
        if (!mail || mail->mail_status >= status) continue;
        if (status == PB_MAIL_STATUS_GOT) std::ranges::for_each(mail->items, give);
        mail->mail_status = status;
        changes.push_back({{"mail_id_high", mail->id.high}, {"mail_id_low", low}, {"new_status", status}});
    }
    // Waits until the loop is done, when no pointer from findMail is in use. The reply has its own
    // copies of the ids.
    std::erase_if(mailbox->mails, [](const MailDetail& mail) { return mail.mail_status == PB_MAIL_STATUS_DEL; });
    countMails();
    reply("CSSetMailStatusRsp", {{"mails", changes}});
}

void namePlayer(int64_t account, const std::string& name) { (*playerNames)[account] = name; }

// Removes the player first in either case, so blocking him twice leaves one entry, now at the end.
void setBlocked(int64_t account, int64_t regTime, int channel, bool isBlocked) {
    const PlayerId player = PlayerIdMake(account, regTime, channel);
    std::erase(*blocked, player);
    if (isBlocked) blocked->push_back(player);
}

void listBlocked() {
    std::vector<Fields> players;
    for (PlayerId player : *blocked) {
        // Keeps a name given by namePlayer; otherwise account 42 is entered as "Player 42" and
        // stays so until named.
        const auto named = playerNames->try_emplace(player.getID(), "Player " + std::to_string(player.getID()));
        players.emplace_back(fieldsOf(player, kShortId)).add("name", named.first->second);
    }
    reply("CSDndInfoRsp", {{"dnd", players}});
}
}  // namespace

BRIDGE_FUNCTION(emptyMailbox);
BRIDGE_FUNCTION(postMail);
BRIDGE_FUNCTION(listMails);
BRIDGE_FUNCTION(openMail);
BRIDGE_FUNCTION(changeMails);
BRIDGE_FUNCTION(namePlayer);
BRIDGE_FUNCTION(setBlocked);
BRIDGE_FUNCTION(listBlocked);
