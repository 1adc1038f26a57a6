// The side of the mail box that shows one mail in full.
#pragma once
#include "Script/Common/Controls.h"
#include "Script/Mail/MailMsg.h"

void drawMailDetail(const Controls& box, const MailDetail* mail);  // null clears it
void setAlreadyGot(const Controls& box, bool taken);
