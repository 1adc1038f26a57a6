/*
 * Builds the tip of a badge from its name, level, class attributes and stone slots. There is one
 * way in for the player's own badges and one for those of others; each checks its position and
 * hands showNewEquipTip a function that finds the stones. The layout is therefore the same for
 * both, whichever store the stones come from.
 */
#include "Script/NewEquipment/NewEquipTip.h"

#include <functional>

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "Script/Equipment/TipStyle.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "Script/NewEquipment/NewEquipClass.h"
#include "Script/NewEquipment/NewEquipDataCenter.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "host/services/TipMgr.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The advanced pairs in kClassGroups are 7 and 8, 9 and 10, 11 and 12, so one comparison covers
// them.
constexpr int kFirstAdvancedClass = 7;
constexpr int kTipWidth = 330;

using StoneAt = std::function<int(int slotPosition)>;  // the stone's id; 0 for an empty slot

void addClassLines(TipMgr& tip, const NewEquipmentInfo& piece, int heroClass) {
    // All groups are listed, but a line is active only for an advanced hero of that group with an
    // unlocked piece: type 9 lights the master line, type 3 lights none.
    for (const ClassGroup& group : kClassGroups)
        tip.add(group.lineOf(piece), activeColor(piece.is_unlock && group.hasAdvanced(heroClass)), kTipLarge);
}

void addStoneRow(TipMgr& tip, Sprite* icon, const std::string& text, Color3 color, int size) {
    tip.add(scaled(icon, 0.5f), "  " + text, color, size);
}

void addStone(TipMgr& tip, int stoneId) {
    const ItemInfo* stone = ItemManager::Get()->getItemInfoById(stoneId);
    Sprite* icon = itemIcon(stoneId);
    if (!stone || !icon) return;
    icon->setContentSize({icon->getContentSize().width / 2, icon->getContentSize().height / 2});
    addStoneRow(tip, icon, getNewEquipStoneDes(stoneId), qualityColor(stone->m_quality), kTipNormal);
}

void addStoneSlots(TipMgr& tip, const NewEquipmentInfo& piece, const StoneAt& stoneIn) {
    for (int slot = 1; slot <= kStoneSlots; ++slot) {
        // The difference is the badge's number from 1, as stoneSlotPosition wants it: slot 1 of
        // the second badge is kNewEquipEnchase + 101.
        const int position = stoneSlotPosition(piece.pos - kNewEquipment, slot);
        const auto unlockLevel = getNewEquipSlotUnlockLevel(position);
        if (!unlockLevel) continue;
        // The level is tested before the stone, so a slot that is still closed shows as locked
        // whatever the store has there. A slot for level 10 is open at level 10.
        if (piece.level < *unlockLevel)
            addStoneRow(tip, frameOf(KUI_BIN, "map_ui_FRAME_BAG_GRID1_LOCKED"), localized("M_LEVEL_OPEN", *unlockLevel),
                        TipColorGray, kTipNormal);
        else if (int stoneId = stoneIn(position))
            addStone(tip, stoneId);
        else
            addStoneRow(tip, frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_ADDFAIRY"), localized("M_LEVEL_OPENED"),
                        TipColorGray, kTipLarge);
    }
}

// Without `stoneIn` the stones are not known, and their slots are left out.
void showNewEquipTip(const NewEquipmentInfo& piece, int heroClass, const StoneAt& stoneIn, Point at) {
    const ItemInfo* item = ItemManager::Get()->getItemInfoById(piece.id);
    // This must come before createTip, or a piece without item data would open a tip with nothing
    // in it.
    if (!item) return;
    const bool advanced = heroClass >= kFirstAdvancedClass;
    Sprite* icon = itemIcon(piece.id);

    TipMgr& tip = *TipMgr::Get();
    tip.createTip(advanced ? icon : graylightWithCCSprite(icon), at, kTipWidth);
    tip.add(item->m_name, advanced ? TipColorPurple : kGrey, kTipTitle);
    tip.add(badgeLevelText(piece), TipColorOrange, kTipLarge);
    addClassLines(tip, piece, heroClass);
    if (stoneIn) addStoneSlots(tip, piece, stoneIn);
    tip.addNodeDone();
}

void showUserNewEquipTip(int position, float x, float y) {
    // Scripts can pass any number over the bridge, so only kNewEquipment + 1 and + 2 go further.
    if (position <= kNewEquipment || position > kNewEquipment + kBadges) return;
    if (const NewEquipmentInfo* piece = getNewEquipInfo(position))
        showNewEquipTip(*piece, UserData::GetUserType(), stoneAt, {x, y});
}
}  // namespace

void showOtherPlayerNewEquipTip(PlayerId player, int index, Point at) {
    const NewEquipTable* pieces = getOtherPlayerNewEquipInfo(player);
    // The call of at() below counts on the contains test, as it would throw for a missing
    // position.
    if (index < 1 || index > kBadges || !pieces || !pieces->contains(kNewEquipment + index)) return;
    StoneAt stoneIn;
    // If the player's items are not known, stoneIn stays empty, and that is what leaves the slots
    // out. The closure holds a plain pointer to the items, which is enough because showNewEquipTip
    // uses it only before it returns.
    if (const PlayerTotalItem* items = getPlayerItems(player))
        stoneIn = [items](int position) {
            const PlayerItem* stone = items->getEquipItemByPos(position);
            return stone ? stone->itemId : 0;
        };
    const int heroClass = UserData::Get()->GetUserInfo(player).value_or(UserInfo()).type;
    showNewEquipTip(pieces->at(kNewEquipment + index), heroClass, stoneIn, at);
}

BRIDGE_FUNCTION(showUserNewEquipTip);
