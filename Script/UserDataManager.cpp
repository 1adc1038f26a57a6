// Starts at login what belongs to the player, and drops it at logout.
#include "Script/Common/callFeature.h"
#include "Script/Equipment/EquipMsg.h"
#include "Script/Marquee/MarqueeDataCenter.h"

namespace {
// One after the other. A step that fails is reported and keeps none of the others from running: what it left behind
// would be the next player's.
void run(std::initializer_list<const char*> steps) {
    for (const char* step : steps) guarded(step, [step] { callFeature(step); });
}

bool checkUserInfo() {
    guarded("initMarqueeData", initMarqueeData);
    run({"initFairyInfo", "initExpeditionInfo", "registerMailCallBack"});
    guarded("registerEquipCallBack", registerEquipCallBack);
    run({"registerFairyCallBack", "registerTargetCallBack", "registerAresPagodaCallBack", "registerLotteryCallBack"});
    return true;
}

bool clearUserInfo() {
    run({"PlayerItemCenter.clearOtherPlayerItems", "FriendInfoDataCenter.clearFriendInfo"});
    guarded("clearMarqueeData", clearMarqueeData);
    run({"dailyTaskDataCenter.ClearAllTaskItems", "dailyGoalsDataCenter.ClearData",
         "dailyRewardMainLayerDataCenter.ClearData", "ResetTimingActivityMgrData", "SevenDaysUI.clearData",
         "ThreeDaysUI.clearData", "lotteryUI.clearData", "operationUI.clearData", "ActivityLayerDataCenter.clearData",
         "unRegisterMailInfo"});
    guarded("unRegisterEquipCallBack", unRegisterEquipCallBack);
    run({"unRegisterFairyCallBack", "unRegisterAresPagodaCallBack", "unRegisterTargetCallBack"});
    return true;
}
}  // namespace

BRIDGE_FUNCTION(checkUserInfo);
BRIDGE_FUNCTION(clearUserInfo);

MODULE("Script/UserDataManager") {}  // its functions are there from the start
