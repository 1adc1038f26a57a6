// The protocol spells a player's id in three ways. These are the two that playerOnTheWire.h doesn't have.
#pragma once
#include "Script/Common/Numbers.h"
#include "host/services/UserInfo.h"
#include "runtime/protobuf/Message.h"

// In the messages about another player's things, and about fights with him.
inline PlayerId playerWithRegTimeIn(const Message& message) {
    return PlayerIdMake(message.number("userid"), message.number("reg_time"), toInt(message.number("channel_id")));
}

inline Fields fieldsWithRegTime(PlayerId player) {
    return {{"userid", player.getID()}, {"reg_time", player.getRegTime()}, {"channel_id", player.getChannel()}};
}

// In the requests about enemies and red names.
inline Fields fieldsWithChannelid(PlayerId player) {
    return {{"userid", player.getID()}, {"reg_tm", player.getRegTime()}, {"channelid", player.getChannel()}};
}
