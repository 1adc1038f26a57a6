/*
 * Changes one garden plot at a time by rewriting its record in the item store, and pays the hero
 * for hunting and collecting. The record's amount holds the server time at which the cooldown
 * ends, not a number of items. Changes of level or cooldown go through storePlot, which also
 * renews the yields, so that these follow the level. Hunting and collecting read the stored yields
 * and leave the plot as it is.
 */
#include "client/sample/SampleGarden.h"

#include <algorithm>

#include "Script/Common/Countdown.h"
#include "Script/Common/Numbers.h"
#include "Script/Manor/ManorPlots.h"
#include "client/ClientError.h"
#include "client/fields/HeroFields.h"
#include "client/sample/give.h"
#include "host/services/ItemManager.h"

namespace {
constexpr int kPlotItem = 419000, kTopLevel = 5;
constexpr int64_t kCoinsALevel = 5000, kExpALevel = 1200;

void storePlot(int position, int level, int64_t cooldownEnd) {
    ItemRecord* plot =
        ItemManager::Get()->setItem(position, level > 0 ? kPlotItem : 0, std::max<int64_t>(cooldownEnd, 0));
    if (!plot) throw ClientError("the table of items lacks the plot, " + std::to_string(kPlotItem));
    plot->itemLevel = level;
    // Level 3 yields 15000 coins and 3600 experience.
    plot->m_manorBaseInfo = {level * kCoinsALevel, level * kExpALevel};
}

// At the price that the screen has named, in whole diamonds.
void cutCooldown(int position, const ItemRecord& plot) {
    const int64_t price = roundDown(computeEnterManorDimand(toInt(minus(plot.amount, serverTime()))));
    // Stops at zero when the price exceeds what the hero has.
    setHeroField("diamond", std::max<int64_t>(minus(heroField("diamond"), price), 0));
    storePlot(position, plot.itemLevel, serverTime());
}
}  // namespace

// Raising stops at kTopLevel: level 4 becomes 5, and 5 stays 5. Resting lifts a plot below level 1
// to 1.
void changePlot(int position, std::string_view change, int value) {
    if (!plotAtPosition(position)) throw ClientError("no plot lies at " + std::to_string(position));
    const ItemRecord plot = openPlotAt(position) ? *openPlotAt(position) : ItemRecord{};
    if (change == "level")
        storePlot(position, value, plot.amount);
    else if (change == "raise")
        storePlot(position, std::min(plot.itemLevel, kTopLevel - 1) + 1, plot.amount);
    else if (change == "rest")
        storePlot(position, std::max(plot.itemLevel, 1), serverTimeIn(value));
    else if (change == "cut")
        cutCooldown(position, plot);
    else if (change == "hunt")
        addToHero("coin", plot.m_manorBaseInfo.hurtGetCoin);
    else if (change == "collect")
        addToHero("exp", plot.m_manorBaseInfo.pickGetExp);
    else
        throw ClientError("level, raise, rest, cut, hunt or collect?");
}
