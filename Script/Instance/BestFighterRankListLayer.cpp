/*
 * Only passes its name to notBuiltYet; the button does nothing else.
 */
#include "Script/Instance/BestFighterRankListLayer.h"

#include "Script/Common/notBuiltYet.h"

void OnPressBestFighterRankListBtn() { notBuiltYet("OnPressBestFighterRankListBtn"); }
