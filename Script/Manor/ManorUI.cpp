/*
 * Runs the garden screen, where the player unlocks plots, waits out or pays off their cooldowns,
 * and hunts or collects inside one. A tap goes to DoManor, which remembers the plot and then
 * enters it, offers to cut its cooldown or asks to unlock it, depending on plots_ and
 * expand_index. Requests go to the server, and its grants come back through the free functions
 * after the class, which find the open screen and bring that state up to date. Those functions
 * name a plot by its position, while the screen counts plots from 1, so the two are converted at
 * the border.
 */
#include "Script/Manor/ManorUI.h"

#include <algorithm>
#include <array>

#include "Script/Common/Kit.h"
#include "Script/Common/letterCase.h"
#include "Script/Manor/ManorPlots.h"
#include "host/services/UserData.h"

namespace {
// DoManor compares with <, so under this value an open plot still counts as one whose cooldown can
// be cut, while no plot matches the one to unlock.
constexpr int kNoPlotToUnlock = 100;  // beyond all plots
// Plot n uses entry n - 1, so each plot counts down under a timer of its own.
constexpr int kTimers[kManorPlots] = {TIMER_MANOUR_1, TIMER_MANOUR_2, TIMER_MANOUR_3, TIMER_MANOUR_4, TIMER_MANOUR_5};

void showMoney(const Controls& layout) {
    showCoinsAndDiamonds(layout, "garden_number_coin_inall", "garden_number_diamond_inall");
}

// It is the picture without "_selected" that shows the plot's own level.
void setupCharacterLevel_Scene(const Controls& scene, int plotLevel) {
    // Level 1 is e and level 5 is a. At level 2, garden_icon_d appears with the frame ending in
    // _D_CLICKED and garden_icon_d_selected is hidden; for the other four letters the "_selected"
    // picture appears with the plain frame.
    constexpr std::string_view kLetters = "edcba";  // of the levels from 1
    // Outside 1 to 5 there is no letter to look up, and the pictures stay as they were.
    if (plotLevel < 1 || plotLevel > std::ssize(kLetters)) return;
    for (char letter : kLetters) {
        const bool isOwn = letter == kLetters[plotLevel - 1];
        const std::string first = std::string("garden_icon_") + letter, second = first + "_selected";
        const std::string frame = "map_ui_system_icon_FRAME_ICON_GARDEN_" + upperCase({letter});
        scene.picture(isOwn ? first : second).setSprite(frameOf(KICON_BIN, isOwn ? frame + "_CLICKED" : frame));
        scene.setVisible(first, isOwn);
        scene.setVisible(second, !isOwn);
    }
}

class ManorUI : public Screen {
public:
    static const ScreenStyle style;

    // Empty for a position that belongs to no plot, and for a plot whose scene this screen hasn't
    // filled yet.
    std::optional<ManorBaseInfo> shownYield(int position) {
        const auto plot = plotAtPosition(position);
        return plot ? stateOf(*plot).shownYield : std::nullopt;
    }

    // Goes by the server's grant alone and doesn't look for the plot's record. Unlocking plot 3
    // makes it enterable at once and moves the offer to plot 4; after the last plot expand_index
    // stays at kNoPlotToUnlock.
    void plotUnlocked(int position) {
        expand_index = kNoPlotToUnlock;
        if (const auto plot = plotAtPosition(position)) {
            showOpen(*plot, true);
            hideLock(*plot);
            letEnter(*plot);
            if (*plot < kManorPlots) offerToUnlock(*plot + 1);
        }
        showBalances();
    }

    // Sets just the flag: the next tap enters the plot, and the countdown, which goes on, finds
    // the flag and changes the caption through letEnter.
    void cooldownCut(std::optional<int> named) {
        const int position = named.value_or(currentPosition());
        if (openPlotAt(position))  // the caption follows with the countdown's next report
            stateOf(*plotAtPosition(position)).enterable = true;
        showBalances();
    }

    void plotWorked(int position) {
        showScene(false);
        // Must come before the board is set up, because initCDTime sets this flag when no time is
        // left but never clears it. Done afterwards, it would shut a plot that has no cooldown.
        if (const auto plot = plotAtPosition(position)) stateOf(*plot).enterable = false;
        setupManorABoardUp();
        freshEnterTimes();
    }

    // turnManorScene tests this copy and not UserData, so whatever changes the number of entries
    // has to lead here.
    void freshEnterTimes() {
        enter_times = UserData::GetUserInfo().m_enterManorTimes;
        label("garden_number_remainTime").setString(std::to_string(enter_times));
    }

