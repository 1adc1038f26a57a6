/*
 * Keeps the ids of each player list and one shared table of the players' records. A screen first
 * calls setListCallback, which also registers the reply handler, and then requestList. The reply
 * replaces the list and the table and asks for a deferred refresh, in which the screens can read
 * getList. The invite code and rows come by another path, pushed through the two bridge functions.
 */
#include "Script/Friend/FriendInfoDataCenter.h"

#include <map>
#include <utility>

#include "Script/Common/DeferredCall.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct ListMessages {
    const char *request, *reply;
    FieldName players;
};

// The enum value is the index, so the rows must keep the order of PlayerList: redNamed is 2 and
// gives CSNearbyRednameReq.
ListMessages messagesOf(PlayerList list) {
    constexpr ListMessages kInListOrder[] = {{"CSPartnerInfoReq", "CSPartnerInfoRsp", "partner"},
                                             {"CSNearByReq", "CSNearByRsp", "nearby"},
                                             {"CSNearbyRednameReq", "CSNearbyRednameRsp", "nearby"},
                                             {"CSEnemyInfoReq", "CSEnemyInfoRsp", "enemy"}};
    return kInListOrder[static_cast<int>(list)];
}

struct Players {
    std::map<PlayerList, std::vector<PlayerId>> lists;
    std::map<PlayerId, FriendInfo> PlayerInfoTable;  // one for all lists: each reply replaces it
};
RunState<Players> players;

// These outlast a logout.
RunState<std::map<PlayerList, std::function<void()>>> callbacks;
RunState<DeferredCall> deferredRefresh;
RunState<Invites> pushedInvites;

// The kill numbers are read just for the list they belong to and stay 0 in the others. Any isol
// other than 0 counts as online.
FriendInfo readFriendInfo(PlayerList list, const Message& player) {
    FriendInfo info{.id = playerIn(player, kShortId),
                    .name = player.text("name"),
                    .guildName = player.text("gname"),
                    .level = toInt(player.number("lv")),
                    .type = toInt(player.number("type")),
                    .strength = player.number("powerscore"),
                    .reputation = player.number("prestige"),
                    .rank = player.number("pvai_rank"),
                    .leftPkNum = player.number("left_pvped_times"),
                    .onlineFlag = player.number("isol") != 0};
    if (list == PlayerList::enemies) info.killedByPlaerNum = player.number("killed_times");
    if (list == PlayerList::redNamed) {
        info.killPlayerNum = player.number("kills");
        info.killPunishNum = player.number("redname_lv");
    }
    return info;
}

void refreshScreens() {
    for (const auto& [list, refresh] : *callbacks) refresh();
}

bool onListReply(PlayerList list, const Message& reply) {
    std::vector<PlayerId>& ids = players->lists[list];
    ids.clear();
    // The ids of the other lists stay. After friends 7 and 9, then nearby 9 and 12, the table
    // holds 9 and 12, so getList gives only 9 as a friend, with the data of the nearby reply.
    players->PlayerInfoTable.clear();
    for (const Message& player : reply.messages(messagesOf(list).players)) {
        const FriendInfo info = readFriendInfo(list, player);
        // emplace refuses an id that is already in the table, so a player who is repeated in the
        // reply is listed once, with his first record.
        if (players->PlayerInfoTable.emplace(info.id, info).second) ids.push_back(info.id);
    }
    deferredRefresh->request(refreshScreens);
    return true;
}

// Rows are added in the order of the calls, and the invite screen matches them to its buttons by
// that order. They pile up until TW_Get_Data_clear empties them.
bool TW_Get_Data(int64_t count, int64_t status) {
    pushedInvites->rows.push_back({count, status});
    return true;
}

// The code may come as a text or as a number.
bool TW_Get_Data_clear(const Value& code) {
    // A text wins over a number, and a code that is neither becomes empty. The assignment also
    // drops the rows, so the host has to push them after the code.
    const auto number = code.as<int64_t>();
    *pushedInvites = {code.as<std::string>().value_or(number ? std::to_string(*number) : ""), {}};
    return true;
}
}  // namespace

namespace FriendInfoDataCenter {
bool requestList(PlayerList list) { return send_message(messagesOf(list).request, {}); }

void setListCallback(PlayerList list, std::function<void()> refresh) {
    // emplace fails if the list already has a callback, which also keeps its reply handler from
    // being registered twice.
    if (!callbacks->emplace(list, std::move(refresh)).second) return;
    addMsgCallBack(messagesOf(list).reply, [list](const Message& reply) { return onListReply(list, reply); });
}

std::vector<FriendInfo> getList(PlayerList list) {
    std::vector<FriendInfo> listed;
    // A list that was never received gets an empty entry here and gives an empty result.
    for (PlayerId id : players->lists[list])
        if (const FriendInfo* info = getSignleFriendInfo(id)) listed.push_back(*info);
    return listed;
}

const FriendInfo* getSignleFriendInfo(PlayerId player) {
    const auto found = players->PlayerInfoTable.find(player);
    return found == players->PlayerInfoTable.end() ? nullptr : &found->second;
}

const Invites& invites() { return *pushedInvites; }

void clearFriendInfo() { *players = {}; }
}  // namespace FriendInfoDataCenter

// Names the player by kLongId, unlike the list replies, which are read with kShortId.
bool sendPvaiReq(PlayerId player) {
    Fields fields = fieldsOf(player, kLongId);
    fields.add("type", "PB_INSTANCE_TYPE_PVAI2");
    return send_message("CSPVAIReq", fields);
}

bool sendFriendSkill(PlayerId player) { return send_message("CSGetUserSkillReq", fieldsOf(player, kLongId)); }

BRIDGE_FUNCTION(TW_Get_Data);
BRIDGE_FUNCTION(TW_Get_Data_clear);
