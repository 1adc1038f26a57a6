/*
 * Runs a highlight around ten prize cells and lets it stop on the prize that the server has drawn.
 * start creates a SlotDraw and a timer and sends the request; the reply comes in separately and
 * only tells the draw which cell to aim for. Each tick advances the draw, which calls back through
 * SlotMachine to move the highlight, announce the prize and switch the cells. Whether draw_ holds
 * a value is the busy flag of the whole screen: it blocks a second start, the item tips and the
 * reward list.
 */
#include "Script/LevelLottery/LevelLotteryLayer.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/LevelLottery/LevelLotteryMessage.h"
#include "Script/LevelLottery/RewardLevels.h"
#include "Script/LevelLottery/SlotDraw.h"
#include "host/engine/Action.h"
#include "host/services/UserData.h"

namespace {
constexpr int kCells = 10;  // counted from 1

Node* playingEffect(int id, bool loop) { return createEffect(id, loop); }

class LevelLotteryLayer : public Screen, private SlotMachine {
public:
    static const ScreenStyle style;

    void onReceivedRewardFormServer(int64_t res, ItemPair prize) {
        // A reply that finds no draw running is dropped.
        if (!draw_) return;
        // A refusal stops the machine at once, with the highlight left where it is.
        if (res != 0) return endMove();
        prize_ = prize;
        // Turns the place in the list into a cell counted from 1: index 2 gives cell 3. Only ids
        // are compared, so of two cells with the same item the first wins, whatever the counts. A
        // prize on no cell gives 0, and the draw then ends without searching.
        const auto cell = std::ranges::find(rewardsTable_, prize.id, &ItemPair::id);
        draw_->setPrizeCell(cell == rewardsTable_.end() ? 0 : toInt(cell - rewardsTable_.begin() + 1));
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        onTap("startBt", [this] { start(); });
        onTap("rewardViewBt", [this] { showRewardList(); });
        onEvent(GM_ATTR_LEVEL_LOTTERY_TIMES, [this] { showTimes(); });
        // Only noted for now, so that the cells keep the old prizes until the draw has announced
        // its result.
        onEvent(GM_ATTR_LEVEL_LOTTERY_TYPE, [this] {
            if (draw_) draw_->noteLevelRewardUp();
        });
        InitButton();
        InitPicture();
        showCurrentRewards();
        showTimes();
        showNextLevel();
        // Must follow InitPicture, which hides all the highlights.
        showSelectedPic(1);
    }

    Button& cellButton(int cell) const { return button(numbered("rewardBt", cell)); }
    Picture& highlight(int cell) const { return picture(numbered("rewardEffectPic", cell)); }

    void InitButton() {
        for (int cell = 1; cell <= kCells; ++cell) {
            cellButton(cell).setImages(nullptr,
                                       frameOf(KUI_OPERAION_BIN, "map_ui_operation_FRAME_LOTTERY_ICON_CLICKED"));
            onTap(cellButton(cell), [this, cell] {
                // There may be fewer prizes than cells, and a cell without one has no tip.
                if (!draw_ && cell <= std::ssize(rewardsTable_))
                    showItemTip(cellButton(cell), rewardsTable_[cell - 1].id);
            });
        }
    }

    void InitPicture() {
        constexpr int kLights = 431;
        if (Sprite* machine = Sprite::createFromFile("UI/ui_pic_lottery.png")) {
            const Size place = nodeOf("frameBG2").getContentSize(), size = machine->getContentSize();
            // Width and height are scaled separately, so the picture fills the frame even if its
            // proportions differ.
            machine->setScale(place.width / size.width, place.height / size.height);
            picture("frameBG2").setSprite(machine);
        }
        for (const char* side : {"leftLightPic", "rightLightPic"})
            putAtCentre(nodeOf(side), playingEffect(kLights, true), 0, kLights);
        for (int cell = 1; cell <= kCells; ++cell) {
            highlight(cell).setSprite(frameOf(KUI_OPERAION_BIN, "map_ui_operation_FRAME_LVLOTTERY_GRID_SELECTED"));
            highlight(cell).setVisible(false);
        }
    }

    void showCurrentRewards() {
        // Without a row for the hero's level, or without an award in it, the earlier list stays.
        if (const Table::Row level = currentRewardLevel(); level && level.find("Award"))
            rewardsTable_ = itemPairs(level.text("Award"));
        // Prizes beyond the tenth have no button, and cellButton would be asked for one that the
        // layout doesn't number.
        if (rewardsTable_.size() > kCells) rewardsTable_.resize(kCells);
        for (int cell = 1; const ItemPair reward : rewardsTable_) {
            Button& slot = cellButton(cell++);
            Sprite* icon = itemIcon(reward.id);
            slot.setIconSprite(icon);
            // Without an icon the count is blanked too, so that no number stands alone on a cell.
            showCount(slot, icon ? amountText(reward.count) : "", {.fontSize = 18, .color = kWhite});
        }
    }

