#include "Script/GameConfig/DebugConfig.h"

#include <cstdlib>
#include <string>

#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/Table.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

DebugSettings& debugSettings() {
    static RunState<DebugSettings> settings;
    return *settings;
}

bool GetEnableAutoFight() { return debugSettings().enableAutoFight; }

namespace {
// The account that the host logs in with while UseDebugUser answers true is no part of the build. It is set in the
// environment: CLIENT_DEBUG_USER_ID to the user id, CLIENT_DEBUG_USER_SESSION to the session token. The token is a
// secret: it is neither kept here nor written to the log.
std::optional<std::string> environment(const char* name) {
    const char* value = std::getenv(name);
    return value ? std::optional<std::string>(value) : std::nullopt;
}

std::optional<int64_t> GetDebugUserId() {
    auto id = environment("CLIENT_DEBUG_USER_ID");
    return id ? std::optional(toNumber(*id)) : std::nullopt;
}
std::optional<std::string> GetDebugUserSession() { return environment("CLIENT_DEBUG_USER_SESSION"); }

std::optional<bool> ShowDebugBox(const Value& given) {
    const DebugSettings::Boxes& boxes = debugSettings().boxes;
    if (boxes.all) return true;
    const std::string kind = nameOf(given);
    if (kind == "attack") return boxes.attack;
    if (kind == "collider") return boxes.collider;
    if (kind == "view") return boxes.view;
    return std::nullopt;
}
}  // namespace

BRIDGE_FUNCTION(GetEnableAutoFight);
BRIDGE_FUNCTION(GetDebugUserId);
BRIDGE_FUNCTION(GetDebugUserSession);
BRIDGE_FUNCTION(ShowDebugBox);
BRIDGE_FUNCTION_AS("IsUnlockAllCity", [] { return debugSettings().unlockAllCity; });
BRIDGE_FUNCTION_AS("IsDisableUITutorial", [] { return debugSettings().disableUITutorial.value_or(true); });
BRIDGE_FUNCTION_AS("IsDisableMainMenuControlsManager",
                   [] { return debugSettings().disableMainMenuControlsManager.value_or(true); });
BRIDGE_FUNCTION_AS("GetUserIDFromLua", [] { return debugSettings().userId; });
BRIDGE_FUNCTION_AS("UseDebugUser", [] { return debugSettings().useDebugUser; });
BRIDGE_FUNCTION_AS("GetDebugPlatform", [] { return debugSettings().platform; });
BRIDGE_FUNCTION_AS("GetDebugChannel", [] { return debugSettings().channel; });
BRIDGE_FUNCTION_AS("GetDebugGameID", [] { return debugSettings().gameId; });
BRIDGE_FUNCTION_AS("GetenableNiuBiFuBen", [] { return debugSettings().enableNiuBiFuBen; });

MODULE("Script/GameConfig/DebugConfig") {}  // its functions are there from the start
