// The older hub of the daily rewards, which only the host opens: a page of rewards and two panels on one layer.
#pragma once

inline constexpr const char* kOlderHubModule = "Script/Dailyreward";
inline constexpr int kLoginPanelKey = 66, kSalaryPanelKey = 68;  // with which the panels claim

void BackToDailyReWard();  // from a panel to the page, as it was