    void showTimes() {
        label("rewardTimeLabel")
            .setString(localized("M_LVLOTTERY_TEXT3", UserData::GetUserInfo().m_level_lottery_time));
    }

    void showNextLevel() {
        const int64_t next = nextRewardLevel();
        label("nextLevelLabel").setString(localized(next != 0 ? "M_LVLOTTERY_TEXT2" : "M_LVLOTTERY_TEXT4", next));
    }

    void showSelectedPic(int cell) {
        // Stopped before hiding, because a running blink switches visibility itself and would
        // bring the old highlight back.
        highlight(movePicIndex_).getCurrentNode()->stopAllActions();  // the last prize may still blink
        highlight(movePicIndex_).setVisible(false);
        movePicIndex_ = cell;
        highlight(movePicIndex_).setVisible(true);
    }

    void showRewardList() {
        if (draw_) return;
        closeWithClick();
        showUILayerByTag(UITagTable::LevelLotteryRewardViewLayer, true);
    }

    void start() {
        if (draw_) return;
        if (UserData::GetUserInfo().m_level_lottery_time <= 0) return tell("M_LVLOTTERY_ERROR");
        // The draw has to exist before the request goes out, since a reply without one is ignored.
        startMove();
        sendGetLevelRewardRsp();
    }

    void startMove() {
        // SlotMachine is a private base, so the cast has to be made here: std::optional has no
        // access to that conversion when it constructs the draw.
        draw_.emplace(static_cast<SlotMachine&>(*this));
        constexpr float kTickSeconds = 0.01f;
        timer_ = every(kTickSeconds, [this](float passed) {
            draw_->advance(passed);
            // Asked only after advance has returned. Ending from inside one of its callbacks would
            // destroy the draw while its own method is still running.
            if (draw_->isOver()) endMove();
        });
    }

    void endMove() {
        // The timer goes first, because its tick uses draw_ without checking it.
        stop(timer_);
        draw_.reset();
    }

    int highlightedCell() const override { return movePicIndex_; }
    // Steps from 4 to 5, and from 10 back to 1, as 10 % 10 + 1 is 1.
    void stepHighlight() override { showSelectedPic(movePicIndex_ % kCells + 1); }

    void announcePrize() override {
        showReward();
        // The draw still exists here, since this is called from within advance. Cell 0 means that
        // the prize is on no cell: it is announced, but nothing blinks.
        if (const int cell = draw_->prizeCell()) highlight(cell).getCurrentNode()->runAction(blink(2, 4));
    }

    // Nothing about the new level is passed in: both show methods read it afresh from the hero's
    // record, after the flash has been started on each cell.
    void switchCells() override {
        for (int cell = 1; cell <= kCells; ++cell) showRewardBtEffect(cell);
        showCurrentRewards();
        showNextLevel();
    }

    void showReward() const {
        const Table::Row item = Items[prize_.id];
        // An empty prize or an item without a name gives no message.
        if (prize_.count != 0 && item && item.find("Name"))
            ShowMessage(localized("text_20080") + localized(item.text("Name")) + numbered("X", prize_.count));
    }

    void showRewardBtEffect(int cell) const {
        constexpr int kFlash = 442, kDepth = 100, kTag = 10000;
        putAtCentre(*cellButton(cell).getAnimationNode(), playingEffect(kFlash, false), kDepth, kTag);
    }

    std::vector<ItemPair> rewardsTable_;
    int movePicIndex_ = 1;          // the highlighted cell
    std::optional<SlotDraw> draw_;  // none while the machine is idle
    ItemPair prize_;
    Handle timer_ = 0;
};

const ScreenStyle LevelLotteryLayer::style{.tag = UITagTable::LevelLotteryLayer,
                                           .file = "LevelLotteryLayer",
                                           .layout = "LevelLotteryLayout",
                                           .zOrder = 30,
                                           .dim = 180,
                                           .onStack = true};
}  // namespace

void onReceivedRewardFormServer(int64_t res, ItemPair prize) {
    if (auto screen = findScreen<LevelLotteryLayer>()) screen->onReceivedRewardFormServer(res, prize);
}

BRIDGE_FUNCTION_AS("LevelLotteryLayer.createLayer", [] { return openScreenLayer<LevelLotteryLayer>(); });
