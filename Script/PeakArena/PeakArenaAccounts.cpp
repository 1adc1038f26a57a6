/*
 * Tells the player how a round or a whole match went, from the server's message, which MatchResult
 * copies into plain fields when a screen is built. The round screen shows the two troops that met
 * and counts down to the request for the next round; the final one shows the marks of the rounds,
 * the ranks and the troops of both sides, and leads back to town. The names come from
 * PeakArenaMgr, so they must be written there before the match starts.
 */
#include "Script/PeakArena/PeakArenaAccounts.h"

#include "Script/Common/BasicRewards.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/PeakArena/PeakArenaMgr.h"
#include "host/engine/Action.h"
#include "host/services/CallNativeFuncManager.h"

namespace {
constexpr int kHostScreenInTown = 100, kHostScreenNextRound = 101;

// The screens keep this copy, not the message, so they can read it long after the handler has
// returned. The res list may be shorter than the number of troops, because a match can end early.
struct MatchResult {
    // Both iswin and the entries of res use these two numbers. An iswin of 0 means that the match
    // goes on, and leads to the round screen instead of the final one.
    static constexpr int kWon = 1, kLost = 2;

    explicit MatchResult(const Message& wire)
        : iswin(wire.number("iswin")),
          cur_turn(wire.number("cur_turn")),
          prank(wire.number("prank")),
          crank(wire.number("crank")),
          res(wire.numbers("res")),
          efairys(readTroopInfo(wire.messages("efairys"))),
          ofairys(readTroopInfo(wire.messages("ofairys"))) {}
    // Rounds count from 1, the list from 0. With res {1, 2}, round 1 is won, round 2 is not, and
    // round 3 lies past the end and counts as not won instead of being read.
    bool wonRound(int64_t round) const { return round >= 1 && round <= std::ssize(res) && res[round - 1] == kWon; }

    int64_t iswin, cur_turn, prank, crank;
    std::vector<int64_t> res;    // by round
    TroopInfo efairys, ofairys;  // the opponent's and the player's
};

Sprite* iconOf(const TroopMember& member) { return fairyIcon(member.fairy_id); }

// The result carries no names that are read here; these are the ones that the preparation screen
// stored when the player pressed the fight button.
void showNames(const Controls& screen) {
    screen.label("enemyName").setString(PeakArenaMgr::Get().enemyName);
    screen.label("OwnName").setString(PeakArenaMgr::Get().ownName);
}

// One of the two marks is shown and the other hidden, whatever the layout had before.
void showOutcome(const Controls& screen, const std::string& winMark, const std::string& loseMark, bool won) {
    screen.setVisible(winMark, won);
    screen.setVisible(loseMark, !won);
}

class PeakArenaAccounts : public Screen {
public:
    static const ScreenStyle style;
    explicit PeakArenaAccounts(const Message& result) : result_(result) {}

private:
    void InitLayer() override {
        onTap("next_round", askForNextRound);
        label("btn_next_text").setString(localized("M_PVAI_TOP_NEXT"));
        setVisible({"next_round", "btn_next_text"}, false);  // only the countdown leads on
        // This screen opens when another round follows, and there are three at the most, so a turn
        // other than 1 is taken for the second.
        label("roundNum").setString(localized(result_.cur_turn == 1 ? "M_PVAI_TOP_FIRST" : "M_PVAI_TOP_SECOND"));
        showNames(*this);
        showOutcome(*this, "oncewin", "oncelose", result_.wonRound(result_.cur_turn));
        // The turn counts from 1 and the troops from 0: turn 2 shows troop 1. A turn out of range
        // would read past the troops, so it leaves the icons of the layout.
        if (result_.cur_turn >= 1 && result_.cur_turn <= kTroops) SetTroopIcons(result_.cur_turn - 1);
        // The full five seconds are shown at once, since the timer has its first tick a second
        // later.
        showTimeLeft();
        timer_ = every(1, [this] { countDown(); });
    }

    void SetTroopIcons(size_t troop) {
        for (int slot = 0; slot < kTroopSlots; ++slot) {
            picture(fillText("icon%dFrame", {slot + 1})).setSprite(iconOf(result_.efairys[troop][slot]));
            picture(fillText("icon%dOwnFrame", {slot + 1})).setSprite(iconOf(result_.ofairys[troop][slot]));
        }
    }

    void showTimeLeft() {
        label("auto_next_text").setString(localized("M_HIGH_PVAI_NEXT_START", remainTimeSec_));
        Node& text = nodeOf("auto_next_text");
        // The pulse takes 0.1 + 0.7 = 0.8 seconds and so fits between two ticks. If a tick comes
        // early, stopping the old pulse keeps two of them from scaling the text at the same time.
        text.stopAllActions();
        text.runAction(sequence({scaleTo(0.1f, 1.3f, 1.3f), scaleTo(0.7f, 1, 1)}));
    }

    void countDown() {
        // From 5, four ticks show 4, 3, 2 and 1, and the fifth reaches 0 and asks for the next
        // round.
        if (--remainTimeSec_ > 0) return showTimeLeft();
        // Without this the timer would go on below zero and send the request again with each tick.
        stop(timer_);
        askForNextRound();
    }

    // Needs nothing of the screen, hence static. It doesn't close the screen either: that is left
    // to the next result, which clears away the old ones in closeResults.
    static void askForNextRound() {
        sendAndWait("CSTopPVAIReadyReq");
        CallNativeFuncManager::Get()->AddIndexLayerToMainScene(kHostScreenNextRound);
    }

