/*
 * Fills the equipment and alchemy slots for the page in view and opens the tip of a tapped one.
 * Page and slot give a position, itemOf looks it up among the player's stored items, and
 * showInSlot draws the result, or empties the slot when there is no item. On the partners' page
 * the equipment slots show companions instead, and the alchemy slots are left as they are. Alchemy
 * slots open with the player's level: setUserLevel draws the locks, and setAlchemyIndex fills the
 * slots before the first locked one.
 */
#include "Script/Friend/OtherPlayerSlots.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/ItemSlot.h"
#include "Script/Common/Numbers.h"
#include "Script/CommonDefine.h"
#include "Script/Equipment/AlchemyTip.h"
#include "Script/Equipment/EquipCost.h"
#include "Script/Equipment/EquipTip.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Friend/OtherPlayerPages.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "host/services/ItemManager.h"

namespace {
using namespace OtherPlayerPage;
constexpr const char* kLock = "map_ui_FRAME_STORAGE_GRID1_LOCKED";

const PlayerItem* itemOf(PlayerId player, int position) {
    const PlayerTotalItem* items = getPlayerItems(player);
    return items ? items->getEquipItemByPos(position) : nullptr;
}

void showInSlot(IconButton& slot, Sprite* icon, const std::string& level = "") {
    const Size size = slot.getButtonSize();
    slot.SetNormalIcon(icon);
    // Slots are reused from page to page, so the frame and the text are reset at each call; the
    // default text wipes an old level.
    slot.setFrameSprite(nullptr);
    slot.setTextLabel(level, 18, kWhite, KJLinXin, {-size.width / 2, size.height / 2}, {0, 1});
}

void setItem(IconButton& slot, const PlayerItem* item) {
    if (!item) return showInSlot(slot, nullptr);
    // Jewellery of level 5 reads +5, other equipment 5.
    showInSlot(slot, ItemManager::Get()->getIconSpriteById(item->itemId, item->starLevel),
               numbered(getEquipTypeById(item->itemId) == kJewellery ? "+" : "", item->itemLevel));
}

void setFairyFriend(IconButton& slot, PlayerId player, int pos) {
    if (isFairyPosLocked(player, pos)) return showInSlot(slot, frameOf(KUI_BIN, kLock));
    const PlayerFairyInfo* fairy = peekFairy(pos, player);
    showInSlot(slot, fairy ? fairyIcon(fairy->fairyId) : nullptr);
}

std::vector<TipHole> holesOf(const PlayerItem* gemRecord) {
    std::vector<TipHole> holes;
    // Without a gem record or its equipInfo the list stays empty, and the tip is given no holes.
    if (gemRecord && gemRecord->equipInfo)
        for (const PlayerEquipHole& hole : gemRecord->equipInfo->holeTable)
            holes.push_back({hole.gemId, hole.attrKey, toInt(hole.attrValue)});
    return holes;
}

bool checkPlayerEquipUnlock(int slot, int level) {
    constexpr int kLevelBeforeFirst = 40, kLevelsToASlot = 5;
    // Slot 1 opens at level 45, slot 2 at 50 and slot 8 at 80.
    return level >= kLevelBeforeFirst + kLevelsToASlot * slot;
}

Sprite* asWideAs(const Button& slot, const char* frame) {
    Sprite* sprite = frameOf(KUI_BIN, frame);
    // A sprite without width is given back unscaled, since the next line would divide by zero. A
    // frame 60 wide in a slot 90 wide is scaled by 1.5.
    if (!sprite || sprite->getContentSize().width <= 0) return sprite;
    return scaled(sprite, slot.getButtonSize().width / sprite->getContentSize().width);
}
}  // namespace

