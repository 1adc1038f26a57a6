#include "Script/Fairy/FairyFragListItem.h"

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/Equipment/TipColor.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "host/services/Transport.h"
#include "host/services/Unlocks.h"

namespace {
void addIcon(const Row& cell, const FairyFragment& fragment, int index) {
    Button& frame = cell.button(numbered("FairyFrag_Icon", index), "map_ui_FRAME_FAIRY_TATTER_FRAME1",
                                {"map_ui_FRAME_FAIRY_TATTER_FRAME1", "map_ui_FRAME_FAIRY_TATTER_FRAME1_CLICKED", -130});
    cell.picture("map_ui_FRAME_FAIRY_TATTER_FRAME1_ICON", itemIcon(fragment.itemId));
    frame.getMenuItem()->setTapHandler([fairyId = fragment.recipe.fairyId](MenuItem*) {
        playSound(SOUND_EFFECT_CLICK);
        if (fairyId) openFairyInfoLayer({.infoState = FairyInfoState::byId, .fairyId = fairyId});
    });
}

void addTutorialButton(const Row& cell, const std::string& name, const ButtonLook& look, std::function<void()> action) {
    cell.button(name, look.normal, look).getMenuItem()->setTapHandler([name, action = std::move(action)](MenuItem*) {
        TutorialsManager::Get()->HandleOneEvent(name, 1);
        action();
    });
}

// Also for a stack that is short: the refusal is the server's.
void merge(const FairyFragment& fragment) {
    if (const int exchangeId = fragment.recipe.exchangeId)
        OnlineNetworkManager::sShareInstance()->sendEquipComposeReq(exchangeId, fragment.pos, 1);
}
}  // namespace

FairyFragListItem::FairyFragListItem(const Row& cell, const FairyFragment& fragment, int index) : fragment_(fragment) {
    if (fragment.amount() == 0) return;  // used up since the bag read it: its cell stays empty
    addIcon(cell, fragment, index);
    cell.label("map_ui_FRAME_FAIRY_TATTER_FRAME1_NAME", itemName(fragment.itemId),
               {.size = 13, .align = Align::centre});
    numberLabel_ = &cell.label("map_ui_FRAME_FAIRY_TATTER_FRAME1_LV", "", {.size = 28});
    updateFragAmount();

    addTutorialButton(cell, numbered("FairyFrag_GetWay", index),
                      {"map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON1", "map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON1_CLICKED"},
                      [itemId = fragment.itemId] { openFairyGetWayLayer(itemId); });
    cell.label("map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON1_TEXT", localized("FAIRY_FRAGLISTITEM_LABEL1"),
               {.size = 28, .align = Align::centre});
    addTutorialButton(cell, numbered("FairyFrag_", index),
                      {"map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON", "map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON_CLICKED"},
                      [fragment] { merge(fragment); });
    cell.label("map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON_TEXT", localized("FAIRY_FRAGLISTITEM_LABEL2"),
               {.size = 22, .align = Align::centre});
}

void FairyFragListItem::updateFragAmount() const {
    if (!numberLabel_) return;
    numberLabel_->setString(fillText("%d/%d", {fragment_.amount(), fragment_.recipe.needed}));
    numberLabel_->setColor(fragment_.isEnough() ? TipColorGreen : TipColorWhite);
}
