/*
 * Works out which activities are open, holds the answers in `states`, and reads the texts and
 * icons from the Activity table at each call. The states are a snapshot: a new hero level or a
 * window that has just opened does not show until they are dropped and worked out again. An empty
 * map stands for "not worked out yet", so ResetValue has to come before InitAllData when fresh
 * states are wanted.
 */
#include "Script/Activity/ActivityLayerDataCenter.h"

#include <algorithm>

#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "Script/main.h"
#include "host/engine/AspriteManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kCityDefence = 6300;

// Open whenever the hero's level allows, whatever the time.
constexpr int openItemList[] = {6210, 6260, 6250, 6270, 6290, 6300, 6310, 6320, 6350};

RunState<std::map<int, ActivityState>> states;

// An untimed activity is open at any level: only the tap on it asks for the level.
ActivityState stateNow(int id) {
    // One of three grounds is enough: a listed id with a sufficient hero level, an activity type
    // of zero, or a window that is open now. So a listed activity whose level is too high for the
    // hero can still be open through the other two.
    const bool open =
        (std::ranges::count(openItemList, id) && ActivityLayerDataCenter::IsUserLevelCanEnter(id).allowed) ||
        !isActivityTypeNotZero(id) || GetOpenStateByActivityId(id);
    return open ? ActivityState::open : ActivityState::closed;
}

// An id without a row gives nullopt, which callers can tell from a text that is empty.
std::optional<std::string> textOf(int id, std::string_view column) {
    const Table::Row activity = Activity[id];
    if (!activity) return std::nullopt;
    return localized(activity.text(column));
}

int64_t getCityDefendOpenLv() { return Activity[kCityDefence].number("Activity_Level"); }
}  // namespace

namespace ActivityLayerDataCenter {
void InitAllData() {
    if (!states->empty()) return;
    for (Table::Row activity : Activity) states->emplace(activity.key(), stateNow(activity.key()));
}

void updateActivityStateData() {
    // Without this reset InitAllData would find a filled map and return at once, leaving the old
    // states.
    ResetValue();
    InitAllData();
    for (auto [id, state] : *states) cclog("activity %d has state %d", {id, static_cast<int>(state)});
}

void ResetValue() { states->clear(); }
void clearData() { ResetValue(); }

const std::map<int, ActivityState>& Items() { return *states; }

// Also nullopt for a real activity while the states are dropped.
std::optional<ActivityState> GetOneDailyActivityItemState(int id) {
    const auto held = states->find(id);
    if (held == states->end()) return std::nullopt;
    return held->second;
}

// The needed level comes back even on refusal, so that the caller can name it in its message.
Admission IsUserLevelCanEnter(int id) {
    const int64_t level = Activity[id].number("Activity_Level");
    return {UserData::GetUserLevel() >= level, level};
}

std::optional<std::string> GetOneActivityItemName(int id) { return textOf(id, "Activity_Name"); }
std::optional<std::string> GetOneActivityItemTimeDescription(int id) { return textOf(id, "Activity_Time"); }
std::optional<std::string> GetOneActivityItemDescription(int id) { return textOf(id, "Activity_Description"); }

std::optional<std::string> GetOneActivityItemIcon(int id) {
    const Table::Row activity = Activity[id];
    if (!activity) return std::nullopt;
    std::string frame = systemIconFrame(activity.text("Activity_Icon"));
    // A frame the resource manager does not know would leave a hole in the calendar, so the reward
    // icon stands in for it.
    if (AspriteManager::getInstance()->getResourceIDByName(frame) == -1) return "map_ui_system_icon_FRAME_ICON_REWARD";
    return frame;
}

std::string GetMainMenuActivityItemIcon() { return "map_ui_system_icon_FRAME_ICON_ACTIVITY"; }

StateContent GetOneActivityItemStateContent(int id) {
    // An empty optional never equals a value, so a missing state falls through to the closed text.
    if (GetOneDailyActivityItemState(id) == ActivityState::open)
        return {localized("M_HEROTREASURE_OPEN"), {130, 207, 41}};
    return {localized("M_ACTIVITY_CLOSE"), kRed};
}
}  // namespace ActivityLayerDataCenter

bool isActivityTypeNotZero(int id) { return Activity[id].number("Activity_Type") != 0; }

BRIDGE_FUNCTION(getCityDefendOpenLv);
