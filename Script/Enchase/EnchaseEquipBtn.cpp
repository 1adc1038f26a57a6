/*
 * Builds one cell with its button once, then redraws what is inside it for whichever page is
 * shown. Two item positions with the same offset feed a cell: one holds the piece, the other its
 * holes. The constructor must have set up the contents row before show() can clear and refill it.
 */
#include "Script/Enchase/EnchaseEquipBtn.h"

#include "Script/Common/Kit.h"
#include "Script/Enchase/Gems.h"
#include "host/services/ItemManager.h"
#include "host/ui/ControlNames.h"

namespace {
constexpr const char* kFirstCell = "map_ui2_FRAME_ENCHASE_FRAME_EQUIP1";
constexpr const char* kPlaceholders[kEquipSlots] = {
    "map_ui2_FRAME_ENCHASE_ICON_HELMET", "map_ui2_FRAME_ENCHASE_ICON_ARMOR", "map_ui2_FRAME_ENCHASE_ICON_WEAPON",
    "map_ui2_FRAME_ENCHASE_ICON_SHOE",   "map_ui2_FRAME_ENCHASE_ICON_RING",  "map_ui2_FRAME_ENCHASE_ICON_NECKLACE"};

void addPicture(const Row& cell, std::string name, const std::string& place, Sprite* sprite) {
    auto* picture = new Picture;
    nameControl(*picture, std::move(name));
    picture->setSprite(sprite);
    cell.put(place, picture->getCurrentNode());
}

// A hole missing from the map is still closed and gets the small lock. An open one without a known
// gem gets no sprite, so its place stays empty.
Sprite* smallPictureOf(const Holes& holes, int hole) {
    if (!holes.contains(hole)) return frameOf(KUI_BIN_2, "map_ui2_FRAME_ENCHASE_ICON_SMALL_LOCK");
    const GemKind* gem = findGemKind(holes.at(hole).item_gem_id);
    return gem ? frameOf(KUI_BIN_2, gem->smallFrame) : nullptr;
}
}  // namespace

EnchaseEquipBtn::EnchaseEquipBtn(const Row& area, int slot) : slot_(slot), contents_(area) {
    // Places are named after the first cell throughout; this row carries them over to the cell of
    // the given slot.
    const Row cell = area.cell(kFirstCell, numbered("map_ui2_FRAME_ENCHASE_FRAME_EQUIP", slot));
    button_ = &cell.button(
        numbered("enchaseBt", slot), kFirstCell,
        {"map_ui2_FRAME_ENCHASE_FRAME_EQUIP_HELMET", "map_ui2_FRAME_ENCHASE_FRAME_EQUIP_HELMET_CLICKED", -130});
    contents_ = cell.cell();
}

void EnchaseEquipBtn::setSelected(bool selected) const {
    if (button_) button_->setSelected(selected);
}

void EnchaseEquipBtn::show(int page) const {
    ItemManager& items = *ItemManager::Get();
    // Slots count from 1 and pages from 0, so slot 3 of page 2 lies at twice kPositionsPerWearer
    // plus 3.
    const int offset = kPositionsPerWearer * page + slot_;
    const ItemRecord* piece = items.findItemByPos(kItemHeroEquip + offset);
    // Without both records the cell keeps its former look, because this return comes before the
    // clearing.
    if (!piece || !items.findItemByPos(kItemEnchaseEquip + offset)) return;
    const ItemInfo* info = holdsUsablePiece(kItemHeroEquip + offset) ? piece->getItemInfo() : nullptr;

    contents_.clear();
    // The placeholders are an array from 0, so slot 1 takes the helmet at index 0.
    addPicture(contents_, numbered("enchasePic", slot_), "map_ui2_FRAME_ENCHASE_FRAME_ICON",
               info ? itemIcon(piece->getItemId()) : frameOf(KUI_BIN_2, kPlaceholders[slot_ - 1]));
    if (info) {
        contents_.label("map_ui2_FRAME_ENCHASE_TEXT_EQUIP_HELMET", info->m_name, {18, qualityColor(info->m_quality)});
        contents_.label("map_ui2_FRAME_ENCHASE_TEXT_LEVEL_HELMET", fillText("Lv %d", {piece->itemLevel}), {24});
    }
    const auto holes = holesAt(kItemEnchaseEquip + offset);
    for (int hole = 1; hole <= kGemHoles; ++hole)
        addPicture(contents_, fillText("enchaseSmallPic_%d_%d", {slot_, hole}),
                   numbered("map_ui2_FRAME_ENCHASE_FRAME_SMALL_ARMORY", hole),
                   holes ? smallPictureOf(*holes, hole) : nullptr);
}
