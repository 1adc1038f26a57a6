/*
 * Sends the claim of an activeness box, first registering a handler that takes the reply without
 * showing anything.
 */
#include "Script/DailyGoals/dailyGoalsNetWorkHandler.h"

#include "Script/NetWork/MsgDispatcher.h"

namespace {
bool consumeInSilence(const Message&) { return true; }
}  // namespace

bool DailyGoalsNetWorkHandler::SendGetDailyGoalRewardReqMessage() {
    addMsgCallBack("CSGetDailyGoalRewardRsp", consumeInSilence);
    return send_message("CSGetDailyGoalRewardReq", {});
}
