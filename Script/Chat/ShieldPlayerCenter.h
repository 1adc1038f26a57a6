// The players whom the hero has blocked from the chat, as the server last listed them.
#pragma once
#include <string>
#include <vector>

#include "host/services/UserInfo.h"

class Message;

struct ShieldPlayerInfo {
    PlayerId playerId;
    std::string name;
};

const std::vector<ShieldPlayerInfo>& getShieldPlayerList();
void setShieldListCallBack(void (*callBack)());  // runs a moment after a list has come; the first one stays

bool sendCSDndInfoReq();
bool sendCSAddDndReq(PlayerId player);
bool sendCSDelDndReq(PlayerId player);

bool sendCSDelEnemyReq(PlayerId player);
void setDelEnemyCallBack(void (*handler)(const Message&));  // reads its reply, for the rest of the run
