/*
 * Opening the ranking does nothing here but call notBuiltYet.
 */
#include "Script/Instance/CoinBossRankLayer.h"

#include "Script/Common/notBuiltYet.h"

void OpenCoinBossRankLayer() { notBuiltYet("OpenCoinBossRankLayer"); }
