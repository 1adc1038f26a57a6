#include "Script/DailyLogin/SevenDaysUI.h"

#include "Script/Common/notBuiltYet.h"

void openSevenDaysUI() { notBuiltYet("openSevenDaysUI"); }
bool SevenDaysUI::getEnabeReWard() { return false; }
void SevenDaysUI::clearData() { notBuiltYet("SevenDaysUI::clearData"); }
