/*
 * Draws the list of daily tasks and, beside it, the condition, reward and buttons of the selected
 * one. The tasks themselves live in dailyTaskDataCenter: accepting, claiming or giving up only
 * sends a request, and the display changes once the host's answer has gone into the store and the
 * store calls the functions near the end. InitLayer empties the store and asks for a new list, so
 * the rows appear only when that has arrived. Between two lists the rows can name tasks that the
 * store no longer holds, so they keep ids and look the tasks up.
 */
#include "Script/DailyTask/DailyTaskLayer.h"

#include <map>

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "host/services/Dialogs.h"
#include "host/services/ScreenStack.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"

namespace {
using namespace dailyTaskDataCenter;
using enum DailyTaskState;

struct StateLook {
    const char *icon, *suffix;  // the suffix of the name is the key of a text
};
// drawRow takes the state's value as the index, so this order has to follow the enum.
constexpr StateLook kStateLooks[] = {{"map_ui2_FRAME_DAILYTASK_ICON_NOTACCEPT", nullptr},  // by DailyTaskState
                                     {"map_ui2_FRAME_DAILYTASK_ICON_ACCEPT", "Dailytask_Accepted"},
                                     {"map_ui2_FRAME_DAILYTASK_ICON_COMPLETE", "Dailytask_WaitReward"}};

struct PaidAction {
    const char* button;
    int exchangeId;
    const char *question, *hint = nullptr;
};
constexpr PaidAction kPaidActions[] = {
    {"completeRightNowBtn", kFinishDailyTask, "Dailytask_Usediamond3"},
    {"freshBtn", kRefreshDailyTasks, "Dailytask_Usediamond1"},
    {"fullStarBtn", kRefreshDailyTasksToFullStars, "Dailytask_Usediamond2", "Dailytask_Fullstar_hint"}};

OnlineNetworkManager& host() { return *OnlineNetworkManager::sShareInstance(); }

// Clearing first lets the same function fill a new row and refresh an old one. A task that the
// table lacks gets an empty name and no stars.
void drawRow(const Row& row, const dailyTaskItem& task) {
    const StateLook& look = kStateLooks[static_cast<int>(task.taskState)];
    const std::string suffix = look.suffix ? "(" + localized(look.suffix) + ")" : "";
    row.clear();
    row.picture("map_ui2_FRAME_DAILYTASK_FRAME_ICON1", look.icon);
    row.label("map_ui2_FRAME_DAILYTASK_TEXT_TASK1", GetOneDailyTaskName(task.taskID).value_or("") + suffix);
    row.picture("map_ui2_FRAME_DAILYTASK_FRAME_STAR1");
    const int64_t stars = GetOneDailyTaskStarNum(task.taskID).value_or(0);
    for (int star = 1; star <= stars; ++star)
        row.picture(numbered("map_ui2_FRAME_DAILYTASK_GRID_STAR1_", star), "map_ui2_FRAME_DAILYTASK_ICON_STAR");
}

class DailyTaskLayer : public Screen {
public:
    static const ScreenStyle style;

    void ShowLeftScrollList() {
        list("leftScrollList").clearChildrens();
        rows_.clear();
        // With an empty list nothing stays selected, so the accept button doesn't act on a task of
        // the old one.
        selectedId_ = 0;
        for (const auto& [id, task] : TaskItems()) {
            const Row row = Row::tappable(list("leftScrollList"), KUI_BIN_2, "map_ui2_FRAME_DAILYTASK_FRAME_TASK1",
                                          "map_ui2_FRAME_DAILYTASK_FRAME_TASK1_SELECTED");
            drawRow(row, task);
            // The id is copied, not the task, because the store may have replaced its items by the
            // time of the tap.
            onTap(row.self(), [this, taskId = id] { select(taskId); });
            rows_.emplace(id, row);
        }
        // The running task is chosen if it has a row, otherwise the lowest id, as the map is
        // sorted.
        if (!rows_.empty()) select(rows_.contains(RunningTaskID()) ? RunningTaskID() : rows_.begin()->first);
    }

