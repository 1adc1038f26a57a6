/*
 * Shows how much coin and reputation has piled up and lets the player claim it. Opening the panel
 * asks the server for the amounts, and the claim button stays hidden until onAmounts brings them.
 * A successful claim is answered in onClaimed, which closes the panel, shows the hub and then
 * calls on the main menu. The handlers are free functions, as they outlive the panel and look it
 * up anew for each message.
 */
#include "Script/DailyRewardPVAI/DailyRewardPvaiLayer.h"

#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/XLogicManager.h"

namespace {
// Declared ahead because InitLayer uses both, while closeScreen in CloseLayer needs the class
// first.
void CloseLayer();
void request(const std::string& name, const Fields& fields = {});

class DailyRewardPvaiLayer : public Screen {
public:
    static const ScreenStyle style;

    void ShowPanelWithData(int64_t coin, int64_t reputation) {
        setVisible({"rewardBtn", "rewardBtnLabel"}, true);  // also when nothing has piled up
        label("coinNumLabel").setString(amountText(coin));
        label("reputaionNumLabel").setString(amountText(reputation));
    }

private:
    void InitLayer() override {
        onTap("closeBtn", CloseLayer);
        onTap("rewardBtn", [] { request("CSGetDailyRewardReq", {{"key", PB_ATTR_GET_PVAI_REWARD_TIME}}); });
        setVisible({"rewardBtn", "rewardBtnLabel"}, false);
        showPictureFile(picture("pic"), "UI/ui_pic_pvaireward.png");
        showCaptions(*this, {{"titleLabel", "M_PVAIREWARD_TITLE"}, {"descriptionLabel", "M_PVAIREWARD_DESCRIPTION"}});
        label("coinNumLabel").setString("");
        label("reputaionNumLabel").setString("");
        request("CSSelectPVAIACCURewardReq");
    }

    // The automatic screens of the login wait for this.
    void onClosed(CloseWay way) override {
        if (way != kByHost) XLogicManager::sharedManager()->notifyShowNextAppearUI();
    }
};

// The style closes the panel on no event, since onHostEvent decides that.
const ScreenStyle DailyRewardPvaiLayer::style{.tag = UITagTable::DailyRewardPvaiLayer,
                                              .file = "dailyRewardPVAI",
                                              .layout = "dailyRewardPVAIPanel",
                                              .zOrder = 1,
                                              .closesOn = ClosesOn::nothing};

void CloseLayer() {
    closeScreen<DailyRewardPvaiLayer>();
    showDailyRewardHub(true);
}

// The result tells whether the amounts were used here, so a closed panel doesn't claim the message
// for itself.
bool onAmounts(const Message& reply) {
    const auto panel = findScreen<DailyRewardPvaiLayer>();
    if (panel)
        panel->ShowPanelWithData(reply.number("accu_coin"), reply.number("accu_reputation"));
    else
        hostLog("the arena's reward panel is closed and leaves the amounts to others");
    return panel != nullptr;
}

// Also when the player has closed the panel meanwhile.
void onClaimed(const Message& reply) {
    // The reply names the reward it is for, and only the key that rewardBtn sent concerns this
    // panel. A refusal leaves the panel open.
    if (!reply.flag("succ") || reply.number("key") != PB_ATTR_GET_PVAI_REWARD_TIME) return;
    CloseLayer();
    if (auto* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowQORMCLayer();
}

// The handlers come with the first request and stay for the run.
void request(const std::string& name, const Fields& fields) {
    // Added before the sending, so that the reply can't come in without a handler.
    addMsgCallBack("CSGetDailyRewardRsp", onClaimed);
    addMsgCallBack("CSSelectPVAIACCURewardRsp", onAmounts);
    send_message(name, fields);
}

// A lost connection brings the hub of the daily rewards back; giving way to another screen doesn't.
int onHostEvent(int event) {
    if (event == GM_NETWORK_DISCONNCT) CloseLayer();
    if (event != GM_LUA_LAYER_CLOSE) return 0;
    const auto panel = findScreen<DailyRewardPvaiLayer>();
    // The event doesn't say which layer it is for, so a panel that is itself the current layer
    // stays, and one that isn't gives way.
    if (panel && panel->layer() != G_CurLayerInstance()) panel->destroy(kByBroadcast);
    return 0;
}

const Route route{UITagTable::dailyRewardPVAIPanel, openDailyRewardPvaiLayer};
}  // namespace

bool openDailyRewardPvaiLayer() { return openScreen<DailyRewardPvaiLayer>() != nullptr; }

MODULE_WITH(kRouterModule, "Script/DailyRewardPVAI/DailyRewardPvaiLayer") { observe(module, onHostEvent); }
