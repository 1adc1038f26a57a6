// The sample replies about strengthening, stars and decomposing charge and pay what the dialogs show.
#include "client/sample/SampleForge.h"

#include "Script/Common/Numbers.h"
#include "Script/Equipment/EquipCost.h"
#include "client/fields/HeroFields.h"
#include "client/sample/give.h"
#include "host/services/ItemManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// Strengthening and star upgrades take their material from the cost tables, but decomposing hands
// back this one item.
constexpr int kStarMaterial = 416030;

ItemManager& items() { return *ItemManager::Get(); }

// Gives null both for a place without a record and for an item that has no equipment type, so
// callers handle equipment only.
ItemRecord* pieceAt(int position) {
    ItemRecord* record = items().findItemByPos(position);
    return record && getEquipTypeById(record->getItemId()) ? record : nullptr;
}

// The price of the step ahead, not of the level already reached: a piece at level 24 is priced for
// 25.
EquipUpgradeCost nextLevelOf(const ItemRecord& piece) {
    return getEquipUpgradeCost(piece.getItemInfo()->m_quality, plus(piece.itemLevel, 1),
                               getEquipTypeById(piece.getItemId()));
}

EquipStarUpgradeCost nextStarOf(const ItemRecord& piece) {
    return getEquipStarUpgradeCost(piece.getItemInfo()->m_quality, plus(piece.starLevel, 1));
}

// Each pass asks strengthenRefusal again, so a run for all levels ends at the cap or when coins,
// stones or copies run out, and after 200 levels at the latest. An answer of 0 also means that
// pieceAt found a piece, which is why the pointer is used unchecked.
void strengthenPiece(int position, bool all) {
    constexpr int kMostLevels = 200;
    for (int levels = all ? kMostLevels : 1; levels > 0 && !strengthenRefusal(position); --levels) {
        ItemRecord& piece = *pieceAt(position);
        // Must come before the level goes up, since nextLevelOf counts from the present level.
        const EquipUpgradeCost cost = nextLevelOf(piece);
        ++piece.itemLevel;
        addToHero("coin", -cost.coins);
        // The dialog names fragment stones only for jewellery.
        if (getEquipTypeById(piece.getItemId()) == kJewellery) addToHero("fragStone", -cost.fragStones);
        addItems(piece.getItemId(), -cost.copies);
    }
}

// Takes the price only; starLevel stays as it was.
void payForStar(int position) {
    if (starRefusal(position)) return;
    const EquipStarUpgradeCost cost = nextStarOf(*pieceAt(position));
    addToHero("coin", -cost.coins);
    addItems(cost.materialId, -cost.materialCount);
}

void decomposePiece(int position) {
    const ItemRecord* piece = pieceAt(position);
    if (!piece) return;
    const int equipId = piece->getItemId();
    // Worked out before the place is emptied, because the level and stars are read from the record
    // there.
    const EquipBreakMoney back =
        getEquipBreakMoney(equipId, piece->itemLevel, getEquipTypeById(equipId), piece->starLevel);
    items().setItem(position, 0, 0);
    addToHero("coin", back.coins);
    addToHero("fragStone", back.fragStones);
    addItems(kStarMaterial, back.starMaterial);
}
}  // namespace

// The first check that fails decides the number, so their order matters when several things are
// lacking.
int strengthenRefusal(int position) {
    enum { notWorn = 1, noPiece = 2, atCap = 4, noCoins = 7, noStones = 8, noCopies = 9 };
    const ItemRecord* piece = pieceAt(position);
    if (!piece) return noPiece;
    // Places up to kBagPlaces are the bag, and a piece lying there is refused.
    if (position <= ItemManager::kBagPlaces) return notWorn;
    const int type = getEquipTypeById(piece->getItemId());
    if (piece->itemLevel >= getEquipLevelCap(type, toInt(heroField("level")))) return atCap;
    const EquipUpgradeCost cost = nextLevelOf(*piece);
    if (heroField("coin") < cost.coins) return noCoins;
    // Matches strengthenPiece, which takes stones for jewellery only.
    if (type == kJewellery && heroField("fragStone") < cost.fragStones) return noStones;
    return items().getItemNumberInOnlyInBag(piece->getItemId()) < cost.copies ? noCopies : 0;
}

// Too few coins give the general failure, while missing material has a number of its own.
int starRefusal(int position) {
    enum { failed = 1, noMaterial = 120012 };
    const ItemRecord* piece = pieceAt(position);
    if (!piece || !items().getCouldUpgradeStar(piece->getItemId())) return failed;
    const EquipStarUpgradeCost cost = nextStarOf(*piece);
    if (cost.wishNumber == 0 || heroField("coin") < cost.coins) return failed;
    return items().getItemNumberInOnlyInBag(cost.materialId) < cost.materialCount ? noMaterial : 0;
}

BRIDGE_FUNCTION(strengthenPiece);
BRIDGE_FUNCTION(payForStar);
BRIDGE_FUNCTION(decomposePiece);
