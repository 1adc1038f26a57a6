// A player's id as the messages of the chat, the block list and the friends spell it.
#pragma once
#include "Script/Common/Numbers.h"
#include "host/services/UserInfo.h"
#include "runtime/protobuf/Message.h"

inline PlayerId playerIn(const Message& message) {
    return PlayerIdMake(message.number("userid"), message.number("reg_tm"), toInt(message.number("channel_id")));
}

inline Fields fieldsOf(PlayerId player) {
    return {{"userid", player.getID()}, {"reg_tm", player.getRegTime()}, {"channel_id", player.getChannel()}};
}
