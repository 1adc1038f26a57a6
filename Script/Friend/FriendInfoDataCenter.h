// The lists of friends, enemies, nearby and red-named players, and the invite rows that the host pushes.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/services/UserInfo.h"

enum class PlayerList { friends, nearby, redNamed, enemies };

// A player as a list reply tells of him.
struct FriendInfo {
    PlayerId id;
    std::string name;
    std::string guildName;  // empty without a guild
    int level = 0;
    int type = 0;  // hero class
    int64_t strength = 0;
    int64_t reputation = 0;
    int64_t rank = 0;  // in the player-versus-AI arena
    int64_t leftPkNum = 0;
    bool onlineFlag = true;
    int64_t killedByPlaerNum = 0;  // of enemies only
    int64_t killPlayerNum = 0;     // of red-named players only
    int64_t killPunishNum = 0;     // the same; in percent
};

struct InviteRow {
    int64_t count = 0;
    int64_t status = 0;
};

struct Invites {
    std::string InviteCode;
    std::vector<InviteRow> rows;
};

namespace FriendInfoDataCenter {
bool requestList(PlayerList list);

// The replies of a list are read from its first callback on, and that one stays. All callbacks run a moment after the
// reply of any list.
void setListCallback(PlayerList list, std::function<void()> refresh);

// Only the players of the last reply have a record, whichever list that was; the others are left out.
std::vector<FriendInfo> getList(PlayerList list);
const FriendInfo* getSignleFriendInfo(PlayerId player);  // null without a record; valid until the next reply

const Invites& invites();

void clearFriendInfo();
}  // namespace FriendInfoDataCenter

// For a fight against a listed player's AI; the host reads the replies.
bool sendPvaiReq(PlayerId player);
bool sendFriendSkill(PlayerId player);
