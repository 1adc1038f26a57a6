#include "Script/DailyReward/DailyRewardMainLayer.h"

#include "Script/Common/notBuiltYet.h"

void openDailyRewardMainLayer() { notBuiltYet("openDailyRewardMainLayer"); }
void showDailyRewardHub(bool) {}
