#include "Script/GrowthTarget/GrowthTargetListItem.h"

#include "Script/Common/Kit.h"
#include "Script/Equipment/TipColor.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GrowthTarget/GrowthTargetMsg.h"

namespace {
constexpr int kTouchPriority = -130;
using enum TargetStatus;

void showProgress(const Row& row, const TargetInfo& target) {
    const bool isDone = target.status == complete || target.status == claimed;
    row.label("map_ui_FRAME_AIM_TEXT_AIMPROGRESS", fillText("[%d/%d]", {target.currentProgress, target.tatalProgress}),
              {18, isDone ? TipColorGreen : TipColorRed});
    Button& hint = row.button("hintBt", "map_ui_FRAME_AIM_ICON_HINT", {.touchPriority = 0});
    if (target.status == complete) hint.showTipIcon({1, 0});
}

void showUnlockedSystem(const Row& row, std::string_view icon) {
    if (icon == "0") return;
    row.label("map_ui_FRAME_AIM_TEXT_UNLOCKSYSTEM", localized("GROWTH_TARGETLISTITEM_TIP2"), {22, TipColorOrange});
    row.picture("map_ui_FRAME_AIM_FRAME_UNLOCKSYSTEM");
    row.picture("map_ui_FRAME_AIM_FRAME_UNLOCKSYSTEM", frameOf(KICON_BIN, systemIconFrame(icon)));
}

void showRewards(const Row& row, Table::Row target, const GrowthTargetListItem::Taps& taps) {
    row.label("map_ui_FRAME_AIM_TEXT_REWARD", localized("T_common_text_reward") + ":");
    int place = 0;
    for (const char* column : {"Reward1", "Reward2", "Reward3", "Reward4"}) {
        const ItemPair reward = toItemPair(target.text(column));
        if (reward.id == 0) continue;
        const std::string frame = numbered("map_ui_FRAME_AIM_FRAME_REWARD", ++place);
        Button& slot = row.item(numbered("reward", place), frame, reward, {.tip = ItemTip::none},
                                {.normal = frame, .touchPriority = kTouchPriority});
        showCount(slot, amountText(reward.count), {.fontSize = 20});
        slot.getMenuItem()->setTapHandler([row, &slot, id = reward.id, tap = taps.reward](MenuItem*) {
            if (row.isInView()) tap(slot, id);
        });
    }
}

Button& addClaimOrGo(const Row& row, const std::string& name, TargetStatus status, bool hasLink) {
    Button& button =
        row.button(name, "map_ui_FRAME_AIM_BUTTON_GETREWARD",
                   {"map_ui_FRAME_AIM_BUTTON_GETREWARD", "map_ui_FRAME_AIM_BUTTON_GETREWARD_CLICKED", kTouchPriority});
    button.setDisabledImage(frameOf(KUI_BIN, "map_ui_FRAME_AIM_BUTTON_GETREWARD_CANT"));
    button.setEnabled(status != claimed && (status != running || hasLink));
    const char* caption = status == complete || !hasLink ? "M_UNDERGROUND_GETREWARD" : "GROWTH_TARGETLISTITEM_TIP1";
    if (status == claimed) caption = "M_LOGINREWARD_ALREADYGOT";
    row.label("map_ui_FRAME_AIM_BUTTON_TEXT", localized(caption), {.size = 22, .align = Align::centre});
    return button;
}
}  // namespace

GrowthTargetListItem::GrowthTargetListItem(UIScrollList& list, int position, Taps taps)
    : row_(list, KUI_BIN, "map_ui_FRAME_AIM_FRAME_AIM"), position_(position), taps_(std::move(taps)) {}

void GrowthTargetListItem::show(int targetId) const {
    const Table::Row target = Target[targetId];
    const TargetInfo& state = GrowthTargetDataList().at(targetId);
    row_.clear();
    row_.picture("map_ui_FRAME_AIM_FRAME_AIM1");
    row_.label("map_ui_FRAME_AIM_TEXT_AIMDESCRIPTION", localized(target.text("Target_Description")), {18});
    showProgress(row_, state);
    showRewards(row_, target, taps_);
    showUnlockedSystem(row_, target.text("Open_Systemicon"));
    addClaimOrGo(row_, numbered("getReward_", position_), state.status, target.text("Link_UI") != "0")
        .getMenuItem()
        ->setTapHandler([row = row_, targetId, tap = taps_.claimOrGo](MenuItem*) {
            if (row.isInView()) tap(targetId);
        });
}
