// Tells the host on which device it runs, and where its documents and the game server lie.
#include <algorithm>

#include "Script/GameConfig.h"
#include "Script/Revision.h"
#include "host/services/GameId.h"
#include "host/services/LoginManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
// Hands the answer back after logging it, so that a caller can log and return in one statement.
std::string logged(const char* what, std::string answer) {
    hostLog(std::string(what) + ": " + answer);
    return answer;
}

bool runsOn(const char* os) { return LoginManager::Get()->getDeviceOS() == os; }
bool runOnWin32() { return runsOn("win32"); }
bool runOnAndroid() { return runsOn("andorid"); }  // spelt so by the host
bool runOnIOS() { return runsOn("IOS"); }
// Win32 has no files of its own and takes those of Android.
bool takesAndroidFiles() { return runOnAndroid() || runOnWin32(); }

std::string GetDeviceID() { return logged("device", LoginManager::Get()->getDeviceId()); }

// The slash before the path is added here, so the path must come without one.
std::string documentAddress(const std::string& path) { return serviceAddress("content") + "/version18/" + path; }

std::string GetGameJsonCdnURL() {
    // A device that is none of the three gets the empty text instead of an address.
    const char* file = takesAndroidFiles() ? "game_android.json" : runOnIOS() ? "game_ios.json" : nullptr;
    return logged("update document", file ? documentAddress(file) : "");
}

// Unlike GetGameJsonCdnURL, this counts every device but Android and win32 as iOS. The release
// follows the prefix directly: were it "r5", an Android device would get "android_r5".
std::string getCdnDirectory() {
    return logged("release directory",
                  (takesAndroidFiles() ? "android_" : "ios_") + std::string(releaseForThisDevice()));
}

// With the directory "android_r5", the file shop.json gives an address that ends in
// /version18/android_r5/shop.json. Each call logs twice, since getCdnDirectory logs its own answer
// first.
std::string releaseDocument(const char* file) {
    return logged("document", documentAddress(getCdnDirectory() + "/" + file));
}
std::string GetResorceDownLoadURL() { return releaseDocument("Version.json"); }
// Not to be taken for GetServerListURL, which asks the game server.
std::string getServerListURL() { return releaseDocument("serverList.json"); }
std::string getNoticeUrl() { return releaseDocument("announce.json"); }
std::string GetDownLoadShopItemInfoConfigURL() { return releaseDocument("shop.json"); }

std::string GetLaunchStatUrl() { return serviceAddress("statistics") + "/version/stat/ck_stat.php"; }
std::string GetQorRechargeDataURL() {
    return serviceAddress("payment") + "/iap/index.php?m=oskel&a=getActivityProducts&category=5";
}

// The paths begin with a slash because they are appended to the service address as they stand.
struct GameServer {
    const char* network;  // its type, which is also the name of the service
    int port;
    const char *updateVersion, *serverList, *statistics;  // paths
};
constexpr GameServer kGameServers[] = {
    {"InnerNet", 5015, "/server/updateversion.php", "/server/listserver.php", "/detect/frontstat.php"},
    {"OutNet", 15711, "/oskel_svc_list/updateversion.php", "/oskel_svc_list/listserver.php",
     "/oskel_svc_list/frontdetect.php"},
    {"AllOutNet", 9002, "/server/updateversion.php", "/server/listserver.php", "/server/frontstat.php"},
};
// This one text selects the port, the paths and the service together: "OutNet" would give port
// 15711 and the paths under /oskel_svc_list/. Being a string_view, it is compared with the rows by
// content, not by pointer.
constexpr std::string_view kNetwork = "InnerNet";
// The search runs at compile time. A name that no row has would lead to the end of the array,
// which cannot be dereferenced in a constant expression, so a misspelt network stops the build.
constexpr const GameServer& kServer = *std::ranges::find(kGameServers, kNetwork, &GameServer::network);

std::string GetServerIp() { return serviceHost(kServer.network); }
int GetServerPort() { return kServer.port; }
std::string GetUpdateResourceURL() { return serviceAddress(kServer.network) + kServer.updateVersion; }
std::string GetServerListURL() { return serviceAddress(kServer.network) + kServer.serverList; }
std::string GetStatURL() { return serviceAddress(kServer.network) + kServer.statistics; }
}  // namespace

// The host asks for these functions by the names given here, odd spellings included, so renaming
// one means changing the host's call too.
BRIDGE_FUNCTION(runOnWin32);
BRIDGE_FUNCTION(runOnAndroid);
BRIDGE_FUNCTION(runOnIOS);
BRIDGE_FUNCTION(GetDeviceID);
BRIDGE_FUNCTION(GetGameJsonCdnURL);
BRIDGE_FUNCTION(getCdnDirectory);
BRIDGE_FUNCTION(GetResorceDownLoadURL);
BRIDGE_FUNCTION(getServerListURL);
BRIDGE_FUNCTION(getNoticeUrl);
BRIDGE_FUNCTION(GetDownLoadShopItemInfoConfigURL);
BRIDGE_FUNCTION(GetLaunchStatUrl);
BRIDGE_FUNCTION(GetQorRechargeDataURL);
BRIDGE_FUNCTION(GetServerIp);
BRIDGE_FUNCTION(GetServerPort);
BRIDGE_FUNCTION(GetUpdateResourceURL);
BRIDGE_FUNCTION(GetServerListURL);
BRIDGE_FUNCTION(GetStatURL);
// The lambdas read these values when the host calls, not when the functions are registered.
BRIDGE_FUNCTION_AS("GetChannelID", [] { return G_GameChannelID; });
BRIDGE_FUNCTION_AS("GetMainVersion", [] { return G_GameMainVersion; });
BRIDGE_FUNCTION_AS("GetGameID", [] { return G_GameID(); });

MODULE("Script/GameConfigParse") {
    for (const char* used : {"Script/GameConfig", "Script/Revision", "Script/GameConfig/Recharge"})
        bridge::requireModule(used);
}
