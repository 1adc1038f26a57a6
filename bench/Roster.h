// The large reply: a roster of companions, as the server sends it after login.
#pragma once
#include <cstdint>

#include "runtime/Files.h"

inline constexpr const char* kRosterReply = "CSGetFairyListRsp";

bytes rosterReply(int companions);  // the sample hero's
const bytes& largeReply();

void parseLargeReply();           // the unit of time
int64_t readLargeReplyOnArena();  // gives the sum of the fields that it reads
