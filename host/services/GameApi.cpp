#include "host/services/GameApi.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

namespace {
struct Answers {
    std::vector<OtherPlayer> players;
    int autoChatCD = 0, sinceStamina = 0, untilMultiReward = 0;
};
RunState<Answers> answers;
}  // namespace

void GameApi::showMessage(const std::string& text) { hostLog("message: " + text); }
void ShowMessage(const std::string& text) { GameApi::showMessage(text); }
std::vector<OtherPlayer> GameApi::getOtherPlayerInfo() { return answers->players; }
int GameApi::GetPPVEAutoChatCD() { return answers->autoChatCD; }
int GameApi::GetLastStaminaRestoreTime() { return answers->sinceStamina; }
int GameApi::GetLastMultiRewardRestoreTime() { return answers->untilMultiReward; }

void GameApi::setOtherPlayers(std::vector<OtherPlayer> players) { answers->players = std::move(players); }
void GameApi::setAutoChatCD(int seconds) { answers->autoChatCD = seconds; }

void GameApi::setRestoreTimes(int sinceStamina, int untilMultiReward) {
    answers->sinceStamina = sinceStamina;
    answers->untilMultiReward = untilMultiReward;
}
