// What the companion messages tell the dialog that starts an expedition.
#pragma once
#include <vector>

// Both do nothing unless the dialog is open for that expedition.
void receivedStartCallback(int expeditionId, int result);
void showFairySelected(int expeditionId, std::vector<int> positions);
