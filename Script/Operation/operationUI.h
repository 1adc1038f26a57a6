// The centre of the operator's events: a button for each group of activities, beside the chosen group's content.
#pragma once
#include <vector>

enum class OperationMode { events = 0, specialActivities = 1 };

void openOperationUI(OperationMode mode);  // does nothing while the centre is open, in whichever mode

namespace operationUI {
void ShowOrNot(bool shown);                                     // hides the open centre, or shows it again
void activityStateChange(const std::vector<int>& activityIds);  // these have a new status
void clearData();
}  // namespace operationUI
