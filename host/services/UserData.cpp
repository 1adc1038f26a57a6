/*
 * Holds the hero's record, id and battle bars, plus records of other players by id. The static
 * calls work on the single instance from Get, and GetUserInfo with an id looks among the other
 * players only.
 */
#include "host/services/UserData.h"

#include <algorithm>
#include <limits>

#include "host/services/Constants.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Message.h"

UserData* UserData::Get() {
    static RunState<UserData> data;
    return &data.get();
}

UserInfo UserData::GetUserInfo() { return Get()->hero_; }
void UserData::SetUserInfo(UserInfo record) { Get()->hero_ = std::move(record); }
PlayerId UserData::getUserId() { return Get()->id_; }
std::string UserData::getRoleID() { return std::to_string(getUserId().getID()); }
int UserData::getServerID() { return 1; }
void UserData::setUserName(const std::string& name) { Get()->hero_.szName = name; }

std::optional<UserInfo> UserData::GetUserInfo(PlayerId id) const {
    auto record = others_.find(id);
    return record == others_.end() ? std::nullopt : std::optional(record->second);
}

void UserData::keepAttributes(const Message& reply) {
    for (const Message& attribute : reply.messages("values")) {
        const int64_t key = attribute.number("key");
        // Clamped before narrowing to int: -3 becomes 0 and 3000000000 becomes 2147483647.
        const auto times =
            static_cast<int>(std::clamp<int64_t>(attribute.number("value"), 0, std::numeric_limits<int>::max()));
        // Attributes with other keys are ignored, and a count absent from the reply keeps its old
        // value.
        if (key == PB_ATTR_PLAYER_PVP_DUEL_TIMES) hero_.m_pvpDuelTimesNum = times;
        if (key == PB_ATTR_PLAYER_PVP_DUELED_TIMES) hero_.m_pvpDueledTimesNum = times;
    }
}
