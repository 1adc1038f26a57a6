/*
 * Rolls new attribute bonuses for a companion, for drugs or diamonds, and lets the player keep or
 * drop them. train asks for a roll, onRolled stores it and shows it beside the current bonuses,
 * decide sends the answer, and onDecided takes the bonuses over or discards them. The open roll
 * lives in the run state, so closing the screen doesn't lose it: when the same companion is shown
 * again, the choice is offered again. While it is open, the panel swaps the train and close
 * buttons for save and cancel.
 */
#include "Script/FairyLayer/FairyTrainLayer.h"

#include "Script/BuyDiamond/PayHintLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairySighting.h"
#include "Script/FairyLayer/FairyMgr.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/UserData.h"

namespace {
constexpr int kDrugPrice = 21299, kDiamondPrice = 21300;  // rows of ExchangeParameter

// One of the four ways to train, which pairs a button with the server's number, a price and a
// count of rounds.
struct TrainKind {
    int button, trainLv;  // the server numbers the middle two the other way round
    int priceRow, rounds;
    const char* costLabel;

    // The price of one round times the rounds, so ten rounds at 3 cost 30.
    int64_t cost() const { return times(priceOf(priceRow), rounds); }
    // Gives 0 for the currency that this kind doesn't use, so train can check both without asking
    // which one applies.
    int64_t costIn(int row) const { return row == priceRow ? cost() : 0; }
};
constexpr TrainKind kKinds[] = {{1, 1, kDrugPrice, 1, "trainCostDrug1"},
                                {2, 3, kDrugPrice, 10, "trainCostDrug2"},
                                {3, 2, kDiamondPrice, 1, "trainCostDiamond3"},
                                {4, 4, kDiamondPrice, 10, "trainCostDiamond4"}};

// Bonuses that the player has still to keep or drop.
struct Roll {
    PlayerFairyInfo fairy;
    FairyAttributes bonuses;
    std::optional<bool> keep = {};  // as the player decided; none before that

    // The position alone isn't enough, as another companion may have taken it; id and birth time
    // settle that it is the same one.
    bool isFor(const PlayerFairyInfo& other) const {
        return other.pos == fairy.pos && other.fairyId == fairy.fairyId && other.fairyBornTime == fairy.fairyBornTime;
    }
};

struct TrainState {
    LastLayer lastLayer = LastLayer::none;
    int64_t drugCount = 0;  // as the host told last
    std::optional<Roll> roll;
};
RunState<TrainState> state;  // outlives the screen, and a logout

// Caps go by quality and grade together. A pair that the table lacks falls back to
// Fairy_Parameter[1], and the caller still checks that the row exists.
Table::Row capsOf(const PlayerFairyInfo& fairy) {
    const int quality = getFairyQualityById(fairy.fairyId);
    for (const Table::Row row : Fairy_Parameter)
        if (row.number("Quality") == quality && row.number("Phase") == fairy.fairyGrade) return row;
    return Fairy_Parameter[1];
}

// A negative number brings its own sign: 5 becomes "+5", 0 becomes "+0" and -3 stays "-3".
std::string signedText(int64_t number) { return numbered(number < 0 ? "" : "+", number); }
std::string bonusText(int64_t bonus) { return "(" + signedText(bonus) + ")"; }

void qorCloseFairyTrainLayer();

class FairyTrainLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit FairyTrainLayer(int fairyPos = 0) : fairyPos_(fairyPos), fairy_(getUserFairyByPos(fairyPos)) {}

    void showDrugCount() { label("totalDrugNum").setString(std::to_string(state->drugCount)); }

private:
    void InitLayer() override {
        onTap("closeBtn", qorCloseFairyTrainLayer);
        onTap("trainBtn", [this] { train(); });
        onTap("saveBtn", [this] { decide(true); });
        onTap("cancelBtn", [this] { decide(false); });
        for (const TrainKind& kind : kKinds) {
            // The reference may outlive the loop, because it names an element of the constant
            // kKinds.
            onTap(numbered("selectBtn", kind.button), [this, &kind] { choose(kind); });
            label(kind.costLabel).setString(std::to_string(kind.cost()));
        }
        onMessageForTheRun<FairyTrainLayer, &FairyTrainLayer::onRolled>("CSFairyTrainRsp");
        onMessageForTheRun<FairyTrainLayer, &FairyTrainLayer::onDecided>("CSFairyTrainDetermineRsp");
        // Closes the screen when the companion it opened with has left its position, as the
        // requests name only the position.
        onMessage("CSCALBattleFairyRsp", [this, shown = FairySighting(fairyPos_)](const Message&) {
            if (!shown.isStillThere()) destroy();
        });

        if (fairy_) showFairy(*fairy_);
        showDrugCount();
        choose(kKinds[0]);
        // Comes last and shows the save and cancel buttons at once if a roll for this companion is
        // still open.
        showPanel();
    }

    // True only for a roll that belongs to the companion on the screen; one left open for another
    // companion stays stored but isn't shown.
    bool isDeciding() const { return fairy_ && state->roll && state->roll->isFor(*fairy_); }

    void showFairy(const PlayerFairyInfo& fairy) {
        showFairyName(label("fairyName"), fairy.fairyId, fairy.fairyGrade);
        showFairyLevel(label("fairyLevel"), fairy.fairyLevel);
        showFairyFigure(nodeOf("fairyFrame"), fairy.fairyId);
        if (fairy.fairyGrade == kGodGrade) showGodFrame(picture("godrect"));
        showAttackName(*this);
        const Table::Row caps = capsOf(fairy);
        for (const FairyAttrRow& row : fairyAttrRows()) {
            label(numbered("attrBasicNum", row.number))
                .setString(std::to_string(attributeOf(fairy.fairyAttr, row.key)));
            if (caps)
                label(numbered("attrMaxNum", row.number))
                    .setString(bonusText(caps.number(std::string("Potential_") + row.column)));
        }
        showBonuses();
    }

