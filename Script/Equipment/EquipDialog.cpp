/*
 * Fills the controls that the upgrade dialogs share and wires their buttons. showEquip has to run
 * before an upgrade is tapped: it stores the id that the buttons compare with the item store, and
 * a mismatch closes the dialog instead of sending. The costs and the function that sends the
 * request come from the caller.
 */
#include "Script/Equipment/EquipDialog.h"

#include "Script/Common/Kit.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
constexpr float kCostIconScale = 0.8f;
constexpr int kEffectDepth = 100, kEffectTag = 10010;

// A record without item info counts as no piece, so whoever gets a pointer from here can use
// getItemInfo without a test.
const ItemRecord* pieceAt(int position) {
    const ItemRecord* slot = ItemManager::Get()->findItemByPos(position);
    return slot && slot->getItemInfo() ? slot : nullptr;
}
}  // namespace

void EquipDialog::bindButtons(bool (*send)(int position, bool all)) {
    // The request names a position, and a bag that was reordered meanwhile has another piece there.
    const auto upgrade = [this, send](bool all) {
        const ItemRecord* piece = pieceAt(equipPos);
        // A position that is empty by now gives 0, which differs from the id of a shown piece.
        if ((piece ? piece->getItemId() : 0) != equipId) return destroy();
        send(equipPos, all);
    };
    onTap("closeBt", [this] { destroy(); });
    onTap("strenghBt", [upgrade] { upgrade(false); });
    onTap("allStrenghBt", [upgrade] { upgrade(true); });
}

const ItemRecord* EquipDialog::showEquip() {
    const ItemRecord* slot = pieceAt(equipPos);
    if (!slot) return nullptr;
    equipId = slot->getItemId();
    equipQuility = slot->getItemInfo()->m_quality;
    picture("equipPic").setSprite(itemIcon(equipId));
    label("equipName").setString(slot->getItemInfo()->m_name);
    label("equipName").setColor(qualityColor(equipQuility));
    return slot;
}

void EquipDialog::showCoinCost(int64_t coins) {
    label("costGoldLabel").setString(std::to_string(coins));
    label("owerGoldLabel").setString(amountText(UserData::GetUserInfo().m_gold));
}

void EquipDialog::showSpecialCost(ItemPair cost) {
    setVisible({"specialCostLabel", "specialCostNumLabel", "specialCostBt"}, cost.count > 0);
    // The old text and tap handler stay as they were, out of sight, until a later call with a
    // positive count replaces them.
    if (cost.count <= 0) return;
    const bool enough = ItemManager::Get()->getItemNumberInOnlyInBag(toInt(cost.id)) >= cost.count;
    label("specialCostNumLabel").setString(std::to_string(cost.count));
    label("specialCostNumLabel").setColor(enough ? kGreen : kRed);

    button("specialCostBt").setIconSprite(scaled(itemIcon(cost.id), kCostIconScale));
    // The handler copies the id, because the parameter is gone by the time of a tap.
    onTap("specialCostBt", [this, id = cost.id] { showItemTip(button("specialCostBt"), id); });
}

void EquipDialog::playSuccessEffect() {
    playSound(SOUND_UPGRADE);
    playUpgradeEffect(nodeOf("equipPic"), kEffectDepth, kEffectTag);
}
