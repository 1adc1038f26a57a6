#include "host/services/LoginManager.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

LoginManager* LoginManager::Get() {
    static RunState<LoginManager> manager;
    return &manager.get();
}

// Passwords go nowhere: the stand-in lets everyone in.
void LoginManager::loginWithUserName(const std::string& name, const std::string&) {
    recentAccount_ = name;
    hostLog("login as " + name);
}

void LoginManager::registerWithUserName(const std::string& name, const std::string&, const std::string&) {
    hostLog("register " + name);
}

bool LoginManager::doRecentLogin() {
    if (!recentAccount_.empty()) hostLog("login as " + recentAccount_);
    return !recentAccount_.empty();
}
