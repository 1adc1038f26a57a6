// The new-companion gift event: a modal list of tasks whose rewards are claimed one by one. It opens by its tag.
#include <map>
#include <optional>

#include "Script/Common/Kit.h"
#include "Script/Common/SceneNodes.h"
#include "Script/UILayer/GiveNewFairyCell.h"
#include "host/engine/TableView.h"

namespace {
// Asks for the event on opening and builds the table from the reply. A tap on a cell's button
// leads to getReward, and the reply to a claim leads to onClaimed. showEvent renews tasks_, table_
// and cells_ together, because table indexes point into tasks_ and the table's cells are the keys
// of cells_.
class GiveNewFairyOwner : public Screen, private TableDataSource {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        constexpr int kEventShop = 1001, kModalPriority = -135;
        constexpr float kScale = 1.2f;
        owner_.actions["closelayer"] = whileOpen([this](Node*) { closeWithClick(); });
        Node* root = loadSceneFile("ccbi/givenewfairy_lua", &owner_);
        if (!root) {
            Log::error("the scene file givenewfairy_lua did not load");
            return destroy(kByHost);
        }
        root->setScale(kScale * uiScale(), kScale * uiScale());
        layer()->addChild(root);
        layer()->setTouchHandler(kModalPriority, true, nullptr);
        sceneNode<SceneButton>(owner_, "closebtn").setTouchPriority(kModalPriority);
        // Both handlers are in place before the request goes out, so the reply finds them.
        onMessage("CSGetNewFairyAwardRsp", [this](const Message&) { onClaimed(); });
        onMessage("CSGetNewFairyShopRsp", [this](const Message& reply) { showEvent(reply); });
        sendAndWait("CSGetNewFairyShopReq", {{"activity_shop_id", kEventShop}});
    }

    void showEvent(const Message& reply) {
        sceneNode<RIDUD::UILabelTTF>(owner_, "timeLabel")
            .setString(localized("Plist_lotteryUI_3") + reply.text("activity_time"));
        sceneNode<Sprite>(owner_, "bkgSprite").setFrame(reply.text("activity_PNG") + ".png");
        tasks_.clear();
        for (const Message wire : reply.messages("shopitems")) tasks_.push_back(GiftTask::create(wire));
        // The old table goes before cells_ is emptied, because the buttons of its nodes call into
        // the objects held there.
        if (table_) table_->removeFromParent();
        cells_.clear();
        Node& holder = sceneNode<Node>(owner_, "tableviewlayer");
        // The table asks this object for its rows, so tasks_ has to be filled by now.
        table_ = TableView::create(this, holder.getContentSize(), false);
        table_->setTouchPriority(GiveNewFairyCell::kTouchPriority);
        holder.addChild(table_.get());
    }

    void getReward(int index) {
        // A copy, because link is still read after closeWithClick, when the screen and its tasks_
        // may be gone.
        const GiftTask task = tasks_.at(index);
        if (task.isFinished()) {
            claimed_ = index;
            sendAndWait("CSGetNewFairyAwardReq", {{"activity_shop_id", task.shopId}});
        } else if (task.link.empty()) {
            tell("ERR_errcode_124000");
        } else {
            closeWithClick();
            showUILayerByName(task.link, true);
        }
    }

    // The reply names no task, and the tapped cell may show another one by now.
    void onClaimed() {
        // Taking the index out means that a further reply without a new claim changes nothing.
        const auto index = std::exchange(claimed_, std::nullopt);
        // A newer event reply may have shortened the list: index 4 is dropped when only three
        // tasks are left.
        if (!index || *index >= std::ssize(tasks_)) return;
        tasks_[*index].isClaimed = true;
        // A task that is scrolled out of view has no cell. Its flag is then drawn when
        // tableCellAtIndex next shows it.
        if (TableCell* cell = table_ ? table_->getCell(*index) : nullptr) cells_.at(cell).show(tasks_[*index]);
        tell("M_GET_SUCCESS");
    }

    Size cellSizeForTable(TableView*) override { return {400, 115}; }
    int numberOfCellsInTableView(TableView*) override { return toInt(std::ssize(tasks_)); }
    void tableCellTouched(TableView*, TableCell* cell) override {
        hostLog(numbered("cell touched at index ", cell->getIndex()));
    }

    // Reuses a cell that has left the view if there is one. The lookup with at() relies on
    // createCell having entered each cell of this table.
    TableCell* tableCellAtIndex(TableView* table, int index) override {
        TableCell* cell = table->dequeueCell();
        if (!cell) cell = createCell();
        cells_.at(cell).show(tasks_.at(index));
        return cell;
    }

    TableCell* createCell() {
        TableCell* cell = TableCell::create();
        // The index is read at the tap, not captured here: a cell made for task 0 may show task 6
        // after scrolling. The map builds the entry in place and never moves it, which the buttons
        // that call into it need.
        cells_.try_emplace(cell, *cell, whileOpen([this, cell] { getReward(cell->getIndex()); }));
        return cell;
    }

    SceneOwner owner_;
    std::vector<GiftTask> tasks_;
    std::optional<int> claimed_;  // index of the task whose claim is on its way
    Weak<TableView> table_;
    std::map<const TableCell*, GiveNewFairyCell> cells_;
};

const ScreenStyle GiveNewFairyOwner::style{
    .tag = UITagTable::GivenewfairyLayer_Lua, .zOrder = 20, .closesOn = ClosesOn::nothing};

const Route route{UITagTable::GivenewfairyLayer_Lua, [] { openScreen<GiveNewFairyOwner>(); }};
}  // namespace
