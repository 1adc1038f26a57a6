// What the store of growth targets tells their screen. It opens by its tag; while it is closed these do nothing.
#pragma once
#include <vector>

void onReceiveTargetList();
void onReceiveTargetListUpdate(const std::vector<int>& finishedIds, const std::vector<int>& nextIds);
