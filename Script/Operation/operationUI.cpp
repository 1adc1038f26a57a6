/*
 * Builds the centre of events: a list of group buttons and, beside it, the content of the chosen
 * group. Opening registers the handlers, sets the fixed labels, adds buttons for the groups with
 * an open activity of this mode and shows the first group. A tap goes through select, which
 * switches between the growth fund's view and the common one. Changes of status arrive through
 * operationUI::activityStateChange, which reaches an open screen only and brings its claim
 * controls and the marks on its buttons up to date.
 */
#include "Script/Operation/operationUI.h"

#include <set>

#include "Script/Common/Kit.h"
#include "Script/DailyLogin/ThreeDaysUI.h"
#include "Script/GameConfig.h"
#include "Script/Operation/ActivityContent.h"
#include "Script/Operation/ActivityMsg.h"
#include "Script/Operation/GrowthFund.h"
#include "Script/Operation/PayTopUI.h"
#include "Script/Operation/ShowQueryResultUILayer.h"
#include "host/services/FeedbackLayer.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/TimeManager.h"
#include "host/services/UserData.h"

namespace {
constexpr const char* kBadges[] = {
    "map_ui_operation_FRAME_OPERATION_TAB_HOT",  "map_ui_operation_FRAME_OPERATION_TAB_NEW",
    "map_ui_operation_FRAME_OPERATION_TAB_BLUE", "map_ui_operation_FRAME_OPERATION_TAB_RED",
    "map_ui_operation_FRAME_OPERATION_TAB_GOLD",
};

// Where the rows of the group differ, the last one decides.
bool isGrowthFund(int group) {
    constexpr std::string_view kFundButton = "7";
    // A group without any row stays at this value and counts as an ordinary one.
    bool fund = false;
    for (const DisplayRow& row : displayRows())
        if (row.group == group) fund = row.buttonId == kFundButton;
    return fund;
}

void openEventPage() {
    FeedbackLayer::Get()->callbackWeb(serviceAddress("events") + "/events/?g_id=" + gameIdAtEventSite() +
                                      "&sid=" + std::to_string(UserData::getServerID()));
}

class OperationLayer : public Screen {
public:
    static const ScreenStyle style;

    explicit OperationLayer(OperationMode mode = OperationMode::events)
        : isSpecialActivity_(mode == OperationMode::specialActivities) {}

    // Works in two passes: first the claim controls, activity by activity, then the marks. The set
    // keeps a group with several changed activities from being marked more than once per button.
    void activityStateChange(const std::vector<int>& activityIds) {
        std::set<int> changedGroups;
        for (const int id : activityIds) {
            // The result is not tested, so each id handed in must belong to a known activity.
            const Activity& activity = *findActivity(id);
            const bool disabled = !activity.isClaimable() && claims_.disable(id, activity);
            // The fund is left out only if its control has just been disabled. If it is claimable,
            // or disable() answers false, its group is marked anew like the others.
            if (!disabled || id != kGrowthFundId) changedGroups.insert(activity.group);  // the fund keeps its mark
        }
        auto states = groupStates();
        for (const GroupButton& each : groupButtons_)
            if (changedGroups.contains(each.group)) setMark(each.row.self(), states[each.group].hasClaimable);
    }

private:
    struct GroupButton {
        int group;
        Row row;
    };

    void InitLayer() override {
        // The handlers and the close button are set up ahead of the early return below, so they
        // work even when the list stays empty.
        listen();
        label("TEXT_TITLE").setString(isSpecialActivity_ ? "精彩好礼" : "Events");
        label("SeverDateLabel").setString("Server Date: " + TimeManager::Get()->getCurServerDateQOR());
        setUpSignInButton();
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onTap("EventNotice", openEventPage);
        onTap("BUTTON_PAYDIAMOND", [] { MainMenuLayer::getMainMenuLayer()->ShowChargeLayer(true); });
        setVisible("growupTitleContainer", false);
        hideExtras();

        setupbuttonAreaScrollist();
        // Past this line there is at least one button, which the two uses of index 0 rely on.
        if (groupButtons_.empty()) return ShowMessage("server have no valid activiry item");
        highlight_.moveTo(groupButtons_[0].row);
        showActivityContent(*this, claims_, groupButtons_[0].group);  // also of the fund: its own view takes a tap
    }

    // Ready for use, but hidden in both modes.
    void setUpSignInButton() {
        onTap("rewardBtn", [] { openThreeDaysUI(); });
        label("reward_button_text").setString(localized("M_SING_IN_TITLE"));
        if (!isSpecialActivity_) setMark(button("rewardBtn"), ThreeDaysUI::getEnabeReWard());
        setVisible({"rewardBtn", "reward_button_text"}, false);
    }

