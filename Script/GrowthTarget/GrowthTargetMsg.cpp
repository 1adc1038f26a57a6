#include "Script/GrowthTarget/GrowthTargetMsg.h"

#include <vector>

#include "Script/Common/Requests.h"
#include "Script/Common/Texts.h"
#include "Script/GrowthTarget/GrowthTargetLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/GameApi.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::map<int, TargetInfo>> targets;  // outlasts a logout: the screen asks for the whole list when it opens

const TargetInfo& updateTargetInfo(const Message& entry) {
    const int id = static_cast<int>(entry.number("target_id"));
    TargetInfo target{.targetID = id, .status = static_cast<TargetStatus>(entry.number("status"))};
    if (const MessageList rates = entry.messages("rate"); !rates.empty()) {
        target.currentProgress = rates[0].number("cur_rate");
        target.tatalProgress = rates[0].number("total_rate");
    }
    return (*targets)[id] = target;
}

void setTargetDataList(const Message& list) {
    targets->clear();
    for (const Message& entry : list.messages("targets")) updateTargetInfo(entry);
    onReceiveTargetList();
}

void onTargetsChanged(const Message& update) {
    std::vector<int> finishedIds, nextIds;
    for (const Message& entry : update.messages("targets")) {
        const TargetInfo& target = updateTargetInfo(entry);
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
    for (const Message& reward : reply.message("rewards").messages("rewards"))
        if (const ItemInfo* item = ItemManager::Get()->getItemInfoById(static_cast<int>(reward.number("item_id"))))
            ShowMessage(localized("M_GETREWARD_TIPS_1") + " " + std::to_string(reward.number("item_num")) +
                        localized("M_TEXT_1") + " " + item->m_name);
}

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

void sendGetTargetListReq() { sendAndWait("CSTargetListReq"); }
void sendGetTargetRewardListReq(int targetId) { sendAndWait("CSGetTargetRewardReq", {{"target_id", targetId}}); }

void registerTargetCallBack() {
    for (const auto& [message, handle] : kHandlers) addMsgCallBack(message, handle);
}

void unRegisterTargetCallBack() {
    for (const auto& [message, handle] : kHandlers) removeMsgCallBack(message, handle);
}
