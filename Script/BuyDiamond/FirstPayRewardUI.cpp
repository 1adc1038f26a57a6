#include "Script/BuyDiamond/FirstPayRewardUI.h"

#include "Script/Common/notBuiltYet.h"

void openFirstPayRewardUI() { notBuiltYet("openFirstPayRewardUI"); }
int getFirstPayStatus() { return 0; }
