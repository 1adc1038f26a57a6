#include "host/services/GameApi.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

namespace {
RunState<std::vector<OtherPlayer>> players;
}

void GameApi::showMessage(const std::string& text) { hostLog("message: " + text); }
std::vector<OtherPlayer> GameApi::getOtherPlayerInfo() { return *players; }
void GameApi::setOtherPlayers(std::vector<OtherPlayer> others) { *players = std::move(others); }
