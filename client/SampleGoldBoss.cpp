// `call goldBoss` leads to the gold boss's lobby, as its entry in the activity calendar does.
#include "Script/Instance/CoinBossRankLayer.h"
#include "runtime/bridge/Bridge.h"

BRIDGE_FUNCTION_AS("goldBoss", OpenCoinBossRankLayer);
