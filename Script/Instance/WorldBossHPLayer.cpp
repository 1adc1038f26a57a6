/*
 * Passes the call's own name to notBuiltYet and does nothing else.
 */
#include "Script/Instance/WorldBossHPLayer.h"

#include "Script/Common/notBuiltYet.h"

void closeWorldBossHPLayer() { notBuiltYet("closeWorldBossHPLayer"); }
