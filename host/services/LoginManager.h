// The account service. The stand-in knows the accounts that were registered in this run.
#pragma once
#include <functional>
#include <map>
#include <string>

#include "host/engine/Basics.h"

class LoginManager {
public:
    static LoginManager* Get();
    std::string getDeviceOS() const { return deviceOS_; }  // "andorid", "IOS" or "win32", spelt exactly so
    std::string getDeviceId() const { return deviceId_; }  // may be ""
    // A failure comes back through onReceiveLoginError.
    void loginWithUserName(const std::string& name, const std::string& password);
    // A failure comes back through onReceiveRigisterError.
    void registerWithUserName(const std::string& name, const std::string& password, const std::string& confirmation);
    bool doRecentLogin();  // last account of the device; false without login history

    // ---- only in the stand-in

    void setDevice(std::string os, std::string id) {
        deviceOS_ = std::move(os);
        deviceId_ = std::move(id);
    }
    bool takeLogin();  // whether an account was let in since the last question: the player enters the game

private:
    struct Secret {  // all that is kept of a password
        size_t salt, hash;
        bool fits(const std::string& password) const;
    };
    int refusalOfLogin(const std::string& name, const std::string& password) const;
    int refusalOfRegistration(const std::string& name, const std::string& password,
                              const std::string& confirmation) const;
    void answer(int refusal, const char* report, std::function<void()> accept);  // refusal 0: accepts
    void letIn(const std::string& name);

    std::string deviceOS_ = "andorid", deviceId_, recentAccount_;
    std::map<std::string, Secret> accounts_;
    Handle pending_ = 0;
    bool isLetIn_ = false;
};
