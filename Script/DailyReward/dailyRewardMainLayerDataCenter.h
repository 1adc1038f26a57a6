// The rows of the daily reward hub, and which of them can be claimed.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>

// A row's id is also the attribute key under which its state comes. The hub shows those that its table has.
enum DailyRewardId : int {
    kSalaryRow = 6000,
    kLoginRewardRow = 6001,
    kArenaRewardRow = 6003,
    kIdleExpRow = 6004,
    kVipRewardRow = 6005,
    kStaminaRow = 6010,
    kGiftCodeRow = 6030,
};

struct dailyRewardOneItem {
    enum class Type { claimOnce = 1, alwaysOpen = 2 };
    enum class State { claimable = 1, claimed = 2 };
    Type type;
    State state = State::claimable;
};

enum class WindowTime { start1 = 1, end1, start2, end2 };

namespace dailyRewardMainLayerDataCenter {
void InitAllData();  // loads the rows, all claimable, unless they are loaded
void ClearData();
const std::map<int, dailyRewardOneItem>& Items();  // by id; empty until they are loaded

// From the table; "" or none for an id that has no row.
std::string GetOneDailyRewardItemName(int id);
std::string GetOneDailyRewardItemIcon(int id);                                    // a frame of KICON_BIN
std::optional<int64_t> GetOneDailyRewardItemStartTime(int id, WindowTime which);  // in seconds of the day
}  // namespace dailyRewardMainLayerDataCenter

bool IsOneButtonCanClick(int rowId);  // false until the rows are loaded
// Whether the key lies in the range of the rows' ids. Value 0 marks its row as claimed, any other as claimable.
bool IsOneKeyContainsDailyRewardId(int key, int64_t value);
