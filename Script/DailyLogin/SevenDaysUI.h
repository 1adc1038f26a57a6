// The gift for each of the first eight days.
#pragma once

void openSevenDaysUI();

namespace SevenDaysUI {
bool getEnabeReWard();  // whether today's gift can be taken
void clearData();
}  // namespace SevenDaysUI
