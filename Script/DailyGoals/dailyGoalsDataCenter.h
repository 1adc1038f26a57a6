// The daily goals and the boxes that their activeness opens. Every count comes from the host.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A kind of reward that playing for a goal brings.
struct DailyGoalsRewardTip {
    std::string key;      // the kind, such as "Diamond"
    std::string content;  // key of the text that says how much
};

struct dailyGoalsItem {
    int taskID = 0;
    int64_t taskAllSteps = 0;
    int64_t taskStatus = 0;  // the steps done; they may be more than it takes
    std::vector<DailyGoalsRewardTip> RewardTips;
};

struct DailyGoalsActiveRewardItem {
    int64_t itemId = 0;     // the box's slot, from 1
    int64_t activeNum = 0;  // the activeness that it takes
    int64_t rewardId = 0, rewardNum = 0;
    std::optional<std::string> rewardIconName;
};

namespace dailyGoalsDataCenter {
inline constexpr int kLevelOfTopBoxes = 100;

void InitAllData();           // builds goals and boxes, unless they are built; boxes keep the level they were built for
void ClearData();             // at logout
void SendTaskStatuMessage();  // asks the host about the quests that unlock goals

const std::map<int, dailyGoalsItem>& TaskItems();                          // by goal id
const std::map<int64_t, DailyGoalsActiveRewardItem>& ActiveRewardItems();  // by slot
int64_t ActiveNum();                                                       // the day's activeness
int64_t GetRewardTimes();                                                  // boxes claimed today, which go by slot

// None for an id that is no goal, and for what a goal doesn't have.
std::optional<std::string> GetOneGoalTaskName(int id);
std::optional<std::string> GetOneGoalTaskLayerName(int id);  // for showUILayerByName
std::optional<int64_t> GetOneGoalTaskUnLockHeroLevel(int id);
std::optional<int64_t> GetOneGoalTaskActive(int id);
bool GetIsCanEnterOnCompelte(int id);

bool IsOneTaskCompelte(int id);
bool IsOneTaskLocked(int id);  // a complete goal never is; an id that is no goal always

struct Icon {
    std::string frame, sheet;
};
std::optional<Icon> GetOneTaskIcon(int id);                              // a lock while it is locked
std::optional<std::string> GetIconRcsNameByName(std::string_view kind);  // a frame of KDailyObjective_BIN

struct ActiveProgress {
    double ratio = 0;  // of the activeness to what the last box takes; it may be above 1
    int reached = 0;   // boxes
};
ActiveProgress GetActiveProgessAndValidRewardItemsNum();
bool IsCanGetReward();
}  // namespace dailyGoalsDataCenter

void DailyGoalsBtnShowTipOrNot();  // marks the HUD's button while a box waits
