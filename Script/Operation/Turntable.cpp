/*
 * Picks the activity that a turntable plays, judges a tap on a spin button and words the
 * guarantee. chooseTurntable keeps its choice in the shared state, where the next call without an
 * id finds it. checkFairyTipIcon raises the menu's flags in that same state and the lotteryUI
 * getters read them, so they are as fresh as its last call.
 */
#include "Script/Operation/Turntable.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/Operation/lotteryUI.h"
#include "host/services/UserData.h"

namespace {
struct Kind {
    int firstId, lastId;
    Turntable::PriceIds priceIds;
};
constexpr Kind kNormal{lotteryUI::normalLotteryID, 10009, {21051, 21052, 21050}};
constexpr Kind kFairy{lotteryUI::fairyLotteryID, 10090, {21061, 21062, 21060}};  // eleven rows, not ten

struct MenuFlags {
    bool visible = false, haveFreeTime = false;
};

struct State {
    int ID = lotteryUI::normalLotteryID;
    MenuFlags normal, fairy;
    bool showTipForOnce = true;  // the first paid single spin of a login asks
};
RunState<State> state;  // all but showTipForOnce outlasts a logout

// By these numbers, on purpose: the activity centre goes by the host's constants, which need not agree.
bool isOpenTurntable(const Activity& activity) { return activity.status >= 1 && activity.status <= 5; }

// Ids without an activity are skipped. The result ascends by id, so its front is the lowest open
// row.
std::vector<int> openRowsOf(const Kind& kind) {
    std::vector<int> ids;
    for (int id = kind.firstId; id <= kind.lastId; ++id)
        if (const Activity* activity = findActivity(id); activity && isOpenTurntable(*activity)) ids.push_back(id);
    return ids;
}

void raiseFlags(MenuFlags& flags, const Kind& kind) {
    for (const int id : openRowsOf(kind)) {
        const Activity& activity = *findActivity(id);
        const bool isFromServer = activity.period.has_value();  // free spins of a row that ships don't count here
        flags.visible = true;
        // With 2 spins taken of 3 free ones the row counts, with 3 of 3 it does not; |= keeps what
        // an earlier row has found.
        flags.haveFreeTime |=
            isFromServer && activity.revc_reward_times && *activity.revc_reward_times < activity.turntable.freetime;
    }
}

SpinVerdict refusal(std::string text) { return {SpinVerdict::refuse, std::move(text)}; }

// The order decides which refusal is heard: with 7 spins left it is the limit, even if free spins
// remain or gems are short.
SpinVerdict judgeTenSpins(int64_t spinsLeft, bool isFree, int64_t price) {
    if (spinsLeft < kManySpins) return refusal(localized("M_LOTTERY_VIP_TIME_2"));
    if (isFree) return refusal("Use Free Spins first");
    if (UserData::GetDiamond() < price) return refusal("Not enough Gems.");
    return {SpinVerdict::confirm, "10 Spins will cost", price, true};
}

SpinVerdict judgeOneSpin(int64_t spinsLeft, bool isFree, int64_t price) {
    if (spinsLeft < 1) return refusal(localized("M_LOTTERY_VIP_TIME_2"));
    if (isFree) return {SpinVerdict::spin};
    if (UserData::GetDiamond() < price) return refusal("You don't have enough Gems!");
    // Reads and clears the flag in one go, so the question is used up even if the player declines.
    // A refusal for lack of gems returns earlier and leaves it unasked.
    if (std::exchange(state->showTipForOnce, false)) return {SpinVerdict::confirm, "1 Spin will cost", price};
    return {SpinVerdict::spin};
}
}  // namespace

Turntable chooseTurntable(std::optional<int> lotteryId) {
    // A reference into the state, so the row found below is remembered as well. If 10000 is asked
    // for and 10003 is the lowest open row, 10003 is stored, and a later call without an id takes
    // it without a new search.
    int& id = state->ID = lotteryId.value_or(state->ID);
    const Kind& kind = id == kFairy.firstId ? kFairy : kNormal;  // a row that is named itself has the normal prices
    if (id == kind.firstId)
        if (const std::vector<int> open = openRowsOf(kind); !open.empty()) id = open.front();
    return {id, kind.priceIds};
}

SpinVerdict judgeSpin(const Activity& activity, const TurntableSettings& settings, const SpinPrices& prices,
                      bool tenSpins) {
    // Without both counters neither the limit nor the free spins can be worked out, so the tap has
    // no effect.
    if (!activity.time_limit || !activity.revc_reward_times) return {};
    const int64_t spinsLeft = minus(*activity.time_limit, *activity.revc_reward_times);
    const bool isFree = *activity.revc_reward_times < settings.freetime;
    if (tenSpins && prices.ten_diamond_cost) return judgeTenSpins(spinsLeft, isFree, *prices.ten_diamond_cost);
    if (prices.normal_diamond_cost) return judgeOneSpin(spinsLeft, isFree, *prices.normal_diamond_cost);
    return {};
}

std::string prizeName(int64_t id) {
    // The companions are asked first, so an id known to both tables gets the companion's name.
    const Table::Row companion = fairys[id];
    return companion ? localized(companion.text("Name")) : itemName(id);
}

std::optional<std::string> guaranteeText(const TurntableSettings& settings, int64_t spinsTaken) {
    const int64_t period = settings.certainGetTimes;
    const std::string name = period > 0 ? prizeName(settings.mustGetId) : "";
    if (name.empty()) return std::nullopt;
    // With a period of 10 and 23 spins taken, 9 - 3 = 6 spins come before the sure one; at 29
    // taken it is 0, and the next spin is the one. The period is above 0 here, as otherwise the
    // name is empty.
    const int64_t spinsBefore = minus(period - 1, spinsTaken % period);
    return (spinsBefore == 0 ? "本次必得" : localized("M_TURNTABLE_GET", spinsBefore)) + name;
}

void checkFairyTipIcon() {
    raiseFlags(state->fairy, kFairy);
    raiseFlags(state->normal, kNormal);
}

bool lotteryUI::normalLotteryVisible() { return state->normal.visible; }
bool lotteryUI::fairyLotteryVisible() { return state->fairy.visible; }
bool lotteryUI::normalLotteryHaveFreeTime() { return state->normal.haveFreeTime; }
bool lotteryUI::fairyLotteryHaveFreeTime() { return state->fairy.haveFreeTime; }
void lotteryUI::clearData() { state->showTipForOnce = true; }
