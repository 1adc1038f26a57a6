/*
 * Keeps the hub's rows with their claim states, and answers whether a row can be tapped. Attribute
 * changes arrive as a key and a value: a key within the range of row ids loads the rows if need
 * be, sets the state of its row and has the hub refresh it. Names, icons and times are read
 * straight from the table at each call, so they work before the rows are loaded.
 */
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"

#include "Script/Common/Countdown.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/GameConfig/IdRange.h"
#include "Script/GameConfig/RewardTables.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
using Type = dailyRewardOneItem::Type;
using State = dailyRewardOneItem::State;

RunState<std::map<int, dailyRewardOneItem>> items;

struct RowIds {
    IdRange range{dailyreceive};
};
RunState<RowIds> rowIds;  // worked out at its first use; outlasts a logout

// A value of 0 marks the row as claimed, 1 or any other value as claimable. An id that lies in the
// range but has no row changes no state, yet the refresh is still called for it.
void TrackOneDailyRewardStateChangeEvent(int id, int64_t value) {
    if (const auto item = items->find(id); item != items->end())
        item->second.state = value == 0 ? State::claimed : State::claimable;
    flushDailyRewardRow(id);
}
}  // namespace

namespace dailyRewardMainLayerDataCenter {
void InitAllData() {
    // Loading again would set each row back to claimable and lose the claims recorded so far.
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
    // A missing row and a missing icon entry both end in an empty name.
    const auto icon = row ? row.find("Dailyreceive_icon") : std::nullopt;
    return icon ? systemIconFrame(*icon) : "";
}

// WindowTime counts from 1 and the columns from 0: end1 is 2 and reads kColumns[1], "end_time_1".
std::optional<int64_t> GetOneDailyRewardItemStartTime(int id, WindowTime which) {
    constexpr const char* kColumns[] = {"start_time_1", "end_time_1", "start_time_2", "end_time_2"};
    const Table::Row row = dailyreceive[id];
    if (!row) return std::nullopt;
    return secondsOfDay(row.text(kColumns[static_cast<int>(which) - 1]), '/');
}
}  // namespace dailyRewardMainLayerDataCenter

// An alwaysOpen row can be tapped even when its state is claimed. A type in the table other than 1
// or 2 matches neither case, so such a row cannot be tapped.
bool IsOneButtonCanClick(int rowId) {
    const auto found = items->find(rowId);
    if (found == items->end()) return false;
    const auto [type, state] = found->second;
    return type == Type::alwaysOpen || (type == Type::claimOnce && state == State::claimable);
}

bool IsOneKeyContainsDailyRewardId(int key, int64_t value) {
    hostLog(fillText("daily reward key %d, value %d", {key, value}));
    if (!rowIds->range.contains(key)) return false;
    // Must come before the update. With no rows loaded the new state would find no entry, and a
    // later load would show the row as claimable.
    dailyRewardMainLayerDataCenter::InitAllData();
    TrackOneDailyRewardStateChangeEvent(key, value);
    return true;
}

BRIDGE_FUNCTION(IsOneKeyContainsDailyRewardId);
