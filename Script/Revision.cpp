#include "Script/Revision.h"

#include <string>

#include "host/services/LoginManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/parseNumber.h"

namespace {
constexpr int kBuildRevision = 64952;

struct UpdateDocument {  // what the host has read there
    std::string serverDebugSvn = "100";
    std::string serverDeviceIdList;  // "111,222,333"
};
RunState<UpdateDocument> document;

void setServerDebugSvn(const std::string& revision) {
    hostLog("debug revision " + revision);
    document->serverDebugSvn = revision;
}

void setServerQADeviceIdList(const std::string& ids) {
    hostLog("QA devices " + ids);
    document->serverDeviceIdList = ids;
}

// Builds from the debug revision on are for testing. One that is no whole number makes no build a test build: a damaged
// document must not send players to the test release.
bool isTestBuild() {
    const auto debugRevision = wholeNumberOf(document->serverDebugSvn);
    return debugRevision && kBuildRevision >= *debugRevision;
}

// A part of a listed id counts as well.
bool isQADevice() {
    const std::string id = LoginManager::Get()->getDeviceId();
    return !id.empty() && document->serverDeviceIdList.find(id) != std::string::npos;
}
}  // namespace

const char* releaseForThisDevice() {
    hostLog("build revision " + std::to_string(kBuildRevision) + ", debug revision " + document->serverDebugSvn);
    return isTestBuild() ? "test" : isQADevice() ? "qa" : "online";
}

BRIDGE_FUNCTION(setServerDebugSvn);
BRIDGE_FUNCTION(setServerQADeviceIdList);
BRIDGE_FUNCTION_AS("getsvn", [] { return std::to_string(kBuildRevision); });
BRIDGE_FUNCTION_AS("getresversion", [] { return ""; });
BRIDGE_FUNCTION_AS("getCocoId", [] { return "000000"; });  // the code of the channel platform
BRIDGE_FUNCTION_AS("getClientVersion", [] { return "base"; });

MODULE("Script/Revision") { *document = {}; }
