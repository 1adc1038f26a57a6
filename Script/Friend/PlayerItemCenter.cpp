/*
 * Asks the server about other players, keeps the answers by player and tells the screens about
 * them. Requests go out through askAbout; the handlers onItems and onAttributes write into the
 * store at once, but only queue or request the notice, which a later tick delivers. Items and
 * attributes come in separate replies, so a record may hold one without the other. Neither handler
 * runs before one of the setters at the end has registered it.
 */
#include "Script/Friend/PlayerItemCenter.h"

#include <deque>
#include <utility>

#include "Script/Common/DeferredCall.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/engine/Scheduler.h"
#include "host/services/Constants.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Store {
    std::map<PlayerId, PlayerTotalItem> playerItemList;
    std::optional<PlayerId> selectedId;
};
RunState<Store> store;

struct Notices {
    std::function<void(PlayerId)> receiveItemCallBack;
    std::function<void()> recieveAttrCallBack, recieveWeaponCallBack;
    std::deque<PlayerId> untoldItems;  // whose replies wait for their notice
    Handle updateItemFunc = 0;         // tells of one of them at each tick
    DeferredCall attributeNotice;
};
RunState<Notices> notices;  // outlast a logout, as the reply handlers do

bool askAbout(PlayerId player, const std::string& request) {
    PushOneWaitingLayer(request);
    return send_message(request, fieldsOf(player, kLongId));
}

// Delivers one waiting reply at each tick: with A and B queued, A is told of now and B at the next
// tick. The schedule ends when the last one is taken out, before the callbacks run, so a reply
// that comes later starts a new one.
void tellOfItems() {
    const PlayerId owner = notices->untoldItems.front();
    notices->untoldItems.pop_front();
    if (notices->untoldItems.empty()) Scheduler::unschedule(std::exchange(notices->updateItemFunc, 0));
    // The owner may be another player than the selected one; the callback gets the id to tell them
    // apart.
    if (notices->receiveItemCallBack && store->selectedId) notices->receiveItemCallBack(owner);
    if (notices->recieveWeaponCallBack) notices->recieveWeaponCallBack();
}

void tellOfAttributes() {
    if (notices->recieveAttrCallBack) notices->recieveAttrCallBack();
}

bool onItems(const Message& reply) {
    const PlayerId owner = playerIn(reply, kLongId);
    auto& items = store->playerItemList[owner].itemList;
    // A reply replaces the whole list, so positions it leaves out become empty, while exp and
    // effectiveness stay. Pointers to this player's items are invalid from here on.
    items.clear();
    for (const Message& wire : reply.messages("items")) items[toInt(wire.number("pos"))] = PlayerItem::create(wire);
    // Only the first in the queue starts the schedule. The test has to come before the push_back,
    // after which the queue is never empty.
    if (notices->untoldItems.empty())
        notices->updateItemFunc = Scheduler::schedule([](float) { tellOfItems(); }, DeferredCall::kDelay);
    notices->untoldItems.push_back(owner);
    return true;
}

// The power is kept both here and in the host's UserData, and both are written so that they agree.
// No record is made for a player the host doesn't know.
void setEffectiveness(PlayerId player, int64_t power) {
    store->playerItemList[player].effectiveness = power;
    if (auto record = UserData::Get()->GetUserInfo(player)) {
        record->effectiveness = power;
        UserData::Get()->SetUserInfo(player, *record);
    }
}

bool onAttributes(const Message& reply) {
    const PlayerId player = playerIn(reply, kLongId);
    for (const Message& attribute : reply.message("attributes").messages("values")) {
        // An attribute without a value leaves the stored number as it was, instead of setting it
        // to 0.
        if (!attribute.has("value")) continue;
        const int64_t key = attribute.number("key");
        if (key == PB_ATTR_EXP) store->playerItemList[player].exp = attribute.number("value");
        if (key == PB_ATTR_EFFECTIVENESS) setEffectiveness(player, attribute.number("value"));
    }
    // With nobody selected the comparison is false; the values have been stored all the same.
    if (store->selectedId == player) notices->attributeNotice.request(tellOfAttributes);
    return true;
}

// Registers the handler together with the first callback for a slot; later calls change neither.
template <class Callback>
void fillOnce(Callback& slot, Callback callback, const std::string& reply, bool (*handler)(const Message&)) {
    if (slot) return;
    addMsgCallBack(reply, handler);
    slot = std::move(callback);
}
}  // namespace

const PlayerItem* PlayerTotalItem::getEquipItemByPos(int position) const {
    const auto item = itemList.find(position);
    return item == itemList.end() ? nullptr : &item->second;
}

int PlayerTotalItem::weaponId() const {
    constexpr int kWeaponSlot = 3;
    const PlayerItem* weapon = getEquipItemByPos(kItemHeroEquip + kWeaponSlot);
    return weapon ? weapon->itemId : 0;
}

// Uses find, since operator[] would add an empty record for a player nothing is known of. The
// pointer holds until the store is cleared, as a map doesn't move its elements when others are
// added.
const PlayerTotalItem* getPlayerItems(PlayerId player) {
    const auto record = store->playerItemList.find(player);
    return record == store->playerItemList.end() ? nullptr : &record->second;
}

void PlayerItemCenter::setSelectedPlayer(std::optional<PlayerId> player) { store->selectedId = player; }
std::optional<PlayerId> PlayerItemCenter::getSelectedPlayer() { return store->selectedId; }
// Forgets the selected player too. Replies still queued then reach only the weapon callback,
// unless somebody is selected again.
void PlayerItemCenter::clearOtherPlayerItems() { *store = {}; }

bool sendGetUserItemInfo(PlayerId player) { return askAbout(player, "CSGetUserItemReq"); }
bool sendCSGetUserAttributesReq(PlayerId player) { return askAbout(player, "CSGetUserAttributesReq"); }
bool sendCSGetUserInfoReq(PlayerId player) { return askAbout(player, "CSGetUserInfoReq"); }

void setGetUserItemCallback(std::function<void(PlayerId)> callback) {
    fillOnce(notices->receiveItemCallBack, std::move(callback), "CSGetUserItemRsp", onItems);
}

void setGetUserWeaponCallback(std::function<void()> callback) {
    fillOnce(notices->recieveWeaponCallBack, std::move(callback), "CSGetUserItemRsp", onItems);
}

void setGetUserAttrCallback(std::function<void()> callback) {
    fillOnce(notices->recieveAttrCallBack, std::move(callback), "CSGetUserAttributesRsp", onAttributes);
}
