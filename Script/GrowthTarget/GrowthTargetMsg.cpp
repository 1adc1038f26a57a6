/*
 * Holds the growth targets of the player and feeds them from the server's messages. A full list
 * replaces the store, an update overwrites single entries, and both tell the screen afterwards,
 * because its rows read the store. The reply to a claim just announces the rewards.
 */
#include "Script/GrowthTarget/GrowthTargetMsg.h"

#include <vector>

#include "Script/Common/ItemSlot.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Common/Requests.h"
#include "Script/Common/Texts.h"
#include "Script/GrowthTarget/GrowthTargetLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::map<int, TargetInfo>> targets;  // outlasts a logout: the screen asks for the whole list when it opens

// Replaces the whole entry. Without a "rate" the progress falls back to 0 of 0 instead of keeping
// the earlier numbers; of several rates the first counts.
TargetInfo updateTargetInfo(const Message& entry) {
    const int id = toInt(entry.number("target_id"));
    TargetInfo target{.targetID = id, .status = static_cast<TargetStatus>(entry.number("status"))};
    if (const MessageList rates = entry.messages("rate"); !rates.empty()) {
        target.currentProgress = rates[0].number("cur_rate");
        target.tatalProgress = rates[0].number("total_rate");
    }
    (*targets)[id] = target;
    return target;
}

void setTargetDataList(const Message& list) {
    // Clearing first drops the targets that the server no longer lists.
    targets->clear();
    for (const Message& entry : list.messages("targets")) updateTargetInfo(entry);
    onReceiveTargetList();
}

void onTargetsChanged(const Message& update) {
    std::vector<int> finishedIds, nextIds;
    for (const Message& entry : update.messages("targets")) {
        const TargetInfo target = updateTargetInfo(entry);
        // Claimed targets are reported as finished, running and complete ones as next. An entry
        // with another status is stored but not reported.
        if (target.status == TargetStatus::claimed)
            finishedIds.push_back(target.targetID);
        else if (target.status == TargetStatus::running || target.status == TargetStatus::complete)
            nextIds.push_back(target.targetID);
    }
    onReceiveTargetListUpdate(finishedIds, nextIds);
}

// The target itself changes with the update that follows.
void onClaimed(const Message& reply) {
    if (!reply.flag("is_succ")) return;
    // Shows one message per reward; an item without a name is passed over.
    for (const ItemPair reward : readItems(reply.message("rewards").messages("rewards")))
        if (const std::string name = itemName(reward.id); !name.empty())
            ShowMessage(
                fillText("%s %d%s %s", {localized("M_GETREWARD_TIPS_1"), reward.count, localized("M_TEXT_1"), name}));
}

// Registering and unregistering both walk this table, so a handler added here is also removed at
// logout.
constexpr struct {
    const char* message;
    void (*handle)(const Message&);
} kHandlers[] = {
    {"CSTargetListRsp", setTargetDataList},
    {"CSGetTargetRewardRsp", onClaimed},
    {"CSUpdateTargetInfoRsp", onTargetsChanged},
};
}  // namespace

const std::map<int, TargetInfo>& GrowthTargetDataList() { return *targets; }

bool sendGetTargetListReq() { return sendAndWait("CSTargetListReq"); }
bool sendGetTargetRewardListReq(int targetId) { return sendAndWait("CSGetTargetRewardReq", {{"target_id", targetId}}); }

void registerTargetCallBack() {
    for (const auto& [message, handle] : kHandlers) addMsgCallBack(message, handle);
}

void unRegisterTargetCallBack() {
    for (const auto& [message, handle] : kHandlers) removeMsgCallBack(message, handle);
}
