// The month card: the day's diamonds, or the way to a new card. The host keeps the card and reads the claim's reply.
#include "Script/Common/Kit.h"
#include "host/engine/Action.h"
#include "host/services/MonthCardManager.h"
#include "host/services/XLogicManager.h"

namespace {
// The screen holds no card data beyond the id. It reads the card from the manager when it opens
// and again on each success event, so a claim or a new card shows up through that event and not
// through a reply handled here.
class MonthCardRewardLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        // The id is read at the tap, not when the handler is bound, so after a card change the
        // request names the card that is shown now.
        onTap("getRewardBt", [this] { send_message("CSMcardRewardReq", {{"card_id", card_id_}}); });
        onTap("buyCardBt", [this] { buy(); });
        onEvent(GM_MONTHCARD_GET_SUCCESS, [this] { onCardChanged(); });
        showPictureFile(picture("diamondBG"), "UI/ui_pic_monthcard.png");
        // Without a card the controls stay as the layout has them and the id stays 0.
        if (MonthCardManager::Get()->hasMonthCard()) resetMonthCardInfo();
    }

    // There are three outcomes. A card without alarm and with 12 days shows the diamond amount,
    // "12" and the claim button. One without alarm and with 0 days shows a single text instead,
    // but keeps the claim button. A card with the alarm set shows the single text and the buy
    // button.
    void resetMonthCardInfo() {
        const MonthCard* card = MonthCardManager::Get()->getOneMonthCard();
        // Leaves before any control is touched, so what was shown before stays.
        if (!card || card->card_id == 0) return;
        card_id_ = card->card_id;
        const bool showsDays = !card->is_alarm && card->day_count != 0;
        setVisible("getRewardContainer", showsDays);
        setVisible("allText", !showsDays);
        setVisible({"getRewardLabel", "getRewardBt"}, !card->is_alarm);
        setVisible({"buyCardLabel", "buyCardBt"}, card->is_alarm);
        if (showsDays) {
            label("text1").setString(localized("M_MONTHCARD_TIPS1", card->diamond_amount));
            // Padded to two digits: 5 days read "05".
            label("text2").setString(fillText("%02d", {card->day_count}));
        } else {
            label("allText").setString(card->is_alarm ? localized("M_MONTHCARD_NONE")
                                                      : localized("M_MONTHCARD_TIPS4", card->diamond_amount));
        }
    }

    void onCardChanged() {
        // The card may be gone by now. The screen then closes, and the return keeps the refresh
        // and the animation from running on a closing layer.
        if (!MonthCardManager::Get()->hasMonthCard()) return destroy();
        resetMonthCardInfo();
        resetAction();
    }

    // Replays the entrance: the layer drops to a tenth of its size and grows back to full size in
    // 0.3 seconds.
    void resetAction() {
        layer()->setScale(0.1f, 0.1f);
        layer()->runAction(scaleTo(0.3f, 1, 1));
    }

    void buy() {
        showUILayerByTag(UITagTable::ChargeLayer, true);
        destroy();
    }

    // Just the player's own closing clicks and lets the next waiting screen appear; after any
    // other way both are left out.
    void onClosed(CloseWay way) override {
        if (way != kByPlayer) return;
        playSound(SOUND_CLICK);
        XLogicManager::sharedManager()->notifyShowNextAppearUI();
    }

    int card_id_ = 0;  // of the card that is shown
};

const ScreenStyle MonthCardRewardLayer::style{.tag = UITagTable::MonthCardRewardLayer,
                                              .file = "MonthCardRewardUI",
                                              .layout = "MonthCardRewardLayout",
                                              .zOrder = 10,
                                              .onStack = true,
                                              .showsChatAfter = kByPlayer};

const Route route{UITagTable::MonthCardRewardLayer, [] { openScreen<MonthCardRewardLayer>(); }};
}  // namespace
