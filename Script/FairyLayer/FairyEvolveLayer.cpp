// The screen that leads one companion through its chain of evolution tasks. It opens by its tag.
#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/FairyLayer/FairyAttributeUpgradeLayer.h"
#include "Script/FairyLayer/FairyListScreen.h"
#include "Script/FairyLayer/FairyMgr.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/MainMenuLayer.h"

namespace {
const FairyListLook kLook{
    .row = "map_ui_FRAME_FAIRY_EVOLVEL_LIST",
    .chosenRow = "map_ui_FRAME_FAIRY_EVOLVE_LIST_CHOOSE",
    .icon = "map_ui_FRAME_FAIRY_EVOLVE_LIST_ICON_FRAME",
    .name = "map_ui_FRAME_FAIRY_EVOLVE_LIST_NAME",
    .level = "map_ui_FRAME_FAIRY_EVOLVE_LIST_LV",
    .quality = "map_ui_FRAME_FAIRY_EVOLVE_LIST_QUALITY",
    .state = "map_ui_FRAME_FAIRY_EVOLVE_LIST_STATE",
    .marks = {"map_ui_FRAME_FAIRY_EVOLVE_ICON_FIGHT", "map_ui_FRAME_FAIRY_EVOLVE_ICON_HELP",
              "map_ui_FRAME_FAIRY_EVOLVE_ICON_FRIEND"},
    .badges = {"map_ui_FRAME_FAIRY_EVOLVE_ICON_WATER", "map_ui_FRAME_FAIRY_EVOLVE_ICON_FIRE",
               "map_ui_FRAME_FAIRY_EVOLVE_ICON_WIND", "map_ui_FRAME_FAIRY_EVOLVE_ICON_SOIL",
               "map_ui_FRAME_FAIRY_EVOLVE_ICON_THUNDER"},
    .tabs = {"map_ui_FRAME_FAIRY_EVOLVE_ICON_WATER1", "map_ui_FRAME_FAIRY_EVOLVE_ICON_FIRE1",
             "map_ui_FRAME_FAIRY_EVOLVE_ICON_WIND1", "map_ui_FRAME_FAIRY_EVOLVE_ICON_SOIL1",
             "map_ui_FRAME_FAIRY_EVOLVE_ICON_THUNDER1", "map_ui_FRAME_FAIRY_EVOLVE_ICON_NOTHING"}};

// The one evolution that is under way.
struct PanelInfo {
    int64_t fairyPos = 0;  // 0: there is none
    int64_t fairyId = 0;
    int64_t taskId = 0;  // from 1
    int64_t progress = 0;
    int64_t goal = 0;              // 0: as the task table has it
    std::string description = "";  // key of the task's text
};

// Joins digits, not values: companion 123 has equipment 40123.
int64_t evolveEquipmentOf(int fairyId) { return toNumber(numbered("40", fairyId)); }

// Tasks count from 1, so this is also taken as the id of the companion's last task.
int taskCountOf(int fairyId) {
    int count = 0;
    for (const Table::Row task : Fairy_Evolve_task) count += task.number("Fairy_ID") == fairyId;
    return count;
}

// Of "kind/parameter/count".
int64_t countOfGoal(std::string_view goal) {
    // Used when the text has no third field: "2/7/30" gives 30, "2/7" gives 10.
    constexpr int kUsualCount = 10;
    int field = 0;
    for (std::string_view piece : pieces(goal, '/'))
        if (++field == 3) return toNumber(piece);
    return kUsualCount;
}

// Adds the text and, if the server sent no goal, the goal from the table. A goal that is already
// set wins. If no row fits, the panel stays as it was.
void lookUpTask(PanelInfo& panel) {
    for (const Table::Row task : Fairy_Evolve_task) {
        if (task.number("Fairy_ID") != panel.fairyId || task.number("Evolve_Task_ID") != panel.taskId) continue;
        panel.description = task.text("Evolve_Task_text");
        if (panel.goal == 0) panel.goal = countOfGoal(task.text("Evolve_Task_goal"));
        return;
    }
}

class FairyEvolveLayer : public FairyListScreen {
public:
    static const ScreenStyle style;
    FairyEvolveLayer() : FairyListScreen(kLook) {}

private:
    void InitLayer() override {
        onTap("evolveCloseBt", [this] { destroy(); });  // at once: the server may refuse the panel
        onMessage("CSFEVPanelRsp", [this](const Message& reply) { init(reply); });
        onMessage("CSFEVSelectRsp", [this](const Message& reply) { onStarted(reply); });
        onMessage("CSFEVCurrentTaskRsp", [this](const Message& reply) { onHandedIn(reply); });
        // The other buttons, the tabs and the list wait for init, which runs on the reply to this.
        sendAndWait("CSFEVPanelReq");
    }

    void init(const Message& reply) {
        // Has to be set before showFairys below, which reads the position from it.
        panel_ = PanelInfo{reply.number("fairy_pos"), reply.number("fairy_id"), reply.number("evolve_task_id"),
                           reply.number("evolve_task_progress"), reply.number("evolve_task_goal")};
        onTap("evolveBt", [this] { start(); });
        onTap("evolveGoBt", [this] {
            if (selected()) openFairyAttributeUpgradeLayer(selected()->pos);
        });
        // Both buttons send the same request; showTask decides which of them the player sees.
        for (const char* name : {"evolveNextBt", "evolveImmediatelyBt"})
            onTap(name, [] { sendAndWait("CSFEVCurrentTaskReq"); });
        onTap("checkEquipBtn", [this] { showEquipmentTip(); });
        setUpTabs();
        showFairys();
        // The icon doesn't follow later selections; the tip does.
        if (selected()) button("checkEquipBtn").setIconSprite(itemIcon(evolveEquipmentOf(selected()->fairyId)));
    }

