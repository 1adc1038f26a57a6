// The rows of the daily reward hub, and which of them can be claimed.
#pragma once
#include <cstdint>

namespace dailyRewardMainLayerDataCenter {
void ClearData();
}  // namespace dailyRewardMainLayerDataCenter

bool IsOneButtonCanClick(int rowId);
bool IsOneKeyContainsDailyRewardId(int key, int64_t value);  // whether the key is a row, which is claimed at value 0
