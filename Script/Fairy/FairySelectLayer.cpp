/*
 * Lets the player pick companions from a list, under rules set by the mode. Opening clears the
 * shared selection and stores the mode, and after a short delay the list is built and the
 * preselected companions are ticked. Taps, group switches and the preselection all pass through
 * SelectItem, which keeps the limit and keeps the ticks and the selection in step. The choice then
 * leaves by callback and broadcast, or in rebirth and decompose mode goes to a dialog of its own.
 */
#include "Script/Fairy/FairySelectLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyDecomposeLayer.h"
#include "Script/Fairy/FairyRebirthLayer.h"
#include "Script/Fairy/FairySelectListItem.h"
#include "Script/PeakArena/FairyTroop.h"
#include "host/services/ScreenStack.h"
#include "host/services/Unlocks.h"

namespace {
using Mode = FairySelectMode;

// Holds positions in the order of picking. Only listed companions get in, which the lookups by
// position rely on.
RunState<std::vector<int>> selection;  // outlives the picker, and a logout

// A switch that selects all listed companions, or all of one quality.
struct GroupToggle {
    Mode::Kind kind;
    const char* control;
    // Empty means companions of each quality.
    std::optional<int> quality;
    bool covers(const FairySelectListItem& item) const {
        return !quality || getFairyQualityById(item.fairyId) == quality;
    }
};
constexpr GroupToggle kGroupToggles[] = {{Mode::rebirth, "rebirthAllBt", {}},
                                         {Mode::decompose, "decomposeThreeStarBt", 3},
                                         {Mode::decompose, "decomposeFourStarBt", 4},
                                         {Mode::decompose, "decomposeFiveBt", 5}};

// The modes that hand the choice to a dialog in place of the broadcast.
struct HandOver {
    Mode::Kind kind;
    const char *container, *title, *button, *nothingChosen;
    void (*openDialog)(std::vector<int> positions);
};
constexpr HandOver kHandOvers[] = {{Mode::rebirth, "rebirthContainer", "M_FAIRY_REBIRTH_TITLE1", "rebirthBt",
                                    "M_CHOOSE_REBIRTH", openFairyRebirthLayer},
                                   {Mode::decompose, "decomposeContainer", "M_FAIRY_REBIRTH_TITLE2", "decomposeBt",
                                    "M_CHOOSE_DECOMPOSE", openFairyDecomposeLayer}};

class FairySelectLayer : public Screen {
public:
    static const ScreenStyle style;

    // Until the list is built, the latest opener replaces the callback, even with an empty one.
    // After that only an empty one replaces it.
    void setMode(const Mode& mode, const std::vector<int>& preselected, FairysChosen onChosen) {
        mode_ = mode;
        preselected_ = preselected;
        // A list that is built may hold companions that a later opener must not get, so that one can't claim the
        // choice. A pick for the host still ends the claim of the first.
        if (!isBuilt_ || !onChosen) onChosen_ = std::move(onChosen);
    }

private:
    void InitLayer() override {
        constexpr float kBuildDelay = 1.2f;  // so that the screen shows before its long list is made
        // The selection of the previous picker is still there and would otherwise count towards
        // this one.
        selection->clear();
        onTap("closeBt", [this] { closeWithClick(); });
        onTap("chooseBt", [this] { confirm(); });
        // All three start hidden; showModeControls brings back what the mode needs.
        setVisible({"rebirthContainer", "decomposeContainer", "expeditionContainer"}, false);
        PushOneWaitingLayer("fairySelect");
        after(kBuildDelay, [this] { build(); });
    }

    void onClosed(CloseWay) override {
        // Before the build the waiting layer is still up and has to go with the picker. Later
        // build has already removed it.
        if (!isBuilt_) WaitingLayerManager::Get()->clearMessages();
    }

    // The list has to stand before the preselection is applied, because SelectItem passes over
    // positions that aren't listed. Each position should occur there once: in {5, 5} the second
    // would deselect the first again.
    void build() {
        isBuilt_ = true;
        showFairys();
        showModeControls();
        for (int pos : preselected_) SelectItem(pos);
        WaitingLayerManager::Get()->clearMessages();
    }

    void showFairys() {
        for (const FairySelectListItem& item : addFairySelectItems(list("fairyItemList"), mode_, preselected_)) {
            items_.emplace(item.pos, item);
            // The handler keeps the position and looks the item up in items_, as the loop's own
            // item doesn't outlive the loop.
            for (Button* control : item.controls) onTap(*control, [this, pos = item.pos] { tapped(items_.at(pos)); });
        }
    }

    void showModeControls() {
        setVisible("expeditionContainer", mode_.kind == Mode::expedition || mode_.kind == Mode::manorWar);
        // Capturing a reference is fine here, as it refers to an entry of the static table and not
        // to a local.
        for (const GroupToggle& toggle : kGroupToggles)
            if (toggle.kind == mode_.kind) onTap(toggle.control, [this, &toggle] { flip(toggle); });
        for (const HandOver& handOver : kHandOvers) {
            if (handOver.kind != mode_.kind) continue;
            setVisible(handOver.container, true);
            // Without the choose button these modes end through hand, so neither callback nor
            // broadcast follows.
            setVisible({"chooseBt", "chooseLabel"}, false);
            label("titleLabel").setString(localized(handOver.title));
            onTap(handOver.button, [this, &handOver] { hand(handOver); });
        }
    }

