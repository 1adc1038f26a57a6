/*
 * Sends the reward claim and the attribute query, and reads their replies for the screens that
 * share them. A screen sends a claim under a key and later tests incoming replies against the same
 * key, to tell its own answer from another claim's. No state is kept here, so the caller has to
 * remember which key it asked for.
 */
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"

#include "Script/Common/fillText.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

bool sendGetDailyRewardReq(int key) { return send_message("CSGetDailyRewardReq", {{"key", key}}); }

bool grantsReward(const Message& reply, int key) { return reply.flag("succ") && reply.number("key") == key; }

// Wider than grantsReward: a refusal passes too, and so does a reply without a key. For key 66, a
// reply naming 68 is turned away.
bool answersClaim(const Message& reply, int key) { return !reply.has("key") || reply.number("key") == key; }

bool sendCSGetUserAttributesReq(const std::vector<int>& keys) {
    return send_message("CSAttributesReq", {{"keys", keys}});
}

std::vector<PlayerAttribute> attributesIn(const Message& reply) {
    std::vector<PlayerAttribute> attributes;
    // The order is kept and a repeated key stays in twice, so a reader that assigns as it goes
    // ends with the last value.
    for (const Message each : reply.messages("values"))
        attributes.push_back({each.number("key"), each.number("value")});
    return attributes;
}

// The host's own way to claim: it only logs the answers.
namespace {
void logClaim(const Message& reply) {
    hostLog(fillText("daily reward %d %s", {reply.number("key"), reply.flag("succ") ? "granted" : "refused"}));
}

void Init() { addMsgCallBack("CSGetDailyRewardRsp", logClaim); }

bool SendGetDailyRewardReq(int key) {
    // Registered before the request goes out, so that the handler is in place when the answer
    // comes.
    Init();
    return sendGetDailyRewardReq(key);
}
}  // namespace

BRIDGE_FUNCTION_AS("DailyRewardNetWorkHandler.Init", Init);
BRIDGE_FUNCTION_AS("DailyRewardNetWorkHandler.SendGetDailyRewardReq", SendGetDailyRewardReq);
