// Starts at login what belongs to the player, and drops it at logout.
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/Modules.h"
#include "Script/Common/callFeature.h"
#include "Script/DailyLogin/SevenDaysUI.h"
#include "Script/DailyLogin/ThreeDaysUI.h"
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "Script/Equipment/EquipMsg.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/Friend/FriendInfoDataCenter.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "Script/LevelLottery/LevelLotteryMessage.h"
#include "Script/Mail/MailMsg.h"
#include "Script/Marquee/MarqueeDataCenter.h"
#include "Script/Operation/lotteryUI.h"
#include "Script/Operation/operationUI.h"

namespace {
// A step that fails is reported and keeps none of the others from running: what it left behind would be the next
// player's.
#define STEP(function) guarded(#function, function)
void stepByName(const char* step) {
    guarded(step, [step] { callFeature(step); });
}

bool checkUserInfo() {
    STEP(initMarqueeData);
    STEP(initFairyInfo);
    STEP(initExpeditionInfo);
    STEP(registerMailCallBack);
    STEP(registerEquipCallBack);
    STEP(registerFairyCallBack);
    stepByName("registerTargetCallBack");
    STEP(registerAresPagodaCallBack);
    STEP(registerLotteryCallBack);
    return true;
}

bool clearUserInfo() {
    STEP(PlayerItemCenter::clearOtherPlayerItems);
    STEP(FriendInfoDataCenter::clearFriendInfo);
    STEP(clearMarqueeData);
    stepByName("dailyTaskDataCenter.ClearAllTaskItems");
    stepByName("dailyGoalsDataCenter.ClearData");
    STEP(dailyRewardMainLayerDataCenter::ClearData);
    stepByName("ResetTimingActivityMgrData");
    STEP(SevenDaysUI::clearData);
    STEP(ThreeDaysUI::clearData);
    STEP(lotteryUI::clearData);
    STEP(operationUI::clearData);
    stepByName("ActivityLayerDataCenter.clearData");
    STEP(unRegisterMailInfo);
    STEP(unRegisterEquipCallBack);
    STEP(unRegisterFairyCallBack);
    STEP(unRegisterAresPagodaCallBack);
    stepByName("unRegisterTargetCallBack");
    return true;
}
}  // namespace

BRIDGE_FUNCTION(checkUserInfo);
BRIDGE_FUNCTION(clearUserInfo);

MODULE(kLoginSetUpModule) {}  // its functions are there from the start
