// The best-fighter arena's queue: joining it, leaving it, and what the server's answer does to the HUD.
#include "Script/Common/Kit.h"
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "Script/Instance/BestFighter/BestFighterQueueRemainLayer.h"
#include "Script/Instance/BestFighter/BestFighterRemainTimeLayer.h"
#include "Script/Instance/BestFighter/BestFighterResults.h"
#include "host/services/InstanceManager.h"
#include "host/services/LevelManager.h"

namespace {
// Sorts the answer into three cases: bye ends the wait and uses up a match, matched and queued go
// on to the overlays, and the rest change nothing here.
void showJoinResult(const Message& reply) {
    const auto joinRet = static_cast<JoinResult>(reply.number("join_ret"));
    if (joinRet == JoinResult::bye) {
        hud().setVisible("matchBtn", true);
        hud().setVisible("cancelMatchBtn", false);
        HideOneLayerByTag(UITagTable::BestFighterQueueRemainLayer);
        useBestFighterMatch();
    }
    if (joinRet != JoinResult::matched && joinRet != JoinResult::queued) return;

    // Stored before the overlays are shown below, because the queue overlay reads the result and
    // the start time as soon as it opens.
    if (reply.has("start_btl_time")) {
        setBestFighterQueue(joinRet, reply.number("start_btl_time"));
        if (reply.has("count")) setBestFighterMatchesLeft(reply.number("count"));
    }
    // Once matched, the player can no longer cancel. While queued, cancelling stays possible and
    // the waiting overlay appears.
    if (joinRet == JoinResult::matched)
        hud().button("cancelMatchBtn").setEnabled(false);
    else
        showUILayerByTag(UITagTable::BestFighterQueueRemainLayer, true);
    showUILayerByTag(UITagTable::BestFighterRemainTimeLayer, true);
}

void onJoinRsp(const Message& reply) {
    // The answer may arrive after the player has left the arena. It is then dropped whole, and
    // overlays still showing are hidden.
    if (!InstanceManager::Get()->isInBestFighter()) {
        HideOneLayerByTag(UITagTable::BestFighterQueueRemainLayer);
        HideOneLayerByTag(UITagTable::BestFighterRemainTimeLayer);
        return;
    }
    showJoinResult(reply);
    // The matches played share the counter of the daily tasks, from which the HUD reads them back.
    if (reply.has("count")) UpdateDailyTaskComplteNums(toInt(minus(kBestFighterMatchesADay, reply.number("count"))));
    // Comes after showJoinResult(), which stores what these two display.
    refreshBestFighterRemainTimeLayer();
    refreshBestFighterQueueRemainLayer();
}

// Neither reply is handled until the host has called this.
void OnEnterBestFighterEntrance() {
    addMsgCallBack("CSPVP2JoinRsp", onJoinRsp);
    addMsgCallBack("CSPVP2RewardRsp", onBestFighterRewardRsp);
}

void SendBestFighterJoinReq() { send_message("CSPVP2JoinReq", {}); }

// Works only on the arena's entrance map; on another map no request is sent and the HUD stays as
// it is. The buttons and overlays go at once, without waiting for the server.
void CancelBestFighter() {
    const int entranceMap = InstanceManager::Get()->getSpecialEnteranceMapId(ENTERANCE_BESTFIGHTER);
    if (LevelManager::sShareInstance()->getCurMapId() != entranceMap) return;
    send_message("CSPVP2BtlCancelReq", {});
    hud().setVisible({"cancelMatchBtn", "matchBtn", "matchBG", "button_ranklist"}, false);
    closeBestFighterRemainTimeLayer();
    closeBestFighterQueueRemainLayer();
}
}  // namespace

BRIDGE_FUNCTION(OnEnterBestFighterEntrance);
BRIDGE_FUNCTION(SendBestFighterJoinReq);
BRIDGE_FUNCTION(CancelBestFighter);
