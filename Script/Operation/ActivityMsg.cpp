/*
 * Sends the activity centre's requests and passes the replies on to the stored activity data, the
 * centre's screen and the tip marks on the HUD. A list reply is stored first, the outcome goes to
 * the screen, and then the display rows are walked again to decide which HUD buttons are marked.
 * The module block at the end ties the replies and the mainland event to these functions, and the
 * bridge entries export four of the requests.
 */
#include "Script/Operation/ActivityMsg.h"

#include "Script/Common/Kit.h"
#include "Script/Operation/ActivityCentre.h"
#include "Script/Operation/Turntable.h"
#include "Script/Operation/operationUI.h"

namespace {
RunState<bool> isSendReq;  // the data request goes out once a login

void sendCSActivityListReq() { send_message("CSActivityListReq", {}); }

void sendCSGetActivityDataReq() {
    // std::exchange sets the flag and gives its old value, so the data request goes out on the
    // first call only, until clearData resets the flag. The list request below goes out on every
    // call.
    if (!std::exchange(*isSendReq, true)) send_message("CSGetActivityDataReq", {});
    sendCSActivityListReq();
    checkFairyTipIcon();
}

void send_CSGetShowActivityItemReq() { send_message("CSGetShowActivityItemReq", {}); }

void send_CSGetActivityCenterItemReq() {
    send_message("CSGetActivityCenterItemReq", {});
    sendCSActivityListReq();  // the new rows come without their progress
}

struct HudTips {
    bool events = false, special = false, specialPresent = false;

    void add(const Segment& segment) {
        for (const int id : segment.activityIds) {
            const Activity* activity = findActivity(id);
            if (!activity) continue;
            if (InSpecialActivity(id)) {
                specialPresent |= activity->isOpen();
                special |= activity->status == PB_ACTIVITY_STATUS_UNFINISH || activity->isClaimable();
            } else {
                events |= activity->isClaimable();
            }
            // The first claimable activity ends the segment, so the ids after it add nothing to
            // the flags. Unknown and unfinished ones let the loop go on.
            if (activity->isClaimable()) return;
        }
    }
};

void checkAddTipIcon() {
    HudTips tips;
    for (const DisplayRow& row : displayRows()) {
        // A row without content ends the whole check before the HUD is touched, so the buttons
        // keep the marks they had.
        if (!row.hasContent) return;
        for (const Segment& segment : row.content) tips.add(segment);
    }
    if (!hud().has("operationBtn") || !hud().has("specialActivityBtn")) return;
    markHudButton("operationBtn", tips.events);
    markHudButton("specialActivityBtn", tips.special);
    hud().setVisible("specialActivityBtn", tips.specialPresent);
    checkFairyTipIcon();
}
}  // namespace

void sendCSGetActivityRewardReq(int activityId) {
    send_message("CSGetActivityRewardReq", {{"activity_id", activityId}});
}

bool CSUpdateActivityInfoRspCallBack(const Message& list) {
    operationUI::activityStateChange(storeProgress(list));
    checkAddTipIcon();
    return true;
}

bool CSDelActivityInfoRspCallBack(const Message& reply) {
    markDeleted(reply);
    return true;
}

// Works by registering anew: the callback gives up its old place and joins behind those that were
// added in the meantime.
void moveActivityListHandlerToTheEnd() {
    removeMsgCallBack("CSActivityListRsp", CSUpdateActivityInfoRspCallBack);
    addMsgCallBack("CSActivityListRsp", CSUpdateActivityInfoRspCallBack);
}

void operationUI::clearData() {
    forgetStatuses();
    *isSendReq = false;
}

BRIDGE_FUNCTION(sendCSActivityListReq);
BRIDGE_FUNCTION(sendCSGetActivityDataReq);
BRIDGE_FUNCTION(send_CSGetShowActivityItemReq);
BRIDGE_FUNCTION(send_CSGetActivityCenterItemReq);

MODULE_WITH(kHudModule, "Script/Operation/operationUI") {
    onMessage(module, "CSActivityListRsp", CSUpdateActivityInfoRspCallBack);
    onMessage(module, "CSGetShowActivityItemRsp", replaceDisplayRows);
    onMessage(module, "CSGetActivityCenterItemRsp", replaceActivities);
    onEvent(module, GM_E_ENTER_MAINLAND, sendCSActivityListReq);
}
