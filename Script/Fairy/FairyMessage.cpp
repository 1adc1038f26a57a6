/*
 * Carries the companion and expedition traffic between client and server. At login
 * registerFairyCallBack ties each message name in kHandlers to its handler and then sends the
 * first requests. A handler takes the fields it needs out of the message and passes them to the
 * stored data or to a screen. The send functions build a request and return at once with whether
 * it went out; what the server decides comes back through the handlers. Local data is therefore
 * changed on a reply, not on sending.
 */
#include "Script/Fairy/FairyMessage.h"

#include "Script/Common/Requests.h"
#include "Script/Common/Texts.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/Fairy/FairyBagLayer.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyDecomposeLayer.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"
#include "Script/Fairy/FairyExpeditionLayer.h"
#include "Script/Fairy/FairyExpeditionRewardLayer.h"
#include "Script/Fairy/FairyExpeditionSelectLayer.h"
#include "Script/Fairy/FairyRebirthLayer.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/FairyLayer/SpriteDecomposeLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/UILayerRouter.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
void onReceiveGetFairyListRsp(const Message& reply) {
    hostLog("onReceiveGetFairyListRsp");
    const PlayerId owner = playerIn(reply, kLongId);
    // The same reply serves the hero and other players, so the owner decides which roster is
    // filled. Without this test another player's list would replace the hero's own.
    if (owner.isEqual(UserData::getUserId()))
        resetUserFairyList(reply.messages("fairy_infos"));
    else
        setOtherUserFairyList(owner, reply.messages("fairy_infos"));
}

// A missing position would read as 0 and carry a companion off to where no screen shows it.
void onMoved(const Message& reply) {
    if (reply.has("from_pos") && reply.has("to_pos"))
        exchangeFairyPos(reply.number("from_pos"), reply.number("to_pos"));
}

void onAdded(const Message& notice) {
    if (notice.has("fairy_info")) addUserFairy(notice.message("fairy_info"));
}

void onUpdated(const Message& notice) { updateUserFairys(notice.number("fairy_pos"), notice); }

void onDeleted(const Message& notice) {
    bool anyWasNew = false;
    // The |= calls deleteUserFairy for each position, even after one has returned true. A
    // short-circuiting || would leave the remaining companions undeleted.
    for (int pos : notice.numbers("fairy_pos")) anyWasNew |= deleteUserFairy(pos);
    // Sent once and after the loop, so that listeners find the roster with all deletions done.
    if (anyWasNew) NotificationCenter::defaultCenter()->broadcast(GM_ATTR_NEW_FAIRY_INFO);
}

void onComposed(const Message& reply) {
    // Zero means success, and a missing result reads as 0 too. Other results are passed over here.
    if (reply.number("result") == 0) onReceiveFairyComposeRsp(reply.number("exchange_item_id"));
}

void onDecomposed(const Message& reply) {
    // The decompose dialog is asked first. Only if it turns the reply down does the second
    // receiver get it, so a reply isn't handled twice.
    if (!offerToFairyDecomposeLayer(reply)) onReceiveFairyDecomposeRsp(reply);
}

void onPlacedAutomatically(const Message&) { onReceiveFairyEquipedRsp(); }

void onRebirthAdvised(const Message& notice) {
    if (!notice.flag("show")) return;
    // Runs only if the player agrees. The bag is opened first, so that the picker comes to lie
    // over it.
    const auto chooseForRebirth = [] {
        showUILayerByTag(UITagTable::FairyBagLayer, true);
        openFairySelectLayer(FairySelectMode::forRebirth());
    };
    ask(localized("M_EXCHANGE_UPGRADEFAIRY_HINT"), chooseForRebirth, {.fontSize = 24});
}

void onReceiveNewFairyNote(const Message& notice) {
    for (int pos : notice.numbers("fairys")) {
        hostLog("onReceiveNewFairyNote: " + std::to_string(pos));
        setUserFairyNewFlag(pos, true);
    }
}

void onAttributes(const Message& reply) {
    for (const Message attribute : reply.messages("values")) {
        const int key = attribute.number("key");
        // Attributes of other kinds can come in the same message, so only keys of the collection
        // range pass, both ends included. The value is reduced to its low 32 bits.
        if (key >= PB_ATTR_FAIRY_COLLECTION_BEGIN && key <= PB_ATTR_FAIRY_COLLECTION_END)
            setCollectionFairyStatus(key, static_cast<uint32_t>(attribute.number("value")));
    }
}

void onExpeditionList(const Message& reply) { resetBasicExpeditionList(reply.messages("expeditions")); }

void onExpeditionStates(const Message& reply) {
    // The states have to be stored before the screen is refreshed, since ShowExpeditionInfo is
    // given nothing of the reply and can't know the new ones otherwise.
    setActivatedExpeditionInfo(reply.messages("infos"));
    ShowExpeditionInfo();
}

void onExpeditionStarted(const Message& reply) {
    // The result goes along unchecked, so the receiver has to deal with a refused start as well.
    receivedStartCallback(reply.number("expedition_id"), reply.number("res"));
}

void onExpeditionRewarded(const Message& reply) {
    // Rewards are shown only for result 0; any other result opens nothing.
    if (reply.number("res") == 0) showExpeditionRewards(reply.number("expedition_id"), reply.messages("rewards"));
}

