/*
 * Sells stamina step by step: the count of purchases made picks the row of ExchangeItems that sets
 * the price, the player is asked, and the request goes out on consent. The count is carried
 * through the question, so that the row sent is the row shown.
 */
#include "Script/StaminaPurchase.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/main.h"
#include "host/services/Dialogs.h"
#include "host/services/GameManager.h"
#include "runtime/Log.h"

namespace {
constexpr int kFirstExchange = 2700, kMostPurchases = 20;  // whatever the VIP level allows

// `made` is the count of purchases that the question was priced by.
void onStaminaConfirmed(int made) {
    if (getNowPowerBuyCount() != made) return onStaminaClicked();  // the price may be another by now
    send_message("CSEquipmentComposeReq",
                 {{"exchange_item_id", kFirstExchange + made}, {"from_item_pos", FieldValue::List{}}});
}
}  // namespace

void onStaminaClicked() {
    StopHeroMove();
    const int made = getNowPowerBuyCount();
    // With a limit of 20 the rows used run from 2700 to 2719.
    if (made >= kMostPurchases) return;
    // After 3 purchases the offer is row 2703.
    const Table::Row exchange = ExchangeItems[kFirstExchange + made];
    const int64_t stamina = toItemPair(exchange.text("ToItems")).count;
    const int64_t diamonds = toItemPair(exchange.text("FromItems")).count;
    // An amount of 0 on either side ends here with a log entry, before any question is asked.
    if (!stamina || !diamonds) return hostLog("can't find stamina exchange");
    askToPay(std::to_string(stamina) + localized("M_BUY_ACTION"), static_cast<double>(diamonds),
             [made] { onStaminaConfirmed(made); });
    // The question opens even when none are left; the count is then shown in red.
    const int left = getRemainPowerBuyCount();
    DiamondWarningLayer::SetTipContentColor(localized("M_VIP_BUY_PHYSICAL") + std::to_string(left),
                                            left > 0 ? kGreen : kRed);
}
