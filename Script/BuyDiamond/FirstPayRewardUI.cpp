/*
 * Keeps the state of the first recharge's gift and shows the screen where it is claimed. The host
 * calls registTopupRewardRsp, which asks the server; the reply sets firstPay, from which the
 * screen, the shop's multiplier and the host's queries are all answered. A claim is only a
 * request: the state changes when its reply reports success. Changes go through setFirstPay, so
 * that an open shop learns of a new multiplier.
 */
#include "Script/BuyDiamond/FirstPayRewardUI.h"

#include "Script/BuyDiamond/buyDiamondUI.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/ShopTables.h"
#include "host/services/MainMenuLayer.h"

namespace {
constexpr int kNotChecked = 3, kClaimed = -1;

struct FirstPay {
    int currState = kNotChecked;
    std::optional<int> currAwardId;
};
RunState<FirstPay> firstPay;  // outlasts a logout

// The row is empty while there is no award id, so callers test it before they read from it.
Table::Row currentAward() { return firstPay->currAwardId ? TopUp_Award[*firstPay->currAwardId] : Table::Row(); }

class FirstPayRewardUI : public Screen {
public:
    static const ScreenStyle style;

    void showClaimed() {
        button("getBtn").setEnabled(false);
        label("getText").setString(localized("M_LOGINREWARD_ALREADYGOT"));
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("payBtn", [this] { pay(); });
        onTap("getBtn", claim);
        // Without an award, for instance before the server has answered, the layout stays as it
        // was loaded.
        if (const Table::Row award = currentAward()) showAward(award);
    }

    void showAward(Table::Row award) {
        showPictureFile(picture("framePic"), "UI/" + std::string(award.text("Base_Map")) + ".png");
        label("text_content2").setString(localized(award.text("Headline_Text")));
        label("text_content3").setString(localized(award.text("Content_Text")));
        // The map also sorts by id, so the slots don't follow the table's order: 7 x1, 5 x2, 7 x3
        // becomes 5 x2 in slot 1 and 7 x3 in slot 2.
        std::map<int64_t, int64_t> counts;  // an item that stands twice keeps its last count
        for (const ItemPair reward : itemPairs(award.text("Award"))) counts[reward.id] = reward.count;
        int slot = 0;
        for (const auto& [id, count] : counts) showReward(++slot, {id, count});
        // Goes on from the last filled slot and hides the rest until the layout has no button of
        // that number. With three rewards it starts at 4.
        while (has(numbered("reward_btn", ++slot)))
            setVisible({numbered("reward_btn", slot), numbered("reward_num", slot)}, false);
    }

    void showReward(int slot, ItemPair reward) {
        setVisible({numbered("reward_btn", slot), numbered("reward_num", slot)}, true);
        Button& icon = button(numbered("reward_btn", slot));
        showItem(icon, reward, {.count = ItemCount::never});
        // The host has no icon for a gift that is a companion.
        if (fairys[reward.id]) icon.setIconSprite(fairyIcon(reward.id));
        label(numbered("reward_num", slot)).setString(amountText(reward.count));
    }

    void pay() {
        openBuyDiamondUI(firstPayMultiplier());
        destroy();
    }

    static void claim() {
        // Without an award id the tap does nothing. In any state but a finished recharge with its
        // gift still waiting, the player gets a message and no request is sent.
        if (!firstPay->currAwardId) return;
        if (firstPay->currState != DONE_TOPUP_NOT_GET_AWARD) return tell("M_UNFINISH_FRISTCHARGE");
        send_message("CSGetTopupAwardReq", {{"id", *firstPay->currAwardId}});
    }
};

const ScreenStyle FirstPayRewardUI::style{.tag = UITagTable::FirstPayRewardLayer,
                                          .file = "FirstPayRewardUI",
                                          .layout = "FirstPayRewardUI",
                                          .onStack = true,
                                          .closesOn = ClosesOn::layerCloseAndDisconnect};

const Route route{UITagTable::FirstPayRewardLayer, openFirstPayRewardUI};

void setFirstPay(FirstPay state) {
    // Read before the state is overwritten, to compare with the new one. When the first recharge
    // is made the multiplier becomes empty, and the shop has to redraw its bonuses.
    const std::optional<int> before = firstPayMultiplier();
    *firstPay = state;
    if (firstPayMultiplier() != before) onFirstPayMultiplierChanged();
}

void onCheckTopupAwardRsp(const Message& reply) {
    const int status = toInt(reply.number("status"));
    // The id is kept in these two states only; in others it is dropped, and with it the award and
    // the multiplier.
    const bool hasAward = status == WAITTING_FOR_TOPUP || status == DONE_TOPUP_NOT_GET_AWARD;
    setFirstPay({status, hasAward ? std::optional(toInt(reply.number("id"))) : std::nullopt});
}

void onGetTopupAwardRsp(const Message& reply) {
    if (reply.number("result") != GET_TOPUP_AWARD_SUCCESS || !hud().has("button_firstpay")) return;
    hud().setVisible("button_firstpay", false);
    MainMenuLayer::getMainMenuLayer()->HideFirstChargeEffect();
    tell("M_GET_SUCCESS");
    // Also ends the multiplier, which needs the waiting state.
    setFirstPay({kClaimed, kClaimed});
    if (auto screen = findScreen<FirstPayRewardUI>()) screen->showClaimed();
}

void registTopupRewardRsp() {
    addMsgCallBack("CSCheckTopupAwardRsp", onCheckTopupAwardRsp);
    addMsgCallBack("CSGetTopupAwardRsp", onGetTopupAwardRsp);
    // Comes last, so that both handlers are there for the replies.
    send_message("CSCheckTopupAwardReq", {});
}

std::optional<int> getFirstPayAwardId() { return firstPay->currAwardId; }
}  // namespace

void openFirstPayRewardUI() { openScreen<FirstPayRewardUI>(); }

int getFirstPayStatus() { return firstPay->currState; }

// Needs both an award row and the waiting state. A Power of 3 gives 3 until the recharge is made,
// then nothing, even though the award can still be claimed.
std::optional<int> firstPayMultiplier() {
    const Table::Row award = currentAward();
    if (!award || firstPay->currState != WAITTING_FOR_TOPUP) return std::nullopt;
    return toInt(award.number("Power"));
}

BRIDGE_FUNCTION(registTopupRewardRsp);
BRIDGE_FUNCTION(getFirstPayStatus);
BRIDGE_FUNCTION(getFirstPayAwardId);
