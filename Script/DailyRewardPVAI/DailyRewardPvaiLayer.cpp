#include "Script/DailyRewardPVAI/DailyRewardPvaiLayer.h"

#include "Script/Common/notBuiltYet.h"

bool openDailyRewardPvaiLayer() {
    notBuiltYet("openDailyRewardPvaiLayer");
    return false;
}
