// Messages to the player and small questions to the game.
#pragma once
#include <string>
#include <vector>

#include "host/services/UserInfo.h"

struct Date {
    int year = 0, month = 0, day = 0;  // month and day from 1
};

class GameApi {
public:
    static void showMessage(const std::string& text);  // short floating message; the log gets "message: " and the text
    static std::vector<OtherPlayer> getOtherPlayerInfo();  // one record for each other player in the level
    static int GetPPVEAutoChatCD();              // seconds since the last canned room note, 1 to 9; 0: may send
    static int GetLastStaminaRestoreTime();      // seconds SINCE the last stamina point came back
    static int GetLastMultiRewardRestoreTime();  // seconds UNTIL the next multi-reward point; below 0 counts as 0
    static bool curLevelCanEnforceFight(int64_t userId, int64_t regTime, int channelId);  // a forced duel
    static Date GetTimeBySec(int64_t seconds);                                            // in the device's time zone

    // The host's dungeon lists; the level as the table has it.
    static void InsertEscortInstance(int instanceId, const std::string& requiredLevel);
    static void InsertGuildInstance(int instanceId, const std::string& requiredLevel);
    static void InsertPPVEInstance(int instanceId, const std::string& requiredLevel);
    static void PPVELayer_InitMap();                      // after the co-op list is built, before it is shown
    static void PPVELayer_sendSelectInstanceid(int how);  // 1 create, 2 invite; answered through gotoNewRoom
    static void PPVELayer_clearObjectValues();            // after that list is removed

    // ---- only in the stand-in

    static void setEnforceFight(bool allowed);
    static void setOtherPlayers(std::vector<OtherPlayer> players);
    static void setAutoChatCD(int seconds);
    static void setRestoreTimes(int sinceStamina, int untilMultiReward);  // as they are now
};

void ShowMessage(const std::string& text);  // GameApi::showMessage
