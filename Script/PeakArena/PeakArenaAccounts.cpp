#include "Script/PeakArena/PeakArenaAccounts.h"

#include "Script/Common/notBuiltYet.h"

void openPeakArenaAccounts(const Message&) { notBuiltYet("openPeakArenaAccounts"); }
void openPeakArenaAccountsFinal(const Message&) { notBuiltYet("openPeakArenaAccountsFinal"); }
