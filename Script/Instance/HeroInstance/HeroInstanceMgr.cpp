/*
 * Connects the hero dungeons with the server: it asks for the multipliers, keeps the latest ones,
 * and passes the rewards of a victory to the win screen in the order received.
 */
#include "Script/Instance/HeroInstance/HeroInstanceMgr.h"

#include "Script/Instance/HeroInstance/HeroInstanceWinLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<double>> lastFactors;  // outlast a logout

void sendHeroInstanceFactorReq() { send_message("CSBabelFactorReq", {}); }

void onReward(const Message& reply) {
    std::vector<HeroInstanceReward> rewards;
    for (const Message& reward : reply.messages("rewards"))
        rewards.push_back({reward.number("item_id"), reward.number("item_num"), reward.number("factor")});
    openHeroInstanceWinLayer(std::move(rewards));
}

void onFactors(const Message& reply) {
    // A new reply replaces the old list. The server sends hundredths, so 150 is kept as 1.5.
    lastFactors->clear();
    for (int64_t hundredths : reply.numbers("factors")) lastFactors->push_back(static_cast<double>(hundredths) / 100);
}
}  // namespace

void HeroInstanceMgr::Init() {
    sendHeroInstanceFactorReq();
    addMsgCallBack("CSBabelRewardRsp", onReward);
    addMsgCallBack("CSBabelFactorRsp", onFactors);
}

const std::vector<double>& HeroInstanceMgr::factors() { return *lastFactors; }