    // Serves both the entering of a plot and a rise of its level while the scene is open. Without
    // a record for the plot only the balances are renewed.
    void fillScene() {
        showMoney(scene_);
        const ItemRecord* plot = openPlotAt(currentPosition());
        if (!plot) return;
        const ManorBaseInfo& yield = plot->m_manorBaseInfo;
        // A copy, so that shownYield still answers with what the player saw after the record has
        // changed.
        stateOf(l_index).shownYield = yield;
        scene_.label("garden_hunt_coin_number").setString(std::to_string(yield.hurtGetCoin));
        scene_.label("garden_collect_exp_number").setString(std::to_string(yield.pickGetExp));
        setupCharacterLevel_Scene(scene_, plot->itemLevel);
    }

private:
    struct PlotState {
        bool enterable = false;
        bool counted = false;  // a countdown has been started for it
        int remaining = 0;     // seconds of its cooldown
        std::optional<ManorBaseInfo> shownYield;
    };
    // Plots count from 1 and the array from 0; a plot outside 1 to kManorPlots must not get here.
    PlotState& stateOf(int plot) { return plots_[plot - 1]; }
    int currentPosition() const { return positionOfPlot(l_index); }
    Label& captionOf(int plot) { return label(numbered("garden_text_collect", plot)); }

    void InitLayer() override {
        onClick("manorUIA_CloseBtn", [this] { destroy(); });
        onTap("garden_btn_buytime", [this] { OnBuyCounts(); });
        // The grid and the button of a plot do the same. The number is captured by value, as the
        // loop variable is gone when the tap comes.
        for (int plot = 1; plot <= kManorPlots; ++plot)
            for (const char* buttons : {"garden_grid_col", "garden_btn_click"})
                onTap(numbered(buttons, plot), [this, plot] { DoManor(plot); });
        showCaptions(*this, {{"garden_text_title", "M_GARDEN_TITLE"},
                             {"garden_text_buytime", "M_GARDEN_BUYTIME"},
                             {"garden_text_remainTime", "M_GARDEN_REMAINTIME"}});
        // Has to precede showBalances, which writes into scene_ as well.
        initScene();
        setupManorABoardUp();
        showBalances();
    }

    void initScene() {
        scene_ = loadLayout("ManorB", "ManorB", false);
        onTap(scene_.button("manorUIB_CloseBtn"), [this] { showScene(false); });
        // The position is worked out at the tap and not here, so one handler serves whichever plot
        // was entered last.
        onTap(scene_.button("garden_hunt_btn"), [this] { sendManorOptReq(currentPosition(), ManorOperation::hunt); });
        onTap(scene_.button("garden_collect_btn"),
              [this] { sendManorOptReq(currentPosition(), ManorOperation::collect); });
        onTap(scene_.button("garden_button_update_btn"),
              [this] { offer("Dailytask_4011_Name", static_cast<double>(plotLevelUpPrice()), sendWarmSportLvUpReq); });
        showCaptions(scene_, {{"garden_text_title", "M_GARDEN_EVENT_TITLE"},
                              {"garden_text_update", "M_GARDEN_UPGRADE_LEVEL"},
                              {"garden_text_level", "M_GARDEN_LEVEL"}});
        showPictureFile(scene_.picture("garden_pic_hunt"), "UI/ui_garden_hunt.png");
        showPictureFile(scene_.picture("garden_pic_collect"), "UI/ui_garden_collect.png");
    }

    // The list and the scene take turns: showing one hides the other.
    void showScene(bool shown) {
        setLayoutVisible(!shown);
        scene_.setLayoutVisible(shown);
    }

    void showBalances() {
        showMoney(*this);
        showMoney(scene_);
        freshEnterTimes();
    }

    // The boards come first, since setBoardUnlock shows the lock button of a locked plot and
    // offerToUnlock must then hide it for one of them. With plots 1 and 2 open, plot 3 becomes
    // expand_index, and a tap on 4 or 5 does nothing.
    void setupManorABoardUp() {
        for (int plot = 1; plot <= kManorPlots; ++plot) setBoardUnlock(plot);
        if (!openPlotAt(positionOfPlot(1))) {  // the first is the hero's before the server has a record of it
            showOpen(1, true);
            return letEnter(1);
        }
        expand_index = kNoPlotToUnlock;
        for (int plot = 2; plot <= kManorPlots; ++plot)
            if (!openPlotAt(positionOfPlot(plot))) return offerToUnlock(plot);
    }

    // A plot that has no open record and isn't locked either keeps its present look.
    void setBoardUnlock(int plot) {
        if (const ItemRecord* record = openPlotAt(positionOfPlot(plot))) {
            showOpen(plot, true);
            hideLock(plot);
            initCDTime(record->amount, plot);
        } else if (isPlotLocked(plot)) {
            showOpen(plot, false);
            captionOf(plot).setString(localized("M_GARDEN_OPEN"));
        }
    }

    void showOpen(int plot, bool open) {
        showPictureFile(picture(numbered("garden_pic_col", plot)),
                        open ? "UI/ui_garden_light.png" : "UI/ui_garden_dark.png");
        setVisible(numbered("garden_button_lock", plot), !open);
    }

    void hideLock(int plot) {
        if (plot > 1) setVisible(numbered("garden_lock_collect", plot), false);
    }

    // Hides just the lock button: the picture stays dark and garden_lock_collect stays in place
    // until plotUnlocked or setBoardUnlock removes it.
    void offerToUnlock(int plot) {
        expand_index = plot;
        setVisible(numbered("garden_button_lock", plot), false);
    }