    void tapped(FairySelectListItem& item) {
        if (!item.row.isInView()) return item.setItemStatus(item.isSelectFlag);  // the touch may have changed its look
        TutorialsManager::Get()->HandleOneEvent(item.name, 1);
        SelectItem(item.pos);
    }

    // Switches one companion over. Deselecting comes first, so it works even when the limit is
    // reached. With a limit of 4, a fifth pick only brings a message; without a limit set, select
    // replaces the previous pick.
    void SelectItem(int pos) {
        const auto listed = items_.find(pos);
        if (listed == items_.end()) return;
        FairySelectListItem& item = listed->second;
        if (item.isSelectFlag)
            deselect(item);
        else if (mode_.kind == Mode::expedition && item.isAway)
            return tell("FAIRY_SELECTERLAYER_TIP1");
        else if (mode_.multiSelectNum && std::ssize(*selection) >= *mode_.multiSelectNum)
            tell("FAIRY_SELECTERLAYER_TIP2");
        else
            select(item);
        if (mode_.kind == Mode::expedition) showExpeditionSelectedNum();
    }

    // With no limit set, only one companion may be chosen, so the earlier pick is dropped first.
    // The loop ends because deselect erases the position it is given.
    void select(FairySelectListItem& item) {
        while (!mode_.multiSelectNum && !selection->empty()) deselect(items_.at(selection->back()));
        selection->push_back(item.pos);
        item.setItemStatus(true);
    }

    void deselect(FairySelectListItem& item) {
        item.setItemStatus(false);
        // The group is no longer complete, so its switch goes off, while its other companions stay
        // selected. Dropping one of quality 4 in decompose mode turns off only the four-star
        // switch.
        for (const GroupToggle& toggle : kGroupToggles)
            if (toggle.kind == mode_.kind && toggle.covers(item)) setToggle(toggle, false);
        std::erase(*selection, item.pos);
    }

    void flip(const GroupToggle& toggle) {
        // A switch that was never used has no entry yet; the map creates it as false, so the first
        // flip turns it on.
        const bool on = !togglesOn_[&toggle];
        setToggle(toggle, on);
        // Only companions whose state differs are passed on, since SelectItem toggles and would
        // deselect those already chosen.
        for (const auto& [pos, item] : items_)
            if (item.isSelectFlag != on && toggle.covers(item)) SelectItem(pos);
    }

    void setToggle(const GroupToggle& toggle, bool on) {
        togglesOn_[&toggle] = on;
        button(toggle.control).setSelected(on);
    }

    void showExpeditionSelectedNum() {
        // Reads the limit without a test, so expedition mode must set one. Three chosen out of
        // five shows as "3/5".
        label("expeditionCountLabel")
            .setString(localized("FAIRY_SELECTERLAYER_TIP3") +
                       fillText("%d/%d", {selection->size(), *mode_.multiSelectNum}));
    }

    // A peak arena troop may be empty but may not hold the same companion twice; the other modes
    // need at least one. A failed check leaves the picker open with its selection.
    void confirm() {
        const bool isTroop = mode_.kind == Mode::peakArena;  // which may be empty
        if (isTroop && G_checkHasSameFairyInOneTroop(*selection)) return tell("M_TOP_PVP_NOSAME");
        if (!isTroop && selection->empty()) return tell("FAIRY_SELECTERLAYER_TIP");
        destroy();
        // The callback gets a copy, so a picker opened from within it, which clears the selection,
        // doesn't change what was handed over. The broadcast follows with or without a callback.
        if (onChosen_) onChosen_(getSelectedFairys());
        NotificationCenter::defaultCenter()->broadcast(GM_FAIRY_SELECT_DONE);
    }

    void hand(const HandOver& handOver) {
        if (selection->empty()) return tell(handOver.nothingChosen);
        // The dialog receives its own copy of the positions and so doesn't depend on the picker,
        // which closes next.
        handOver.openDialog(*selection);
        closeWithClick();
    }

    Mode mode_;
    std::vector<int> preselected_;
    FairysChosen onChosen_;
    std::map<int, FairySelectListItem> items_;  // by position
    // Keyed by the address of the entry in kGroupToggles.
    std::map<const GroupToggle*, bool> togglesOn_;
    // Decides in setMode whether a new callback is accepted, and in onClosed whether the waiting
    // layer is still to be removed.
    bool isBuilt_ = false;
};

const ScreenStyle FairySelectLayer::style{.tag = UITagTable::FairySelectLayer,
                                          .file = "fairySelectUI",
                                          .layout = "FairySelectLayout",
                                          .zOrder = 10,
                                          .closesOn = ClosesOn::nothing};

void qorCloseFairySelectLayer() {
    // Closes without a broadcast, and does nothing if no picker is open.
    if (auto picker = findScreen<FairySelectLayer>()) picker->closeWithClick();
}
}  // namespace

void openFairySelectLayer(const FairySelectMode& mode, const std::vector<int>& preselected, FairysChosen onChosen) {
    if (auto picker = openScreen<FairySelectLayer>()) picker->setMode(mode, preselected, std::move(onChosen));
}

// Closing the picker without confirming doesn't empty the selection; the next opening does.
std::vector<int> getSelectedFairys() { return *selection; }

BRIDGE_FUNCTION(qorCloseFairySelectLayer);
