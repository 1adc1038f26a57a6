/*
 * Copies a reply field by field into a fresh UserInfo and stores it in UserData under an id made
 * from the user id, registration time and channel.
 */
#include "host/services/keepOtherUser.h"

#include "host/services/UserData.h"
#include "runtime/protobuf/Message.h"

void keepOtherUser(const Message& reply) {
    // Casts to int for most of the numbers. The effectiveness, total_hp, userid and reg_time
    // fields bypass it and are passed on just as the message returns them.
    const auto number = [&](const FieldName& field) { return static_cast<int>(reply.number(field)); };
    UserInfo record;
    record.szName = reply.text("name");
    record.guildName = reply.text("guild_name");
    record.effectiveness = reply.number("effectiveness");
    record.total_hp = reply.number("total_hp");
    record.type = number("type");
    record.level = number("level");
    record.m_vip = number("vip");
    record.current_title = number("title");
    record.element_property = number("element");
    record.physical_attack = number("physical_attack");
    record.magic_attack = number("magic_attack");
    record.skill_attack = number("skill_attack");
    record.physical_defence = number("physical_defence");
    record.magic_defence = number("magic_defence");
    record.skill_defence = number("skill_defence");
    record.accurate = number("accurate");
    record.dodge = number("dodge");
    record.wreck = number("wreck");
    record.parry = number("parry");
    record.critical_strike = number("critical_strike");
    record.tenacity = number("tenacity");
    record.slay = number("slay");
    record.speed = number("speed");
    // All three parts go into the key, so whoever looks the record up must make the id from the
    // same three.
    UserData::Get()->SetUserInfo(PlayerIdMake(reply.number("userid"), reply.number("reg_time"), number("channel_id")),
                                 record);
}
