/*
 * Shows the daily goals: a list of goals on the left, the activeness bar with its boxes on the
 * right. Opening builds the data and draws the right panel at once, then keeps a waiting layer up
 * until the list is filled a moment later. Pushed changes of activeness or claimed boxes reach the
 * open screen through the free FreshRightPanel. A tap on a row leads to the place that its goal
 * names, if the state of the goal allows it.
 */
#include "Script/DailyGoals/DailyGoalsLayer.h"

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Common/controlIn.h"
#include "Script/DailyGoals/DailyGoalRow.h"
#include "Script/DailyGoals/dailyGoalsNetWorkHandler.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"

namespace {
using namespace dailyGoalsDataCenter;

constexpr Color3 kBlack{0, 0, 0};

bool replacesTheGoals(std::string_view place) {
    return place == "TreasureExploreLayer" || place == "HunterDungeonLayer";
}

bool liesInTheWorld(std::string_view place) {
    return place == "NormalFBTranspoint" || place == "EliteFBTranspoint" || place == "EnterUnderCity";
}

class DailyGoalsLayer : public Screen {
public:
    static const ScreenStyle style;

    void FreshRightPanel() {
        const ActiveProgress progress = GetActiveProgessAndValidRewardItemsNum();
        button("acceptRewardBtn").setEnabled(IsCanGetReward());
        label("activitiesTipNums").setString(std::to_string(ActiveNum()));
        nodeOf("bar_activity").setScale(uiScale(), uiScale() * static_cast<float>(share(progress.ratio, 1)));
        // Slots are counted from 1 and compared with the number of boxes reached, so with 2
        // reached slots 1 and 2 are marked. This relies on slots without gaps whose thresholds
        // rise with the slot.
        for (int slot = 1; slot <= std::ssize(ActiveRewardItems()); ++slot)
            showBoxState(slot, slot <= progress.reached);
    }

private:
    void InitLayer() override {
        constexpr float kFillDelay = 0.2f;
        // Has to come first: the right panel reads the boxes and the list reads the goals that
        // this builds.
        InitAllData();
        onTap("closeBtn", [this] {
            SetChatBar(true, -1);
            destroy();
        });
        onTap("acceptRewardBtn", [] { DailyGoalsNetWorkHandler::SendGetDailyGoalRewardReqMessage(); });
        for (int event : {GM_ATTR_COIN_UPDATE, GM_ATTR_SP_DIAMOND_UPDATE})
            onEvent(event, [this] { FreshUserCoinAndDiamondInfo(); });
        setVisible({"coinNumLabel", "diamondNumLabel"}, false);
        showCaptions(*this, {{"PanelTitle", "M_DAILYTARGET_TITLE"}, {"tipLabel", "M_DAILYTARGET_TIP"}});
        InitRightPanel();
        FreshRightPanel();
        FreshUserCoinAndDiamondInfo();
        after(kFillDelay, [this] { ShowLeftScrollList(); });
        // Taken down once, either by ShowLeftScrollList or, when the screen closes before the list
        // is filled, by onClosed. The flag isFilled_ decides which of them does it.
        PushOneWaitingLayer("");
        SetChatBar(true, -1);
        SendTaskStatuMessage();
    }

    void onClosed(CloseWay) override {
        if (!isFilled_) RemoveOneWaitingLayerByForce();
    }

    // Once: the list shows the goals as they stand now, and no push changes it.
    void ShowLeftScrollList() {
        // The map is ordered by id, so each pass keeps that order: of goals 1, 2 and 3 with 2
        // complete, the list shows 1, 3, 2.
        for (bool complete : {false, true})  // those still to be done come first
            for (const auto& [id, goal] : TaskItems())
                if (IsOneTaskCompelte(id) == complete) addGoal(goal);
        isFilled_ = true;
        RemoveOneWaitingLayerByForce();
    }

    void addGoal(const dailyGoalsItem& goal) {
        const Row row = addDailyGoalRow(list("leftScrollList"), goal);
        // Only the id is captured, so leadTo judges the goal by its state at the time of the tap,
        // not by the one the row was drawn with.
        onTap(row.self(), row.ifInView([this, id = goal.taskID] { leadTo(id); }));
    }

