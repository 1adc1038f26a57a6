#include "Script/Activity/DailyActivityLayer.h"

#include "Script/Common/notBuiltYet.h"

void openDailyActivityLayer() { notBuiltYet("openDailyActivityLayer"); }
void FlushAllItem() {}
