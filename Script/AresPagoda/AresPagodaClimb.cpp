/*
 * Holds what the tower screen and the floor-cleared screen share: starting the next fight, and
 * showing HP and prices. Everything is read afresh from the hero's record, so a caller just
 * repeats the call after a change.
 */
#include "Script/AresPagoda/AresPagodaClimb.h"

#include "Script/AresPagoda/AresPagodaDataCenter.h"
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/Kit.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "host/services/UserData.h"

void fightNextFloor() {
    const UserInfo hero = UserData::GetUserInfo();
    if (!hasFloorsLeft(hero)) return;
    if (isLowOnTowerHP(hero))
        showUILayerByTag(UITagTable::AresPagodaBoxLayer, true);
    else
        sendCSMarsTowerFightBeginReq(nextFloor(hero));
}

void showTowerHPBar(const Controls& screen) {
    const UserInfo hero = UserData::GetUserInfo();
    showBar(screen.picture("playerHPPic2"), static_cast<double>(hero.m_aresPagodaCurrentHP),
            static_cast<double>(hero.m_aresPagodaTotalHP));
}

// With one refill bought, 3 - 1 = 2 are left, and the price is that of the second refill.
void showBuyHpCost(const Controls& screen) {
    const UserInfo hero = UserData::GetUserInfo();
    screen.label("buyHPNoteLabel")
        .setString(localized("M_PAGODA_RESET_NUMBER", minus(AresPagodaBuyHPMaxTime, hero.m_aresPagodaBuyHPTime)));
    showDiamondPrice(screen.label("buyHPCostNumberLabel"), nextRefillExchange(hero));
}

// Goes through the whole cost of the exchange and shows just the diamonds. A missing row counts as
// an empty cost.
void showDiamondPrice(Label& price, int64_t exchangeId) {
    const Table::Row row = ExchangeParameter[exchangeId];
    for (const ItemPair& cost : itemPairs(row ? row.text("FromItems") : ""))
        if (cost.id == kDiamondItem) price.setString(std::to_string(cost.count));
}
