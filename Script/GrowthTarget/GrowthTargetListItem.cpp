/*
 * Draws one row of the list from two sources: the fixed texts, icon and rewards from the Target
 * table, and the status and progress from the store. Every show clears the row and builds it anew,
 * so a row can pass from one target to another. The taps are left to the caller, who gets the new
 * buttons back.
 */
#include "Script/GrowthTarget/GrowthTargetListItem.h"

#include "Script/Common/Kit.h"
#include "Script/Equipment/TipColor.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GrowthTarget/GrowthTargetMsg.h"

namespace {
constexpr int kTouchPriority = -130;
// Drawing orders within the row: texts lie under the buttons, while hints and the caption of the
// claim button lie above them.
constexpr int kTextZ = 10, kButtonZ = 15, kFrontZ = 20;
using enum TargetStatus;

void showProgress(const Row& row, const TargetInfo& target) {
    // Green stands for a target that is reached, claimed or not; the rest is red, for example
    // [3/10] while running.
    const bool isDone = target.status == complete || target.status == claimed;
    row.at(kTextZ).label("map_ui_FRAME_AIM_TEXT_AIMPROGRESS",
                         fillText("[%d/%d]", {target.currentProgress, target.tatalProgress}),
                         {18, isDone ? TipColorGreen : TipColorRed});
    Button& hint = row.at(kFrontZ).button("hintBt", "map_ui_FRAME_AIM_ICON_HINT", {.touchPriority = 0});
    if (target.status == complete) hint.showTipIcon({1, 0});
}

void showUnlockedSystem(const Row& row, std::string_view icon) {
    // The table writes "0" for a target that unlocks no system.
    if (icon == "0") return;
    row.at(kTextZ).label("map_ui_FRAME_AIM_TEXT_UNLOCKSYSTEM", localized("GROWTH_TARGETLISTITEM_TIP2"),
                         {22, TipColorOrange});
    row.at(kFrontZ).picture("map_ui_FRAME_AIM_FRAME_UNLOCKSYSTEM");
    row.at(kFrontZ).picture("map_ui_FRAME_AIM_FRAME_UNLOCKSYSTEM", frameOf(KICON_BIN, systemIconFrame(icon)));
}

std::vector<GrowthTargetListItem::Reward> addRewards(const Row& row, Table::Row target) {
    row.at(kTextZ).label("map_ui_FRAME_AIM_TEXT_REWARD", localized("T_common_text_reward") + ":");
    std::vector<GrowthTargetListItem::Reward> rewards;
    for (const char* column : {"Reward1", "Reward2", "Reward3", "Reward4"}) {
        const ItemPair reward = toItemPair(target.text(column));
        if (reward.id == 0) continue;
        // Places count the rewards kept so far, not the columns. With Reward2 empty, Reward3 gets
        // place 2, so the slots close up from the left.
        const int64_t place = std::ssize(rewards) + 1;
        const std::string frame = numbered("map_ui_FRAME_AIM_FRAME_REWARD", place);
        Button& slot = row.at(kButtonZ).item(numbered("reward", place), frame, reward, {.tip = kNoTip},
                                             {.normal = frame, .touchPriority = kTouchPriority});
        showCount(slot, amountText(reward.count), {.fontSize = 20});
        // The entry refers to the button in the row, so it must not be used after the next show,
        // which clears the row.
        rewards.push_back({slot, toInt(reward.id)});
    }
    return rewards;
}

Button& addClaimOrGo(const Row& row, const std::string& name, TargetStatus status, bool hasLink) {
    Button& button = row.at(kButtonZ).button(
        name, "map_ui_FRAME_AIM_BUTTON_GETREWARD",
        {"map_ui_FRAME_AIM_BUTTON_GETREWARD", "map_ui_FRAME_AIM_BUTTON_GETREWARD_CLICKED", kTouchPriority});
    button.setDisabledImage(frameOf(KUI_BIN, "map_ui_FRAME_AIM_BUTTON_GETREWARD_CANT"));
    // A complete target can be claimed and a running one with a link can be followed. A running
    // one without a link gets a disabled button that still carries the reward caption, and a
    // claimed one is disabled too.
    button.setEnabled(status != claimed && (status != running || hasLink));
    const char* caption = status == complete || !hasLink ? "M_UNDERGROUND_GETREWARD" : "GROWTH_TARGETLISTITEM_TIP1";
    if (status == claimed) caption = "M_LOGINREWARD_ALREADYGOT";
    row.at(kFrontZ).label("map_ui_FRAME_AIM_BUTTON_TEXT", localized(caption), {.size = 22, .align = Align::centre});
    return button;
}
}  // namespace

GrowthTargetListItem::GrowthTargetListItem(UIScrollList& list, int position)
    : row_(list, KUI_BIN, "map_ui_FRAME_AIM_FRAME_AIM"), position_(position) {}

GrowthTargetListItem::Buttons GrowthTargetListItem::show(int targetId) const {
    const Table::Row target = Target[targetId];
    // This throws for a target that the store lacks, so callers pass stored ids.
    const TargetInfo& state = GrowthTargetDataList().at(targetId);
    row_.clear();
    row_.picture("map_ui_FRAME_AIM_FRAME_AIM1");
    row_.at(kTextZ).label("map_ui_FRAME_AIM_TEXT_AIMDESCRIPTION", localized(target.text("Target_Description")), {18});
    showProgress(row_, state);
    showUnlockedSystem(row_, target.text("Open_Systemicon"));
    return {
        .claimOrGo = addClaimOrGo(row_, numbered("getReward_", position_), state.status, target.text("Link_UI") != "0"),
        .rewards = addRewards(row_, target)};
}
