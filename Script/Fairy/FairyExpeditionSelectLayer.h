// The dialog in which companions are chosen for an expedition, and sent off.
#pragma once
#include <vector>

void openFairyExpeditionSelectLayer(int expeditionId);

// Both do nothing unless the dialog is open for that expedition.
void receivedStartCallback(int expeditionId, int result);
void showFairySelected(int expeditionId, std::vector<int> positions);
