/*
 * Translates between garden plots, their item positions and the ids and prices of their actions,
 * and sends the requests. Plots 1 to 5 lie at positions 10001 to 10005, and their state is read
 * from the item records on each call, so nothing is cached here. Prices and request ids come from
 * the same tables, which keeps what is shown in step with what is sent.
 */
#include "Script/Manor/ManorPlots.h"

#include <algorithm>

#include "Script/Common/Countdown.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
struct Offer {
    int id, diamonds;
};
// The order is the key: the first entry belongs to plot 2. More plots in kManorPlots need more
// entries here, or unlockOf would read past the end.
constexpr Offer kUnlocks[] = {{419001, 100}, {419002, 200}, {419003, 500}, {419004, 1000}};    // of plots 2 to 5
constexpr Offer kEntries[] = {{30100, 2}, {30200, 5}, {30300, 10}, {30400, 20}, {30500, 50}};  // by purchases made
constexpr int kMostPurchases = std::ssize(kEntries);

// Plot 2 takes entry 0 and plot 5 entry 3. Plot 1 has no offer of its own and is clamped to that
// of plot 2.
const Offer& unlockOf(int plot) { return kUnlocks[std::clamp(plot, 2, kManorPlots) - 2]; }
int purchasesMade() { return UserData::GetUserInfo().m_buyManorTimes; }
// The clamp keeps the index inside the table once all five purchases are made. It cannot tell that
// none is left; manorEntryPrice does.
const Offer& nextEntry() { return kEntries[std::clamp(purchasesMade(), 0, kMostPurchases - 1)]; }

void sendPricedAction(int id, int position) {
    send_message("CSExchangeParameterReq", {{"id", id}, {"param", std::vector{position}}});
}
}  // namespace

std::optional<int> plotAtPosition(int64_t position) {
    // The range is checked on the 64-bit value, before toInt narrows it. Position 10003 gives plot
    // 3.
    if (position < positionOfPlot(1) || position > positionOfPlot(kManorPlots)) return std::nullopt;
    return toInt(position - positionOfPlot(0));
}

const ItemRecord* openPlotAt(int64_t position) {
    const ItemRecord* record = plotAtPosition(position) ? ItemManager::Get()->findItemByPos(toInt(position)) : nullptr;
    return record && record->getItemInfo() ? record : nullptr;
}

bool isPlotLocked(int plot) {
    const ItemRecord* record = ItemManager::Get()->findItemByPos(positionOfPlot(plot));
    // A record without item info means locked. Without a record the answer is false, so false does
    // not prove that the plot is open; openPlotAt tells that.
    return record && !record->getItemInfo();
}

bool test_cd(int position) {
    const ItemRecord* plot = openPlotAt(position);
    // The record's amount holds the time at which the cooldown ends. At exactly that second the
    // plot is not ready yet.
    return plot && plot->amount < serverTime();
}

double computeEnterManorDimand(int remainingSeconds) {
    constexpr int kPeriod = 1800;
    constexpr double kPriceOfPeriod = 10;
    // Half an hour is the least that is charged: 600 seconds cost 10, and 2700 cost 15. The result
    // can be a fraction, such as 11.1 for 2000 seconds.
    return std::max(remainingSeconds, kPeriod) * kPriceOfPeriod / kPeriod;
}

int plotUnlockPrice(int plot) { return unlockOf(plot).diamonds; }

std::optional<int> manorEntryPrice() {
    return purchasesMade() < kMostPurchases ? std::optional(nextEntry().diamonds) : std::nullopt;
}

int64_t plotLevelUpPrice() {
    constexpr int kLevelUp = 21100;  // in ExchangeParameter
    return priceOf(kLevelUp);
}

bool isManorEntryPurchase(int64_t id) { return std::ranges::count(kEntries, id, &Offer::id) > 0; }

void sendAddManorReq(int plot) { send_message("CSAddManorReq", {{"manor_id", unlockOf(plot).id}}); }
void sendExchangeParameterReq_Manor(int position) { sendPricedAction(kCutManorCooldown, position); }
void sendExchangeParameterBuyManorTimesReq_Manor(int position) { sendPricedAction(nextEntry().id, position); }

void sendManorOptReq(int position, ManorOperation operation) {
    send_message("CSManorOptReq", {{"pos", position}, {"opt", static_cast<int>(operation)}});
}

void sendWarmSportLvUpReq(int position) {
    send_message("CSWarmSportLvUpReq", {{"pos", position}, {"to_max_lv", false}});
}
