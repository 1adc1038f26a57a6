/*
 * Holds the daily goals and activeness boxes of the run, joining table rows, which give totals,
 * texts and thresholds, with counts that the host pushes. InitAllData fills the store on first
 * need; the bridge functions then write counts into it, and the queries answer the screen, its
 * rows and the HUD. A goal's steps change only its own entry, while activeness and claimed boxes
 * also refresh the HUD's mark and the right panel. Before the store is built, its maps are empty
 * and its counts zero.
 */
#include "Script/DailyGoals/dailyGoalsDataCenter.h"

#include <algorithm>

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/DailyGoals/DailyGoalsLayer.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/IdRange.h"
#include "host/services/Transport.h"
#include "host/services/Unlocks.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct RewardKind {
    std::string_view name, icon;
};
// The kinds that are shown, in their order.
constexpr RewardKind SortTips[] = {
    {"Inlay", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_ARMORY"},
    {"Card_Brand", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_CARD"},
    {"Reputation", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_REPUTATION"},
    {"Diamond", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_DIAMOND"},
    {"Medal", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_MEDAL"},
    {"Money", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_COIN"},
    {"Exp", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_EXP"},
    {"Exploit", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_EXPLOIT"},
    {"Fighting", "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_ATTRIBUTE"},
};

struct Store {
    std::map<int, dailyGoalsItem> goals;
    std::map<int64_t, DailyGoalsActiveRewardItem> boxes;
    int64_t activeness = 0;
    int64_t boxesClaimed = 0;
};
RunState<Store> store;

// The tips follow the order of SortTips. A kind is taken only when its column holds exactly "1",
// and its text key comes from the column with "_Text" added, so "Exp" is paired with "Exp_Text".
std::vector<DailyGoalsRewardTip> GetOneGoalTaskTipsInfo(Table::Row goal) {
    std::vector<DailyGoalsRewardTip> tips;
    for (const RewardKind& kind : SortTips)
        if (const std::string name(kind.name); goal.text(name) == "1")
            tips.push_back({name, std::string(goal.text(name + "_Text"))});
    return tips;
}

// The level picks one of two sets of boxes: 99 still gets the ordinary ones, 100 the top ones.
// Slots are overwritten but not removed here, so a switch of sets needs an empty map first.
void SetDailyGoalsData() {
    const bool top = UserData::GetUserLevel() >= dailyGoalsDataCenter::kLevelOfTopBoxes;
    for (Table::Row bundle : bundlesOf({top ? Bundle::topActivenessBox : Bundle::activenessBox})) {
        const ItemPair reward = firstRewardOf(bundle);
        DailyGoalsActiveRewardItem box{bundle.number("Type2"), bundle.number("Active"), reward.id, reward.count, {}};
        if (const std::string_view icon = bundle.text("Task_LookFace"); !icon.empty() && icon != "0")
            box.rewardIconName = icon;
        // The slot is the key, so of two bundles with the same Type2 the later one stays.
        store->boxes[box.itemId] = box;
    }
}

std::optional<int64_t> numberOf(int id, std::string_view column) {
    if (const Table::Row goal = Daily_Goals[id]) return goal.number(column);
    return std::nullopt;
}

std::optional<int> GetOneGoalTaskUnLockTaskId(int id) {  // the quest that unlocks the goal
    // A quest number of 0 means that the goal needs no quest, and it is turned into none.
    if (const int64_t quest = Daily_Goals[id].number("Task")) return static_cast<int>(quest);
    return std::nullopt;
}

// The host offers every count that it has; the answer tells it whether the key lies among those of the goals.
bool IsOneKeyContainsDailyGoalsId(int key, int64_t steps) {
    // The range is tested before anything is built, so keys that belong to others leave the store
    // untouched.
    if (!IdRange(Daily_Goals).contains(key)) return false;
    dailyGoalsDataCenter::InitAllData();
    // Uses find because [] would add an entry for a key that lies in the range but has no goal.
    // Such an entry would take 0 steps and so count as complete. The key is still answered with
    // true.
    if (const auto goal = store->goals.find(key); goal != store->goals.end()) goal->second.taskStatus = steps;
    return true;
}

// Both count events share this, with the member pointer choosing the field. The store is built
// first because without boxes none could be reached, and the value is written before the HUD's
// mark and the panel are worked out from it.
bool setCount(int64_t Store::*count, int64_t value) {
    dailyGoalsDataCenter::InitAllData();
    (*store).*count = value;
    DailyGoalsBtnShowTipOrNot();
    FreshRightPanel();
    return true;
}

bool DailyGoalsActiveNumChangeEvent(int64_t activeness) { return setCount(&Store::activeness, activeness); }
bool DailyGoalsGetRewardTimesChangeEvent(int64_t claimed) { return setCount(&Store::boxesClaimed, claimed); }

bool ResetDailyGoalsData() {
    // Only the boxes are built anew; the goals with their steps and both counts stay. Without the
    // clearing, a smaller set would leave behind slots of the previous one.
    store->boxes.clear();
    SetDailyGoalsData();
    return true;
}
}  // namespace

namespace dailyGoalsDataCenter {
void InitAllData() {
    // Goals in the map stand for a store that is fully built, so repeated calls are cheap and
    // don't set counts already received back to 0.
    if (!store->goals.empty()) return;
    for (Table::Row goal : Daily_Goals)
        store->goals[goal.key()] = {goal.key(), goal.number("Number"), 0, GetOneGoalTaskTipsInfo(goal)};
    SetDailyGoalsData();
}

// Drops the counts along with the maps, so the next InitAllData starts from zero and picks the
// boxes for the level of that time.
void ClearData() { *store = {}; }

void SendTaskStatuMessage() {
    for (Table::Row goal : Daily_Goals)
        if (const auto quest = GetOneGoalTaskUnLockTaskId(goal.key()))
            OnlineNetworkManager::sShareInstance()->sendGetTaskStatusMessage(*quest);
}

const std::map<int, dailyGoalsItem>& TaskItems() { return store->goals; }
const std::map<int64_t, DailyGoalsActiveRewardItem>& ActiveRewardItems() { return store->boxes; }
int64_t ActiveNum() { return store->activeness; }
int64_t GetRewardTimes() { return store->boxesClaimed; }

std::optional<std::string> GetOneGoalTaskName(int id) {
    if (const Table::Row goal = Daily_Goals[id]) return localized(goal.text("Task_Text"));
    return std::nullopt;
}

std::optional<std::string> GetOneGoalTaskLayerName(int id) {
    if (const auto name = Daily_Goals[id].find("OpenLayerName")) return std::string(*name);
    return std::nullopt;
}

std::optional<int64_t> GetOneGoalTaskUnLockHeroLevel(int id) { return numberOf(id, "Level"); }

std::optional<int64_t> GetOneGoalTaskActive(int id) { return numberOf(id, "Active"); }
bool GetIsCanEnterOnCompelte(int id) { return numberOf(id, "Can_enter_aftercomplete") == 1; }

// False for an id without a goal, and for every id while the goals aren't built. A goal of 5 steps
// is complete at 5 and stays so at 7.
bool IsOneTaskCompelte(int id) {
    const auto goal = store->goals.find(id);
    return goal != store->goals.end() && goal->second.taskStatus >= goal->second.taskAllSteps;
}

// Completion is asked first and overrides both conditions. After that the level must be reached,
// and a quest, if the goal has one, locks it only while its status is 0. With a needed level of
// 30, a player of level 29 is locked out whatever the quest says.
bool IsOneTaskLocked(int id) {
    if (IsOneTaskCompelte(id)) return false;
    const auto level = GetOneGoalTaskUnLockHeroLevel(id);
    if (!level || *level > UserData::GetUserLevel()) return true;
    const auto quest = GetOneGoalTaskUnLockTaskId(id);
    return quest && SystemConditionManager::Get()->GetTaskStatus(*quest) == 0;
}

std::optional<Icon> GetOneTaskIcon(int id) {
    const Table::Row goal = Daily_Goals[id];
    if (!goal) return std::nullopt;
    if (IsOneTaskLocked(id)) return Icon{"map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_LOCK1", KDailyObjective_BIN};
    return Icon{systemIconFrame(goal.text("Task_LookFace")), KICON_BIN};
}

std::optional<std::string> GetIconRcsNameByName(std::string_view kind) {
    const auto* known = std::ranges::find(SortTips, kind, &RewardKind::name);
    if (known == std::end(SortTips)) return std::nullopt;
    return std::string(known->icon);
}

// The highest threshold is the full mark. Boxes at 20, 50 and 100 with an activeness of 60 give a
// ratio of 0.6 and 2 reached; an activeness of 120 gives 1.2 and 3. Without boxes both values stay
// 0, and the test below avoids a division by zero.
ActiveProgress GetActiveProgessAndValidRewardItemsNum() {
    ActiveProgress progress;
    int64_t fullMark = 0;
    for (const auto& [slot, box] : store->boxes) {
        fullMark = std::max(fullMark, box.activeNum);
        if (box.activeNum <= store->activeness) ++progress.reached;
    }
    if (fullMark > 0) progress.ratio = static_cast<double>(store->activeness) / static_cast<double>(fullMark);
    return progress;
}

// Comparing two counts is enough because boxes are claimed in slot order: 3 reached and 2 claimed
// leaves one waiting, equal counts leave none.
bool IsCanGetReward() { return store->boxesClaimed < GetActiveProgessAndValidRewardItemsNum().reached; }
}  // namespace dailyGoalsDataCenter

void DailyGoalsBtnShowTipOrNot() { markHudButton("button_dailyGoals", dailyGoalsDataCenter::IsCanGetReward()); }

BRIDGE_FUNCTION(IsOneKeyContainsDailyGoalsId);
BRIDGE_FUNCTION(DailyGoalsActiveNumChangeEvent);
BRIDGE_FUNCTION(DailyGoalsGetRewardTimesChangeEvent);
BRIDGE_FUNCTION(ResetDailyGoalsData);
