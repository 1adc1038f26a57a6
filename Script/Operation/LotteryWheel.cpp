/*
 * Builds the turntable's cells from the prize list and moves a marker over them one step at a
 * time. The marker's cell is kept as a number from 1, and the questions whether it stands on a
 * prize, or whether a prize is the grand one, are answered by comparing with the prize list. The
 * first cell is special throughout: its highlight is a node of the screen's layout, while the
 * other cells get a picture drawn into the marker row.
 */
#include "Script/Operation/LotteryWheel.h"

#include "Script/Common/Kit.h"
#include "Script/Operation/Spin.h"
#include "host/engine/Action.h"
#include "host/engine/Scheduler.h"
#include "host/services/ParticleManager.h"

namespace {
constexpr int kLightsEffect = 431, kGrandPrizeEffect = 451;
constexpr int kStepSound = 350016, kGrandPrizeSound = 320000;
constexpr int kItemOfEmptyCell = 411306;
// The layers of a cell from back to front: picture, button, count, marker; the grand prize effect
// lies over them all.
constexpr int kGridZ = 2, kButtonZ = 3, kCountZ = 4, kMarkerZ = 5, kGrandPrizeZ = 10;

std::string gridOf(int cell) { return numbered("map_ui_operation_FRAME_LOTTERY_GRID_REWARD", cell); }
}  // namespace

// area_ must be declared before marker_, which is made from it. The marker starts on a random cell
// but is not drawn until the first step.
LotteryWheel::LotteryWheel(const Controls& screen, std::vector<ItemPair> prizes, std::optional<int64_t> effectId)
    : screen_(screen),
      prizes_(std::move(prizes)),
      area_(screen.nodeOf("ItemContainer"), KUI_OPERAION_BIN, "map_ui_operation_FRAME_LOTTERY_PIC_AREA"),
      marker_(area_.at(kMarkerZ).cell()),
      movePicIndex_(randomInt(1, Spin::kCells)) {
    // The effects' resources are loaded before createEffect asks for them below.
    if (effectId) SkeletonAnimRcsManager::Get()->LoadOneRoleRcsOnly(toInt(*effectId));
    SkeletonAnimRcsManager::Get()->LoadOneRoleRcsOnly(kGrandPrizeEffect);

    area_.put("map_ui_operation_FRAME_LOTTERY_LIGHT_LEFT", createEffect(kLightsEffect, true));
    area_.put("map_ui_operation_FRAME_LOTTERY_LIGHT_RIGHT", createEffect(kLightsEffect, true));
    for (int cell = 1; cell <= Spin::kCells; ++cell) addCell(cell);
    if (effectId)
        area_.put("map_ui_operation_FRAME_LOTTERY_SUPERAWARD_ANIMATION", createEffect(toInt(*effectId), true));
    screen_.setVisible("GRID_REWARD1_1", false);
}

void LotteryWheel::addCell(int cell) const {
    const bool isGiven = cell <= std::ssize(prizes_);
    const ItemPair prize = isGiven ? prizes_[cell - 1] : ItemPair{kItemOfEmptyCell, 0};
    const std::string name = numbered("cell", cell);
    const SlotStyle style{.count = ItemCount::never};
    if (cell == 1) {  // the picture behind it shows the grand prize
        area_.item(name, "map_ui_operation_FRAME_LOTTERY_ICON_REWARD1", prize, style).setIconSprite(nullptr);
        return;
    }
    area_.at(kGridZ).picture(gridOf(cell));
    area_.at(kButtonZ).item(name, gridOf(cell), prize, style,
                            {.pressed = "map_ui_operation_FRAME_LOTTERY_ICON_CLICKED"});
    if (isGiven)
        area_.at(kCountZ).label(numbered("map_ui_operation_FRAME_LOTTERY_NUMBER_REWARD", cell), amountText(prize.count),
                                {.size = 16, .align = Align::right});
}

bool LotteryWheel::holds(int cell, ItemPair prize) const {
    // Cells count from 1 and the list from 0. Both id and count must match, so 10 and 20 of the
    // same item are different prizes, while two cells with equal prizes cannot be told apart. A
    // cell without a prize matches nothing.
    return cell <= std::ssize(prizes_) && prizes_[cell - 1].id == prize.id && prizes_[cell - 1].count == prize.count;
}

void LotteryWheel::moveMarker() {
    // Goes round from the last cell to the first: with ten cells, 9 gives 10, and 10 gives 10 % 10
    // + 1 = 1.
    movePicIndex_ = movePicIndex_ % Spin::kCells + 1;
    playSound(kStepSound);
    marker_.clear();
    screen_.setVisible("GRID_REWARD1_1", movePicIndex_ == 1);
    if (movePicIndex_ != 1) marker_.picture(gridOf(movePicIndex_), "map_ui_operation_FRAME_LOTTERY_GRID_SELECTED");
}

void LotteryWheel::blinkMarker() const {
    // On the first cell the marker row is empty, so there is nothing to blink.
    if (movePicIndex_ != 1) marker_.node()->runAction(blink(2, 4));
}

void LotteryWheel::celebrateGrandPrize() const {
    area_.at(kGrandPrizeZ).put("map_ui_operation_FRAME_LOTTERY_BIGPRIZE", createEffect(kGrandPrizeEffect, false));
    playSound(kGrandPrizeSound);
}
