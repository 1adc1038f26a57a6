// What the host asks about the experience that instances give.
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/Lookup.h"
#include "runtime/bridge/Bridge.h"

BRIDGE_FUNCTION_AS("getInstanceExp", [](const Value& level) { return Level[idOf(level)].text("Upgrade_Exp"); });
BRIDGE_FUNCTION_AS("getInstanceElseExp", [](const Value& level) { return Level[idOf(level)].text("Else_Exp"); });

MODULE("Script/UserLevel") {}  // its functions are there from the start
