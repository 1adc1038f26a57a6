/*
 * Builds a shop screen from the terms that a derived shop hands over: its offers are read once in
 * the constructor and laid out in rows when the screen is set up. A tap on an exchange button goes
 * to the offer, which checks the balance held here and sends the request. The balance is read anew
 * at set-up and at each event that the terms name.
 */
#include "Script/ReputationShop/ArenaShop.h"

#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/FairyLayer/showTipWithDetails.h"
#include "Script/GameConfig/ItemTables.h"

namespace {
constexpr int kTouchPriority = -135;
constexpr Color3 kGold{255, 184, 0};

struct Look {
    Sprite* icon;
    std::string name;
};

Look lookOf(int64_t goodsId) {
    // Items are searched before equipment, so an id found in both counts as an item. An id in
    // neither table is taken for a fairy's.
    for (const Table* table : {&Items, &EquipmentItems})
        if (const Table::Row item = (*table)[goodsId]) return {itemIcon(goodsId), localized(item.text("Name"))};
    const FairyBasicInfo& fairy = getFairyBasicInfo(toInt(goodsId));
    return {fairy.getFairyIcon(), fairy.name};
}
}  // namespace

ArenaShop::ArenaShop(const Terms& terms) : terms_(terms), offers_(readExchangeOffers(terms.type)) {}

void ArenaShop::InitLayer() {
    onEvent(terms_.balanceEvent, [this] { RefreshReputation(); });
    onTap("closeBtn", [this] { destroy(); });
    // Five offers make three rows, the last with its left side only.
    for (size_t left = 0; left < offers_.size(); left += 2) {
        const Row row(list("contentScrollList"), KUI_BIN, "map_ui_FRAME_PVAI_EXCHANGE_FRAME");
        if (addOffer(row, 1, offers_[left]) && left + 1 < offers_.size()) addOffer(row, 2, offers_[left + 1]);
    }
    RefreshReputation();
}

void ArenaShop::RefreshReputation() {
    // Purchases are checked against this copy, so the number compared is the one on the screen.
    balance_ = terms_.balance();
    label("repuNum").setString(std::to_string(balance_));
}

bool ArenaShop::addOffer(const Row& row, int side, ExchangeOffer& offer) {
    const std::string frame = numbered("map_ui_FRAME_PVAI_EXCHANGE_FRAME", side);
    row.picture(frame);
    const Look look = lookOf(offer.goods.id);
    if (!look.icon) return false;

    IconButton& goods = row.item(numbered("goods", side), frame + "_ICON", offer.goods, {showTipWithDetails},
                                 {.touchPriority = kTouchPriority});
    goods.setIconSprite(look.icon);
    goods.getCurrentNode()->setScale(1.2f, 1.2f);
    row.label(frame + "_NAME", look.name, {22, kGold});
    // Sides count from 1, the marks from 0; `at` throws for any side but 1 and 2.
    row.picture(terms_.marks.at(side - 1));
    row.label(frame + "_PRICE", std::to_string(offer.price), {22});

    const std::string button = numbered("map_ui_FRAME_PVAI_EXCHANGE_BUTTON_EXCHANGE", side);
    Button& exchange = row.button(numbered("exchangeBtn", side), button, {button, button + "_CLICKED", kTouchPriority});
    row.label(numbered("map_ui_FRAME_PVAI_EXCHANGE_TEXT_EXCHANGE", side), localized("M_EXCHANGE_BUTTON"),
              {.size = 16, .align = Align::centre});
    auto& limit = row.label(numbered("map_ui_FRAME_PVAI_EXCHANGE_TEXT_TIME", side), offer.limitText(),
                            {14, kGold, Align::centre});
    // The offer is captured by reference into `offers_`, while the label is held weakly and tested
    // after the purchase, before the new count is written to it.
    onTap(exchange, row.ifInView([this, &offer, shown = Weak<RIDUD::UILabelTTF>(&limit)] {
        offer.buy(balance_, terms_.shortage);
        if (shown) shown->setString(offer.limitText());
    }));
    return true;
}