    const MatchResult result_;
    int remainTimeSec_ = 5;
    Handle timer_ = 0;
};

// No event closes it: the host's screen that opens right after it would end the countdown, and the match would hang.
const ScreenStyle PeakArenaAccounts::style{.tag = UITagTable::PeakArenaAccounts,
                                           .file = "PeakArenaAccounts",
                                           .layout = "PeakArenaAccounts",
                                           .closesOn = ClosesOn::nothing};

class PeakArenaAccountsFinal : public Screen {
public:
    static const ScreenStyle style;
    explicit PeakArenaAccountsFinal(const Message& result) : result_(result) {}

private:
    void InitLayer() override {
        onTap("return_town_btn", [this] { returnToTown(); });
        showCaptions(*this, {{"return_town_btn_text", "M_ESTIMATE_BACKTOTOWN"},
                             {"troop1_text", "M_HIGH_PVAI_CONBAT1"},
                             {"troop2_text", "M_HIGH_PVAI_CONBAT2"},
                             {"troop3_text", "M_HIGH_PVAI_CONBAT3"},
                             {"tips_text", "M_HIGH_PVAI_TEXT2"},
                             {"rankLabel1", "M_RANKING_UP"},
                             {"rankLabel4", "M_RANKING_NO_CHANGE"}});
        showNames(*this);
        // With another number in iswin neither mark is touched, and both stay as the layout has
        // them.
        if (result_.iswin == MatchResult::kWon || result_.iswin == MatchResult::kLost)
            showOutcome(*this, "oncewin", "oncelose", result_.iswin == MatchResult::kWon);
        ConfigRankLabel();
        showRoundMarks();
        InitTroops();
    }

    // The arrow and its three labels are shown together, or rankLabel4 alone. With prank 12 and
    // crank 9 the labels read 12 and 9; with 9 and 9 they are still filled, but hidden.
    void ConfigRankLabel() {
        const bool changed = result_.prank != result_.crank;
        setVisible({"rank_arrow", "rankLabel1", "rankLabel2", "rankLabel3"}, changed);
        setVisible("rankLabel4", !changed);
        label("rankLabel2").setString(std::to_string(result_.prank));
        label("rankLabel3").setString(std::to_string(result_.crank));
    }

    void showRoundMarks() {
        // The loop below stops at the end of res, so it wouldn't reach the third pair of marks,
        // and they would stay as the layout has them.
        if (result_.res.size() == 2) setVisible({"winpic3", "losepic3"}, false);  // decided two to none
        for (int round = 1; round <= kTroops && round <= std::ssize(result_.res); ++round)
            showOutcome(*this, numbered("winpic", round), numbered("losepic", round), result_.wonRound(round));
    }

    // A row a round: the opponent in the cells 1 to 4, the player in 5 to 8.
    void InitTroops() {
        constexpr const char* kRounds[kTroops] = {"map_ui_inbattle_FRAME_HIGH_PVAI_FIRST",
                                                  "map_ui_inbattle_FRAME_HIGH_PVAI_SECOND",
                                                  "map_ui_inbattle_FRAME_HIGH_PVAI_THIRD"};
        for (int troop = 0; troop < kTroops; ++troop) {
            // The count runs on from one side to the other, so the order of the two sides in the
            // list below decides who gets which cells. The player's third companion lands in cell
            // 4 + 3 = 7.
            int cell = 0;
            for (const TroopInfo* side : {&result_.efairys, &result_.ofairys})
                for (const TroopMember& member : (*side)[troop]) addCell(kRounds[troop], ++cell, member);
        }
    }

    // The plate goes in first, so that the border, added later at the same level, is drawn over
    // it. The companion's icon is a child of the border; if the sheet lacks the border, the icon
    // is left out too.
    void addCell(const std::string& round, int cell, const TroopMember& member) {
        const std::string frame = numbered(round + "_FRAME", cell);
        addAt(numbered(round + "_ICON", cell), "map_ui_inbattle_FRAME_HIGH_PVAI_FIRST_ICON");
        if (Sprite* border = addAt(frame, frame)) putAtCentre(*border, iconOf(member), 0, 0);
    }

    // The place and the picture are named apart because the plates of all rounds share one
    // picture, while each has its own position in the sheet. Gives null, and adds nothing, when
    // the sheet lacks the picture.
    Sprite* addAt(const std::string& place, const std::string& frame) {
        Sprite* sprite = scaled(frameOf(kInBattleSheet, frame), 0.6f);
        if (!sprite) return nullptr;
        sprite->setPosition(framePosition(kInBattleSheet, place));
        layout()->getCurrentNode()->addChild(sprite);
        return sprite;
    }

    void returnToTown() {
        // The screen is gone after this call, so what follows must not use its members.
        closeAndLeaveBattle();
        CallNativeFuncManager::Get()->AddIndexLayerToMainScene(kHostScreenInTown);
    }

    const MatchResult result_;
};

// Unlike the round screen, this one has no countdown to protect, so a lost connection may close
// it.
const ScreenStyle PeakArenaAccountsFinal::style{.tag = UITagTable::PeakArenaAccountsFinal,
                                                .file = "PeakArenaAccountsFinal",
                                                .layout = "PeakArenaAccountsFinal",
                                                .zOrder = 15,
                                                .closesOn = ClosesOn::disconnect};

// A result replaces the one before, in case the host has left that.
void closeResults() {
    // Both kinds are closed, since the screen of an earlier round may still be there when the
    // final result arrives.
    closeScreen<PeakArenaAccounts>();
    closeScreen<PeakArenaAccountsFinal>();
}
}  // namespace

void openPeakArenaAccounts(const Message& result) {
    closeResults();
    openScreen<PeakArenaAccounts>(result);
}

void openPeakArenaAccountsFinal(const Message& result) {
    closeResults();
    openScreen<PeakArenaAccountsFinal>(result);
}
