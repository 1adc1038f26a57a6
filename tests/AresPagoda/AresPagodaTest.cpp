/*
 * Plays the tower, the floor-cleared screen and the assist pop-up against replies that the tests
 * feed in by hand. Hero attributes such as the cleared floor and the HP go in through client.hero,
 * server replies through receive or run, and the checks read the labels on screen or the requests
 * that a tap sends. The fixture starts with full HP, so the question about low HP comes up just
 * where a test lowers it. The assist pop-up takes a tap on a slot and then the buff reply, in that
 * order.
 */
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class AresPagodaTest : public ClientTest {
protected:
    // 1000 of 1000 lies above the bound of 10% under which the fight is held back by a question,
    // so tests that don't care about HP get their requests at once.
    AresPagodaTest() { setHP(1000, 1000); }

    // The full value goes in first, so that whatever the change of the current HP sets off already
    // finds the new total.
    void setHP(int64_t left, int64_t full) {
        client.hero("m_aresPagodaTotalHP", full);
        client.hero("m_aresPagodaCurrentHP", left);
    }
    // The reply asks for companion 2001 of grade 2 in slot 1 and 2003 of grade 4 in slot 2. Slot 3
    // gets no condition, which the assist test relies on.
    void openTower() {
        client.open("AresPagodaLayer");
        client.run(
            "receive CSMTAFFairyInfoRsp fairy_infos { fairy_id: 2001 fairy_grade: 2 condition_no: 1 }"
            " fairy_infos { fairy_id: 2003 fairy_grade: 4 condition_no: 2 }");
    }
    // Requests from before the tap are thrown away first, so the result holds just what this tap
    // sent. The waiting layer goes before the return, so that one put up by a request isn't in the
    // way of the next tap.
    std::vector<std::string> tapAndSend(const std::string& control) {
        client.takeSent();
        client.tap(control);
        HideWaitingLayer();
        return client.takeSent();
    }
    // The tap has to come before the buff reply, because a buff reply without a tapped slot opens
    // nothing. The buffs are those shown in the pop-up; by default there are none.
    void openAssist(const std::string& slot, const Fields& buffs = {}) {
        client.tap(slot);
        client.receive("CSMTAFBuffInfoRsp", buffs);
        client.receive("CSMTAFClearRsp", {});
    }
    // The list sits one level deeper than it seems: the reply has one field "rewards", whose
    // message holds the repeated "rewards". An empty list still opens the floor-cleared screen.
    void clearFloor(const std::vector<std::pair<int, int>>& rewards) {
        std::vector<Fields> list;
        for (auto [id, count] : rewards) list.push_back({{"item_id", id}, {"item_num", count}});
        client.receive("CSMarsLeaveRsp", {{"rewards", Fields{{"rewards", list}}}});
    }
};

