// The arenas' fights, and the tries and the cooldown of the player-versus-AI arena.
#pragma once
#include <cstdint>

class PvAIManager {
public:
    static PvAIManager* Get();
    void sendPvAITop(int64_t userId, int64_t regTime, int channelId);  // runs the match of the peak arena
    void sendPvAIReq(int rowNumber);                     // starts the fight against that row, from 1, of the last list
    int getRemainCount() const { return remainCount_; }  // tries left today
    int getBuyCount() const { return buyCount_; }        // tries bought today
    int64_t getCoolDownEndTime() const { return coolDownEndTime_; }  // server time; 0 when never set
    void onMsgPvAIReward(int64_t coin, int64_t reputation, int64_t coinPerHour, int64_t reputationPerHour);

    // ---- only in the stand-in

    void setCounts(int remainCount, int buyCount, int64_t coolDownEndTime);  // as the server's word does

private:
    int remainCount_ = 0, buyCount_ = 0;
    int64_t coolDownEndTime_ = 0;
};