    void letEnter(int plot) {
        stateOf(plot).enterable = true;
        captionOf(plot).setString(localized("M_GARDEN_ENTER"));
    }

    // With an end of 1000 and a server time of 940, 60 seconds remain. With an end of 900 the
    // difference of -40 becomes 0, the plot is enterable at once, and the countdown is given 940
    // instead of a moment that has passed.
    void initCDTime(int64_t endTime, int plot) {
        // A tap may come before the countdown's first report, and must find the plot as it is.
        const int64_t left = std::max<int64_t>(minus(endTime, serverTime()), 0);
        stateOf(plot).remaining = toInt(left);
        if (left == 0) stateOf(plot).enterable = true;
        if (!std::exchange(stateOf(plot).counted, true))  // later the caption waits for the countdown's report
            captionOf(plot).setString(durationText(left));
        countdown(kTimers[plot - 1], std::max(endTime, serverTime()), [this, plot](int remaining) {
            PlotState& state = stateOf(plot);
            // DoManor computes the price of a cut from this value, so it has to follow the
            // countdown. Once the plot is enterable the value no longer matters.
            if (!state.enterable) state.remaining = remaining;
            if (state.enterable || remaining == 0) return letEnter(plot);
            captionOf(plot).setString(durationText(remaining));
        });
    }

    void DoManor(int plot) {
        // Must come first: currentPosition, and with it the offers and the scene, reads l_index.
        l_index = plot;
        if (stateOf(plot).enterable)
            turnManorScene();
        else if (plot < expand_index && openPlotAt(currentPosition()))
            offer("M_SKIP_CD", computeEnterManorDimand(stateOf(plot).remaining), sendExchangeParameterReq_Manor);
        else if (plot == expand_index)
            askToUnlock(plot);
    }

    // Without entries the list stays in view, and the player is told so.
    void turnManorScene() {
        if (enter_times <= 0) return tell("M_GARDEN_NOTIME");
        showScene(true);
        fillScene();
        showBalances();
    }

    // The balance is checked before the price is put to the player, so the request to unlock can't
    // follow from a balance that was already too small.
    void askToUnlock(int plot) {
        const int price = plotUnlockPrice(plot);
        if (UserData::GetDiamond() < price) return ::ask(localized("S_Gh_Diamond_Content"), nullptr);
        askToPay(localized("M_GARDEN_OPENNEED"), price, [plot] { sendAddManorReq(plot); });
    }

    void OnBuyCounts() {
        const auto price = manorEntryPrice();
        if (!price) return tell("M_GARDEN_BUYTIME_MAX");
        // Price and position are those of the moment of asking. If the price was 10 then and is 20
        // at the answer, nothing is sent and the question is put again with 20.
        askToPay(localized("M_GARDEN_BUY_TIME_NEED"), *price, [this, price, position = currentPosition()] {
            if (manorEntryPrice() != price) return OnBuyCounts();  // each purchase has a price of its own
            sendExchangeParameterBuyManorTimesReq_Manor(position);
        });
    }

    // The position is fixed when the question appears, so the answer concerns that plot even if
    // l_index changes meanwhile.
    void offer(const char* question, double diamonds, void (*send)(int position)) {
        askToPay(localized(question), diamonds, [send, position = currentPosition()] { send(position); });
    }

    Controls scene_;  // the screen's own layout is the list
    std::array<PlotState, kManorPlots> plots_;
    int l_index = 1;                     // the plot last tapped
    int expand_index = kNoPlotToUnlock;  // the plot that may be unlocked next
    int enter_times = 0;                 // entries left
};

const ScreenStyle ManorUI::style{.tag = UITagTable::ManorUI,
                                 .file = "ManorA",
                                 .layout = "ManorA",
                                 .onStack = true,
                                 .hidesChat = true,
                                 .showsChatAfter = kByPlayer | kByEvent,
                                 .closesOn = ClosesOn::layerCloseAndDisconnect};

void openManorUI() { openScreen<ManorUI>(); }
}  // namespace

void onManorPlotUnlocked(int position) {
    if (auto garden = findScreen<ManorUI>()) garden->plotUnlocked(position);
}

void onManorCooldownCut(std::optional<int> position) {
    if (auto garden = findScreen<ManorUI>()) garden->cooldownCut(position);
}

void onManorEntriesBought() {
    if (auto garden = findScreen<ManorUI>()) garden->freshEnterTimes();
}

void onManorPlotWorked(int position) {
    if (auto garden = findScreen<ManorUI>()) garden->plotWorked(position);
}

void onManorPlotRaised() {
    if (auto garden = findScreen<ManorUI>()) garden->fillScene();
}

// The yields are kept in the screen itself, so there is no answer while it is closed.
std::optional<ManorBaseInfo> shownManorYield(int position) {
    const auto garden = findScreen<ManorUI>();
    return garden ? garden->shownYield(position) : std::nullopt;
}

BRIDGE_FUNCTION(openManorUI);
BRIDGE_FUNCTION_AS("ManorUI.CreateLayer", [] {});  // a host that asks for the garden in this way gets none