    void listen() {
        moveActivityListHandlerToTheEnd();
        onMessage("CSGetActivityRewardRsp", [this](const Message& reply) { return onClaimed(reply); });
        onMessage("CSUpdateActivityInfoRsp", CSUpdateActivityInfoRspCallBack);
        onMessage("CSDelActivityInfoRsp", CSDelActivityInfoRspCallBack);
        onMessage("CSQueryRankRsp", onRechargeRanking);
        onMessage("CSQueryPlayerRankInfoRsp", onOwnRechargeRank);
        onEvent(GM_ATTR_PLAYER_DIAMOND_SCORE, [this] { showDiamondScore(*this); });
    }

    // The pop-up's own style has it close on nothing, so the centre takes it along, whichever way
    // it is closed itself.
    void onClosed(CloseWay) override { closeShowQueryResultUILayer(); }

    void setupbuttonAreaScrollist() {
        auto states = groupStates();
        for (const DisplayRow& row : displayRows()) {
            const GroupState& state = states[row.group];
            // Passes over groups with nothing open and those of the other mode. The lowest open id
            // alone decides to which mode the whole group belongs.
            if (!state.lowestOpenId || InSpecialActivity(*state.lowestOpenId) != isSpecialActivity_) continue;
            // Compares with the last button only, so rows share a button when they stand together:
            // groups 3, 3, 5 give two buttons, but 3, 5, 3 give three if all are shown. The first
            // row of a run lends its name and badge.
            if (groupButtons_.empty() || groupButtons_.back().group != row.group) addGroupButton(row, state);
        }
    }

    void addGroupButton(const DisplayRow& shown, const GroupState& state) {
        const Row row = Row::tappable(
            list("BUTTONAREA_LIST"), KUI_OPERAION_BIN, "map_ui_operation_FRAME_OPERATION_FRAME_BUTTON_ACTIVITY1",
            frameOf(KUI_OPERAION_BIN, "map_ui_operation_FRAME_OPERATION_BUTTON_ACTIVITY1"),
            frameOf(KUI_OPERAION_BIN, "map_ui_operation_FRAME_OPERATION_BUTTON_ACTIVITY1_SELECTED"));
        row.label("map_ui_operation_FRAME_OPERATION_TEXT_ACTIVITY1", shown.name, {.align = Align::centre});
        // Badges count from 1: 1 takes the first frame and 5 the last, while 0 or 6 shows none.
        if (shown.badge >= 1 && shown.badge <= std::ssize(kBadges)) row.picture(kBadges[shown.badge - 1]);
        setMark(row.self(), state.hasClaimable);
        // The size before the push_back is the index this button is about to get. Buttons are only
        // ever appended, so it stays right; removing or sorting them would send taps to the wrong
        // group.
        onTap(row.self(), [this, place = groupButtons_.size()] { select(place); });
        groupButtons_.push_back({shown.group, row});
    }

    void select(size_t place) {
        highlight_.moveTo(groupButtons_[place].row);
        const int group = groupButtons_[place].group;
        const bool fund = isGrowthFund(group);
        // Comes before the content is shown, so that it cannot hide an extra which the new group
        // turns on.
        hideExtras();
        setVisible("growupTitleContainer", fund);
        setVisible("TitleContent", !fund);
        if (fund) return showGrowthFund(*this, claims_, group);
        showActivityContent(*this, claims_, group);
    }

    // What only some groups show.
    void hideExtras() { setVisible({"BUTTONNEW", "BUTTONNEWLABEL", "icon_points", "num_points"}, false); }

    // The new status comes with an update of its own.
    bool onClaimed(const Message& reply) {
        if (!reply.flag("is_succ")) return true;
        const int64_t id = reply.number("activity_id");
        ShowMessage(id == kGrowthFundId ? "Growth Pack Bonanza!" : "Successfully Claimed!");
        // A claim on activity 3012 thus renews the counters of 3011.
        if (id != kGrowthFundId) claims_.refreshCounters(id - 1);  // an exchange lists its price one id below
        return true;
    }

    const bool isSpecialActivity_;
    std::vector<GroupButton> groupButtons_;
    RowHighlight highlight_;
    // Handed to whichever view draws the content; later claims and changes of status reach the
    // controls on show through it.
    ClaimControls claims_;
};

const ScreenStyle OperationLayer::style{.tag = UITagTable::operationUI,
                                        .file = "operationUI",
                                        .layout = "operationUIPanel",
                                        .onStack = true,
                                        .showsChatAfter = kByPlayer | kByBroadcast,
                                        .watchesForTheRun = true};
}  // namespace

void openOperationUI(OperationMode mode) { openScreen<OperationLayer>(mode); }

void operationUI::ShowOrNot(bool shown) {
    // Only the layout is hidden. The screen stays open, so that it can be found again when it is
    // to reappear.
    if (auto screen = findScreen<OperationLayer>()) screen->setLayoutVisible(shown);
}

void operationUI::activityStateChange(const std::vector<int>& activityIds) {
    if (auto screen = findScreen<OperationLayer>()) screen->activityStateChange(activityIds);
}
