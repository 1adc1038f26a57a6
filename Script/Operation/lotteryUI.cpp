#include "Script/Operation/lotteryUI.h"

#include "Script/Common/notBuiltYet.h"

void openLotteryUI(int) { notBuiltYet("openLotteryUI"); }
bool lotteryUI::normalLotteryVisible() { return false; }
bool lotteryUI::fairyLotteryVisible() { return false; }
void lotteryUI::clearData() { notBuiltYet("lotteryUI::clearData"); }
