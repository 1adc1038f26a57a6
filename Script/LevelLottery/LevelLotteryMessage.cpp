#include "Script/LevelLottery/LevelLotteryMessage.h"

#include "Script/Common/Requests.h"
#include "Script/LevelLottery/LevelLotteryLayer.h"
#include "Script/NetWork/MsgDispatcher.h"

namespace {
void onGetLevelRewardRsp(const Message& reply) {
    if (!reply.has("res") && !reply.has("item_id")) return;  // an empty reply is no result
    onReceivedRewardFormServer(reply.number("res"), {reply.number("item_id"), reply.number("item_num")});
}
}  // namespace

void registerLotteryCallBack() { addMsgCallBack("CSGetLevelRewardRsp", onGetLevelRewardRsp); }
void unRegisterLotteryCallBack() { removeMsgCallBack("CSGetLevelRewardRsp", onGetLevelRewardRsp); }
bool sendGetLevelRewardRsp() { return sendAndWait("CSGetLevelRewardReq"); }
