// The player's mail: its store and its messages. How many mails there are stands in the hero's record.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"

struct MailId {
    int64_t high = 0;  // also the time at which the mail was sent
    int64_t low = 0;
    friend bool operator==(const MailId&, const MailId&) = default;
};

inline bool isUnread(int64_t status) { return status == 0 || status == 1; }  // the others are the PB_MAIL_STATUS_

struct MailInfo {
    MailId id;
    int64_t mail_status = 0;
    std::string title;
    bool has_attach = false;
};

struct MailDetail {
    MailId id;
    std::string title, from, content;
    int64_t mail_status = 0;
    std::vector<ItemPair> items;  // its attachments
};

struct MailRange {  // of places in the mailbox, counted from 1; both ends belong to it
    int64_t start = 0, over = 0;
};

const std::map<int64_t, MailInfo>& getMailInfoList();  // the page that came last, by place in the mailbox
const MailDetail* getMailDetailById(MailId id);        // null until it has been fetched

bool sendGetMailListReq(MailRange range);
bool sendGetMailInfoReq(MailId id);
bool sendSetMailStatusReq(const std::vector<MailId>& mails, int status);

void registerMailCallBack();
void unRegisterMailInfo();  // also forgets the mail
