// The version of the script package, which the host asks for by name. All three are texts. The channel is the package's
// own, apart from the one that the build is made for.
#include "runtime/bridge/Bridge.h"

BRIDGE_FUNCTION_AS("GetGameChannelID", [] { return "1001"; });
BRIDGE_FUNCTION_AS("GetGameMainVersion", [] { return "1"; });
BRIDGE_FUNCTION_AS("GetGameSubVersion", [] { return "0"; });

MODULE("Script/GameConfig/VersionConfig") {}  // its functions are there from the start
