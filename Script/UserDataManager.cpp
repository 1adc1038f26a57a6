// Starts at login what belongs to the player, and drops it at logout.
#include "Script/Activity/ActivityLayerDataCenter.h"
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/Modules.h"
#include "Script/DailyGoals/dailyGoalsDataCenter.h"
#include "Script/DailyLogin/SevenDaysUI.h"
#include "Script/DailyLogin/ThreeDaysUI.h"
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "Script/Equipment/EquipMsg.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/Friend/FriendInfoDataCenter.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "Script/GrowthTarget/GrowthTargetMsg.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "Script/LevelLottery/LevelLotteryMessage.h"
#include "Script/Mail/MailMsg.h"
#include "Script/Marquee/MarqueeDataCenter.h"
#include "Script/Operation/lotteryUI.h"
#include "Script/Operation/operationUI.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
// A step that fails is reported and keeps none of the others from running: what it left behind would be the next
// player's.
#define STEP(function) guarded(#function, function)

bool checkUserInfo() {
    STEP(initMarqueeData);
    STEP(initFairyInfo);
    STEP(initExpeditionInfo);
    STEP(registerMailCallBack);
    STEP(registerEquipCallBack);
    STEP(registerFairyCallBack);
    STEP(registerTargetCallBack);
    STEP(registerAresPagodaCallBack);
    STEP(registerLotteryCallBack);
    return true;
}

bool clearUserInfo() {
    STEP(PlayerItemCenter::clearOtherPlayerItems);
    STEP(FriendInfoDataCenter::clearFriendInfo);
    STEP(clearMarqueeData);
    STEP(dailyTaskDataCenter::ClearAllTaskItems);
    STEP(dailyGoalsDataCenter::ClearData);
    STEP(dailyRewardMainLayerDataCenter::ClearData);
    STEP(ResetTimingActivityMgrData);
    STEP(SevenDaysUI::clearData);
    STEP(ThreeDaysUI::clearData);
    STEP(lotteryUI::clearData);
    STEP(operationUI::clearData);
    STEP(ActivityLayerDataCenter::clearData);
    STEP(unRegisterMailInfo);
    STEP(unRegisterEquipCallBack);
    STEP(unRegisterFairyCallBack);
    STEP(unRegisterAresPagodaCallBack);
    STEP(unRegisterTargetCallBack);
    return true;
}
}  // namespace

BRIDGE_FUNCTION(checkUserInfo);
BRIDGE_FUNCTION(clearUserInfo);

MODULE(kLoginSetUpModule) {}  // its functions are there from the start
