// The claim of an activeness box.
#pragma once

namespace DailyGoalsNetWorkHandler {
// It names no box: the server grants them by slot, and the host then pushes how many are claimed.
bool SendGetDailyGoalRewardReqMessage();
}  // namespace DailyGoalsNetWorkHandler
