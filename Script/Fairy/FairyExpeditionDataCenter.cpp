/*
 * Turns expedition messages into records and keeps two lists by expedition id: what is offered,
 * and the player's state in each. Both are optional, which tells a list that hasn't come from one
 * that came empty. Offers are replaced as a whole, while states are merged one by one and then
 * announced by a broadcast. The two lists arrive separately, so an id found in one need not be in
 * the other.
 */
#include "Script/Fairy/FairyExpeditionDataCenter.h"

#include <algorithm>
#include <ranges>

#include "Script/Common/Drawing.h"
#include "Script/Common/Prices.h"
#include "Script/Common/fillText.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/Localization.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Message.h"

namespace {
constexpr int kExpeditionActivity = 6330;  // row of Activity

struct ExpeditionData {
    std::optional<std::map<int, FairyExpeditionInfo>> offered;
    std::optional<std::map<int, PlayerActivatedExpeditionInfo>> states;
};
RunState<ExpeditionData> data;  // outlasts logout, until the next login

// None stands both for a list that hasn't come and for an id it lacks. The check comes first
// because at would throw for a missing id.
template <class Record>
std::optional<Record> copyOf(const std::optional<std::map<int, Record>>& list, int expeditionId) {
    if (!list || !list->contains(expeditionId)) return std::nullopt;
    return list->at(expeditionId);
}
}  // namespace

FairyExpeditionInfo FairyExpeditionInfo::create(const Message& wire) {
    FairyExpeditionInfo info;
    info.id = wire.number("Expedition_ID");
    info.name = GetLuaLocalization(wire.text("Expedition_name"));
    info.iconName = systemIconFrame(wire.text("Expedition_icon"));
    // Built from iconName, which therefore has to be set before it.
    info.clickedIconName = info.iconName + "_CLICK";
    info.element = wire.number("Expedition_element");
    info.positive_element = wire.number("Expedition_positive_element");
    info.positive_rate = wire.number("Expedition_positive_rate");
    info.negative_element = wire.number("Expedition_negative_element");
    info.negative_rate = wire.number("Expedition_negative_rate");
    for (const Message day : wire.messages("Expedition_open_date")) info.open_date.push_back(day.number("data"));
    info.duration = wire.number("Expedition_duration");
    for (const Message reward : wire.messages("Expedition_reward_basic"))
        info.reward_basic.push_back(readIdAndNum(reward));
    // The order of the message must be kept, since a reward finds its condition by its place in
    // the list.
    for (const Message reward : wire.messages("Expedition_reward_additional"))
        info.reward_additional.push_back(
            {static_cast<int>(reward.number("id")), reward.number("num"), static_cast<int>(reward.number("pro"))});
    info.reward_additional_times = wire.number("Expedition_reward_additional_times");
    info.morefairy = wire.real("Expedition_reward_basic_morefairy");
    return info;
}

PlayerActivatedExpeditionInfo PlayerActivatedExpeditionInfo::create(const Message& wire) {
    PlayerActivatedExpeditionInfo state;
    state.exp_id = wire.number("exp_id");
    state.time = wire.number("time");
    // The server's number is taken over as it is, so the values of ExpeditionStatus have to stay
    // those of the protocol.
    state.status = static_cast<ExpeditionStatus>(wire.number("status"));
    for (const Message condition : wire.messages("extra"))
        state.extra.push_back({static_cast<int>(condition.number("id")), static_cast<int>(condition.number("val"))});
    return state;
}

void PlayerActivatedExpeditionInfo::toString() const {
    hostLog("PlayerActivatedExpeditionInfo");
    hostLog("-------------");
    hostLog("exp_id: " + std::to_string(exp_id));
    hostLog("time: " + std::to_string(time));
    hostLog("status: " + std::to_string(static_cast<int>(status)));
    int index = 0;
    for (const auto& [id, val] : extra) hostLog(fillText("extra %d: id %d, grade %d", {++index, id, val}));
}

std::optional<FairyExpeditionInfo> getBasicExpeditionInfo(int expeditionId) {
    return copyOf(data->offered, expeditionId);
}

std::optional<std::map<int, FairyExpeditionInfo>> getBasicExpeditionList() { return data->offered; }

std::optional<PlayerActivatedExpeditionInfo> getActivatedExpeditonInfo(int expeditionId) {
    return copyOf(data->states, expeditionId);
}

std::optional<std::map<int, PlayerActivatedExpeditionInfo>> getActivatedExpeditionList() { return data->states; }

// False while the states are missing or the hero is below the activity's level; reaching that
// level exactly is enough. After that a single expedition that is finished or open will do, while
// preOpen and running ones don't count.
bool hasOpendExpedition() {
    if (!data->states || UserData::GetUserLevel() < Activity[kExpeditionActivity].number("Activity_Level"))
        return false;
    return std::ranges::any_of(*data->states | std::views::values, [](const PlayerActivatedExpeditionInfo& state) {
        return state.status == ExpeditionStatus::finished || state.status == ExpeditionStatus::open;
    });
}

void initExpeditionInfo() { *data = {}; }

void resetBasicExpeditionList(const MessageList& expeditions) {
    // Drops the old list and starts an empty one, so even a message without expeditions counts as
    // received. Nothing is broadcast here.
    auto& offered = data->offered.emplace();
    for (const Message wire : expeditions) offered[wire.number("Expedition_ID")] = FairyExpeditionInfo::create(wire);
}

// Expeditions that the message doesn't name keep their state. An empty message still turns a
// missing list into an empty one and broadcasts.
void setActivatedExpeditionInfo(const MessageList& infos) {
    if (!data->states) data->states.emplace();
    for (const Message wire : infos) {
        const PlayerActivatedExpeditionInfo state = PlayerActivatedExpeditionInfo::create(wire);
        state.toString();
        (*data->states)[state.exp_id] = state;
    }
    // Sent once, after the whole message is stored, so that listeners never read a half-updated
    // list.
    NotificationCenter::defaultCenter()->broadcast(GM_EXPEDITION_STATUS);
}

// Goes back to not received instead of empty, so hasOpendExpedition gives false until states come
// again. Listeners aren't told.
void resetActivatedExpeditionInfo() { data->states.reset(); }

// Across the bridge the function goes by the quoted name, not by its C++ one.
BRIDGE_FUNCTION_AS("G_hasOpendExpedition", hasOpendExpedition);
