/*
 * Judges a login or registration at once against the accounts in memory, but delivers the verdict
 * half a second later through the scheduler. Both of these and the recent login meet in answer,
 * which either reports a code to the logic or runs the accept step. Accepting ends in letIn, whose
 * flag takeLogin hands out once and clears.
 */
#include "host/services/LoginManager.h"

#include <algorithm>
#include <random>
#include <utility>

#include "host/engine/Scheduler.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr size_t kShortest = 6;  // name and password alike
constexpr float kAnswerTime = 0.5f;

bool isLetter(char sign) { return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z'); }
bool isLetterOrDigit(char sign) { return isLetter(sign) || (sign >= '0' && sign <= '9'); }

// The salt's decimal digits go in front of the password; fits must build the same text, or no
// stored hash would match again.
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
    // The first broken rule decides the code: "ab1" gives 3003 for its length, while "123456"
    // passes that test and gives 3006 for having no letter.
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
    answer(refusalOfLogin(name, password), "onReceiveLoginError", [this, name] { letIn(name); });
}

void LoginManager::registerWithUserName(const std::string& name, const std::string& password,
                                        const std::string& confirmation) {
    const size_t salt = std::random_device{}();
    // The accept step carries only salt and hash, never the password itself, and the account is
    // stored when the answer arrives, not when it is asked for.
    answer(refusalOfRegistration(name, password, confirmation), "onReceiveRigisterError",
           [this, name, secret = Secret{salt, hashOf(salt, password)}] {
               accounts_[name] = secret;
               letIn(name);
           });
}

bool LoginManager::doRecentLogin() {
    if (recentAccount_.empty()) return false;
    // No password is needed here: letIn alone sets recentAccount_, so the name has already passed
    // a login or registration.
    answer(0, "onReceiveLoginError", [this, name = recentAccount_] { letIn(name); });
    return true;
}

// Like an answer from afar: never inside the call that asked. Who asks again waits for the later answer alone.
void LoginManager::answer(int refusal, const char* report, std::function<void()> accept) {
    hostLog("the account service answers in half a second");
    // This drops the accept step along with the old answer, so a registration overtaken by another
    // request creates no account.
    Scheduler::unschedule(pending_);
    pending_ = Scheduler::scheduleOnce(
        [=] {
            if (refusal)
                bridge::call(report, refusal);
            else
                accept();
        },
        kAnswerTime);
}

void LoginManager::letIn(const std::string& name) {
    hostLog("login as " + name);
    recentAccount_ = name;
    isLetIn_ = true;
}

bool LoginManager::takeLogin() { return std::exchange(isLetIn_, false); }
