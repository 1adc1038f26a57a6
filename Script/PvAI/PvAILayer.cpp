#include "Script/PvAI/PvAILayer.h"

#include "Script/Common/notBuiltYet.h"

void openPvAILayer() { notBuiltYet("openPvAILayer"); }
