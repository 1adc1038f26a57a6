// The window of the login reward and the monthly sign-in.
#pragma once

void openThreeDaysUI();

namespace ThreeDaysUI {
bool getEnabeReWard();  // whether today's reward can be taken
void clearData();
}  // namespace ThreeDaysUI
