/*
 * Only passes its name to notBuiltYet; the count is ignored.
 */
#include "Script/Instance/BestFighterRemainTimeLayer.h"

#include "Script/Common/notBuiltYet.h"

void openBestFighterRemainTimeLayer(int) { notBuiltYet("openBestFighterRemainTimeLayer"); }