// The next floor is cleared + 1 and has the frame "layer2". Up to 6 cleared it stands in the
// lowest row, so 6 gives floor 7 there. From 7 on the column has reached its end and stays on
// floors 8 to 10 while the mark climbs: with 9 cleared it is on the second frame, floor 10. With
// 10 cleared no frame has it.
TEST_F(AresPagodaTest, ColumnFollowsTheClimb) {
    const struct {
        int cleared;
        const char* lowestFloor;
        std::vector<std::string> framesFromTheTop;
    } cases[] = {{0, "1", {"layer1", "layer1", "layer1", "layer2", "under"}},
                 {6, "7", {"layer1", "layer1", "layer1", "layer2", "layer1"}},
                 {7, "8", {"top", "layer1", "layer1", "layer2", "layer1"}},
                 {9, "8", {"top", "layer2", "layer1", "layer1", "layer1"}},
                 {10, "8", {"top", "layer1", "layer1", "layer1", "layer1"}}};
    openTower();
    for (const auto& [cleared, lowestFloor, frames] : cases) {
        SCOPED_TRACE(cleared);
        client.hero("m_aresPagodaCurrentLayer", cleared);
        EXPECT_THAT(client.textsIn("layerInfo4"), ElementsAre("0", "0", lowestFloor));
        // With floor 8 in row 4, rows 3 and 2 hold 9 and 10, and row 1 would need a floor 11, so
        // it is empty.
        EXPECT_EQ(client.textsIn("layerInfo1").empty(), cleared >= 7);
        EXPECT_EQ(client.sees("finishAllLayerPic"), cleared == 10);
        for (size_t frame = 0; frame < frames.size(); ++frame)
            EXPECT_THAT(client.textOf("layerFrame" + std::to_string(frame + 1)), HasSubstr("pagoda_" + frames[frame]));
    }
    // The last case left all ten floors cleared. Then neither a fight nor a refill is asked for,
    // though the same full HP lets the refill out in the test of refills below; the reset still
    // goes out.
    EXPECT_THAT(tapAndSend("startBt"), ElementsAre());
    EXPECT_THAT(tapAndSend("buyHPbt"), ElementsAre());
    EXPECT_THAT(tapAndSend("resetBt"), ElementsAre(HasSubstr("id: 31040")));
}

// The second reply has a big reward but no floors, and nothing of it may be taken over: the label
// must say 30 from the first reply, not 99.
TEST_F(AresPagodaTest, RewardsOutlastAReplyWithoutFloorsAndALogout) {
    client.run(
        "receive CSMarsTowerInfoRsp rewards { num: 1 rewards { item_id: 416016 item_num: 7 }"
        " rewards { item_id: 442079 item_num: 2 } rewards { item_id: 416015 item_num: 9 }"
        " rewards { item_id: 416001 item_num: 500 } }"
        " big_reward { item_id: 416015 item_num: 30 } big_reward { item_id: 416001 item_num: 1 }");
    client.run("receive CSMarsTowerInfoRsp big_reward { item_id: 416001 item_num: 99 }");
    client.logout();
    client.login();
    openTower();
    // Texts come in the order of the controls, not of the reply: 500 of 416001, 7 of 416016, the
    // floor number 1, then 2 of 442079. The 9 of 416015 has no text here.
    EXPECT_THAT(client.textsIn("layerInfo4"), ElementsAre("500", "7", "1", "2"));
    EXPECT_THAT(client.textsIn("bigRewardNum"), ElementsAre("30"));
    client.tap("floorReward1");
    EXPECT_TRUE(client.sees("tipRight"));
}

// Both screens cut the percentage down, so 99 of 1000 is 9%, and stop at 100%. The tower alone
// lifts a remainder to 1%: 5 of 1000 is 1% there and 0% on the other. The question comes below
// 10%, so at 99 but not at 100, and a full value of 0 gives 0% without a question.
TEST_F(AresPagodaTest, HPShowsOnBothScreensAndLowHPIsAskedAbout) {
    const struct {
        int64_t left, full;
        const char *tower, *win;
        bool asks;
    } cases[] = {{5, 1000, "1%", "0%", true},      {0, 1000, "0%", "0%", true},         {99, 1000, "9%", "9%", true},
                 {100, 1000, "10%", "10%", false}, {2000, 1000, "100%", "100%", false}, {5, 0, "0%", "0%", false}};
    // Both screens are open at once, so one change of HP has to reach the two labels.
    openTower();
    clearFloor({});
    for (const auto& [left, full, tower, win, asks] : cases) {
        SCOPED_TRACE(left);
        setHP(left, full);
        EXPECT_THAT(client.textsIn("currentHPLabel"), ElementsAre(tower));
        EXPECT_THAT(client.textsIn("currentHPNumberLabel"), ElementsAre(win));
        // Nothing sent means that the question held the request back. Cancelling must send nothing
        // either, and it clears the question away for the next case.
        EXPECT_EQ(tapAndSend("continueBt").empty(), asks);
        if (asks) EXPECT_THAT(tapAndSend("cancellBt"), ElementsAre());
    }
}

