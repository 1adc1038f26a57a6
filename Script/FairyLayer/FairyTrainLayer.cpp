#include "Script/FairyLayer/FairyTrainLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyTrainLayer(int, LastLayer) { notBuiltYet("openFairyTrainLayer"); }
