/*
 * Shows a turntable and carries a spin from the tap to the prize. judgeSpin judges the tap; draw
 * then starts the marker and sends the request, and timed steps move the marker while the reply
 * sets the prize it is to stop on. Drawn prizes wait in a list until the marker has ended, or are
 * shown at once if it already has. Replies with prices and counts refresh the labels and the
 * numbers by which the next tap is judged. openLotteryUI settles the activity before it replaces a
 * turntable that is open.
 */
#include "Script/Operation/lotteryUI.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Operation/ActivityMsg.h"
#include "Script/Operation/LotteryTexts.h"
#include "Script/Operation/LotteryWheel.h"
#include "Script/Operation/Spin.h"
#include "Script/Operation/Turntable.h"
#include "host/services/UserData.h"

namespace {
constexpr int kFairyAttribute = 71;  // asked for with the companion turntable

std::vector<ItemPair> prizesOf(const Message& rewardList) { return readItems(rewardList.messages("rewards")); }

// A prize whose id has no name gives no text, and the callers then leave it out of the messages
// and the feed.
std::optional<std::string> prizeText(ItemPair prize) {
    const std::string name = prizeName(prize.id);
    return name.empty() ? std::nullopt : std::optional(name + "X" + std::to_string(prize.count));
}

class LotteryLayer : public Screen {
public:
    static const ScreenStyle style;

    LotteryLayer(Turntable turntable, const Activity& activity)
        : turntable_(turntable), activity_(activity), settings_(activity.turntable) {}

private:
    void InitLayer() override {
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onTap("BUTTON_PLAY", [this] { buttonAction(false); });
        onTap("BUTTON_PLAYMANYTIME", [this] { buttonAction(true); });
        showPictureFile(picture("PIC_AREA"), "UI/ui_pic_lottery.png");
        if (const auto& period = activity_.period)
            label("TEXT_TIME").setString(period->startdate + "-" + period->enddate + "   ");
        // The steps and the reply handlers use wheel_ without a check, so it has to be built
        // before listen() registers them.
        wheel_.emplace(*this, activity_.cells, settings_.effectId);
        showLotteryExplanation(list("info_list"), activity_.explanation);
        ShowDiamond();
        consusmerLabelUpdate();
        listen();

        // Compares by range, since chooseTurntable may have settled on a later row than the first
        // of the kind.
        if (turntable_.id >= lotteryUI::fairyLotteryID)
            send_message("CSAttributesReq", {{"keys", std::vector{kFairyAttribute}}});
        const auto [oneSpin, tenSpins, coin] = turntable_.priceIds;
        // Sent after listen(), so that onPrices is in place for the answer. Until that comes both
        // prices are unset, and judgeSpin answers nothing to either button.
        send_message("CSExchangeParameterListReq", {{"ids", std::vector{oneSpin, tenSpins, coin}}});
    }

    void listen() {
        onMessage("CSActivityListRsp", [this](const Message& list) { return onActivities(list); });
        onMessage("CSGetActivityRewardRsp", [this](const Message& reply) { return onDrawn(reply); });
        onMessage("CSUpdateActivityInfoRsp", [this](const Message& list) { return onActivities(list); });
        onMessage("CSDelActivityInfoRsp", CSDelActivityInfoRspCallBack);
        onMessage("CSNotifyRewardToOtherRsp", [this](const Message& news) { return onOthersPrize(news); });
        onMessage("CSAttributesRsp", [](const Message&) {});  // the answer is taken, and not used
        onMessage("CSExchangeParameterListRsp", [this](const Message& reply) { onPrices(reply); });
        onEvent(GM_ATTR_SP_DIAMOND_UPDATE, [this] {
            if (layer() == G_CurLayerInstance()) ShowDiamond();
        });
    }

    void ShowDiamond() { label("NUMBER_DIAMOND_INALL").setString(std::to_string(UserData::GetDiamond())); }

    // With 1 spin taken, 3 free and a limit of 20, the labels tell of 19 left and 2 free, and the
    // price is hidden. From the third spin on, the price takes the place of the free spins.
    // Without a count of spins taken, the labels stay as they are.
    void consusmerLabelUpdate() {
        if (!activity_.revc_reward_times) return;
        const int64_t taken = *activity_.revc_reward_times, freeSpins = minus(settings_.freetime, taken);
        if (activity_.time_limit)
            label("NUM_REMAINTIME").setString(std::to_string(minus(*activity_.time_limit, taken)));
        if (const auto text = guaranteeText(settings_, taken)) label("TEXT_NUMBER").setString(*text);
        if (freeSpins > 0) label("TEXT_COST1").setString(localized("M_TURNTABLE_TITLE_1", freeSpins));
        setVisible("TEXT_COST1", freeSpins > 0);
        setVisible({"TEXT_COST", "NUMBER_COST", "ICON_COST"}, freeSpins <= 0);
    }

    bool onActivities(const Message& list) {
        // The counts have to be stored first, because the labels and the menu's flags are worked
        // out from the activities.
        storeSpinCounts(list);
        consusmerLabelUpdate();
        checkFairyTipIcon();
        return true;
    }

    void onPrices(const Message& reply) {
        for (const Message entry : reply.messages("prices")) {
            // An incomplete entry is passed over, so that a price known from before stays in
            // force.
            if (!entry.has("id") || !entry.has("price")) continue;
            const int64_t id = entry.number("id"), price = entry.number("price");
            if (id == turntable_.priceIds.oneSpin) {
                prices_.normal_diamond_cost = price;
                label("NUMBER_COST").setString(std::to_string(price));
            } else if (id == turntable_.priceIds.tenSpins) {
                prices_.ten_diamond_cost = price;
                label("NUMBER_COSTMANYTIME").setString(std::to_string(price));
            }
        }
    }

