// What the sample replies of the shops and the events charge and hand out, from the tables that the screens show.
#include "Script/Common/Numbers.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/LevelLottery/LevelBoard.h"
#include "Script/Operation/ActivityCentre.h"
#include "client/ConsoleScript.h"
#include "client/fields/HeroFields.h"
#include "client/sample/give.h"
#include "runtime/bridge/Bridge.h"

namespace {
void giveActivityRewards(int activityId) {
    if (const Activity* activity = findActivity(activityId))
        for (const ItemPair reward : activity->rewards) give(reward);
}

void sellForReputation(int exchangeId) {
    const Table::Row offer = ExchangeItems[exchangeId];
    setHeroField("reputation", minus(heroField("reputation"), toItemPair(offer.text("FromItems")).count));
    give(toItemPair(offer.text("ToItems")));

    constexpr int kFirstOffer = 250;  // the host counts its purchases under the first of these attributes
    const std::string name = "reputationOffer" + std::to_string(exchangeId);
    const int64_t purchases = keptNumber("note." + name).value_or(0) + 1;
    note(name, purchases);
    bridge::call("UpdateExchangeTimes", PB_ATTR_EXCHANGE_TIMES_BEGIN + int64_t{exchangeId} - kFirstOffer, purchases);
}

// For the prize on a point of the level board, if this roll takes the hero there or past it.
void giveOnTheWay(int roll, int point, int64_t itemId, int64_t count) {
    const int64_t from = heroField("m_level_lottery_type") % kLastBoardPoint;  // on the last point a lap is over
    const int64_t stepsToGo = minus(point, from);
    if (stepsToGo >= 1 && stepsToGo <= roll) give({itemId, count});
}

void raiseVipLevel() {
    int64_t reached = 0;
    for (const Table::Row level : Vip)
        if (level.number("Diamond") <= heroField("m_diamond_acc")) reached = level.key();
    if (reached > heroField("vip")) setHeroField("vip", reached);
}
}  // namespace

BRIDGE_FUNCTION(giveActivityRewards);
BRIDGE_FUNCTION(sellForReputation);
BRIDGE_FUNCTION(giveOnTheWay);
BRIDGE_FUNCTION(raiseVipLevel);
