/*
 * Shows the unclaimed growth targets as a scrolling list and keeps the rows in step with the
 * store. Opening the screen just asks the server for the list. The reply fills the store first and
 * then comes back through onReceiveTargetList, which builds the rows. Later updates redraw single
 * rows or hand a row on to the target that follows. Rows read the store with at(), so an id must
 * be stored before its row is drawn.
 */
#include "Script/GrowthTarget/GrowthTargetLayer.h"

#include <map>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/Fairy/standsForCompanion.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GrowthTarget/GrowthTargetListItem.h"
#include "Script/GrowthTarget/GrowthTargetMsg.h"
#include "host/services/ItemManager.h"

namespace {
bool hasWaysToGet(int64_t itemId) {
    constexpr int kEquipmentFragment = 19;
    return EquipmentItems[itemId] || Items[itemId].number("Type") == kEquipmentFragment;
}

class GrowthTargetLayer : public Screen {
public:
    static const ScreenStyle style;

    void InitTargetList() {
        UIScrollList& rows = list("contentList");
        rows.clearChildrens();
        listItemTable_.clear();
        int position = 0;
        for (const auto& [id, target] : GrowthTargetDataList()) {
            // A claimed target is skipped before the count, so it leaves no gap in the positions.
            if (target.status == TargetStatus::claimed) continue;
            ++position;  // also for an id that the table lacks, which gets no row
            if (Target[id]) listItemTable_.try_emplace(id, rows, position);
            refresh(id);
        }
    }

    // A target that neither has a row nor follows one that has waits for the next opening.
    void update(const std::vector<int>& finishedIds, const std::vector<int>& nextIds) {
        // The successors go first. If 5 is claimed and 6 names it as Previous_Target, the row of 5
        // becomes the row of 6, and the later refresh(5) finds nothing to draw. A claimed target
        // without a successor keeps its row and is redrawn as claimed.
        for (int id : nextIds) {
            takeRowOfPrevious(id);
            refresh(id);
        }
        for (int id : finishedIds) refresh(id);
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        sendGetTargetListReq();
    }

    void takeRowOfPrevious(int id) {
        // Extracting the map node moves the row to a new key without rebuilding it, so it keeps
        // its place in the list and its position number.
        auto row = listItemTable_.extract(toInt(Target[id].number("Previous_Target")));
        if (!row) return;
        // An insert under a key that is already taken would fail and drop the moved row, so an
        // older row of this id has to go first.
        listItemTable_.erase(id);
        row.key() = id;
        listItemTable_.insert(std::move(row));
    }

    void refresh(int id) {
        const auto item = listItemTable_.find(id);
        if (item == listItemTable_.end()) return;
        const Row& row = item->second.row();
        const GrowthTargetListItem::Buttons buttons = item->second.show(id);
        // Each show makes new buttons, so the taps must be attached again after every redraw. They
        // capture the id that the row shows now.
        onTap(buttons.claimOrGo, row.ifInView([this, id] { claimOrGo(id); }));
        for (const auto& reward : buttons.rewards)
            onTap(reward.slot, row.ifInView([this, reward] { showRewardTip(reward.slot, reward.itemId); }));
    }

    void claimOrGo(int targetId) {
        // The status is read at the tap, since the store may have changed after the row was drawn.
        const TargetStatus status = GrowthTargetDataList().at(targetId).status;
        if (status == TargetStatus::complete) sendGetTargetRewardListReq(targetId);
        if (status != TargetStatus::running) return;
        closeWithClick();
        showUILayerByName(std::string(Target[targetId].text("Link_UI")), true);
    }

    void showRewardTip(const Button& tapped, int itemId) {
        showItemTip(tapped, itemId);
        // The first match decides: an item with ways to get it is offered those, even if it also
        // stands for a companion.
        if (hasWaysToGet(itemId))
            addTipButton("M_FAIRY_GET_WAY", [itemId] { openFairyGetWayLayer(itemId); });
        else if (standsForCompanion(itemId))
            addTipButton("M_EQUIPMENT_INFORMATION", [itemId] { ShowFairyInfoLayer(fairyOfItem(itemId)); });
    }

    void addTipButton(std::string_view caption, std::function<void()> action) {
        ItemManager::Get()->setTipLuaHander(nullptr, "", false, whileOpen(std::move(action)), localized(caption), true);
    }

    std::map<int, GrowthTargetListItem> listItemTable_;  // by the target that each shows, which the store has
};

const ScreenStyle GrowthTargetLayer::style{.tag = UITagTable::GrowthTargetLayer,
                                           .file = "GrowthTargetUI",
                                           .layout = "GrowthTargetLayout",
                                           .zOrder = 10,
                                           .onStack = true,
                                           .showsChatAfter = kByPlayer};

const Route route{UITagTable::GrowthTargetLayer, [] { openScreen<GrowthTargetLayer>(); }};
}  // namespace

void onReceiveTargetList() {
    if (auto screen = findScreen<GrowthTargetLayer>()) screen->InitTargetList();
}

void onReceiveTargetListUpdate(const std::vector<int>& finishedIds, const std::vector<int>& nextIds) {
    if (auto screen = findScreen<GrowthTargetLayer>()) screen->update(finishedIds, nextIds);
}
