/*
 * Keeps the day's tasks with their progress and the number completed, and answers questions about
 * names, stars, rewards and prices from the config tables. The host feeds it through the bridge
 * functions at the end: a whole list in several calls, or one task's new status. Each status goes
 * through UpdateOneTaskState, which derives the state that the screen and the HUD mark rely on. A
 * claimed reward or a paid refresh empties the list and asks the server for a new one.
 */
#include "Script/DailyTask/dailyTaskDataCenter.h"

#include <algorithm>

#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"
#include "Script/DailyTask/DailyTaskLayer.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/main.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Store {
    std::map<int, dailyTaskItem> items;
    // 0 until a list ends with an accepted task on it.
    int runningTaskId = 0;
    int completed = 0;
};
RunState<Store> store;

std::optional<std::string> textOf(int taskId, std::string_view column) {
    if (const Table::Row task = dailytask[taskId]) return localized(task.text(column));
    return std::nullopt;
}

std::optional<int64_t> numberOf(int taskId, std::string_view column) {
    if (const Table::Row task = dailytask[taskId]) return task.number(column);
    return std::nullopt;
}

std::optional<int64_t> GetOneDailyTaskFrquency(int taskId) { return numberOf(taskId, "Dailytask_Frquency"); }

// kNotAccepted is tested first, as it is a mark and no count of steps. With 3 steps needed, a
// status of 0 or 2 means running and 3 means that the reward waits.
void UpdateOneTaskState(dailyTaskItem& task) {
    if (task.taskStatus == dailyTaskItem::kNotAccepted)
        task.taskState = DailyTaskState::offered;
    else
        task.taskState = task.taskStatus >= task.taskAllSteps ? DailyTaskState::rewardWaits : DailyTaskState::running;
}

void OnOneTaskInfoExchange(int taskId, int status) {
    // An answer for a task that isn't on the list, perhaps because the list was emptied meanwhile,
    // changes nothing.
    const auto held = store->items.find(taskId);
    if (held == store->items.end()) return;
    held->second.taskStatus = status;
    UpdateOneTaskState(held->second);
    showDailyTask(taskId);
}

void askForNewList() {
    dailyTaskDataCenter::ResetValue();
    OnlineNetworkManager::sShareInstance()->sendDailyTaskReqMessage();
}

bool UpdateDailyTaskEnterButtonState() {
    const auto rewardWaits = [](const auto& held) { return held.second.taskState == DailyTaskState::rewardWaits; };
    markHudButton("button_dailytask", std::ranges::any_of(store->items, rewardWaits));
    return true;
}

// A list comes as ClearDailyTaskList, this for each task, and FreshDailyTaskEnd.
bool FreshDailyTaskList(int taskId, int status) {
    // The table gives the number of steps. Without it no state could be worked out, so the task is
    // logged and left off the list.
    const std::optional<int64_t> steps = GetOneDailyTaskFrquency(taskId);
    if (!steps) {
        cclog("there is no daily task %d", {taskId});
        return true;
    }
    dailyTaskItem task{.taskID = taskId, .taskAllSteps = *steps, .taskStatus = status};
    UpdateOneTaskState(task);
    store->items[taskId] = task;
    return true;
}

bool FreshDailyTaskEnd() {
    UpdateDailyTaskEnterButtonState();
    // A finished task whose reward still waits counts as accepted too, so it can become the
    // running one.
    const auto accepted = [](const auto& held) { return held.second.taskState != DailyTaskState::offered; };
    if (auto running = std::ranges::find_if(store->items, accepted); running != store->items.end())
        store->runningTaskId = running->first;
    showDailyTaskList();
    return true;
}

bool AcceptOneDailyTask(bool success, int taskId) {
    // A status of 0 is an accepted task with no step done.
    if (success) OnOneTaskInfoExchange(taskId, 0);
    return true;
}

bool GiveUpOneDailyTask(bool success, int taskId) {
    if (success) OnOneTaskInfoExchange(taskId, dailyTaskItem::kNotAccepted);
    return true;
}

bool DailyTaskUpdateOneTask(int taskId, int status) {
    OnOneTaskInfoExchange(taskId, status);
    // The new status may have been the last step, so the HUD mark is worked out again along with
    // the task.
    return UpdateDailyTaskEnterButtonState();
}

