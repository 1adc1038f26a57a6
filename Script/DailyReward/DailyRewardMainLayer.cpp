/*
 * Runs the hub that lists the daily rewards and opens the screen behind each. The rows come from
 * dailyRewardMainLayerDataCenter, which decides whether a row can be clicked and in what state it
 * is; the hub keeps the cells by row id and redraws single ones. A click opens the row's screen
 * and hides the hub if that screen hands back a layer. The free functions find an open hub first,
 * so other code can call them while it is closed.
 */
#include "Script/DailyReward/DailyRewardMainLayer.h"

#include "Script/Common/Kit.h"
#include "Script/DailyLogin/ThreeDaysUI.h"
#include "Script/DailyReward/DailyRewardSalaryLayer.h"
#include "Script/DailyReward/DailyRewardStaminaLayer.h"
#include "Script/DailyReward/RewardCells.h"
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "Script/DailyReward/dervoBaoZhang.h"
#include "Script/DailyReward/offlineExp.h"
#include "Script/DailyReward/vipReward.h"
#include "Script/DailyRewardPVAI/DailyRewardPvaiLayer.h"
#include "Script/Operation/lotteryUI.h"
#include "Script/UILayer/ExchangeCodelUILayer.h"

namespace {
namespace rows = dailyRewardMainLayerDataCenter;

Layer* onDailyReward_Salary() { return openDailyRewardSalaryLayer(SalaryOpenedBy::hub); }

// Gives the layer behind which the hub hides; under the other screens it stays in sight.
Layer* openScreenOf(int id) {
    // The first three rows return their layer, which is null if it did not open, and the hub then
    // stays visible. The others fall through to the null at the end, as does an id that matches
    // none of them.
    if (id == kSalaryRow) return onDailyReward_Salary();
    if (id == kArenaRewardRow) return onDailyReward_PVAI();
    if (id == kStaminaRow) return openDailyRewardStaminaLayer();
    if (id == kLoginRewardRow) openThreeDaysUI();
    if (id == kIdleExpRow) openOfflineExp();
    if (id == kVipRewardRow) openVipReward();
    if (id == kGiftCodeRow) openExchangeCodelUILayer();
    return nullptr;
}

void onDailyRewardMainLayerOneItemClickEvent(int id) {
    // The order matters: openScreenOf has the effect of opening, so it must not run for a row that
    // cannot be clicked, and the hub is hidden only after a layer has come back.
    if (IsOneButtonCanClick(id) && openScreenOf(id)) showDailyRewardHub(false);
}

std::string stateText(const dailyRewardOneItem& item) {
    const bool claimed = item.state == dailyRewardOneItem::State::claimed;
    // A claimed row normally shows no text; only a reward of the type claimOnce says that it has
    // been claimed.
    return claimed && item.type != dailyRewardOneItem::Type::claimOnce ? "" : claimStateText(claimed);
}

class DailyRewardMainLayer : public Screen {
public:
    static const ScreenStyle style;

    // Safe to call for a row that is not on show: an id without a cell or an item, or a cell whose
    // node is gone, is passed over. Otherwise both the button and the text are renewed, as both
    // depend on the state.
    void FlushOneListItem(int id) {
        const auto cell = cells_.find(id);
        const auto item = rows::Items().find(id);
        if (cell == cells_.end() || item == rows::Items().end() || !cell->second.row.node()) return;
        enableOrDarken(cell->second.button, IsOneButtonCanClick(id));
        cell->second.state.setString(stateText(item->second));
    }

private:
    void InitLayer() override {
        // The rows must be set up before the loop below reads them.
        rows::InitAllData();
        onTap("rewardCloseBtn", [this] { destroy(); });
        label("reward_text_tile").setString(localized("M_DAILYREWARD_TITLE"));
        RewardCells cells(list("rewardScrollList"), {.align = Align::centre});
        for (const auto& [id, item] : rows::Items()) addReward(cells, id);
    }

    void addReward(RewardCells& cells, int id) {
        // The frame depends on the column the next cell will fall into, so it is chosen before the
        // cell is added.
        const std::string frame = cells.nextIsLeft() ? "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION1"
                                                     : "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION2";
        const RewardCell cell =
            cells.add(frame, frame + "_GOT", rows::GetOneDailyRewardItemIcon(id), rows::GetOneDailyRewardItemName(id));
        onTap(cell.button, cell.row.ifInView([id] { onDailyRewardMainLayerOneItemClickEvent(id); }));
        // The cell must be in the map before the flush, which looks it up by id and would
        // otherwise leave the new row without its state.
        cells_.emplace(id, cell);
        FlushOneListItem(id);
    }

    std::map<int, RewardCell> cells_;
};

const ScreenStyle DailyRewardMainLayer::style{.tag = UITagTable::DailyReward,
                                              .file = "Dailyreward",
                                              .layout = "DailyReward",
                                              .onStack = true,
                                              .showsChatAfter = kByPlayer | kByEvent,
                                              .closesOn = ClosesOn::layerCloseAndDisconnect,
                                              .watchesForTheRun = true};
}  // namespace

void openDailyRewardMainLayer() {
    openScreen<DailyRewardMainLayer>();
    showDailyRewardHub(true);  // it may be open still, and hidden for a screen that the host has closed since
}

// Changes only the visibility of the layout: a hidden hub is still open, keeps its cells and can
// still be flushed.
void showDailyRewardHub(bool show) {
    if (auto hub = findScreen<DailyRewardMainLayer>()) hub->setLayoutVisible(show);
}

void flushDailyRewardRow(int id) {
    if (auto hub = findScreen<DailyRewardMainLayer>()) hub->FlushOneListItem(id);
}

Layer* onDailyReward_PVAI() {
    // The opener only tells whether it succeeded, so the layer itself is then looked up by its
    // tag.
    return openDailyRewardPvaiLayer() ? getUILayerByTag(UITagTable::DailyRewardPvaiLayer, false) : nullptr;
}

BRIDGE_FUNCTION(onDailyRewardMainLayerOneItemClickEvent);
BRIDGE_FUNCTION_AS("onDailyRewardMainLayerCloseClick", closeScreen<DailyRewardMainLayer>);
// The functions from here on open their screens directly. They neither ask whether the row can be
// clicked nor hide the hub; only the click event above does both. The last two open screens that
// openScreenOf has no row for.
BRIDGE_FUNCTION(onDailyReward_Salary);
BRIDGE_FUNCTION_AS("onDailyReward_Login", openThreeDaysUI);
BRIDGE_FUNCTION(onDailyReward_PVAI);
BRIDGE_FUNCTION_AS("onDailyReward_OnHold", openOfflineExp);
BRIDGE_FUNCTION_AS("onDailyReward_VIP", openVipReward);
BRIDGE_FUNCTION_AS("onDailyReward_RECUPERATE", openDailyRewardStaminaLayer);
BRIDGE_FUNCTION_AS("onExchangeCode_Enter", [] { openExchangeCodelUILayer(); });
BRIDGE_FUNCTION_AS("onDailyReward_dervobz", openDervoBaoZhang);
BRIDGE_FUNCTION_AS("onDailyReward_dazhuanpan", [] { openLotteryUI(); });
