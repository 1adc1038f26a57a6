#include "Script/PvAI/FightWinPVPLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFightWinPVPLayer(const Message&) { notBuiltYet("openFightWinPVPLayer"); }
void receivedReward(bool, int) { notBuiltYet("receivedReward"); }
