#include "Script/Fairy/FairyRebirthLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyRebirthLayer(std::vector<int>) { notBuiltYet("openFairyRebirthLayer"); }
void onReceiveFairyRebirthRsp(const Message&) { notBuiltYet("onReceiveFairyRebirthRsp"); }
