/*
 * Draws the parts of a companion's portrait that several screens share. The name's colour follows
 * the quality looked up by id, while level and grade come from the caller.
 */
#include "Script/FairyLayer/FairyPortrait.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/ItemSlot.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "host/services/SpriteFactory.h"

Color3 fairyNameColor(int fairyId) { return fairyQualityColor(getFairyQualityById(fairyId)); }

void showFairyName(Label& label, int fairyId, int64_t grade) {
    label.setString(getFairyBasicInfo(fairyId).name + numbered(" + ", grade));
    label.setColor(fairyNameColor(fairyId));
}

void showFairyLevel(Label& label, int level) { label.setString(numbered("Lv.", level)); }

// The old figure is removed first; otherwise repeated calls on one frame would leave the earlier
// figure beside the new one.
void showFairyFigure(Node& frame, int fairyId) {
    SpriteFactory::sharedFactory()->RemoveElfFromParent(&frame);
    showFigure(frame, fairyId);
}

void showGodFrame(Picture& frame) { frame.setSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_GOD")); }

void showAwakenImage(Button& advanceButton) {
    advanceButton.setImages(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_AD_BUTTON_AWAKE"), nullptr);  // it has no pressed one
}
