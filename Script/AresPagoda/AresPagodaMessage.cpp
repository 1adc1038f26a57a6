/*
 * Ties the tower's server replies to its screens and builds its requests. One table pairs each
 * reply with a handler, and registering and unregistering both walk it, so they always cover the
 * same set. A handler unpacks the reply and passes the values to the stored tower data or to a
 * screen. Starting a fight reads the stored opponent back, so an opponent's reply has to come
 * before it.
 */
#include "Script/AresPagoda/AresPagodaMessage.h"

#include "Script/AresPagoda/AresPagodaDataCenter.h"
#include "Script/AresPagoda/AresPagodaLayer.h"
#include "Script/AresPagoda/AresPagodaSelectFairyLayer.h"
#include "Script/AresPagoda/AresPagodaWinLayer.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Requests.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/PvAI/FightWinPVPLayer.h"
#include "runtime/Log.h"

namespace {
void onOpponent(const Message& reply) {
    // Stored before the redraw, because showOpponetInfo takes no argument and is handed nothing of
    // the reply.
    setAresPagodaOpponet(reply);
    showOpponetInfo();
}

void onFloorCleared(const Message& reply) { showAresPagodaWin(reply.message("rewards").messages("rewards")); }

void onCardPicked(const Message& reply) { receivedReward(reply.flag("res"), toInt(reply.number("reward"))); }

void onAssistConditions(const Message& reply) {
    std::vector<AssistCondition> conditions;
    // The order of the reply is kept, since the tower screen hands out its slots by position.
    for (const Message& entry : reply.messages("fairy_infos"))
        conditions.push_back(
            {toInt(entry.number("fairy_id")), toInt(entry.number("fairy_grade")), toInt(entry.number("condition_no"))});
    hostLog("tower assist conditions: " + std::to_string(conditions.size()));
    setAssistConditions(std::move(conditions));
}

void onAssistAttached(const Message& reply) {
    hostLog(reply.flag("succ") ? "tower assist attached" : "tower assist refused");
    showAssistOutcome(reply.flag("succ"));
}

void ignore(const Message&) {}

constexpr struct {
    const char* reply;
    void (*handler)(const Message&);
} kHandlers[] = {
    {"CSMarsTowerRsp", onOpponent},
    {"CSMarsTowerInfoRsp", setAresPagodaRewards},
    {"CSMarsLeaveRsp", onFloorCleared},
    {"CSPVXRewardRsp", openFightWinPVPLayer},
    {"CSGetMoreRewardRsp", onCardPicked},
    {"CSMTAFFairyInfoRsp", onAssistConditions},
    {"CSMTAFAttachFairyRsp", onAssistAttached},
    {"CSMTAFBuffInfoRsp", openAresPagodaSelectFairyLayer},
    {"CSMTAFClearRsp", ignore},
};
}  // namespace

void registerAresPagodaCallBack() {
    for (const auto& [reply, handler] : kHandlers) addMsgCallBack(reply, handler);
    // Sent after the loop, so that the handlers are in place before the answer can arrive.
    sendAndWait("CSMarsTowerInfoReq");
}

void unRegisterAresPagodaCallBack() {
    for (const auto& [reply, handler] : kHandlers) removeMsgCallBack(reply, handler);
}

bool sendCSMarsTowerReq() { return send_message("CSMarsTowerReq", {}); }

bool sendCSMarsTowerFightBeginReq(int64_t floor) {
    // The result tells about this request alone; whether the skill request below went out is not
    // reported.
    const bool sent = send_message("CSMarsTowerFightBeginReq", {{"num", toInt(floor)}});
    const PlayerId opponent = getAresPagodaOpponet().player;
    sendAndWait("CSGetUserSkillReq",  // the host reads the reply
                fieldsOf(opponent, kLongId));
    return sent;
}

bool sendCSMarsTowerParameterReq(int64_t exchangeId) {
    return sendAndWait("CSExchangeParameterReq", {{"id", toInt(exchangeId)}});
}

bool sendCSGetMoreRewardReq() { return sendAndWait("CSGetMoreRewardReq"); }
bool SendCSMTAFFairyInfoReq() { return sendAndWait("CSMTAFFairyInfoReq"); }

bool SendCSMTAFAttachFairyReq(int position, int conditionNo) {
    return sendAndWait("CSMTAFAttachFairyReq", {{"fairy_pos", position}, {"condition_no", conditionNo}});
}

bool SendCSMTAFBuffInfoReq() { return sendAndWait("CSMTAFBuffInfoReq"); }
bool SendCSMTAFClearReq() { return sendAndWait("CSMTAFClearReq"); }