namespace OtherPlayerEquipBt {
IconButton& of(const Controls& view, int slot) { return view.iconButton(numbered("equipGrid", slot)); }

// On page 2, slot 3 reads the item at kItemHeroEquip + 203.
void setEquipIndex(const Controls& view, PlayerId player, int page) {
    for (int slot = 1; slot <= count; ++slot)
        if (page == partners)
            setFairyFriend(of(view, slot), player, partnerPosOf(slot));
        else
            setItem(of(view, slot), itemOf(player, itemPosOf(kItemHeroEquip, page, slot)));
}

int ShowTips(const Controls& view, PlayerId player, int page, int slot) {
    const int position = itemPosOf(kItemHeroEquip, page, slot);
    const PlayerItem* item = itemOf(player, position);
    if (!item) return 0;
    const auto record = UserData::Get()->GetUserInfo(player);
    const PlayerFairyInfo* wearer = peekFairy(getFairyPosByEquipPos(position), player);
    // The gems lie in a record of their own, at the same page and slot but counted from
    // kItemEnchaseEquip. A missing user record or wearer is passed as 0.
    showEquipTip({.equipId = item->itemId,
                  .strengthenLevel = item->itemLevel,
                  .playerLevel = record ? record->level : 0,
                  .otherHoles = holesOf(itemOf(player, itemPosOf(kItemEnchaseEquip, page, slot))),
                  .wearerId = wearer ? wearer->fairyId : 0,
                  .activeSuits = item->equipInfo ? item->equipInfo->suitActivationTable : std::set<int>(),
                  .starLevel = item->starLevel},
                 of(view, slot).getMenuNode()->getTouchPoint());
    return item->itemId;
}
}  // namespace OtherPlayerEquipBt

namespace OtherPlayerAlchemyEquipBt {
IconButton& of(const Controls& view, int slot) { return view.iconButton(numbered("alchemyGrid", slot)); }

void dress(const Controls& view) {
    for (int slot = 1; slot <= count; ++slot) {
        IconButton& grid = of(view, slot);
        grid.setImages(asWideAs(grid, "map_ui_FRAME_EQUIPMENT_FRAME_SOUL"),
                       asWideAs(grid, "map_ui_FRAME_EQUIPMENT_FRAME_SOULCLICK"));
    }
}

void setUserLevel(const Controls& view, int level) {
    for (int slot = 1; slot <= count; ++slot)
        if (!checkPlayerEquipUnlock(slot, level)) of(view, slot).SetNormalIcon(asWideAs(of(view, slot), kLock));
}

void setAlchemyIndex(const Controls& view, PlayerId player, int level, int page) {
    if (page == partners) return;
    // The levels rise with the slot, so the loop can end at the first locked one and the locks
    // beyond it stay. At level 62 slots 1 to 4 are filled, as slot 5 needs 65.
    for (int slot = 1; slot <= count && checkPlayerEquipUnlock(slot, level); ++slot) {
        const PlayerItem* item = itemOf(player, itemPosOf(kAlchemyHeroEquip, page, slot));
        Sprite* icon = item ? itemIcon(item->itemId) : nullptr;
        showInSlot(of(view, slot), icon);
        // The effect is placed on the icon itself, so an empty slot gets none.
        if (icon) ItemManager::Get()->showSpriteParticleEffect(icon, item->itemId, centreOf(*icon));
    }
}

void ShowTips(const Controls& view, PlayerId player, int page, int slot) {
    const PlayerItem* item = itemOf(player, itemPosOf(kAlchemyHeroEquip, page, slot));
    if (!item || page == partners) return;
    AlchemyTip tip{.itemId = item->itemId, .level = item->itemLevel};
    for (const PlayerItemAttr& line : item->itemAttrTable)
        tip.attributes.push_back({line.attrKey, line.basicValue, line.intensifyValue});
    // Without ss_info the tip keeps its default consume value.
    if (item->ss_info) tip.consume = item->ss_info->consume;
    showOtherAlchemyTip(tip, of(view, slot).getMenuNode()->getTouchPoint());
}
}  // namespace OtherPlayerAlchemyEquipBt
