// The day's list of daily tasks. The host owns the list and talks to the server; it pushes every change to this store.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

enum class DailyTaskState { offered = 0, running = 1, rewardWaits = 2 };

// The paid actions, as keys of ExchangeParameter.
inline constexpr int kRefreshDailyTasks = 20100, kRefreshDailyTasksToFullStars = 20200, kFinishDailyTask = 20201;

struct dailyTaskItem {
    static constexpr int kNotAccepted = -1;

    int taskID = 0;
    int64_t taskAllSteps = 0;
    DailyTaskState taskState = DailyTaskState::offered;
    int taskStatus = kNotAccepted;  // otherwise the steps done; they may be more than it takes

    int stepsDone() const { return taskStatus == kNotAccepted ? 0 : taskStatus; }
};

namespace dailyTaskDataCenter {
inline constexpr int TaskAcceptableTotalNums = 10;  // a day

void ResetValue();         // drops the list
void ClearAllTaskItems();  // and the completed count with it

const std::map<int, dailyTaskItem>& TaskItems();  // by id, which is the order on the screen
const dailyTaskItem* findTask(int taskId);        // null for one that isn't on the list
int RunningTaskID();                              // as of the last list; 0 when none was accepted
std::optional<DailyTaskState> GetOneTaskState(int taskId);
bool GetIsOthTaskAccepted(int taskId);
bool IsUpToMaxAcceptTask();

// None for an id that the table lacks.
std::optional<std::string> GetOneDailyTaskName(int taskId);
std::optional<std::string> GetOneDailyTaskDescription(int taskId);
std::optional<int64_t> GetOneDailyTaskStarNum(int taskId);

struct Reward {
    int64_t coins, exploit;
    std::optional<int64_t> medals;  // from four stars on
};
std::optional<Reward> GetRewardInfo(int64_t stars);  // at the hero's level; none when the table has none

std::string_view GetDailyTaskNeedDiamondByExchangeID(int exchangeId);  // the price of any paid action, as text
}  // namespace dailyTaskDataCenter

// The completed count. The best-fighter arena keeps its matches played in the same number, so it has no bounds.
bool UpdateDailyTaskComplteNums(int count);
int getDailyTaskComplteNums();
