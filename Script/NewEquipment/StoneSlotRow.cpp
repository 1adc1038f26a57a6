/*
 * Builds the row of a badge slot once; show then fills it for a slot position and a badge level,
 * and can be called again whenever either changes. The add sign, lock, fuse button and hint sit in
 * cells of their own, so show can switch them one by one. Whether the slot is open is remembered
 * from the last show, while takesStone looks the stone up anew.
 */
#include "Script/NewEquipment/StoneSlotRow.h"

#include "Script/Common/Kit.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "host/services/UserData.h"

namespace {
constexpr int kTouchPriority = -132;
constexpr Color3 kUnused{168, 168, 168};
constexpr const char* kIcon = "map_ui2_FRAME_NEW_EQUIP_RESULT_ICON";
constexpr const char* kLock = "map_ui2_FRAME_NEW_EQUIP_RESULT_ICON_LOCK";
constexpr const char* kFuse = "map_ui2_FRAME_NEW_EQUIP_BUTTON_EVOLVE";
constexpr const char* kBackground = "map_ui2_FRAME_NEW_EQUIP_RESULT_FRAME_SLIDE";
}  // namespace

StoneSlotRow::StoneSlotRow(UIScrollList& list)
    : row_(list, KUI_BIN_2, kBackground), add_(row_), lock_(row_), fuse_(row_), hint_(row_) {
    row_.picture(kBackground);
    stoneButton_ = &row_.button("stoneBtn", kIcon, {kIcon, "map_ui2_FRAME_NEW_EQUIP_RESULT_ICON_ON", kTouchPriority});
    stoneButton_->creatDragReceiver(DRAG_STONE_SLOT);
    stoneButton_->setDragMove(true);
    row_.picture("map_ui2_FRAME_NEW_EQUIP_RESULT_ICON_FRAME");
    level_ = &row_.label("map_ui2_FRAME_NEW_EQUIP_RESULT_LEVEL", "");
    text_ = &row_.label("map_ui2_FRAME_NEW_EQUIP_RESULT_TEXT", "", {16});
    // The four parts start as copies of row_ because they need a value in the initialiser list;
    // from here on they have cells that can be hidden separately.
    for (Row* part : {&add_, &lock_, &fuse_, &hint_}) *part = row_.cell();  // in front of the rest
    add_.picture(kLock, frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_NO_SET_UP"));
    lock_.picture(kLock);
    fuseButton_ = &fuse_.button("fuseBtn", kFuse, {kFuse, "map_ui2_FRAME_NEW_EQUIP_BUTTON_EVOLVE_ON", kTouchPriority});
    fuse_.label(kFuse, "Fuse", {20, kWhite, Align::centre});
    hint_.label(kFuse, GetLuaLocalization(numbered("M_NEWEQUIP_ROLEHINT_", UserData::GetUserType())),
                {16, kWhite, Align::centre});
}

void StoneSlotRow::show(int slotPosition, int badgeLevel) {
    // A slot without an unlock level counts as level 0.
    const int64_t unlockLevel = getNewEquipSlotUnlockLevel(slotPosition).value_or(0);
    // Position and openness are stored before the early return, so position() and takesStone()
    // answer for this slot even when widgets are absent.
    position_ = slotPosition;
    open_ = unlockLevel <= badgeLevel;
    if (!row_.node() || !stoneButton_ || !level_ || !text_) return;  // the data lack the list or a frame

    // A closed slot is shown as empty, whatever it holds.
    const int stoneId = open_ ? stoneAt(slotPosition) : 0;
    stoneButton_->SetNormalIcon(stoneId ? itemIcon(stoneId) : nullptr);
    stoneButton_->SetButtonIndex(slotPosition);
    stoneButton_->resetDragHandlerPosition();
    add_.node()->setVisible(takesStone());
    lock_.node()->setVisible(!open_);
    // Fuse button and hint lie on the same frame, so exactly one of them is visible.
    fuse_.node()->setVisible(stoneId != 0);
    hint_.node()->setVisible(stoneId == 0);

    const Color3 color = stoneId ? stoneLevelColor(stoneLevel(stoneId)) : kUnused;
    level_->setString(stoneId ? numbered("Lv.", stoneLevel(stoneId)) : "");
    level_->setColor(color);
    // With unlock level 30 and badge level 20 the slot is closed: the lock shows, and the text is
    // M_LEVEL_OPEN with 30, in grey.
    text_->setString(stoneId ? getNewEquipStoneDes(stoneId)
                     : open_ ? localized("M_SET_UP_ON")
                             : localized("M_LEVEL_OPEN", unlockLevel));
    text_->setColor(color);
}

bool StoneSlotRow::takesStone() const { return open_ && !stoneAt(position_); }
