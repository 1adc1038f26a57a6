/*
 * Switches the controls of one hole between closed, open but empty, and filled. The grid picture
 * is shared: showOpen() sets or removes it, and changeLockState() replaces its frame, so the lock
 * state has to be applied after setGem().
 */
#include "Script/Enchase/EnchaseGemStoneTable.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"

namespace {
constexpr const char* kGridFrame = "map_ui2_FRAME_ENCHASE_ICON_ARMORY_GRID";
}

void EnchaseGemStoneTable::setGem(const EquipHole& hole) {
    gemId_ = hole.item_gem_id;
    showOpen(true);
    iconBtn().setIconSprite(itemIcon(gemId_));
    Label& nameLabel = layout_.label(own("armoryName"));
    nameLabel.setString(ItemManager::Get()->getAttributionText(hole.attr_key, hole.attr_value));
    // A gem without a row or a quality leaves the label in the colour it had.
    if (const Table::Row gem = Items[gemId_]; gem && gem.find("Quality"))
        nameLabel.setColor(qualityColor(toInt(gem.number("Quality"))));
    layout_.label(own("armoryAttributeLabel")).setString(fillText("(Maximum %d)", {hole.max_value}));
}

void EnchaseGemStoneTable::unselectItem(bool open) {
    gemId_ = 0;
    showOpen(open);
    // This icon marks a hole not yet opened, unlike the frame in changeLockState(), which marks a
    // gem kept out of recasting.
    iconBtn().setIconSprite(open ? nullptr : frameOf(KUI_BIN_2, "map_ui2_FRAME_ENCHASE_ICON_LOCK"));
    layout_.label(own("armoryName")).setString("");
    layout_.label(own("armoryAttributeLabel")).setString("");
}

void EnchaseGemStoneTable::changeLockState(bool locked) const {
    layout_.picture(own("armoryGrid"))
        .setSprite(frameOf(KUI_BIN_2, locked ? "map_ui2_FRAME_ENCHASE_ICON_ARMORY_LOCK" : kGridFrame));
}

void EnchaseGemStoneTable::showOpen(bool open) const {
    layout_.setVisible({own("unLockText"), own("lockLevelText")}, !open);
    layout_.picture(own("armoryGrid")).setSprite(open ? frameOf(KUI_BIN_2, kGridFrame) : nullptr);
}