// Three floors cleared make the request ask for num 4. HP of 1 in 1000 puts the question between
// the start button and the request, so it takes a second tap to send it.
TEST_F(AresPagodaTest, FightNamesTheNextFloorAndTheOpponent) {
    client.hero("m_aresPagodaCurrentLayer", 3);
    setHP(1, 1000);
    openTower();
    for (int type : {1, 3})
        client.receive("CSMarsTowerRsp", {{"type", type}, {"userid", 7}, {"reg_tm", 8}, {"channel_id", 9}});
    // Two opponents arrived one after the other; the picture must be of the later one, with no
    // trace of the first.
    EXPECT_THAT(client.show("player2Pic"), AllOf(HasSubstr("class 3"), Not(HasSubstr("class 1"))));
    client.tap("startBt");
    EXPECT_THAT(tapAndSend("configmBt"), ElementsAre("CSMarsTowerFightBeginReq num: 4",
                                                     "CSGetUserSkillReq userid: 7 reg_time: 8 channel_id: 9"));
    EXPECT_FALSE(client.isOpen("AresPagodaBoxLayer"));
}

// A count of zero left doesn't block the buttons: both requests still go out. The id of the refill
// goes with the number bought, 31033 after three here and 31031 after one in the next test.
TEST_F(AresPagodaTest, RefillsAndResetsAreAskedForAlsoWhenNoneAreLeft) {
    openTower();
    client.hero("m_aresPagodaBuyHPTime", 2);
    client.hero("m_aresPagodaBuyHPTime", 3);
    client.hero("m_aresPagodaResetTime", 1);
    EXPECT_THAT(client.textsIn("buyHPNoteLabel"), ElementsAre("Healings left: 0"));
    EXPECT_THAT(client.textsIn("buyHPCostNumberLabel"), ElementsAre("80"));
    EXPECT_THAT(client.textsIn("resetNumberLabel"), ElementsAre("Resets left: 0"));
    EXPECT_THAT(tapAndSend("buyHPbt"), ElementsAre("CSExchangeParameterReq id: 31033"));
    EXPECT_THAT(client.textsIn("resetCostNumberLabel"), ElementsAre("100"));
    EXPECT_THAT(tapAndSend("resetBt"), ElementsAre("CSExchangeParameterReq id: 31040"));
}

// The tower was never opened here, so the floor-cleared screen has to work out price and id by
// itself.
TEST_F(AresPagodaTest, TheFloorClearedScreenSellsTheNextRefill) {
    clearFloor({});
    client.hero("m_aresPagodaBuyHPTime", 1);
    EXPECT_THAT(client.textsIn("buyHPCostNumberLabel"), ElementsAre("40"));
    EXPECT_THAT(tapAndSend("buyHPbt"), ElementsAre("CSExchangeParameterReq id: 31031"));
}

TEST_F(AresPagodaTest, FloorClearedScreenShowsOnlyTheLatestRewards) {
    // The five items 416015 go to the special slots by their order, so the fourth shows 4. The
    // 416016 behind them is no longer reached.
    clearFloor({{416001, 50}, {416015, 1}, {416015, 2}, {416015, 3}, {416015, 4}, {416015, 5}, {416016, 9}});
    EXPECT_THAT(client.textsIn("specialRewardBt4"), ElementsAre("4"));
    EXPECT_THAT(client.textsIn("basicRewardLabel2"), ElementsAre());  // the fifth item ended the walk
    // Fills the second basic slot, so that the next, shorter list has something old to clear away.
    clearFloor({{416001, 50}, {416016, 9}});
    clearFloor({{416016, 20}, {416015, 6}});
    // 416016 now comes first and takes the first basic slot. The second one must be empty again,
    // and one special item leaves the second special slot hidden.
    EXPECT_THAT(client.textOf("baseicRewardIcon1"), HasSubstr("POTENTIAL"));
    EXPECT_THAT(client.textsIn("basicRewardLabel2"), ElementsAre());
    EXPECT_FALSE(client.sees("specialRewardBt2"));
    // The close broadcast must not take this screen away, since its button is the way out of the
    // battle.
    client.layerClose();
    client.tap("backHomebt");
    EXPECT_EQ(logged("LeaveBattle"), 1);
}

