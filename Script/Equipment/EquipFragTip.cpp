// The tip of an equipment fragment: what it composes, and how many are still to be found.
#include "Script/Common/Drawing.h"
#include "Script/Equipment/EquipFragment.h"
#include "Script/Equipment/EquipInfo.h"
#include "Script/Equipment/TipStyle.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "host/services/TipMgr.h"
#include "host/services/Transport.h"
#include "runtime/bridge/Bridge.h"

namespace {
// A basic value of 120 that grows by 8 reads as the name, "+120 (+8", a localized ending and the
// closing bracket. Locked attributes follow in gray, with the level that opens them.
void addAttributes(TipMgr& tip, const EquipInfo& info) {
    for (const EquipInfo::Basic& basic : info.basicInfo)
        tip.add(fillText("%s (+%s%s)", {getEquipAttrLine(basic.attribute, basic.value),
                                        getEquipAttrFormatStr(basic.attribute.column, basic.growth),
                                        localized("EQUIPMENTQULITY_LABEL2")}),
                TipColorGreen, kTipNormal);
    for (const EquipInfo::Locked& locked : info.lockedInfo)
        tip.add(fillText("%s(%s%d)", {getEquipAttrLine(locked.attribute, locked.value),
                                      localized("EQUIPMENT_LEVELUNLOCK_TIP1"), locked.level}),
                TipColorGray, kTipNormal);
}

// Returns false for an unknown id before any tip is created; showEquipFragTipByPos relies on this
// to add no buttons then.
bool showEquipFragTip(int fragmentId, Point at) {
    ItemManager& items = *ItemManager::Get();
    const ItemInfo* fragment = items.getItemInfoById(fragmentId);
    if (!fragment) return false;
    // For an item that composes nothing all fields are 0, so the count below is never short.
    const FragmentRecipe recipe = checkSingleEquipfrag(fragmentId);
    const Table::Row equipment = EquipmentItems[recipe.equipId];
    const int held = items.getItemNumberById(fragmentId);
    // With 30 needed, 29 held is red and 30 is green. The goal and the count line share this
    // color.
    const Color3 countColor = held < recipe.needed ? kRed : TipColorGreen;

    TipMgr& tip = *TipMgr::Get();
    tip.createTip(itemIcon(fragmentId), at);
    tip.add(fragment->m_name, qualityColor(fragment->m_quality), kTipTitle);
    tip.add(gradeText(*fragment), qualityColor(fragment->m_quality), kTipNormal);

    // The first addPart starts a line and returns it, and the following ones append to that line.
    // Just the last part of a line passes true.
    TipLine* goal = tip.addPart(localized("EQUIPMENT_COLLECTION_COMPLETETIP"), TipColorWhite, kTipNormal);
    tip.addPart(goal, std::to_string(recipe.needed), countColor, kTipNormal, false);
    tip.addPart(goal, localized("EQUIPMENTQULITY_LABEL1"), TipColorWhite, kTipNormal, false);
    // Without an equipment row there is no quality to read, so the fragment's own gives the color.
    tip.addPart(goal, GetLuaLocalization(equipment.text("Name")),
                qualityColor(equipment ? equipment.number("Quality") : fragment->m_quality), kTipNormal, true);

    addAttributes(tip, getEquipInfo(recipe.equipId));

    TipLine* count = tip.addPart(localized("EQUIPMENTQULITY_LABEL3"), TipColorOrange, kTipTitle);
    tip.addPart(count, fillText("%d/%d", {held, recipe.needed}), countColor, kTipTitle, true);
    tip.addNodeDone();
    return true;
}

// What the two buttons work on, as it was when the tip opened.
struct FragmentButtons {
    // The handlers carry a copy of this struct, so it may hold plain values but no pointer to an
    // item record, which could change before the tap.
    int m_tipPos;
    int m_exchangeId;
    bool b_isEnough;

    // Looks the slot up again at the tap, since it may have been emptied or locked after the tip
    // opened; then nothing happens.
    void showWhereToGet() const {
        const ItemRecord* slot = ItemManager::Get()->findItemByPos(m_tipPos);
        if (slot && !slot->isEmpty && !slot->isLocked) openFairyGetWayLayer(slot->getItemId());
    }

    void compose() const {
        // This test has to come first: without a recipe b_isEnough is true, and a request with
        // exchange id 0 would go out.
        if (!m_exchangeId) return;
        if (!b_isEnough) return tell("EQUIPMENT_TIPMANAGER_TIP");
        OnlineNetworkManager::sShareInstance()->sendEquipComposeReq(m_exchangeId, m_tipPos, 1);
    }
};

// Gives the tip no buttons, as composing needs a position and an id alone has none.
void showEquipFragTipById(int fragmentId, float x, float y) { showEquipFragTip(fragmentId, {x, y}); }

void showEquipFragTipByPos(int position, float x, float y) {
    ItemManager& items = *ItemManager::Get();
    const ItemRecord* slot = items.findItemByPos(position);
    // The last condition also builds the tip. It must stay behind the tests of the slot, so that a
    // missing or empty one opens nothing.
    if (!slot || slot->isEmpty || !showEquipFragTip(slot->getItemId(), {x, y})) return;
    const int fragmentId = slot->getItemId();
    const FragmentButtons buttons{position, checkSingleEquipfrag(fragmentId).exchangeId,
                                  checkSingleFragEnough(fragmentId, items.getItemNumberById(fragmentId))};
    // Comes after the tip is built. The first handler and label are for finding the item, the
    // second for composing it.
    items.setTipLuaHander([buttons] { buttons.showWhereToGet(); }, localized("M_FAIRY_GET_WAY"), true,
                          [buttons] { buttons.compose(); }, localized("M_BUTTON_TIPS2"), true);
}
}  // namespace

BRIDGE_FUNCTION(showEquipFragTipById);
BRIDGE_FUNCTION(showEquipFragTipByPos);
