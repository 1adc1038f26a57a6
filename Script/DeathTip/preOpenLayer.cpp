// Keeps the name of a screen for the host.
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::string> preOpenLayerName;

bool setPreOpenLayerName(const std::string& name) {
    *preOpenLayerName = name;
    hostLog("setPreOpenLayerName: " + name);
    return true;
}
}  // namespace

BRIDGE_FUNCTION(setPreOpenLayerName);
BRIDGE_FUNCTION_AS("getPreOpenLayerName", [] { return *preOpenLayerName; });

MODULE("Script/DeathTip/preOpenLayer") {}  // its functions are there from the start
