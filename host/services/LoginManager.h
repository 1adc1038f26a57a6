// The account service.
#pragma once
#include <string>

class LoginManager {
public:
    static LoginManager* Get();
    std::string getDeviceOS() const { return deviceOS_; }  // "andorid", "IOS" or "win32", spelt exactly so
    std::string getDeviceId() const { return deviceId_; }  // may be ""
    void loginWithUserName(const std::string& name,
                           const std::string& password);  // a failure comes back through onReceiveLoginError
    void registerWithUserName(const std::string& name, const std::string& password,
                              const std::string& confirmation);  // a failure comes back through onReceiveRigisterError
    bool doRecentLogin();  // last account of the device; false without login history

    void setDevice(std::string os, std::string id) {
        deviceOS_ = std::move(os);
        deviceId_ = std::move(id);
    }

private:
    std::string deviceOS_ = "andorid", deviceId_, recentAccount_;
};
