/*
 * Runs the older hub as one screen with three faces: the page of rewards and two panels loaded
 * from their own layouts, of which show() makes one visible. A tap on a row goes through choose(),
 * which opens that reward's view. A granted salary or login claim comes back through the message
 * callback and rebuilds the page, so that the rows are drawn again from the current user info. The
 * panels' close buttons merely switch the view back and do not rebuild the list.
 */
#include "Script/DailyReward/Older/Dailyreward.h"

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/DailyReward/RewardCells.h"
#include "host/services/UserData.h"

namespace {
enum class View { page, loginPanel, salaryPanel, arenaPanel };

// Holds a pointer to a member instead of a value, so each check reads the user info as it is at
// that moment.
struct Reward {
    const char* name;
    int64_t UserInfo::*waiting = nullptr;  // 0 there: taken; a reward without one is never taken
    View leadsTo = View::page;

    // The pointer is tested first, since a reward without a member has nothing to read. With a
    // member, 0 means taken and any other value means waiting.
    bool isTaken() const { return waiting && UserData::GetUserInfo().*waiting == 0; }
};
constexpr Reward kRewards[] = {
    {"Dailyreceive_6000_name", &UserInfo::m_payRewardTime, View::salaryPanel},
    {"Dailyreceive_6001_name", &UserInfo::m_loginRewardTime, View::loginPanel},
    {"Dailyreceive_6002_name", &UserInfo::m_pvaiRewardTime, View::arenaPanel},
    {"Dailyreceive_6003_name"},
    {"Dailyreceive_6004_name"},
    {"Dailyreceive_6005_name"},
};

class Dailyreward : public Screen {
public:
    static const ScreenStyle style;

    // For arenaPanel all three layouts end up hidden, because that panel is a separate layer and
    // not part of this screen.
    void show(View view) {
        setLayoutVisible(view == View::page);
        LayerLogin.setLayoutVisible(view == View::loginPanel);
        LayerSalary.setLayoutVisible(view == View::salaryPanel);
    }

private:
    void InitLayer() override {
        LayerLogin = loadLayout("DailyLogin", "DailyLogin");
        LayerSalary = loadLayout("DailySalary", "DailySalary");
        // The two files also hold the controls of the newer screens.
        LayerLogin.setVisible("loginList", false);
        LayerSalary.setVisible("salaryScreen", false);
        onTap("rewardCloseBtn", [this] { destroy(); });
        label("reward_text_tile").setString(localized("M_DAILYREWARD_TITLE"));
        addMsgCallBack("CSGetDailyRewardRsp", CSGetDailyRewardCallBackRsp);
        // Comes last, because it switches the visibility of both panels and they must be loaded by
        // then.
        PviBackToReward();
    }

    // Can be called any number of times: building the RewardCells empties the list, so the rows
    // are replaced and not added a second time.
    void PviBackToReward() {
        show(View::page);
        RewardCells cells(list("rewardScrollList"), {.size = 24});
        for (const Reward& reward : kRewards) addReward(cells, reward);
    }

    // A taken reward uses the same frame for both button states, so a press shows no change. The
    // button itself stays active, and choose() is what turns the tap away.
    void addReward(RewardCells& cells, const Reward& reward) {
        constexpr const char* kTaken = "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION1_GOT";
        const bool taken = reward.isTaken();
        const RewardCell cell =
            cells.add(taken ? kTaken : "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION1",
                      taken ? kTaken : "map_ui_dailyreward_FRAME_DAILYREWARD_BUTTON_FUNCTION1_CLICKED",
                      "map_ui_system_icon_FRAME_ICON_REWARD", localized(reward.name));
        cell.state.setString(claimStateText(taken));
        // The handler keeps a reference to the reward. That holds because it refers to an element
        // of kRewards, which lives as long as the program; a copy made in the loop would be gone
        // by the time of the tap.
        onTap(cell.button, cell.row.ifInView([this, &reward] { choose(reward); }));
    }

    void choose(const Reward& reward) {
        // Checked again at the tap, because the reward may have been taken since the row was
        // drawn.
        if (reward.isTaken()) return;
        if (reward.leadsTo == View::arenaPanel) {
            Layer* panel = onDailyReward_PVAI();
            // If the panel did not open, the page has to stay visible, as there would be nothing
            // to come back from.
            if (!panel) return;
            // The panel knows only the newer hub, so the page comes back by itself.
            panel->addDestructorHandler(whileOpen([this] { PviBackToReward(); }));
        }
        // A reward that leads to no panel has View::page here, so the page just stays.
        show(reward.leadsTo);
    }

    // Static, and it looks the hub up when the reply arrives, so a reply after the hub has closed
    // is ignored. Refusals and claims under other keys leave the view as it is.
    static void CSGetDailyRewardCallBackRsp(const Message& reply) {
        auto hub = findScreen<Dailyreward>();
        if (hub && (grantsReward(reply, kSalaryPanelKey) || grantsReward(reply, kLoginPanelKey)))
            hub->PviBackToReward();
    }

    Controls LayerLogin, LayerSalary;
};

const ScreenStyle Dailyreward::style{.tag = UITagTable::DailyReward,
                                     .file = "Dailyreward",
                                     .layout = "DailyReward",
                                     .onStack = true,
                                     .showsChatAfter = kByPlayer,
                                     .closesOn = ClosesOn::nothing};

// The money bar is added when the hub stands alone, not when it is placed in a parent layer.
void CreateLayer(Layer* parent) {
    auto hub = openScreenIn<Dailyreward>(parent);
    if (hub && !parent) InitMoneyConfigLayer(hub->layer());
}
}  // namespace

void BackToDailyReWard() {
    if (auto hub = findScreen<Dailyreward>()) hub->show(View::page);
}

BRIDGE_FUNCTION_AS("Dailyreward.CreateLayer", CreateLayer);

MODULE(kOlderHubModule) {}  // brings the login panel's with it
