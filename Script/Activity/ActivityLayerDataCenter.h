// Which activities of the calendar are open now, and their texts and icons.
#pragma once
#include <map>
#include <optional>
#include <string>

#include "host/engine/Basics.h"

enum class ActivityState { open = 1, closed = 2 };

namespace ActivityLayerDataCenter {
void InitAllData();              // works the states out, unless they are held already
void updateActivityStateData();  // works them out anew
void ResetValue();               // drops them; the calendar does when it opens and closes
void clearData();                // the same, at logout

const std::map<int, ActivityState>& Items();  // by activity id; empty until the states are worked out
std::optional<ActivityState> GetOneDailyActivityItemState(int id);

struct Admission {
    bool allowed;
    int64_t level;  // that the hero needs
};
Admission IsUserLevelCanEnter(int id);

// None for an id that is no activity. The icons are frames of KICON_BIN.
std::optional<std::string> GetOneActivityItemName(int id);
std::optional<std::string> GetOneActivityItemTimeDescription(int id);
std::optional<std::string> GetOneActivityItemDescription(int id);
std::optional<std::string> GetOneActivityItemIcon(int id);
std::string GetMainMenuActivityItemIcon();

struct StateContent {
    std::string text;
    Color3 color;
};
StateContent GetOneActivityItemStateContent(int id);  // an activity without a state reads as closed
}  // namespace ActivityLayerDataCenter

bool isActivityTypeNotZero(int id);  // whether the activity is timed by the server's windows