    // Needs fairy_ to be set, which its callers make sure of. The rolled value is coloured by
    // comparison with the current one: 12 against 10 is green, 8 is red, and 10 is white.
    void showBonuses() {
        for (const FairyAttrRow& row : fairyAttrRows()) {
            const int64_t current = attributeOf(fairy_->fairyTrainAttr, row.key);
            label(numbered("attrNum", row.number)).setString(bonusText(current));
            // A roll may leave out an attribute; its preview label then keeps the text it had.
            if (!isDeciding() || !state->roll->bonuses.contains(row.key)) continue;
            const int64_t rolled = state->roll->bonuses.at(row.key);
            Label& preview = label(numbered("attrUpNum", row.number));
            preview.setString(bonusText(rolled));
            preview.setColor(rolled > current ? kGreen : rolled < current ? kRed : kWhite);
        }
    }

    void showPanel() {
        for (const FairyAttrRow& row : fairyAttrRows()) setVisible(numbered("attrUpNum", row.number), isDeciding());
        setVisible({"saveBtn", "saveText", "cancelBtn", "cancelText"}, isDeciding());
        // The close button goes too, so the player is led to decide before leaving.
        setVisible({"trainBtn", "trainText", "closeBtn"}, !isDeciding());
        RefreshTrainDiamondCount();
    }

    void RefreshTrainDiamondCount() { label("totalDiamondNum").setString(std::to_string(UserData::GetDiamond())); }

    // Kinds are compared by address, which works because kind_ points into kKinds as well.
    void choose(const TrainKind& chosen) {
        kind_ = &chosen;
        for (const TrainKind& kind : kKinds) setVisible(numbered("selectIcon", kind.button), &kind == kind_);
    }

    void train() {
        // For a kind paid in drugs this sets 0, so no diamonds are asked for.
        SetRequireDiamondCount(static_cast<double>(kind_->costIn(kDiamondPrice)));
        CheckPayHint();  // only advice: the server refuses
        // Drugs are checked against the host's last count, and a shortage ends here without a
        // request. For diamond kinds the cost in drugs is 0, so the test passes.
        if (state->drugCount < kind_->costIn(kDrugPrice)) return tell("M_POTENTIAL_GET");
        send_message("CSFairyTrainReq", {{"fairy_pos", fairyPos_}, {"train_lv", kind_->trainLv}});
    }

    // A reply for another position is ignored. The fight change is shown only if the reply carries
    // it, with its sign, and in green from 0 upwards.
    void onRolled(const Message& reply) {
        if (!fairy_ || reply.number("fairy_pos") != fairyPos_) return;
        // A decision that is on its way reaches the server after this roll, and so counts for it.
        const std::optional<bool> keep = isDeciding() ? state->roll->keep : std::nullopt;
        // The earlier decision was read above because this assignment replaces the roll that held
        // it.
        state->roll = Roll{*fairy_, readFairyAttributes(reply.messages("fairy_train_attrs")), keep};
        showBonuses();
        if (reply.has("eff_diff")) {
            label("fightChangeNum").setString(signedText(reply.number("eff_diff")));
            label("fightChangeNum").setColor(greenOrRed(reply.number("eff_diff") >= 0));
        }
        showPanel();
    }

    void decide(bool keep) {
        // A reply doesn't say which decision it answers, so a roll that was dropped once never shows as kept.
        if (isDeciding()) state->roll->keep = keep && state->roll->keep.value_or(true);
        send_message("CSFairyTrainDetermineReq", {{"fairy_pos", fairyPos_}, {"save", keep}});
    }

    // The server reports success for a roll that was dropped, too.
    void onDecided(const Message& reply) {
        if (!isDeciding() || reply.number("fairy_pos") != fairyPos_) return;
        // The bonuses are taken over only if the player chose to keep them and the server agreed.
        // They replace the old ones and aren't added to them.
        if (state->roll->keep.value_or(false) && reply.flag("succ")) {
            fairy_->fairyTrainAttr = state->roll->bonuses;
            showBonuses();
        }
        // Ends the choice whatever the outcome, and has to come before showPanel, which asks
        // isDeciding which buttons to show.
        state->roll.reset();
        showPanel();
    }

    int fairyPos_;
    std::optional<PlayerFairyInfo> fairy_;  // the screen's copy, with the rolls kept since it opened
    const TrainKind* kind_ = kKinds;
};

const ScreenStyle FairyTrainLayer::style{.tag = UITagTable::FairyTrainLayer,
                                         .file = "FairyTrainUI",
                                         .layout = "FairyTrainUI",
                                         .onStack = true,
                                         .hidesChat = true,
                                         .showsChatAfter = kByAnyWay};

const Route route{UITagTable::FairyTrainLayer, [] { openScreen<FairyTrainLayer>(); }};

void qorCloseFairyTrainLayer() {
    closeScreen<FairyTrainLayer>();
    returnTo(state->lastLayer);
}

// Stored even while the screen is closed, so the next opening starts with the right count.
void RefreshTrainDrugCount(int64_t count) {
    state->drugCount = count;
    if (auto screen = findScreen<FairyTrainLayer>()) screen->showDrugCount();
}
}  // namespace

// The way back is stored in the run state, where qorCloseFairyTrainLayer reads it after the screen
// has closed.
void openFairyTrainLayer(int fairyPos, LastLayer lastLayer) {
    state->lastLayer = lastLayer;
    openScreen<FairyTrainLayer>(fairyPos);
}

BRIDGE_FUNCTION(qorCloseFairyTrainLayer);
BRIDGE_FUNCTION(RefreshTrainDrugCount);
