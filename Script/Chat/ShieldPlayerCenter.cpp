/*
 * Holds the block list as the server last sent it and carries the requests that change it. A
 * change is not applied to the table directly: its reply leads to a message and, on success, to a
 * new request for the list, which replaces the table and then has the screen redrawn. The handlers
 * for these replies are installed by listen(), which both request() and setShieldListCallBack()
 * call first.
 */
#include "Script/Chat/ShieldPlayerCenter.h"

#include "Script/Common/DeferredCall.h"
#include "Script/Common/Texts.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "runtime/bridge/RunState.h"

namespace {
struct ShieldPlayerCenter {
    std::vector<ShieldPlayerInfo> shieldPlayerTable;
    void (*callBack)() = nullptr;
    DeferredCall refresh;
};
RunState<ShieldPlayerCenter> center;  // outlasts a logout

void refreshScreen() {
    if (center->callBack) center->callBack();
}

bool onDndInfoRsp(const Message& reply) {
    // The reply is taken as the whole list, so one without entries leaves the table empty.
    center->shieldPlayerTable.clear();
    for (const Message& entry : reply.messages("dnd"))
        center->shieldPlayerTable.push_back({playerIn(entry, kShortId), entry.text("name")});
    center->refresh.request(refreshScreen);
    return true;
}

void reportChange(const Message& reply, const char* done, const char* refused) {
    // A refusal leaves the table as it was, so the list is not asked for again.
    if (!reply.flag("succ")) return tell(refused);
    tell(done);
    sendCSDndInfoReq();
}

void onAddDndRsp(const Message& reply) { reportChange(reply, "CHATPLAYER_SHIELD_1", "CHATPLAYER_SHIELD_2"); }
void onDelDndRsp(const Message& reply) { reportChange(reply, "CHATLISTITEM_LABEL5", "CHATLISTITEM_LABEL6"); }

// From the first use on, and for good; the bus lists a handler once.
void listen() {
    addMsgCallBack("CSDndInfoRsp", onDndInfoRsp);
    addMsgCallBack("CSAddDndRsp", onAddDndRsp);
    addMsgCallBack("CSDelDndRsp", onDelDndRsp);
}

bool request(const std::string& name, const Fields& fields) {
    listen();
    return send_message(name, fields);
}
}  // namespace

const std::vector<ShieldPlayerInfo>& getShieldPlayerList() { return center->shieldPlayerTable; }

void setShieldListCallBack(void (*callBack)()) {
    listen();
    // A later callback is ignored, so the first must not depend on the screen object that set it.
    if (!center->callBack) center->callBack = callBack;
}

bool sendCSDndInfoReq() { return request("CSDndInfoReq", {}); }
bool sendCSAddDndReq(PlayerId player) { return request("CSAddDndReq", fieldsOf(player, kShortId)); }
bool sendCSDelDndReq(PlayerId player) { return request("CSDelDndReq", fieldsOf(player, kShortId)); }

// Passes kEnemyId where the block requests pass kShortId. Its reply goes to the handler given to
// setDelEnemyCallBack(), not to reportChange().
bool sendCSDelEnemyReq(PlayerId player) { return request("CSDelEnemyReq", fieldsOf(player, kEnemyId)); }

void setDelEnemyCallBack(void (*handler)(const Message&)) { addMsgCallBack("CSDelEnemyRsp", handler); }
