/*
 * Fills a scroll list with rewards, two to a row, for whoever owns the list. Building a
 * RewardCells empties the list, and each add() then takes the next place, left and right in turn
 * by a running count. The caller gets back the row, the button and the still empty state label,
 * and has to bind the tap and set the state text itself.
 */
#include "Script/DailyReward/RewardCells.h"

#include "Script/Common/Kit.h"

namespace {
constexpr const char* kRowFrame = "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_LIST";
constexpr const char* kLeftButton = "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION1";
constexpr int kTouchPriority = -130, kTextZ = 10;
}  // namespace

RewardCells::RewardCells(UIScrollList& list, const TextStyle& text)
    : cells_(list, kDailyRewardSheet, kRowFrame, kLeftButton, "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION2"),
      text_(text) {
    list.clearChildrens();
}

RewardCell RewardCells::add(const std::string& normalFrame, const std::string& pressedFrame,
                            const std::string& iconFrame, const std::string& name) {
    const Row cell = cells_.next();
    // Has to be asked before the count goes up below. Counts 0, 2 and 4 are left cells, so five
    // rewards draw three backgrounds, one for each row.
    if (nextIsLeft()) cell.picture(kRowFrame);  // the background of the whole row
    Button& button =
        cell.button(numbered("ListButton_", count_++), kLeftButton, {normalFrame, pressedFrame, kTouchPriority});
    // An empty icon name leaves the cell without an icon.
    if (!iconFrame.empty())
        cell.picture("map_ui_dailyreward_FRAME_DAILYREWARD_ICON_FUNCTION1", frameOf(KICON_BIN, iconFrame));
    cell.at(kTextZ).label("map_ui_dailyreward_FRAME_DAILYREWARD_TEXT_FUNCTIONNAME1", name, text_);
    return {cell, button, cell.at(kTextZ).label("map_ui_dailyreward_FRAME_DAILYREWARD_TEXT_FUNCTIONSTATE1", "", text_)};
}

std::string claimStateText(bool claimed) {
    return localized(claimed ? "M_DAILYREWARD_ALREADYGOT" : "M_DAILYREWARD_WAITFORGET");
}
