/*
 * Builds one row of the companion bag: a background button, an icon with name, level and quality,
 * and three buttons with captions. No tap handlers are set here. The item that create returns
 * refers to the buttons, and the bag attaches its actions to them. After that, the mark of a new
 * companion is changed through showTipIcon.
 */
#include "Script/Fairy/FairyBagListItem.h"

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/ItemSlot.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyPosition.h"

namespace {
constexpr int kTouchPriority = -130;
constexpr SlotMarks kMarks{"map_ui_FRAME_FAIRY_BAG_ICON_FIGHT", "map_ui_FRAME_FAIRY_BAG_ICON_HELP",
                           "map_ui_FRAME_FAIRY_BAG_ICON_FRIEND"};

// Fills a row whose icon button already exists, so create makes that button first. Name, level and
// grade come from the player's companion, while quality and its colour come from the record shared
// by its kind.
void describe(const Row& row, Button& headIcon, const PlayerFairyInfo& fairy) {
    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    headIcon.setIconSprite(fairy.icon());
    // Takes the same place as the icon, and appears for exactly this grade, not for those from
    // some grade upwards.
    if (fairy.fairyGrade == kGodGrade)
        row.picture("map_ui_FRAME_FAIRY_BAG_ICON_FAIRY1",
                    frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_AWAKE"));
    row.label("map_ui_FRAME_FAIRY_BAG_TEXT_FAIRYNAME_EN", fairy.nameWithGrade(),
              {.size = 22, .color = fairyQualityColor(kind.quality)});
    row.label("map_ui_FRAME_FAIRY_BAG_TEXT_FAIRYLV", numbered("Lv. ", fairy.fairyLevel), {.size = 24});
    row.label("map_ui_FRAME_FAIRY_BAG_TEXT_FAIRYQUALITY_EN", getFairyQualityStr(kind.quality), {.size = 24});
    // A position for which the marks have no frame gives null, and the row goes without this
    // picture.
    if (const char* mark = kMarks.of(fairy.pos)) row.picture("map_ui_FRAME_FAIRY_BAG_ICON_FAIRYMARK", mark);
}
}  // namespace

FairyBagListItem FairyBagListItem::create(UIScrollList& list, const PlayerFairyInfo& fairy, int index) {
    const Row row(list, KUI_BIN, "map_ui_FRAME_FAIRY_BAG_FRAME_ITEM");
    // The row's number completes the name: the level button of row 3 is FairyLevelUp_3.
    auto button = [&](const char* name, const char* frame, const char* pressed) -> Button& {
        return row.button(numbered(name, index), frame, {frame, pressed, kTouchPriority});
    };
    auto caption = [&](const char* place, const char* key) {
        row.label(place, localized(key), {.size = 16, .align = Align::centre});
    };

    Button& back =
        button("FairyRow_", "map_ui_FRAME_FAIRY_BAG_FRAME_FAIRY1", "map_ui_FRAME_FAIRY_BAG_FRAME_FAIRY1_CLICKED");
    Button& headIcon = button("FairyIcon_", "map_ui_FRAME_FAIRY_BAG_ICON_FAIRY1", "");
    describe(row, headIcon, fairy);
    Button& levelUp =
        button("FairyLevelUp_", "map_ui_FRAME_FAIRY_BAG_BUTTON_LU", "map_ui_FRAME_FAIRY_BAG_BUTTON_LU_CLICKED");
    caption("map_ui_FRAME_FAIRY_BAG_TEXT_LU", "M_FAIRY_BAG_LU");
    Button& train =
        button("FairyTrain_", "map_ui_FRAME_FAIRY_BAG_BUTTON_TRAIN", "map_ui_FRAME_FAIRY_BAG_BUTTON_TRAIN_CLICKED");
    caption("map_ui_FRAME_FAIRY_BAG_TEXT_TRAIN", "M_PTT_BUTTON3");
    Button& rankUp =
        button("FairyGradeUp_", "map_ui_FRAME_FAIRY_BAG_BUTTON_AD", "map_ui_FRAME_FAIRY_BAG_BUTTON_AD_CLICKED");
    // From kAwakeningGrade upwards the same button is captioned as awakening. Its name and frames
    // do not change.
    caption("map_ui_FRAME_FAIRY_BAG_TEXT_AD",
            fairy.fairyGrade >= kAwakeningGrade ? "M_FAIRY_AWAKEN" : "M_FAIRY_BAG_AD");

    // The values go in by the order in which the struct declares them. Five are references of one
    // type, so swapping two would still compile and attach actions to the wrong buttons.
    const FairyBagListItem item{row, back, headIcon, levelUp, train, rankUp};
    item.showTipIcon(fairy.isNewFlag);
    return item;
}

// Const although the look changes, because the struct holds just a reference to the button. Copies
// of the item therefore act on the same one.
void FairyBagListItem::showTipIcon(bool isVisible) const {
    if (isVisible)
        headIcon.showTipIcon({-1, 0});
    else
        headIcon.hideTipIcon();
}