    void buttonAction(bool tenSpins) {
        // While the marker runs, both buttons are dead. Only step() resets spin_, when the run has
        // ended.
        if (spin_) return;
        const SpinVerdict verdict = judgeSpin(activity_, settings_, prices_, tenSpins);
        // Takes the choice of ten by value, so that it can still be called after this function,
        // and the verdict with it, is gone.
        auto go = [this, ten = verdict.tenSpins] { draw(ten); };
        switch (verdict.step) {
            case SpinVerdict::nothing:
                return;
            case SpinVerdict::refuse:
                return ShowMessage(verdict.text);
            case SpinVerdict::confirm:
                return askToPay(verdict.text, static_cast<double>(verdict.price), go);
            case SpinVerdict::spin:
                return go();
        }
    }

    void draw(bool tenSpins) {
        Fields request{{"activity_id", turntable_.id}};
        if (tenSpins) request.add("param", std::vector{kManySpins});
        startMove();  // first, so that the reply finds the wheel running
        sendAndWait("CSGetActivityRewardReq", request);
    }

    void startMove() {
        if (spin_) return;
        spin_.emplace();
        // The target of the last run must go, or the marker could stop on the old prize before the
        // new reply is in.
        bingoitem_.reset();
        after(spin_->interval(), [this] { step(); });
    }

    // Each call moves the marker one cell and books the next call, so the chain ends by itself
    // with the last step. The first wait is 10 units of 0.04 s, which is 0.4 s.
    void step() {
        wheel_->moveMarker();
        // The marker has moved already, so the test is about the cell just reached. Without a
        // reply it counts as off the prize. Once it is on the prize in the second half of the run,
        // ten more cells, a full lap, bring it back there.
        spin_->step(bingoitem_ && wheel_->markerIsOn(*bingoitem_));
        if (!spin_->hasEnded()) {
            after(spin_->interval(), [this] { step(); });
            return;
        }
        // Cleared before anything is shown. If the reply is still out, the run ends in silence,
        // and onDrawn, finding spin_ empty, shows the prizes itself.
        spin_.reset();
        if (!bingoitem_) return;
        wheel_->blinkMarker();
        showGetItem();
    }

    bool onDrawn(const Message& reply) {
        if (!reply.flag("is_succ")) {
            ShowMessage("Failed to claim reward.");
            // Cuts the run down to ten more cells. With no prize set, step() then ends it without
            // a blink.
            if (spin_) spin_->beginLastLap();
            return true;
        }
        for (const ItemPair& prize : prizesOf(reply.message("rewards"))) {
            ListRewards_.push_back(prize);
            // Of an ordinary, a grand and another ordinary prize the second is kept: once the
            // target is a grand prize, no later one replaces it.
            if (!bingoitem_ || !wheel_->isGrandPrize(*bingoitem_)) bingoitem_ = prize;
        }
        if (!spin_) showGetItem();  // it came too late for the wheel
        return true;
    }

    void showGetItem() {
        // Empties the list while taking it, so that no prize is shown twice.
        const std::vector<ItemPair> prizes = std::exchange(ListRewards_, {});
        feed_.makeRoomFor(prizes.size());
        for (const ItemPair& prize : prizes)
            if (const auto text = prizeText(prize)) {
                feed_.add("You ", "have received " + *text);
                ShowMessage("You have received " + *text);
            }
        feed_.show(list("BUTTONAREA_LIST"));
        if (std::ranges::any_of(prizes, [this](ItemPair prize) { return wheel_->isGrandPrize(prize); }))
            wheel_->celebrateGrandPrize();
    }

    bool onOthersPrize(const Message& news) {
        // News that names no activity is taken as belonging to this turntable.
        if (news.has("activity_id") && news.number("activity_id") != turntable_.id) return false;
        for (const ItemPair& prize : prizesOf(news.message("reward")))
            if (const auto text = prizeText(prize)) feed_.add(news.text("player_name"), " had obtained " + *text);
        feed_.show(list("BUTTONAREA_LIST"));
        return true;
    }

    const Turntable turntable_;
    // Not owned: the activity must stay in place as long as the screen is open. Its counts are
    // read anew at each tap, while the settings are a copy.
    const Activity& activity_;
    const TurntableSettings settings_;  // as they were at the opening, like the cells
    SpinPrices prices_;
    std::optional<LotteryWheel> wheel_;
    std::optional<Spin> spin_;           // while the marker runs
    std::optional<ItemPair> bingoitem_;  // where it is to stop: the grand prize, else the last prize drawn
    std::vector<ItemPair> ListRewards_;  // drawn, and not yet shown
    PrizeFeed feed_;
};

const ScreenStyle LotteryLayer::style{.tag = UITagTable::lotteryUI,
                                      .file = "lotteryUI",
                                      .layout = "lotteryUIPanel",
                                      .onStack = true,
                                      .showsChatAfter = kByPlayer | kByBroadcast,
                                      .watchesForTheRun = true};

// Both routes lead to the same layer with its single tag; only the id handed over tells the kinds
// apart.
const Route normalRoute{UITagTable::lotteryUI, [] { openLotteryUI(lotteryUI::normalLotteryID); }};
const Route fairyRoute{UITagTable::lotteryFairyUI, [] { openLotteryUI(lotteryUI::fairyLotteryID); }};
}  // namespace

void openLotteryUI(std::optional<int> lotteryId) {
    const Turntable turntable = chooseTurntable(lotteryId);
    const Activity* activity = findActivity(turntable.id);
    // Comes before the close, so that a turntable already open stays when the wanted one has no
    // activity.
    if (!activity) return ShowMessage("Will open soon");
    closeScreen<LotteryLayer>();  // both kinds share the screen
    openScreen<LotteryLayer>(turntable, *activity);
}
