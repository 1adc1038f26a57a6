#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/GameConfig/RewardTables.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
using Type = dailyRewardOneItem::Type;
using State = dailyRewardOneItem::State;

RunState<std::map<int, dailyRewardOneItem>> items;

struct IdRange {
    IdRange() {
        for (const Table::Row row : dailyreceive) {  // in ascending order
            if (MinItemId == 0) MinItemId = row.key();
            MaxItemId = row.key();
        }
    }
    int MinItemId = 0, MaxItemId = 0;
};
RunState<IdRange> idRange;  // worked out at its first use; outlasts a logout

// "6/30/0" is half past six. Fewer parts end with the seconds too: "0/30" is 30.
int64_t secondsOfDay(std::string_view time) {
    constexpr int kParts = 3;
    int64_t seconds = 0;
    for (const std::string_view part : pieces(time, '/') | std::views::take(kParts))
        seconds = plus(times(seconds, 60), toNumber(part));
    return seconds;
}

void TrackOneDailyRewardStateChangeEvent(int id, int64_t value) {
    if (const auto item = items->find(id); item != items->end())
        item->second.state = value == 0 ? State::claimed : State::claimable;
    flushDailyRewardRow(id);
}
}  // namespace

namespace dailyRewardMainLayerDataCenter {
void InitAllData() {
    if (!items->empty()) return;
    for (const Table::Row row : dailyreceive)
        (*items)[row.key()] = {.type = static_cast<Type>(toInt(row.number("Dailyreceive_types")))};
}

void ClearData() { items->clear(); }

const std::map<int, dailyRewardOneItem>& Items() { return *items; }

std::string GetOneDailyRewardItemName(int id) {
    const Table::Row row = dailyreceive[id];
    return row ? localized(row.text("Dailyreceive_name")) : "";
}

std::string GetOneDailyRewardItemIcon(int id) {
    const Table::Row row = dailyreceive[id];
    const auto icon = row ? row.find("Dailyreceive_icon") : std::nullopt;
    return icon ? systemIconFrame(*icon) : "";
}

std::optional<int64_t> GetOneDailyRewardItemStartTime(int id, WindowTime which) {
    constexpr const char* kColumns[] = {"start_time_1", "end_time_1", "start_time_2", "end_time_2"};
    const Table::Row row = dailyreceive[id];
    if (!row) return std::nullopt;
    return secondsOfDay(row.text(kColumns[static_cast<int>(which) - 1]));
}
}  // namespace dailyRewardMainLayerDataCenter

bool IsOneButtonCanClick(int rowId) {
    const auto found = items->find(rowId);
    if (found == items->end()) return false;
    const auto [type, state] = found->second;
    return type == Type::alwaysOpen || (type == Type::claimOnce && state == State::claimable);
}

bool IsOneKeyContainsDailyRewardId(int key, int64_t value) {
    hostLog(fillText("daily reward key %d, value %d", {key, value}));
    if (key < idRange->MinItemId || key > idRange->MaxItemId) return false;
    dailyRewardMainLayerDataCenter::InitAllData();
    TrackOneDailyRewardStateChangeEvent(key, value);
    return true;
}

BRIDGE_FUNCTION(IsOneKeyContainsDailyRewardId);
