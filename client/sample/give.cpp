/*
 * Changes how much of a thing the hero has. An id from the table goes to the named field of the
 * hero's record, any other id to the bag. Both ways read the present amount, add the signed count
 * and write the sum back.
 */
#include "client/sample/give.h"

#include <map>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "client/fields/HeroFields.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The items that stand in the hero's record, not in his bag.
const std::map<int64_t, std::string_view> kCurrencies = {
    {416000, "stamina"}, {kCoinItem, "coin"}, {kDiamondItem, "diamond"}, {416003, "exp"},       {416004, "reputation"},
    {416005, "anima"},   {416007, "exploit"}, {416015, "fragStone"},     {416018, "soulStone"},
};

void giveItem(int64_t id, int64_t count) { give({id, count}); }
}  // namespace

void give(ItemPair gift) {
    if (const auto currency = kCurrencies.find(gift.id); currency != kCurrencies.end())
        addToHero(currency->second, gift.count);
    else
        addItems(toInt(gift.id), gift.count);
}

void addItems(int itemId, int64_t count) {
    ItemManager& items = *ItemManager::Get();
    // With 5 in the bag, a count of -2 sets 3; a count of 0 skips the write.
    if (count != 0) items.setItemNumber(itemId, toInt(plus(items.getItemNumberInOnlyInBag(itemId), count)));
}

void addToHero(std::string_view field, int64_t amount) { setHeroField(field, plus(heroField(field), amount)); }

BRIDGE_FUNCTION(giveItem);
BRIDGE_FUNCTION(addItems);
