/*
 * Answers the game's small questions from one shared set of values, which the setters at the end
 * change. Messages and dungeon list entries go to the log.
 */
#include "host/services/GameApi.h"

#include <ctime>

#include "host/engine/Scheduler.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Answers {
    bool enforceFight = true;
    std::vector<OtherPlayer> players;
    int autoChatCD = 0;
    // Both times are kept as moments, not as durations, so the answers move on with the clock
    // without further calls.
    int64_t staminaCameBack = timeSeconds();  // the device's clock, so that both times run
    int64_t nextMultiReward = timeSeconds() + 3600;
};
RunState<Answers> answers;
}  // namespace

void GameApi::showMessage(const std::string& text) { hostLog("message: " + text); }
void ShowMessage(const std::string& text) { GameApi::showMessage(text); }
std::vector<OtherPlayer> GameApi::getOtherPlayerInfo() { return answers->players; }
bool GameApi::curLevelCanEnforceFight(int64_t, int64_t, int) { return answers->enforceFight; }

Date GameApi::GetTimeBySec(int64_t seconds) {
    const std::time_t time = seconds;
    std::tm parts{};
    gmtime_r(&time, &parts);  // the stand-in's zone
    // The C library counts years from 1900 and months from 0; second 0 gives 1970, 1, 1.
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday};
}

void GameApi::InsertEscortInstance(int instanceId, const std::string& requiredLevel) {
    logCall("InsertEscortInstance", instanceId, requiredLevel);
}
void GameApi::InsertGuildInstance(int instanceId, const std::string& requiredLevel) {
    logCall("InsertGuildInstance", instanceId, requiredLevel);
}

int GameApi::GetPPVEAutoChatCD() { return answers->autoChatCD; }
int GameApi::GetLastStaminaRestoreTime() { return static_cast<int>(timeSeconds() - answers->staminaCameBack); }
// Goes below 0 once the moment has passed.
int GameApi::GetLastMultiRewardRestoreTime() { return static_cast<int>(answers->nextMultiReward - timeSeconds()); }

void GameApi::setEnforceFight(bool allowed) { answers->enforceFight = allowed; }
void GameApi::setOtherPlayers(std::vector<OtherPlayer> players) { answers->players = std::move(players); }
void GameApi::setAutoChatCD(int seconds) { answers->autoChatCD = seconds; }

// After (60, 120) the getters give 60 and 120; ten seconds later they give 70 and 110.
void GameApi::setRestoreTimes(int sinceStamina, int untilMultiReward) {
    answers->staminaCameBack = timeSeconds() - sinceStamina;
    answers->nextMultiReward = timeSeconds() + untilMultiReward;
}