TEST_F(AresPagodaTest, AssistNeedsAFittingCompanionAndTheServersWord) {
    // Measured against the conditions from openTower, 2001 has grade 1 where 2 is needed, while
    // 2003 has just the 4 it needs.
    giveFairys(client, {{.pos = 100, .id = 2001, .grade = 1}, {.pos = 101, .id = 2003, .grade = 4}});
    openTower();
    EXPECT_THAT(tapAndSend("fairyBt3"), ElementsAre());
    openAssist("fairyBt1");
    EXPECT_THAT(tapAndSend("OkBtn"), ElementsAre());
    client.tap("closeSelect");

    openAssist("fairyBt2");
    EXPECT_THAT(tapAndSend("OkBtn"), ElementsAre("CSMTAFAttachFairyReq fairy_pos: 101 condition_no: 2"));
    // A refusal leaves the slot as it was, still with its plus. The sign goes with the reply that
    // says succ, not with the tap.
    client.receive("CSMTAFAttachFairyRsp", {{"succ", false}});
    EXPECT_EQ(logged("message: error"), 1);
    EXPECT_TRUE(client.sees("plus2"));
    client.receive("CSMTAFAttachFairyRsp", {{"succ", true}});
    EXPECT_FALSE(client.sees("OkBtn"));
    EXPECT_FALSE(client.sees("plus2"));
    EXPECT_TRUE(client.sees("plus1"));

    // The list that openTower feeds in names nobody as attached, so the slot has its plus again
    // after reopening.
    client.tap("closeBt");
    openTower();
    EXPECT_TRUE(client.sees("plus2"));
}

TEST_F(AresPagodaTest, BuffsLightAttributesByTheirValues) {
    openTower();
    openAssist("fairyBt1", {{"hp_limit", 20}, {"magic_attack", 8}, {"skill_attack", 10}});
    client.receive("CSMTAFBuffInfoRsp", {{"hp_limit", 10}});  // redraws nothing
    // Both buff replies were followed by a clear request, even the second one, which changes
    // nothing on screen.
    EXPECT_EQ(client.sentCount("CSMTAFClearReq"), 2);
    // One sign per label, so a failure shows the whole pattern of labels 5 to 9 at once.
    std::string lit;
    for (int label = 5; label <= 9; ++label)
        lit += client.textsIn("selLabel" + std::to_string(label)).at(0).ends_with("Inactive") ? '-' : '+';
    EXPECT_EQ(lit, "--+++");
}

// The buff reply may arrive after the tower has closed and must still open the pop-up for the tap
// made before. Once a companion is attached that tap is used up, and a further buff reply opens
// nothing.
TEST_F(AresPagodaTest, ThePopUpOutlivesTheTowerButOpensOnlyForATappedSlot) {
    openTower();
    client.tap("fairyBt1");
    client.layerClose();
    client.receive("CSMTAFBuffInfoRsp", {});
    EXPECT_TRUE(client.sees("OkBtn"));
    client.receive("CSMTAFAttachFairyRsp", {{"succ", true}});
    client.receive("CSMTAFBuffInfoRsp", {});
    EXPECT_FALSE(client.sees("OkBtn"));
}

// run answers with "nobody listens" when a message finds no handler, which is what has to be so
// once the hero has left.
TEST_F(AresPagodaTest, NobodyListensAfterALogout) {
    client.logout();
    EXPECT_THAT(client.run("receive CSPVXRewardRsp"), HasSubstr("nobody listens"));
}
}  // namespace
