// The centre of the operator's events.
#pragma once

enum class OperationMode { events = 0, specialActivities = 1 };

void openOperationUI(OperationMode mode);

namespace operationUI {
void clearData();
}  // namespace operationUI
