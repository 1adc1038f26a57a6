// The daily claim and the attribute query, whose replies many screens share. Their handlers never consume a reply.
#pragma once
#include <cstdint>
#include <vector>

#include "runtime/protobuf/Message.h"

// "CSGetDailyRewardReq". The key is the attribute that holds the reward's last claim or its count.
bool sendGetDailyRewardReq(int key);
bool grantsReward(const Message& reply, int key);  // whether a "CSGetDailyRewardRsp" is the success of that claim
// Whether it is that claim's answer, granted or refused. One that names no key may be anyone's, and counts too.
bool answersClaim(const Message& reply, int key);

struct PlayerAttribute {
    int64_t key = 0, value = 0;
};

bool sendCSGetUserAttributesReq(const std::vector<int>& keys);    // "CSAttributesReq"
std::vector<PlayerAttribute> attributesIn(const Message& reply);  // of a "CSAttributesRsp", in its order
