/*
 * Passes arena fights on and keeps the tries and the cooldown. Only sendPvAIReq asks the server;
 * the peak-arena match and the reward just leave a log line. The counts change through setCounts
 * alone, so starting a fight uses up no try here.
 */
#include "host/services/PvAIManager.h"

#include "host/services/Transport.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

PvAIManager* PvAIManager::Get() {
    static RunState<PvAIManager> manager;
    return &manager.get();
}

void PvAIManager::sendPvAITop(int64_t userId, int64_t regTime, int channelId) {
    logCall("sendPvAITop", userId, regTime, channelId);
}

void PvAIManager::sendPvAIReq(int rowNumber) { askServer("CSPVAIFightReq", {{"row", rowNumber}}); }

void PvAIManager::onMsgPvAIReward(int64_t coin, int64_t reputation, int64_t coinPerHour, int64_t reputationPerHour) {
    logCall("onMsgPvAIReward", coin, reputation, coinPerHour, reputationPerHour);
}

void PvAIManager::setCounts(int remainCount, int buyCount, int64_t coolDownEndTime) {
    remainCount_ = remainCount;
    buyCount_ = buyCount;
    coolDownEndTime_ = coolDownEndTime;
}
