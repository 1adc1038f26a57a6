// What this build of the client is made for, and where the services lie that it talks to.
#pragma once
#include <string>

inline constexpr const char* G_GameNetWorkFlag = "pelmo";  // the publishing platform, or a type of network
inline constexpr const char* G_GameChannelID = "701";
inline constexpr const char* G_GamePackageName = "com.qor.morvessa";
inline constexpr const char* G_GameMainVersion = "20";

// The services are those of Script/endpoints.txt.
const std::string& serviceAddress(const std::string& service);  // "https://shop.example.net:8443", without a path
std::string serviceHost(const std::string& service);            // "shop.example.net"
std::string gameIdAtEventSite();                                // "" when the settings give none
