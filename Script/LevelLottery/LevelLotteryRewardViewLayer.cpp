// The prizes of every reward level of the slot machine. It opens by its tag.
#include "Script/Common/Kit.h"
#include "Script/LevelLottery/RewardLevels.h"
#include "host/engine/AspriteManager.h"

namespace {
constexpr const char* kBackground = "map_ui_operation_FRAME_LVLOTTERY_REWARD_BACKGROUND";
constexpr const char* kFirstCell = "map_ui_operation_FRAME_LVLOTTERY_REWARD_ICON1_FRAME";
constexpr int kColumns = 6, kLines = 2;
constexpr int kCellZ = 15;

// The sheet has the first cell and its two neighbours; the others follow at the same distances.
class CellGrid {
public:
    Point offsetOf(int cell) const {
        const auto column = static_cast<float>(cell % kColumns), line = static_cast<float>(cell / kColumns);
        return {(0.5f + column) * gap_.width + column * first_.size.width,
                -((0.5f + line) * gap_.height + line * first_.size.height)};
    }

private:
    static SheetFrame design(const char* frame) {
        return AspriteManager::getInstance()->getOneFrameAndPosition(KUI_OPERAION_BIN, frame);
    }

    // The gap is the distance between two neighbours less the size of the cell itself: with the
    // first at x 10, 60 wide, and the next at 75, it is 5. The vertical difference is taken the
    // other way round, because y grows upwards.
    Size getCellOffset() const {
        const Point right = design("map_ui_operation_FRAME_LVLOTTERY_REWARD_ICON2_FRAME").position;
        const Point below = design("map_ui_operation_FRAME_LVLOTTERY_REWARD_ICON3_FRAME").position;
        return {right.x - first_.position.x - first_.size.width, first_.position.y - below.y - first_.size.height};
    }

    // Has to stay declared before gap_: members are initialised in this order, and getCellOffset
    // reads first_.
    SheetFrame first_ = design(kFirstCell);
    Size gap_ = getCellOffset();
};

class LevelLotteryRewardViewLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { goBack(); });
        InitUIList();
    }

    void InitUIList() {
        // One grid serves all the levels, so the sheet is measured once and not for every row.
        const CellGrid grid;
        for (const Table::Row level : rewardLevelsFromCurrent()) addSingleLevelReward(level, grid);
    }

    void addSingleLevelReward(Table::Row level, const CellGrid& grid) {
        const Row row(list("contentList"), KUI_OPERAION_BIN, kBackground);
        row.picture(kBackground);
        row.picture("map_ui_operation_FRAME_LVLOTTERY_REWARD_DECORATION2");
        row.label("map_ui_operation_FRAME_LVLOTTERY_REWARD_DECORATION2_TEXT",
                  localized("M_LVLOTTERY_TITLE3", level.number("Level")), {.align = Align::centre});
        for (int cell = 0; const ItemPair reward : itemPairs(level.text("Award"))) {
            // The background holds two lines of six; prizes after the twelfth are left out.
            if (cell == kColumns * kLines) break;
            const Row place = row.at(kCellZ).cell();
            // The offset takes the count from 0, and the increment makes the name below count from
            // 1, so the first slot is "reward1".
            place.node()->setPosition(grid.offsetOf(cell++));
            IconButton& slot = place.item(numbered("reward", cell), kFirstCell, reward, {.count = ItemCount::never},
                                          {.normal = kFirstCell, .touchPriority = -130});
            // The slot's own count is switched off above, and this one is written only where there
            // is an icon to go with it.
            if (itemIcon(reward.id)) showCount(slot, amountText(reward.count), {.fontSize = 20});
        }
    }

    void goBack() {
        closeWithClick();
        showUILayerByTag(UITagTable::LevelLotteryLayer, true);  // up to the host: the router doesn't know that tag
    }
};

const ScreenStyle LevelLotteryRewardViewLayer::style{.tag = UITagTable::LevelLotteryRewardViewLayer,
                                                     .file = "LevelLotteryRewardViewLayer",
                                                     .layout = "LevelLotteryRewardViewLayout",
                                                     .zOrder = 30,
                                                     .dim = 180,
                                                     .closesOn = ClosesOn::nothing};

const Route route{UITagTable::LevelLotteryRewardViewLayer, [] { openScreen<LevelLotteryRewardViewLayer>(); }};
}  // namespace
