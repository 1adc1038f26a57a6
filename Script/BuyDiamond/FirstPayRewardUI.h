// The gift for the first recharge.
#pragma once

void openFirstPayRewardUI();
int getFirstPayStatus();
