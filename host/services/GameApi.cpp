#include "host/services/GameApi.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"
#include "host/engine/Scheduler.h"

namespace {
struct Answers {
    std::vector<OtherPlayer> players;
    int autoChatCD = 0;
    int64_t staminaCameBack = timeSeconds();  // the device's clock, so that both times run
    int64_t nextMultiReward = timeSeconds() + 3600;
};
RunState<Answers> answers;
}  // namespace

void GameApi::showMessage(const std::string& text) { hostLog("message: " + text); }
std::vector<OtherPlayer> GameApi::getOtherPlayerInfo() { return answers->players; }
int GameApi::GetPPVEAutoChatCD() { return answers->autoChatCD; }
int GameApi::GetLastStaminaRestoreTime() { return static_cast<int>(timeSeconds() - answers->staminaCameBack); }
int GameApi::GetLastMultiRewardRestoreTime() { return static_cast<int>(answers->nextMultiReward - timeSeconds()); }

void GameApi::setOtherPlayers(std::vector<OtherPlayer> players) { answers->players = std::move(players); }
void GameApi::setAutoChatCD(int seconds) { answers->autoChatCD = seconds; }

void GameApi::setRestoreTimes(int sinceStamina, int untilMultiReward) {
    answers->staminaCameBack = timeSeconds() - sinceStamina;
    answers->nextMultiReward = timeSeconds() + untilMultiReward;
}
