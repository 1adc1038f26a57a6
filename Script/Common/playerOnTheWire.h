// A player's id in the fields of a message.
#pragma once
#include <string>

#include "Script/Common/Numbers.h"
#include "host/services/UserInfo.h"
#include "runtime/protobuf/Message.h"

// The protocol spells it in three ways.
struct IdFields {
    FieldName regTime, channel;
};
inline constexpr IdFields kShortId{"reg_tm", "channel_id"};   // chat, friends, opponents
inline constexpr IdFields kLongId{"reg_time", "channel_id"};  // a player's things, rankings
inline constexpr IdFields kEnemyId{"reg_tm", "channelid"};    // enemies and red names

inline bool namesPlayer(const Message& message, const IdFields& spelling) {  // with all three fields
    return message.has("userid") && message.has(spelling.regTime) && message.has(spelling.channel);
}

inline PlayerId playerIn(const Message& message, const IdFields& spelling) {
    return PlayerIdMake(message.number("userid"), message.number(spelling.regTime),
                        toInt(message.number(spelling.channel)));
}

inline Fields fieldsOf(PlayerId player, const IdFields& spelling) {
    return {{"userid", player.getID()},
            {std::string(spelling.regTime.text), player.getRegTime()},
            {std::string(spelling.channel.text), player.getChannel()}};
}
