// The mail box.
#pragma once
#include "Script/Mail/MailMsg.h"

void openMailUILayer();

// What the store tells it; while it is closed, these do nothing.
void freshMailInfoList();
void showMailDetail(const MailDetail& mail);
void setCurrentMailStatus(MailId id, int64_t status);
void onReceiveAttachmentGot(MailId taken);  // offers to delete what was emptied
MailRange mailRangeOnShow();                // 0 to 0 while it is closed or its page is empty