    // Puts the companion under evolution at the head of the list. An empty list has no selection
    // to trigger the refresh of the task area, so that is done here.
    void showFairys() {
        listFairys(toInt(panel_->fairyPos), Order::gradeFirst);
        if (isListEmpty()) refreshTaskStatus();
    }

    void onTabChosen() override { showFairys(); }  // another one may be under evolution by now

    // Runs with a companion chosen, and so uses selected() without a test.
    void onSelected() override {
        const PlayerFairyInfo& fairy = *selected();
        label("spriteName").setString(getFairyBasicInfo(fairy.fairyId).name + numbered("+", fairy.fairyGrade));
        label("spriteName").setColor(fairyNameColor(fairy.fairyId));
        if (const Table::Row bonuses = Fairy_Evolve[fairy.fairyId])
            for (const FairyAttrRow& row : fairyAttrRows())
                label(numbered("addLabel", row.number))
                    .setString(localized(row.nameKey) + numbered("+", bonuses.number(row.column)));
        refreshTaskStatus();
    }

    // There are three cases. The companion under evolution shows its task, one that has evolved
    // shows neither area, and any other shows the way to start. panel_ must be filled by then.
    void refreshTaskStatus() {
        // Comes first, because showTask needs the text and the goal that it fills in.
        lookUpTask(*panel_);
        const bool hasEvolved = selected() && selected()->evolveState != 0;
        // Position 0 stands for no evolution, so it must not count as a match.
        const bool isEvolving =
            selected() && !hasEvolved && panel_->fairyPos != 0 && panel_->fairyPos == selected()->pos;
        setVisible("taskStatus", isEvolving);
        setVisible("gotoEvolve", !isEvolving && !hasEvolved);
        if (isEvolving) showTask(*panel_, taskCountOf(selected()->fairyId));
    }

    void showTask(const PanelInfo& panel, int taskCount) {
        label("taskName").setString(panel.description.empty() ? "" : localized(panel.description));
        label("taskState").setString(fillText("[%d/%d]", {panel.progress, panel.goal}));
        // Guards the division for a companion without tasks in the table.
        if (taskCount > 0) {
            // Only finished tasks count, not the progress within the present one: at task 3 of 5,
            // 2 are done and the bar stands at 40%. The lower bound keeps a task id of 0 from
            // giving a negative share.
            const double done = std::max<int64_t>(minus(panel.taskId, 1), 0);
            label("percent").setString(numberText(done * 100 / taskCount) + "%");
            showBar(picture("percentPic"), done, taskCount);
        }
        // At 3 of 10 neither button shows. At 10 of 10, task 2 of 5 offers the next task and task
        // 5 of 5 the evolution itself.
        const bool isFinished = panel.progress >= panel.goal, isLast = panel.taskId == taskCount;
        setVisible("evolveNextBt", isFinished && !isLast);
        setVisible("evolveImmediatelyBt", isFinished && isLast);
    }

    // Before the evolution the tip describes the item as the tables have it. Afterwards
    // evolveState is more than a flag: it is the position by which the main menu finds the
    // player's own piece.
    void showEquipmentTip() {
        if (!selected()) return;
        const Button& tapped = button("checkEquipBtn");
        if (selected()->evolveState == 0) return showItemTip(tapped, evolveEquipmentOf(selected()->fairyId));
        MainMenuLayer::getMainMenuLayer()->showFairyEvolveEuipByPos(selected()->evolveState,
                                                                    tapped.getMenuNode()->getTouchPoint());
    }

    void start() {
        if (isListEmpty()) return hostLog("FairyEvolveLayer: no companion is selected");
        sendAndWait("CSFEVSelectReq", {{"fairy_pos", selected()->pos}});
    }

    // The new panel is built here from the chosen companion, not from the reply. Its goal stays 0
    // so that lookUpTask fills it from the table, and the old text stands until a row is found.
    void onStarted(const Message& reply) {
        if (!reply.flag("succ") || !selected()) return;
        panel_ = PanelInfo{.fairyPos = selected()->pos,
                           .fairyId = selected()->fairyId,
                           .taskId = 1,
                           .description = panel_->description};
        refreshTaskStatus();
    }

    // Without `succ` nothing has failed: there is another task before the evolution.
    void onHandedIn(const Message& reply) {
        // Without a panel there is nothing to carry forward, and the lines below would write into
        // an empty optional.
        if (!panel_) return;
        panel_->fairyPos = reply.number("fairy_pos");
        panel_->fairyId = reply.number("fairy_id");
        panel_->taskId = reply.number("next_task_id");
        // If this is 0, the next refresh takes the goal from the task table.
        panel_->goal = reply.number("next_task_goal");
        if (reply.flag("succ")) {
            // The evolution is complete, so the list is built anew, which also redraws the task
            // area.
            showFairys();
            tell("M_NEW_EQUIP_TEXT4");
        } else {
            // The next task starts from nothing; left as it was, the old progress could make it
            // look finished at once.
            panel_->progress = 0;
            ShowMessage("Complete!");
            refreshTaskStatus();
        }
    }

    std::optional<PanelInfo> panel_;  // none until the server has answered; nothing is listed until then
};

const ScreenStyle FairyEvolveLayer::style{.tag = UITagTable::FairyEvolveLayer,
                                          .file = "FairyEvolve",
                                          .layout = "FairyEvolveLayout",
                                          .zOrder = 10,
                                          .closesOn = ClosesOn::nothing};

const Route route{UITagTable::FairyEvolveLayer, [] { openScreen<FairyEvolveLayer>(); }};
}  // namespace