    // Also when another task is selected: its name and reward then stay beside this one's condition and buttons.
    void showTask(const dailyTaskItem& task) {
        if (const auto row = rows_.find(task.taskID); row != rows_.end()) drawRow(row->second, task);
        ShowOneTaskConditionInfo(task);
        ShowDownBtns(task);
    }

    void ShowCompleteTaskNums() {
        label("TaskCompelteTimesLabel")
            .setString(fillText(
                "%s(%d/%d)", {localized("Dailytask_NumsLabel"), getDailyTaskComplteNums(), TaskAcceptableTotalNums}));
    }

private:
    void InitLayer() override {
        // Old tasks go before the new list is asked for. The count of completed tasks survives
        // this, so ShowCompleteTaskNums below can already show it.
        ResetValue();
        onTap("closeBtn", [this] { destroy(); });
        onClick("acceptAndRewardBtn", [this] { acceptOrClaim(); });
        onClick("giveUpBtn", [] {
            host().sendGiveUpTaskReqMessage();
            PushOneWaitingLayer("CSGiveUpDailyTaskReq");
        });
        // The captured reference stays valid after the loop, as kPaidActions is a constant that
        // lasts for the whole run.
        for (const PaidAction& action : kPaidActions) onClick(action.button, [this, &action] { offer(action); });
        for (int event : {GM_ATTR_COIN_UPDATE, GM_ATTR_PLAYER_EXPOLIT}) onEvent(event, [this] { showPurse(); });
        showCaptions(*this, {{"PanelTitle", "Dailytask_Title"},
                             {"taskAccpetAndRewardBtnLabel", "Dailytask_AcceptTask"},
                             {"compelteRightNowBtnLabel", "Dailytask_Completenow"},
                             {"giveUpBtnLabel", "Dailytask_Giveup"},
                             {"freshBtnLabel", "Dailytask_UpdateTask"},
                             {"fullStarBtnLabel", "Dailytask_Fullstarupdate"}});
        ShowCompleteTaskNums();
        showPurse();
        SetChatBar(true, -1);
        host().sendDailyTaskReqMessage();
    }

    void onClosed(CloseWay way) override {
        if (way != kByHost) playSound(SOUND_EFFECT_CLICK);
    }

    void select(int taskId) {
        const dailyTaskItem* task = findTask(taskId);
        if (!task) return;  // the rows outlast their list until the next one has come
        selectedId_ = taskId;
        for (const auto& [id, row] : rows_) row.self().setSelected(id == taskId);
        label("taskNameLabel").setString(GetOneDailyTaskName(taskId).value_or(""));
        ShowOneTaskConditionInfo(*task);
        // Missing stars count as 0, for which GetRewardInfo gives nothing, and showReward then
        // empties its labels.
        showReward(GetRewardInfo(GetOneDailyTaskStarNum(taskId).value_or(0)));
        ShowDownBtns(*task);
    }

    void ShowOneTaskConditionInfo(const dailyTaskItem& task) {
        label("taskConditionLabel")
            .setString(fillText("%s(%d/%d)", {GetOneDailyTaskDescription(task.taskID).value_or(""), task.stepsDone(),
                                              task.taskAllSteps}));
    }

    void showReward(const std::optional<Reward>& reward) {
        // Tasks below four stars have a reward but no medals, so the medal's number and picture
        // need a test of their own.
        const bool hasMedals = reward && reward->medals;
        label("taskIconNumLabel").setString(reward ? std::to_string(reward->coins) : "");
        label("taskExpolitNumLabel").setString(reward ? std::to_string(reward->exploit) : "");
        label("taskMedalNumLabel").setString(hasMedals ? std::to_string(*reward->medals) : "");
        setVisible("taskMedalPic", hasMedals);
    }

