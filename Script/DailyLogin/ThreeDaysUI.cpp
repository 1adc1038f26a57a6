#include "Script/DailyLogin/ThreeDaysUI.h"

#include "Script/Common/notBuiltYet.h"

void openThreeDaysUI() { notBuiltYet("openThreeDaysUI"); }
bool ThreeDaysUI::getEnabeReWard() { return false; }
void ThreeDaysUI::clearData() { notBuiltYet("ThreeDaysUI::clearData"); }
