/*
 * Builds one cell of the fragment list: icon, name, amount, and the two buttons for finding more
 * fragments and for merging them. create draws everything and returns an item that refers to the
 * controls it made. It attaches no tap handlers, so the caller does that through icon, getway and
 * merge. updateFragAmount can be called again later to refresh the amount alone.
 */
#include "Script/Fairy/FairyFragListItem.h"

#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"
#include "Script/Equipment/TipColor.h"

FairyFragListItem FairyFragListItem::create(const Row& cell, const FairyFragment& fragment, int index) {
    // Under cocos2d a lower priority number is asked first, so a touch on a button reaches it
    // before the icon below.
    constexpr int kIconPriority = -130, kButtonPriority = -131;  // the buttons lie on the icon's frame
    // The index goes into the name but not into the frames: cell 3 has FairyFrag_Icon3, and its
    // merge button is plain FairyFrag_3.
    auto button = [&](const char* name, const char* frame, const char* pressed, int touchPriority) -> Button& {
        return cell.button(numbered(name, index), frame, {frame, pressed, touchPriority});
    };
    auto caption = [&](const char* place, const std::string& text, int size) {
        cell.label(place, text, {.size = size, .align = Align::centre});
    };

    Button& icon = button("FairyFrag_Icon", "map_ui_FRAME_FAIRY_TATTER_FRAME1",
                          "map_ui_FRAME_FAIRY_TATTER_FRAME1_CLICKED", kIconPriority);
    cell.picture("map_ui_FRAME_FAIRY_TATTER_FRAME1_ICON", itemIcon(fragment.itemId));
    caption("map_ui_FRAME_FAIRY_TATTER_FRAME1_NAME", itemName(fragment.itemId), 13);
    auto& numberLabel = cell.label("map_ui_FRAME_FAIRY_TATTER_FRAME1_LV", "", {.size = 28});
    Button& getway = button("FairyFrag_GetWay", "map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON1",
                            "map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON1_CLICKED", kButtonPriority);
    caption("map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON1_TEXT", localized("FAIRY_FRAGLISTITEM_LABEL1"), 28);
    Button& merge = button("FairyFrag_", "map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON",
                           "map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON_CLICKED", kButtonPriority);
    caption("map_ui_FRAME_FAIRY_TATTER_FRAME1_BUTTON_TEXT", localized("FAIRY_FRAGLISTITEM_LABEL2"), 22);

    // The buttons are kept as bare references, so they may be used only as long as the cell
    // exists.
    const FairyFragListItem item{fragment, icon, getway, merge, &numberLabel};
    item.updateFragAmount();
    return item;
}

// Reads the amount from the item store at each call. With 10 needed, a stack of 7 shows 7/10 in
// white and one of 12 shows 12/10 in green. The label is held weakly, and once it has gone the
// call does nothing.
void FairyFragListItem::updateFragAmount() const {
    if (!numberLabel) return;
    numberLabel->setString(fillText("%d/%d", {fragment.amount(), fragment.recipe.needed}));
    numberLabel->setColor(fragment.isEnough() ? TipColorGreen : TipColorWhite);
}