    void ShowDownBtns(const dailyTaskItem& task) {
        // At the day's limit nothing is offered, not even a reward that waits.
        const auto offers = [&](DailyTaskState state) { return !IsUpToMaxAcceptTask() && task.taskState == state; };
        // One button serves for accepting and for claiming; its caption, set last, tells which.
        setVisible({"acceptAndRewardBtn", "taskAccpetAndRewardBtnLabel"}, offers(offered) || offers(rewardWaits));
        setVisible({"completeRightNowBtn", "compelteRightNowBtnLabel", "giveUpBtn", "giveUpBtnLabel"}, offers(running));
        // A refresh replaces the whole list, so it is offered only while no task is accepted, be
        // it this one or another.
        setVisible({"freshBtn", "freshBtnLabel", "fullStarBtn", "fullStarBtnLabel"},
                   offers(offered) && !GetIsOthTaskAccepted(task.taskID));
        label("taskAccpetAndRewardBtnLabel")
            .setString(localized(offers(rewardWaits) ? "Dailytask_WaitReward" : "Dailytask_AcceptTask"));
    }

    void showPurse() {
        const UserInfo hero = UserData::GetUserInfo();
        label("coinLabel").setString(amountText(hero.m_gold));
        label("expolitLabel").setString(amountText(hero.m_player_exploit));
    }

    void acceptOrClaim() {
        // The state is read anew at the tap. A running task, or one that has left the list, falls
        // through both branches and sends nothing.
        const std::optional<DailyTaskState> state = GetOneTaskState(selectedId_);
        if (state == offered) {
            // Only one task may be accepted at a time, so this ends in a hint to the player and no
            // request.
            if (GetIsOthTaskAccepted(selectedId_)) return tell("Dailytask_TaskWarningTip_1");
            host().sendDailyTaskAcceptReqMessage(selectedId_);
            PushOneWaitingLayer("CSAcceptDailyTaskReq");
        } else if (state == rewardWaits) {
            // The claim carries no task id, unlike the acceptance.
            host().sendGetDailyTaskRewardReqMessage();
            PushOneWaitingLayer("CSGetDailyTaskRewardReq");
        }
    }

    void offer(const PaidAction& action) {
        // Runs when the player agrees in the dialog, long after this function has returned, so it
        // holds its own copy of the id.
        const auto pay = whileOpen([id = action.exchangeId] {
            host().sendExchangeParameterReq(id, 0, 0);
            PushOneWaitingLayer("CSExchangeParameterReq");
        });
        const auto price = static_cast<double>(toNumber(GetDailyTaskNeedDiamondByExchangeID(action.exchangeId)));
        DiamondWarningLayer::Show(localized(action.question), price, pay, nullptr, kWhite,
                                  action.hint ? localized(action.hint) : "", "");
    }

    std::map<int, Row> rows_;  // by task
    // 0 while nothing is selected.
    int selectedId_ = 0;
};

const ScreenStyle DailyTaskLayer::style{.tag = UITagTable::DailyTaskLayer,
                                        .file = "dailyTask",
                                        .layout = "dailyTaskPanel",
                                        .onStack = true,
                                        .hidesChat = true,
                                        .showsChatAfter = kByPlayer | kByEvent,
                                        .closesOn = ClosesOn::layerCloseAndDisconnect,
                                        .watchesForTheRun = true};
}  // namespace

void showDailyTaskList() {
    if (auto screen = findScreen<DailyTaskLayer>()) screen->ShowLeftScrollList();
}

void showDailyTask(int taskId) {
    const dailyTaskItem* task = findTask(taskId);
    // A task that has left the store is skipped, even if its row is still on the screen.
    if (auto screen = findScreen<DailyTaskLayer>(); screen && task) screen->showTask(*task);
}

void ShowCompleteTaskNums() {
    if (auto screen = findScreen<DailyTaskLayer>()) screen->ShowCompleteTaskNums();
}

MODULE_WITH(kHudModule, "Script/DailyTask/DailyTaskLayer") {
    // The button goes away once the day's limit is reached. This is checked on entering the
    // mainland, whether or not the task screen was ever opened.
    onEvent(module, GM_E_ENTER_MAINLAND, [] {
        if (IsUpToMaxAcceptTask()) hud().setVisible("button_dailytask", false);
    });
}

BRIDGE_FUNCTION_AS("DailyTaskLayer.CreateLayer", [](Layer* parent) { openScreenIn<DailyTaskLayer>(parent); });
