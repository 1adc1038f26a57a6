/*
 * Shows the amount of the daily salary and claims it with one button. A tap registers the reply
 * handler and sends the claim; a reply that grants this key closes the screen, and onClosed then
 * decides from the way of closing what appears next. Who opened the screen is fixed at
 * construction and steers both ends: whether the layer takes a place of its own on the screen
 * stack, and whether the hub is shown again afterwards.
 */
#include "Script/DailyReward/DailyRewardSalaryLayer.h"

#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"

namespace {
constexpr int REWARD_KEY = PB_ATTR_GET_DAILY_PAY_REWARD_TIME;

class DailyRewardSalaryLayer : public Screen {
public:
    static const ScreenStyle style;
    // Opened by tag, the flag is false: the layer pushes itself on the stack and no hub is brought
    // back on closing.
    explicit DailyRewardSalaryLayer(SalaryOpenedBy opener) : IsShowMainSalaryLayer(opener == SalaryOpenedBy::hub) {}

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("rewardBtn", claim);
        setVisible({"rewardBtn", "rewardBtnLabel"}, true);  // always: the server knows whether it is still due
        setVisible("salaryPanel", false);                   // the older hub's part of the file
        showPictureFile(picture("pic"), "UI/ui_pic_dailysalary.png");
        showCaptions(*this, {{"rewardBtnLabel", "Dailytask_WaitReward"},
                             {"titleLabel", "Dailyreceive_6000_name"},
                             {"descriptionLabel", "M_DAILYSALARY_DESCRIPTION"}});
        label("coinNumLabel").setString(amountText(UserData::GetUserInfo().pay_money));
        if (!IsShowMainSalaryLayer) PushOneLayer(layer());
    }

    // Static like its reply handler, so the registered callback holds no pointer to a screen that
    // may be gone when the answer arrives.
    static void claim() {
        addMsgCallBack("CSGetDailyRewardRsp", onClaimAnswered);
        sendGetDailyRewardReq(REWARD_KEY);
    }

    static void onClaimAnswered(const Message& reply) {
        // A refusal, or the grant of another key, leaves the screen open.
        if (grantsReward(reply, REWARD_KEY)) closeScreen<DailyRewardSalaryLayer>();
    }

    // Closing by the host does nothing more. A broadcast does not bring the hub back, but it still
    // lets the next waiting screen appear, as the remaining ways do.
    void onClosed(CloseWay way) override {
        if (way == kByHost) return;
        if (IsShowMainSalaryLayer && way != kByBroadcast) showDailyRewardHub(true);
        XLogicManager::sharedManager()->notifyShowNextAppearUI();
    }

    const bool IsShowMainSalaryLayer;  // it lies over the hidden hub, which keeps its place on the screen stack
};

const ScreenStyle DailyRewardSalaryLayer::style{.tag = UITagTable::DailySalaryLayer,
                                                .file = "DailySalary",
                                                .layout = "DailySalary",
                                                .zOrder = 1,
                                                .closesOn = ClosesOn::layerCloseAndDisconnect,
                                                .watchesForTheRun = true};

// Being opened through its tag counts as opened without the hub, hence the opener given here.
const Route route{UITagTable::DailySalaryLayer, [] { openDailyRewardSalaryLayer(SalaryOpenedBy::tag); }};
}  // namespace

Layer* openDailyRewardSalaryLayer(SalaryOpenedBy opener) { return openScreenLayer<DailyRewardSalaryLayer>(opener); }
