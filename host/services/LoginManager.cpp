#include "host/services/LoginManager.h"

#include <algorithm>
#include <functional>
#include <random>
#include <utility>

#include "host/bridge/Bridge.h"
#include "host/bridge/RunState.h"
#include "host/engine/Log.h"
#include "host/engine/Scheduler.h"

namespace {
constexpr size_t kShortest = 6;  // name and password alike
constexpr float kAnswerTime = 0.5f;

bool isLetter(char sign) { return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z'); }
bool isLetterOrDigit(char sign) { return isLetter(sign) || (sign >= '0' && sign <= '9'); }

size_t hashOf(size_t salt, const std::string& password) {
    return std::hash<std::string>{}(std::to_string(salt) + password);
}
}  // namespace

LoginManager* LoginManager::Get() {
    static RunState<LoginManager> manager;
    return &manager.get();
}

bool LoginManager::Secret::fits(const std::string& password) const { return hashOf(salt, password) == hash; }

// The codes are those for which the logic has texts; 0 is no refusal.
int LoginManager::refusalOfLogin(const std::string& name, const std::string& password) const {
    if (name.empty()) return 3001;
    if (password.empty()) return 4001;
    auto account = accounts_.find(name);
    if (account == accounts_.end()) return 3005;
    return account->second.fits(password) ? 0 : 4006;
}

int LoginManager::refusalOfRegistration(const std::string& name, const std::string& password,
                                        const std::string& confirmation) const {
    if (name.empty()) return 3001;
    if (!std::ranges::all_of(name, isLetterOrDigit)) return 3004;
    if (name.size() < kShortest) return 3003;
    if (std::ranges::none_of(name, isLetter)) return 3006;
    if (accounts_.contains(name)) return 3002;
    if (password.empty()) return 4001;
    if (!std::ranges::all_of(password, isLetterOrDigit)) return 4003;
    if (password.size() < kShortest) return 4002;
    if (confirmation.empty()) return 4004;
    return confirmation == password ? 0 : 4005;
}

void LoginManager::loginWithUserName(const std::string& name, const std::string& password) {
    answer(name, refusalOfLogin(name, password), "onReceiveLoginError");
}

void LoginManager::registerWithUserName(const std::string& name, const std::string& password,
                                        const std::string& confirmation) {
    const int refusal = refusalOfRegistration(name, password, confirmation);
    if (!refusal) {
        const size_t salt = std::random_device{}();
        accounts_[name] = {salt, hashOf(salt, password)};
    }
    answer(name, refusal, "onReceiveRigisterError");  // a new account is let in at once
}

bool LoginManager::doRecentLogin() {
    if (recentAccount_.empty()) return false;
    answer(recentAccount_, 0, "onReceiveLoginError");
    return true;
}

// Like an answer from afar: never inside the call that asked. Who asks again waits for the later answer alone.
void LoginManager::answer(const std::string& name, int refusal, const char* report) {
    Scheduler::unschedule(pending_);
    pending_ = Scheduler::scheduleOnce(
        [=, this] {
            if (refusal) return void(bridge::call(report, refusal));
            hostLog("login as " + name);
            recentAccount_ = name;
            letIn_ = true;
        },
        kAnswerTime);
}

bool LoginManager::takeLogin() { return std::exchange(letIn_, false); }
