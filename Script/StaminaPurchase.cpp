// The HUD sells stamina for diamonds, dearer with each purchase.
#include "Script/Common/ItemPair.h"
#include "Script/GameConfig/ExchangeItem.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameUILayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/main.h"
#include "host/engine/Log.h"
#include "host/services/Dialogs.h"
#include "host/services/GameManager.h"

namespace {
constexpr int kFirstExchange = 2700, kMostPurchases = 20;  // whatever the VIP level allows

int64_t countOf(std::string_view items) {  // 0 when the cell is damaged
    const ItemPair item = takeItemPair(items);
    return item.id ? item.count : 0;
}

// Reads the count again: it may have changed while the box was open.
void onStaminaConfirmed() {
    const int made = getNowPowerBuyCount();
    if (made < kMostPurchases)
        send_message("CSEquipmentComposeReq",
                     {{"exchange_item_id", kFirstExchange + made}, {"from_item_pos", FieldValue::List{}}});
}
}  // namespace

void onStaminaClicked() {
    StopHeroMove();
    const int made = getNowPowerBuyCount();
    if (made >= kMostPurchases) return;
    const Table::Row exchange = ExchangeItems[kFirstExchange + made];
    const int64_t stamina = countOf(exchange.text("ToItems")), diamonds = countOf(exchange.text("FromItems"));
    if (!stamina || !diamonds) return hostLog("can't find stamina exchange");
    DiamondWarningLayer::Show(std::to_string(stamina) + GetLuaLocalization("M_BUY_ACTION"),
                              static_cast<double>(diamonds), onStaminaConfirmed, nullptr, {255, 255, 255}, "", "");
    const int left = getRemainPowerBuyCount();
    DiamondWarningLayer::SetTipContentColor(GetLuaLocalization("M_VIP_BUY_PHYSICAL") + std::to_string(left),
                                            left > 0 ? Color3{0, 255, 0} : Color3{255, 0, 0});
}
