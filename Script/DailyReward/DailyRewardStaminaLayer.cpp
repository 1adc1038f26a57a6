/*
 * Offers free stamina when it is due and otherwise counts down to the next time. showMode asks for
 * the seconds to wait and sets the controls to one of two states; it runs when the screen opens
 * and again after a granted claim. The claim is sent by a free function that the button and the
 * host's confirmation dialog share, and its reply comes back to the open screen. Closing by the
 * player or by a disconnect leads back to the hub.
 */
#include "Script/DailyReward/DailyRewardStaminaLayer.h"

#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/DailyReward/staminaWindows.h"

namespace {
void confirmToGetStamina() { sendGetDailyRewardReq(PB_ATTR_GET_STAMINA_RESTORE_TIME); }
// The host's way to the same claim: the request is sent through the confirmation of a dialog,
// while the screen's own button sends it at once.
void DailyRewardStaminaGetStaminaBtnClick() { ask(localized("M_RECUPERATE_TIPS"), confirmToGetStamina); }

class DailyRewardStaminaLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("GetStaminaBtn", confirmToGetStamina);
        onMessage("CSGetDailyRewardRsp", [this](const Message& reply) { HandleGetDailyRewardStaminaRsp(reply); });
        showPictureFile(picture("pic"), "UI/ui_pic_staminareward.png");
        showCaptions(*this, {{"titleLabel", "M_RECUPERATE_NAME"},
                             {"labelDes", "M_RECUPERATE_TEXT_1"},
                             {"labelDes2", "M_RECUPERATE_TEXT_2"},
                             {"countDownTime1", "M_RECUPERATE_TEXT_3"}});
        showMode();
    }

    // With a wait of 0 the button is enabled and no countdown starts. With a wait of 90 the button
    // is disabled, the label shows that duration, and a countdown runs to the server time 90
    // seconds from now.
    void showMode() {
        const int64_t wait = secondsToNextStamina();
        showClaimable(wait == 0);
        if (wait == 0) return;
        label("countDownTime2").setString(durationText(wait));
        // At its end the button opens without another look at the windows.
        countdown(TIMER_REWARD_STAMINA_REMAIN, serverTimeIn(wait), label("countDownTime2"),
                  [this] { showClaimable(true); });
    }

    // The hint for a due claim and the two countdown labels exclude each other, so they are
    // switched together with the button.
    void showClaimable(bool claimable) {
        button("GetStaminaBtn").setEnabled(claimable);
        setVisible("labelDes2", claimable);
        setVisible({"countDownTime1", "countDownTime2"}, !claimable);
    }

    void HandleGetDailyRewardStaminaRsp(const Message& reply) {
        // The reply type is shared by the other daily claims, so one that names a different key is
        // dropped before its result is read.
        if (!answersClaim(reply, PB_ATTR_GET_STAMINA_RESTORE_TIME)) return;
        // A refusal changes nothing on the screen: the button and a running countdown stay as they
        // are.
        if (!reply.flag("succ")) return hostLog("the stamina was refused");
        // The taking has to be recorded first, because showMode asks for the wait afresh.
        markStaminaTaken();
        showMode();
    }

    void onClosed(CloseWay way) override {
        // The ways of closing are bits, so one mask tests for both. Other ways leave the hub
        // alone.
        if (way & (kByPlayer | kByDisconnect)) showDailyRewardHub(true);
    }
};

const ScreenStyle DailyRewardStaminaLayer::style{.tag = UITagTable::DailyRewardStaminaLayer,
                                                 .file = "DailyStamina",
                                                 .layout = "DailyStamina",
                                                 .zOrder = 1,
                                                 .closesOn = ClosesOn::layerCloseAndDisconnect,
                                                 .closesWhenCurrent = true,
                                                 .watchesForTheRun = true};
}  // namespace

Layer* openDailyRewardStaminaLayer() { return openScreenLayer<DailyRewardStaminaLayer>(); }

BRIDGE_FUNCTION(DailyRewardStaminaGetStaminaBtnClick);