bool DailyTaskGetReward(bool success) {
    if (success) askForNewList();
    return true;
}

// A task that was finished for diamonds changes through its progress, like any other.
bool ExchangeDailyTaskByDiamond(int exchangeId) {
    cclog("paid action %d on the daily tasks", {exchangeId});
    if (exchangeId == kRefreshDailyTasks || exchangeId == kRefreshDailyTasksToFullStars) askForNewList();
    return true;
}
}  // namespace

namespace dailyTaskDataCenter {
// Leaves the completed count alone, so the screen can go on showing it until the next list.
void ResetValue() {
    store->items.clear();
    store->runningTaskId = 0;
}

// Also sets the completed count to 0, which holds until the host calls UpdateDailyTaskComplteNums.
void ClearAllTaskItems() { *store = {}; }

const std::map<int, dailyTaskItem>& TaskItems() { return store->items; }

// The pointer lives no longer than the list: ResetValue and ClearAllTaskItems both end it, so look
// the task up again after either.
const dailyTaskItem* findTask(int taskId) {
    const auto held = store->items.find(taskId);
    return held == store->items.end() ? nullptr : &held->second;
}

int RunningTaskID() { return store->runningTaskId; }

std::optional<DailyTaskState> GetOneTaskState(int taskId) {
    if (const dailyTaskItem* task = findTask(taskId)) return task->taskState;
    cclog("daily task %d is not on the list", {taskId});
    return std::nullopt;
}

// The task asked about is left out, so an accepted task doesn't stand in its own way.
bool GetIsOthTaskAccepted(int taskId) {
    return std::ranges::any_of(store->items, [taskId](const auto& held) {
        return held.first != taskId && held.second.taskState != DailyTaskState::offered;
    });
}

bool IsUpToMaxAcceptTask() { return store->completed >= TaskAcceptableTotalNums; }

std::optional<std::string> GetOneDailyTaskName(int taskId) { return textOf(taskId, "Dailytask_Name"); }
std::optional<std::string> GetOneDailyTaskDescription(int taskId) { return textOf(taskId, "Dailytask_Description"); }
std::optional<int64_t> GetOneDailyTaskStarNum(int taskId) { return numberOf(taskId, "Star_Number"); }

std::optional<Reward> GetRewardInfo(int64_t stars) {
    constexpr int kMostStars = 5, kStarsForAMedal = 4;
    const int level = UserData::GetUserLevel();
    const Table::Row rewards = DailyTaskReward[level];
    // The stars become part of a column name, so they are checked before it is built.
    if (!rewards || stars < 1 || stars > kMostStars) {
        cclog("no reward for a daily task of %d stars at level %d", {stars, level});
        return std::nullopt;
    }
    // Four stars at level 30 read Task4_Money, Task4_Exploit and Task4_Medal from row 30; three
    // stars leave the medals empty.
    const std::string task = numbered("Task", stars);
    Reward reward{rewards.number(task + "_Money"), rewards.number(task + "_Exploit"), std::nullopt};
    if (stars >= kStarsForAMedal) reward.medals = rewards.number(task + "_Medal");
    return reward;
}

std::string_view GetDailyTaskNeedDiamondByExchangeID(int exchangeId) { return getExchangeParameterCostNum(exchangeId); }
}  // namespace dailyTaskDataCenter

bool UpdateDailyTaskComplteNums(int count) {
    store->completed = count;
    ShowCompleteTaskNums();
    return true;
}

int getDailyTaskComplteNums() { return store->completed; }

BRIDGE_FUNCTION_AS("ClearDailyTaskList", dailyTaskDataCenter::ClearAllTaskItems);
BRIDGE_FUNCTION(FreshDailyTaskList);
BRIDGE_FUNCTION(FreshDailyTaskEnd);
BRIDGE_FUNCTION(AcceptOneDailyTask);
BRIDGE_FUNCTION(GiveUpOneDailyTask);
BRIDGE_FUNCTION(DailyTaskUpdateOneTask);
BRIDGE_FUNCTION(DailyTaskGetReward);
BRIDGE_FUNCTION(ExchangeDailyTaskByDiamond);
BRIDGE_FUNCTION(UpdateDailyTaskComplteNums);
BRIDGE_FUNCTION(getDailyTaskComplteNums);
BRIDGE_FUNCTION(UpdateDailyTaskEnterButtonState);
