/*
 * Reads the offers of one shop type from ExchangeItems and carries out purchases. Each offer keeps
 * its own count of what is left, which both the limit text and the purchase check use.
 */
#include "Script/ReputationShop/ExchangeOffer.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/ItemTables.h"

namespace {
struct LimitTexts {
    const char *left, *noneLeft;
};

// Any other kind means no limit: the text stays empty and purchases are not counted.
std::optional<LimitTexts> limitOf(const ExchangeOffer& offer) {
    constexpr int kDaily = 1, kLifetime = 2;
    if (offer.left.kind == kDaily) return LimitTexts{"M_SHOP_TODAYBUY", "M_PVAI_EXCHANGE_TIME1"};
    if (offer.left.kind == kLifetime) return LimitTexts{"M_PVAI_EXCHANGE", "M_PVAI_EXCHANGE_TIME2"};
    return std::nullopt;
}

// Each shop knows its currency, so whatever stands before the slash doesn't count.
int64_t priceIn(std::string_view fromItems) {
    // "7/250" gives 250; a text without a slash gives 0.
    const size_t slash = fromItems.find('/');
    return slash == fromItems.npos ? 0 : toNumber(fromItems.substr(slash + 1));
}
}  // namespace

std::string ExchangeOffer::limitText() const {
    const auto limit = limitOf(*this);
    return limit ? localized(limit->left, left.times) : "";
}

void ExchangeOffer::buy(int64_t balance, const char* shortage) {
    // A shortage is told first, even if the limit is used up too. The count drops only once both
    // checks have passed, so after the last permitted purchase the next tap is refused here
    // without a request.
    if (balance < price) return tell(shortage);
    if (const auto limit = limitOf(*this)) {
        if (left.times <= 0) return tell(limit->noneLeft);
        --left.times;
    }
    send_message("CSEquipmentComposeReq", {{"exchange_item_id", exchangeId}});
}

std::vector<ExchangeOffer> readExchangeOffers(int type) {
    std::vector<ExchangeOffer> offers;
    for (const Table::Row recipe : ExchangeItems)
        if (recipe.number("Type") == type)
            offers.push_back({recipe.key(), toItemPair(recipe.text("ToItems")), priceIn(recipe.text("FromItems")),
                              GetItemExchangeRemainTime(recipe.key())});
    return offers;
}
