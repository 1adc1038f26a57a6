#include "host/services/UserData.h"

#include "runtime/bridge/RunState.h"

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
