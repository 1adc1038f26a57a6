/*
 * Builds the rows of the companion picker from the records that selectableFairys returns, in that
 * order. For each record `create` fills the next cell with picture, texts and two buttons, and
 * returns an item that ties these widgets to the companion's position and id. The preselected
 * positions affect the order alone: an item starts unselected, so whoever owns the list must call
 * setItemStatus for those already chosen.
 */
#include "Script/Fairy/FairySelectListItem.h"

#include "Script/Common/Controls.h"
#include "Script/Common/ItemSlot.h"
#include "Script/Common/Lists.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyPosition.h"

namespace {
constexpr int kTouchPriority = -135;  // before the screens of the territory war, which swallow touches
constexpr SlotMarks kMarks{"map_ui_FRAME_FAIRY_CHOOSE_ICON_STATE1", "map_ui_FRAME_FAIRY_CHOOSE_ICON_STATE2",
                           "map_ui_FRAME_FAIRY_CHOOSE_ICON_STATE3"};

// Null means no mark. The expedition picker marks those that are away; the remaining modes go by
// position, so there the mark doesn't tell that a companion is away.
const char* getStatusMarkIcon(const FairySelectMode& mode, const PlayerFairyInfo& fairy) {
    if (mode.kind == FairySelectMode::manorWar || mode.kind == FairySelectMode::peakArena) return nullptr;
    if (mode.kind == FairySelectMode::expedition)
        return fairy.isOnExpedition() ? "map_ui_FRAME_FAIRY_CHOOSE_ICON_STATE4" : nullptr;
    return kMarks.of(fairy.pos);
}

FairySelectListItem create(const Row& cell, const PlayerFairyInfo& fairy, int64_t index, const FairySelectMode& mode) {
    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    const std::string name = numbered("FairySelect_", index);
    Button& frame =
        cell.button(name, "map_ui_FRAME_FAIRY_CHOOSE_FRAME1",
                    {"map_ui_FRAME_FAIRY_CHOOSE_FRAME1", "map_ui_FRAME_FAIRY_CHOOSE_FRAME1_CLICKED", kTouchPriority});
    cell.picture("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_ICON", fairy.icon());
    cell.label("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_NAME", fairy.nameWithGrade(),
               {.color = fairyQualityColor(kind.quality)});
    cell.label("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_LV", numbered("Lv. ", fairy.fairyLevel));
    cell.label("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_QUALITY", getFairyQualityStr(kind.quality));
    if (mode.isShowExp) {
        cell.picture("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_EXPERIENCE_ICON");
        cell.label("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_EXPERIENCE",
                   std::to_string(getExpFairyApply(fairy.fairyLevel, kind.quality, fairy.fairyId)));
    }
    cell.picture("map_ui_FRAME_FAIRY_CHOOSE_FRAME1_CHOOSE");
    Button& check =
        cell.button(numbered("check", index), "map_ui_FRAME_FAIRY_CHOOSE_FRAME1_SELECT",
                    {.pressed = "map_ui_FRAME_FAIRY_CHOOSE_FRAME1_SELECT", .touchPriority = kTouchPriority});
    // A hidden status still creates the picture and then makes it invisible. The inner check
    // covers a cell that yields no picture.
    if (const char* mark = getStatusMarkIcon(mode, fairy))
        if (Sprite* picture = cell.picture("map_ui_FRAME_FAIRY_CHOOSE_ICON_STATE", mark))
            picture->setVisible(!mode.isHideStatus);
    // Position, id and away state are copied because the record is gone once the list is built.
    // The two buttons are borrowed pointers, so the item must not be used after its row's widgets
    // are destroyed.
    return {cell, name, {&frame, &check}, fairy.pos, fairy.fairyId, fairy.isOnExpedition()};
}
}  // namespace

// Flag and both buttons change together here; setting the flag alone would leave the old look on
// screen.
void FairySelectListItem::setItemStatus(bool selected) {
    isSelectFlag = selected;
    for (Button* control : controls) control->setSelected(selected);
}

std::vector<FairySelectListItem> addFairySelectItems(UIScrollList& list, const FairySelectMode& mode,
                                                     const std::vector<int>& preselected) {
    std::vector<FairySelectListItem> items;
    TwoToARow cells(list, KUI_BIN, "map_ui_FRAME_FAIRY_CHOOSE_FRAME", "map_ui_FRAME_FAIRY_CHOOSE_FRAME1",
                    "map_ui_FRAME_FAIRY_CHOOSE_FRAME2");
    for (const PlayerFairyInfo& fairy : selectableFairys(mode, preselected))
        items.push_back(create(cells.next(), fairy, std::ssize(items) + 1, mode));
    return items;
}
