/*
 * Requests a draw and hands the reply's result code and item to the slot machine.
 */
#include "Script/LevelLottery/LevelLotteryMessage.h"

#include "Script/Common/Prices.h"
#include "Script/Common/Requests.h"
#include "Script/LevelLottery/LevelLotteryLayer.h"
#include "Script/NetWork/MsgDispatcher.h"

namespace {
void onGetLevelRewardRsp(const Message& reply) {
    // Either field alone is enough for the reply to count.
    if (!reply.has("res") && !reply.has("item_id")) return;  // an empty reply is no result
    onReceivedRewardFormServer(reply.number("res"), readItem(reply));
}
}  // namespace

// Registering and removing must name the same handler.
void registerLotteryCallBack() { addMsgCallBack("CSGetLevelRewardRsp", onGetLevelRewardRsp); }
void unRegisterLotteryCallBack() { removeMsgCallBack("CSGetLevelRewardRsp", onGetLevelRewardRsp); }
bool sendGetLevelRewardRsp() { return sendAndWait("CSGetLevelRewardReq"); }
