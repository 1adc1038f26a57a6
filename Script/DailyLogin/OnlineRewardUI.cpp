#include "Script/DailyLogin/OnlineRewardUI.h"

#include "Script/Common/notBuiltYet.h"

void openOnlineRewardUI() { notBuiltYet("openOnlineRewardUI"); }