    void leadTo(int goalId) {
        const std::optional<std::string> place = GetOneGoalTaskLayerName(goalId);
        // These taps are ignored without a message. The test precedes the one for the lock, so a
        // locked goal that names no place stays silent too.
        if (!place || (IsOneTaskCompelte(goalId) && !GetIsCanEnterOnCompelte(goalId))) return;
        if (IsOneTaskLocked(goalId)) return tell("M_UNFINISH");
        showUILayerByName(*place, true);
        // The two sets of places don't overlap, so at most one of these two lines acts on a tap.
        if (replacesTheGoals(*place)) destroy();
        if (liesInTheWorld(*place)) PushOneLayer(nullptr);  // an entry without a layer, on purpose
    }

    void InitRightPanel() {
        Node& bar = nodeOf("bar_activity");  // it grows upwards from where its lower edge is
        bar.setAnchor({0.5f, 0});
        // Moving the anchor from the centre to the lower edge lifts the bar by half its scaled
        // height, and this takes the same amount off again: 100 for a height of 200 at scale 1. It
        // must run once per screen, since a second run would lower the bar further.
        bar.setPosition({bar.getPosition().x, bar.getPosition().y - bar.getContentSize().height / 2 * uiScale()});
        for (const auto& [slot, box] : ActiveRewardItems()) {
            thresholdOf(slot).setString(std::to_string(box.activeNum));
            inBox<Label>(slot, "rewardNumLabel").setString(amountText(box.rewardNum));
        }
    }

    // Exactly one of the normal, getted and canget marks is visible. With 3 boxes reached and 2
    // claimed, slots 1 and 2 show as claimed, slot 3 as waiting and slot 4 as normal.
    void showBoxState(int slot, bool isReached) {
        const bool isTop = UserData::GetUserLevel() >= kLevelOfTopBoxes, isClaimed = slot <= GetRewardTimes();
        inBox<Picture>(slot, "markIconH").setVisible(isTop);
        inBox<Picture>(slot, "markIcon").setVisible(!isTop);
        inBox<Picture>(slot, "normalMarkIcon").setVisible(!isReached);
        inBox<Picture>(slot, "gettedMarkIcon").setVisible(isReached && isClaimed);
        inBox<Picture>(slot, "cangetMarkIcon").setVisible(isReached && !isClaimed);
        thresholdOf(slot).setColor(isReached ? kWhite : kBlack);
    }

    void FreshUserCoinAndDiamondInfo() {  // though both labels stay hidden
        showCoinsAndDiamonds(*this, "coinNumLabel", "diamondNumLabel");
    }

    Label& thresholdOf(int64_t slot) const { return label(numbered("rewardNeedActivities_", slot)); }

    template <class T>
    T& inBox(int64_t slot, const std::string& name) const {
        // The boxes use the same control names, so the search has to start in the container of the
        // slot.
        return controlIn<T>(container(numbered("markRewardContainer_", slot)), name);
    }

    bool isFilled_ = false;
};

const ScreenStyle DailyGoalsLayer::style{.tag = UITagTable::DailyGoalsLayer,
                                         .file = "dailyGoalsUI",
                                         .layout = "dailyGoalsPanel",
                                         .onStack = true,
                                         .hidesChat = true,
                                         .closesOn = ClosesOn::layerCloseAndDisconnect,
                                         .watchesForTheRun = true};
}  // namespace

void openDailyGoalsLayer() { openScreen<DailyGoalsLayer>(); }

void FreshRightPanel() {
    if (auto screen = findScreen<DailyGoalsLayer>()) screen->FreshRightPanel();
}

MODULE_WITH(kHudModule, "Script/DailyGoals/DailyGoalsLayer") {
    // Sets the mark on the HUD's button again at this event, in addition to the update that each
    // pushed count brings.
    onEvent(module, GM_E_ENTER_MAINLAND, DailyGoalsBtnShowTipOrNot);
}
