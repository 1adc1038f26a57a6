#include "Script/Fairy/FairyGetwayLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyGetWayLayer(int) { notBuiltYet("openFairyGetWayLayer"); }
