/*
 * Works out level caps, upgrade costs and refunds from the price tables; isEquipCouldUpgradeByPos
 * alone compares them with what the hero owns. The type from getEquipTypeById picks both the cap
 * rule and the rows for strengthening, so callers fetch it first and pass it on. A refund walks
 * the levels and stars already gained and adds up their prices.
 */
#include "Script/Equipment/EquipCost.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Common/fillText.h"
#include "Script/GameConfig/EquipmentTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kFragStone = 416015;
constexpr int kJewelleryCap = 50;
constexpr int kRing = 5, kNecklace = 6;  // Parts in EquipmentItems

struct FragStones {
    int64_t last = 0, all = 0;
};
// Should a cell name them twice, the price is the last count and the refund their sum.
FragStones fragStonesIn(std::string_view article) {
    // A cell that names the stone with 3 and then with 5 gives last 5 and all 8; other items in it
    // are passed over.
    FragStones stones;
    for (const ItemPair item : itemPairs(article))
        if (item.id == kFragStone) stones = {item.count, stones.all + item.count};
    return stones;
}
}  // namespace

int getEquipTypeById(int equipId) {
    Table::Row equipment = EquipmentItems[equipId];
    if (!equipment) return 0;
    int64_t part = equipment.number("Part");
    return part == kRing || part == kNecklace ? kJewellery : kOrdinaryEquip;
}

// For a hero of level 60 the cap is 50 for a ring and 120 for other equipment; at level 30 it is
// 30 and 60. The 64-bit 2 keeps the doubling from overflowing.
int64_t getEquipLevelCap(int equipType, int heroLevel) {
    return equipType == kJewellery ? std::min(heroLevel, kJewelleryCap) : int64_t{2} * heroLevel;
}

std::string getEquipLevelStr(int equipId, int level, int heroLevel) {
    const int type = getEquipTypeById(equipId);
    return type == kJewellery ? fillText("+%d", {level})
                              : fillText("%d/%d", {level, getEquipLevelCap(type, heroLevel)});
}

EquipUpgradeCost getEquipUpgradeCost(int quality, int64_t nextLevel, int equipType) {
    QualityPrice price = priceFor(findByTypeAndLevel(Quality_Money, equipType, nextLevel), quality);
    return {price.money, fragStonesIn(price.article).last, price.item};
}

bool isEquipCouldUpgradeByPos(int position) {
    const ItemRecord* slot = ItemManager::Get()->findItemByPos(position);
    if (!slot || !slot->getItemInfo()) return false;
    const UserInfo hero = UserData::GetUserInfo();
    const int type = getEquipTypeById(slot->getItemId());
    if (slot->itemLevel >= getEquipLevelCap(type, hero.level)) return false;
    // The price stands in the row of the level to be reached: from 7 to 8 it is row 8. Adding 1LL
    // widens the level first, so the sum can't overflow.
    const EquipUpgradeCost cost = getEquipUpgradeCost(slot->getItemInfo()->m_quality, slot->itemLevel + 1LL, type);
    return hero.m_gold >= cost.coins && hero.m_fragStone >= cost.fragStones &&
           ItemManager::Get()->getItemNumberInOnlyInBag(slot->getItemId()) >= cost.copies;
}

// In Wish the quality takes the place of the type, so the highest level among its rows is the
// limit.
int getEquipStarLimit(int quality) { return highestLevel(Wish, quality); }

EquipStarUpgradeCost getEquipStarUpgradeCost(int quality, int64_t starLevel) {
    Table::Row step = findByTypeAndLevel(Wish, quality, starLevel);
    ItemPair material = toItemPair(step.text("Expend"));
    return {step.number("Money"), toInt(material.id), material.count, step.number("Wish_Number")};
}

// An unknown id gives back nothing, and a piece at level 0 its SellPrice alone.
EquipBreakMoney getEquipBreakMoney(int equipId, int strengthenLevel, int equipType, int starLevel) {
    Table::Row equipment = EquipmentItems[equipId];
    if (!equipment) return {};
    EquipBreakMoney back{.coins = equipment.number("SellPrice")};
    if (strengthenLevel <= 0) return back;  // stars alone give nothing back

    // Here the rows are found by their keys: 1 to 200, and 201 to 400 for rings and necklaces.
    constexpr int kRowsPerType = 200;
    int quality = toInt(equipment.number("Quality"));
    int firstKey = equipType == kJewellery ? kRowsPerType + 1 : 1;
    // A ring at level 7 adds up keys 201 to 207. The limit of 200 rows keeps ordinary equipment
    // from running on into the rows of jewellery.
    for (int key = firstKey; key < firstKey + std::min(strengthenLevel, kRowsPerType); ++key) {
        QualityPrice spent = priceFor(Quality_Money[key], quality);
        back.coins += spent.money;
        back.fragStones += fragStonesIn(spent.article).all;
    }
    // Counts the material of one attempt for each star, however many attempts it took. A star
    // level above the limit of the quality is cut down to it.
    for (int star = 1; star <= std::min(starLevel, getEquipStarLimit(quality)); ++star)
        back.starMaterial += getEquipStarUpgradeCost(quality, star).materialCount;
    return back;
}

BRIDGE_FUNCTION(isEquipCouldUpgradeByPos);
