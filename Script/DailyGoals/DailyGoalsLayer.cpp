#include "Script/DailyGoals/DailyGoalsLayer.h"

#include "Script/Common/notBuiltYet.h"

void openDailyGoalsLayer() { notBuiltYet("openDailyGoalsLayer"); }
void FreshRightPanel() {}
