// The hero's record, and those kept of other players.
#pragma once
#include <map>

#include "host/services/UserInfo.h"

class Message;

class UserData {
public:
    static UserData* Get();
    static UserInfo GetUserInfo();  // a fresh copy at every call; all fields 0 before login
    static void SetUserInfo(UserInfo record);
    static PlayerId getUserId();
    static std::string getRoleID();  // character id for display
    static int getServerID();
    static std::string getUserName() { return GetUserInfo().szName; }
    static void setUserName(const std::string& name);
    static int GetUserType() { return GetUserInfo().type; }  // hero class 1 to 12
    static int GetUserLevel() { return GetUserInfo().level; }
    static int GetVipLevel() { return GetUserInfo().m_vip; }
    static int64_t GetDiamond() { return GetUserInfo().m_diamond; }
    static int getHeroHp() { return Get()->fighter_.currentHp; }  // 0 when dead
    static int getHeroTotalHp() { return Get()->fighter_.totalHp; }
    static int getRagePoint() { return Get()->fighter_.currentRagePoint; }  // rage gauge 1
    static int getTotalRagePoint() { return Get()->fighter_.totalRagePoint; }
    static int getSecRagePoint() { return Get()->fighter_.secCurrentRagePoint; }  // rage gauge 2
    static int getSecTotalRagePoint() { return Get()->fighter_.secTotalRagePoint; }
    std::optional<UserInfo> GetUserInfo(PlayerId id) const;  // record kept of another player, or none
    void SetUserInfo(PlayerId id, UserInfo record) { others_[id] = std::move(record); }
    void removeOtherUser(PlayerId id) { others_.erase(id); }

    // ---- only in the stand-in

    void setUserId(PlayerId id) { id_ = id; }
    void keepAttributes(const Message& reply);  // those of a "CSAttributesRsp" that the hero's record holds
    void setFighter(OtherPlayer fighter) { fighter_ = std::move(fighter); }  // the hero's bars in battle

private:
    PlayerId id_;
    UserInfo hero_;
    OtherPlayer fighter_;
    std::map<PlayerId, UserInfo> others_;
};
