/*
 * Reads the service addresses from a settings file, fills the gaps with placeholders and hands
 * addresses, hosts and some constants to the rest of the client and to the host. The lookups below
 * share one Addresses object, whose map is read from the file first and completed by the
 * constructor afterwards. The server URLs published at the end are built from the same map.
 */
#include "Script/GameConfig.h"

#include <fstream>
#include <map>
#include <sstream>

#include "host/services/GameResourceManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr const char* kSettingsFile = "Script/endpoints.txt";
constexpr const char* kServices[] = {"versions",  "payment",   "statistics", "content", "InnerNet",
                                     "OutNet",    "AllOutNet", "terms",      "privacy", "videos",
                                     "community", "messenger", "events"};
constexpr const char* kSupportMail = "supportMail";
constexpr const char* kEventsGameId = "eventsGameId";

// Empty for a text that is no web address.
std::string_view hostOf(std::string_view address) {
    // Only these two schemes count, in lower case; a text with neither ends in the empty answer
    // below.
    for (std::string_view scheme : {"https://", "http://"}) {
        if (!address.starts_with(scheme)) continue;
        address.remove_prefix(scheme.size());
        return address.substr(0, address.find_first_of(":/["));
    }
    return {};
}

std::map<std::string, std::string> readSettings() {
    std::map<std::string, std::string> settings;
    // If the file can't be opened, the loop doesn't run and the map stays empty, which leaves
    // every service to the placeholders.
    std::ifstream file(GameResourceManager::sharedManager()->storedFullPathFromRelativePath(kSettingsFile));
    for (std::string line; std::getline(file, line);) {
        std::istringstream words(line);
        std::string service, address;
        // Words after the second are ignored, and a line with one word leaves the address empty.
        words >> service >> address;
        while (address.ends_with('/')) address.pop_back();
        // The game id is taken as it stands, a mail address needs an "@", and anything else needs
        // a host. Other lines are dropped; a later accepted line for the same service replaces the
        // earlier one.
        if (service == kEventsGameId || !hostOf(address).empty() ||
            (service == kSupportMail && address.find('@') != std::string::npos))
            settings[service] = address;
    }
    return settings;
}

struct Addresses {
    // Filled before the constructor's body runs, which relies on it to see what is missing.
    std::map<std::string, std::string> byService = readSettings();

    Addresses() {
        std::string missing;
        for (const std::string service : kServices)
            if (byService.try_emplace(service, "https://" + service + ".invalid").second) missing += " " + service;
        if (byService.try_emplace(kSupportMail, "support@game.invalid").second)
            missing += std::string(" ") + kSupportMail;
        if (!missing.empty()) hostLog(std::string(kSettingsFile) + " gives no address for:" + missing);
    }
};
RunState<Addresses> addresses;
}  // namespace

// at() throws for a name that is neither in kServices nor in the settings. The reference leads
// into the shared map.
const std::string& serviceAddress(const std::string& service) { return addresses->byService.at(service); }
// The id has no placeholder and isn't logged as missing; operator[] adds an empty entry for it
// instead of throwing.
std::string gameIdAtEventSite() { return addresses->byService[kEventsGameId]; }
std::string serviceHost(const std::string& service) { return std::string(hostOf(serviceAddress(service))); }

BRIDGE_GLOBAL(G_GameNetWorkFlag);
BRIDGE_GLOBAL(G_GameChannelID);
BRIDGE_GLOBAL(G_GamePackageName);
BRIDGE_GLOBAL(G_GameMainVersion);
// Trailing slashes were removed when the address was read, so the path brings its own.
BRIDGE_GLOBAL_AS("G_GameNetWorkGetServerConfigUrl", serviceAddress("versions") + "/version/router.php");
BRIDGE_GLOBAL_AS("G_GameDownLoadShopItemInfoConfigUrl",
                 serviceAddress("payment") + "/iap/index.php?m=oskel&a=getItemJson&category=1");
BRIDGE_GLOBAL_AS("G_GameLaunchStatConfigUrl", serviceAddress("statistics") + "/detect/ck_stat.php");

// The host runs the first before anything else. What both set is there from the start.
MODULE("GameConfig") {}
MODULE("Script/GameConfig") {}
