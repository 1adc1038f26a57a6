/*
 * Sends the equipment requests and unpacks their replies, handing the fields to the dialogs or to
 * the store of new equipment. One table pairs each reply name with its handler, and registering
 * and unregistering both walk it, so the two stay in step. A send function returns only what
 * send_message gives; the outcome of the request arrives later, through a handler.
 */
#include "Script/Equipment/EquipMsg.h"

#include "Script/Common/Numbers.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/Equipment/EquipBreakLayer.h"
#include "Script/Equipment/EquipStarUpgradeLayer.h"
#include "Script/Equipment/EquipUpgradeLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/NewEquipment/NewEquipDataCenter.h"
#include "host/services/UserData.h"

namespace {
void onStrengthened(const Message& reply) {
    onReceiveEquipUpgradeResult(toInt(reply.number("pos")), toInt(reply.number("result")),
                                toInt(reply.number("level")));
}

void onStarAttempt(const Message& reply) {
    // A reply flagged as iswing is dropped here, so its pos is never compared with that of the
    // piece in the open star dialog.
    if (reply.flag("iswing")) return;
    onReceiveEquipStarResult(
        toInt(reply.number("pos")), toInt(reply.number("res")),
        {toInt(reply.number("stars")), reply.number("star_cold_time"), toInt(reply.number("prob"))});
}

void onDecomposed(const Message&) { onReceiveDecomposeResult(); }

void onNewEquipment(const Message& reply) {
    const MessageList pieces = reply.messages("infos");
    // A reply without pieces ends here and so clears nothing that was stored earlier.
    if (pieces.empty() || !namesPlayer(reply, kLongId)) return;
    const PlayerId player = playerIn(reply, kLongId);
    // Another player's pieces are handed over as one list together with the player; one's own go
    // in one at a time.
    if (player != UserData::getUserId()) return setOtherPlayerNewEquipmentInfo(player, pieces);
    for (const Message& piece : pieces) setNewEquipmentInfo(piece);
}

constexpr struct {
    const char* reply;
    void (*handler)(const Message&);
} kHandlers[] = {
    {"CSEquipmentStrengthRsp", onStrengthened},
    {"CSWeaponLevelupStarRsp", onStarAttempt},
    {"CSEquipmentDecomposeRsp", onDecomposed},
    {"CSNewEquipmentRsp", onNewEquipment},
};
}  // namespace

bool sendEquipmentStrengthReq(int position, bool all) {
    return send_message("CSEquipmentStrengthReq", {{"pos", position}, {"direct", all}});
}

bool sendWeaponLevelupStarReq(int position, bool all) {
    return send_message("CSWeaponLevelupStarReq", {{"pos", position}, {"direct", all}});
}

bool sendEquipmentDecomposeReq(int position) { return send_message("CSEquipmentDecomposeReq", {{"pos", position}}); }

bool sendNewEquipmentReq(PlayerId player) { return send_message("CSNewEquipmentReq", fieldsOf(player, kLongId)); }

void registerEquipCallBack() {
    // The handlers are in place before the request goes out, so its reply finds one.
    for (auto [reply, handler] : kHandlers) addMsgCallBack(reply, handler);
    sendNewEquipmentReq(UserData::getUserId());
}

void unRegisterEquipCallBack() {
    for (auto [reply, handler] : kHandlers) removeMsgCallBack(reply, handler);
}
