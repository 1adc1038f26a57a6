/*
 * Holds what the host and the server report about the player's purchases, exchanges and automatic
 * fighting, and answers questions about what is left. The host writes through the Update and
 * Refresh functions, and the server's answer arrives in autoBattleChecked. Readers take the
 * numbers from the shared counters and set them against the VIP and exchange tables. The counters
 * start afresh when the module is run. Small helpers for version, time and log text stand beside
 * them.
 */
#include "Script/main.h"

#include <algorithm>
#include <map>

#include "Script/CommonDefine.h"
#include "Script/GameConfig/DebugConfig.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/Constants.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr const char* kVersion = "1.8.0";
constexpr int kFirstCountedExchange = 250;  // its uses come under PB_ATTR_EXCHANGE_TIMES_BEGIN

struct Counters {  // they outlast a logout
    int powerBuys = 0;
    bool autoFightAllowed = false;
    int64_t autoFightLevel = 0;
    int refreshCards = 0;
    int soulStones = 0;
    std::map<int64_t, int64_t> exchangeUses;  // by exchange id
};
RunState<Counters> counters;

void autoBattleChecked(const Message& reply) {
    // Only 1 allows it; any other number withdraws it.
    counters->autoFightAllowed = reply.number("on_or_off") == 1;
    counters->autoFightLevel = reply.number("lv");
}

// The result does not wait for the server: until autoBattleChecked runs, the counters keep what
// they had.
bool InitAutoFightInfo() {
    cclog("ask whether automatic fighting is allowed");
    send_message("CSAutoBattleCheckReq", {});
    addMsgCallBack("CSAutoBattleCheckRsp", autoBattleChecked);
    return true;
}

// Either source is enough: the host's own setting or the server's last answer.
bool GetAutoFightState() { return GetEnableAutoFight() || counters->autoFightAllowed; }
std::string GetAutoFightText() {
    return GetLuaLocalization("M_FINDENEMY_2") + " " + std::to_string(counters->autoFightLevel);
}

void RefreshPowerBuyCount(int count) { counters->powerBuys = std::max(count, 0); }
void UpdateSoulStoneCount(int count) { counters->soulStones = count; }
int GetSoulStoneCount() { return counters->soulStones; }
int GetRefreshCardCount() { return counters->refreshCards; }

void UpdateExchangeTimes(int attribute, int64_t uses) {
    // Turns the attribute into an exchange id: PB_ATTR_EXCHANGE_TIMES_BEGIN + 3 becomes 253.
    // Widening the attribute first keeps the sum from overflowing an int. Uses below 0 are stored
    // as 0.
    counters->exchangeUses[int64_t{attribute} - PB_ATTR_EXCHANGE_TIMES_BEGIN + kFirstCountedExchange] =
        std::max<int64_t>(uses, 0);
}
// An exchange without an entry counts as unused, so emptying the map resets them all.
void ResetReputationExchangeTime() { counters->exchangeUses.clear(); }
}  // namespace

int getNowPowerBuyCount() { return counters->powerBuys; }
int getRemainPowerBuyCount() {
    // Not limited at 0: an allowance of 5 after 7 buys gives -2.
    return static_cast<int>(Vip[UserData::GetVipLevel()].number("Power")) - counters->powerBuys;
}

void UpdateRefreshCardCount(int count) { counters->refreshCards = count; }

// The second member tells which limit the first was measured against: 1 daily, 2 lifelong, 0 none.
// A daily limit wins, and the lifelong one is then not looked at. A daily limit of 5 after 2 uses
// gives {3, 1}; without a limit, 2 uses give {-3, 0}.
ExchangeRemain GetItemExchangeRemainTime(int exchangeId) {
    const auto entry = counters->exchangeUses.find(exchangeId);
    const int64_t uses = entry == counters->exchangeUses.end() ? 0 : entry->second;
    const Table::Row recipe = ExchangeItems[exchangeId];
    if (const int64_t daily = recipe.number("Restriction")) return {daily - uses, 1};
    if (const int64_t lifelong = recipe.number("Lifelong_Restriction")) return {lifelong - uses, 2};
    return {-1 - uses, 0};
}

std::string getVisionNum() { return GetLuaLocalization("M_VERSION") + kVersion; }

std::string GetTimeStr(double seconds) {
    constexpr double longest = 1e12;
    // Negative values and NaN fail the comparison and become 0. The cap comes before the cast,
    // because converting a double that does not fit into int64_t is undefined. Fractions are cut
    // off: 3725.9 gives "01 : 02 : 05".
    const auto whole = static_cast<int64_t>(seconds > 0 ? std::min(seconds, longest) : 0);
    return fillText("%02d : %02d : %02d", {whole / 3600, whole / 60 % 60, whole % 60});
}

void cclog(std::string_view format, std::initializer_list<TextArgument> values) {
    hostLog("script: " + fillText(format, values));
}

BRIDGE_FUNCTION(InitAutoFightInfo);
BRIDGE_FUNCTION(GetAutoFightState);
BRIDGE_FUNCTION(GetAutoFightText);
BRIDGE_FUNCTION(RefreshPowerBuyCount);
BRIDGE_FUNCTION(getNowPowerBuyCount);
BRIDGE_FUNCTION(getRemainPowerBuyCount);
BRIDGE_FUNCTION(UpdateRefreshCardCount);
BRIDGE_FUNCTION(GetRefreshCardCount);
BRIDGE_FUNCTION(UpdateSoulStoneCount);
BRIDGE_FUNCTION(GetSoulStoneCount);
BRIDGE_FUNCTION(UpdateExchangeTimes);
BRIDGE_FUNCTION(GetItemExchangeRemainTime);
BRIDGE_FUNCTION(ResetReputationExchangeTime);
BRIDGE_FUNCTION(getVisionNum);
BRIDGE_FUNCTION(GetTimeStr);

// Puts every counter back to its default, so that a new run of the script does not start with the
// numbers of the last one.
MODULE("Script/main") {
    bridge::requireModule("Script/GameConfig/DebugConfig");
    *counters = {};
}