void onExpeditionProposal(const Message& reply) {
    const std::vector<int64_t> positions = reply.numbers("poss");
    // The message holds 64-bit numbers and the screen takes int, hence the copy into a second
    // vector.
    showFairySelected(reply.number("expedition_id"), std::vector<int>(positions.begin(), positions.end()));
}

// None of them consumes its message: other features listen to some of these too.
constexpr struct {
    // Has to match the server's message name letter for letter, as the dispatcher is given nothing
    // else to go by.
    const char* message;
    // A plain function pointer, so that unregistering can hand over the very same value as
    // registering did.
    void (*handle)(const Message&);
} kHandlers[] = {
    {"CSGetFairyListRsp", onReceiveGetFairyListRsp},
    {"CSMoveFairyPosRsp", onMoved},
    {"CSNotifyAddFairyRsp", onAdded},
    {"CSNotifyUpdateFairyRsp", onUpdated},
    {"CSNotifyDelFairyRsp", onDeleted},
    {"CSEquipmentComposeRsp", onComposed},
    {"CSFairyDecomposeRsp", onDecomposed},
    {"CSFairyRebirthRsp", onReceiveFairyRebirthRsp},
    {"CSCALBattleFairyRsp", onPlacedAutomatically},
    {"CSShowRebirthNotify", onRebirthAdvised},
    {"CSNewFairyNotify", onReceiveNewFairyNote},
    {"CSAttributesRsp", onAttributes},
    {"CSFairyExpeditionBaseDataRsp", onExpeditionList},
    {"CSFairyExpeditionInfoRsp", onExpeditionStates},
    {"CSFairyExpeditionStartRsp", onExpeditionStarted},
    {"CSGetFairyExpeditionRewardRsp", onExpeditionRewarded},
    {"CSAllFairyExpeditionRsp", onExpeditionProposal},
};
}  // namespace

void registerFairyCallBack() {
    // The handlers come before the requests below, so that no reply can arrive without a receiver.
    // The hero's id must be known by now, because the roster request is built from it.
    for (const auto& [message, handle] : kHandlers) addMsgCallBack(message, handle);
    const PlayerId hero = UserData::getUserId();
    sendGetFairyListReq(hero.getID(), hero.getRegTime(), hero.getChannel());
    sendFairyExpeditionBaseDataReq();
    sendFairyExpeditionInfoReq();
}

void unRegisterFairyCallBack() {
    // Walks the same table as the registration, so a row added to kHandlers is also removed at
    // logout.
    for (const auto& [message, handle] : kHandlers) removeMsgCallBack(message, handle);
}

bool sendGetFairyListReq(int64_t userid, int64_t reg_time, int channel_id) {
    return send_message("CSGetFairyListReq", {{"userid", userid}, {"reg_time", reg_time}, {"channel_id", channel_id}});
}

bool sendMoveFairyPosReq(int fromPos, int toPos) {
    // The roster stays as it is until CSMoveFairyPosRsp arrives, and onMoved then uses the
    // positions from that reply, not these.
    return sendAndWait("CSMoveFairyPosReq", {{"from_pos", fromPos}, {"to_pos", toPos}});
}

bool sendCALBattleFairyReq() { return sendAndWait("CSCALBattleFairyReq"); }

bool sendFairyDecomposeReq(const std::vector<int>& positions, bool preview, bool fragments) {
    return sendAndWait("CSFairyDecomposeReq",
                       {{"fairy_pos", positions}, {"req_info", preview}, {"is_fragments", fragments}});
}

bool sendFairyRebirthReq(const std::vector<int>& positions, bool preview) {
    // The preview flag travels as req_info. The rebirth dialog looks for the same field in the
    // reply to tell a preview from a completed rebirth.
    return send_message("CSFairyRebirthReq", {{"fairy_pos", positions}, {"req_info", preview}});
}

bool sendFairyCollectionReq(int firstKey, int lastKey) {
    std::vector<int64_t> keys;
    // Keys 5 to 8 give 5, 6, 7 and 8; a first key above the last gives an empty list. The 64-bit
    // counter can step past the largest int, where an int counter would overflow.
    for (int64_t key = firstKey; key <= lastKey; ++key) keys.push_back(key);
    return send_message("CSAttributesReq", {{"keys", keys}});
}

bool sendFairyExpeditionBaseDataReq() { return send_message("CSFairyExpeditionBaseDataReq", {}); }

bool sendFairyExpeditionInfoReq() { return sendAndWait("CSFairyExpeditionInfoReq"); }

bool sendGetFairyExpeditionRewardReq(int expeditionId) {
    return sendAndWait("CSGetFairyExpeditionRewardReq", {{"expedition_id", expeditionId}});
}

bool sendFairyExpeditionStartReq(int expeditionId, const std::vector<int>& positions) {
    return send_message("CSFairyExpeditionStartReq", {{"expedition_id", expeditionId}, {"fairy_poss", positions}});
}

bool sendAllFairyExpeditionReq(int expeditionId) {
    // Starts nothing by itself: the proposed positions go to showFairySelected, and sending them
    // off takes sendFairyExpeditionStartReq.
    return send_message("CSAllFairyExpeditionReq", {{"expedition_id", expeditionId}});
}

BRIDGE_FUNCTION(sendMoveFairyPosReq);

MODULE("Script/Fairy/FairyMessage") {}  // its handlers come with the login
