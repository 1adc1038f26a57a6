// The level board, the slot machine and its list of prizes.
#include <gmock/gmock.h>

#include "Script/Common/Kit.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

namespace {
using testing::Contains, testing::HasSubstr, testing::Not;

// The hero's attributes hold the step on the board and the spins left. The tests set them as the
// server would and then look at the prizes, the dial and the requests.
class LevelBoardTest : public ClientTest {
protected:
    // The attributes come first because the layer is opened on them. Position 7 has no reward and
    // 31 lies beyond the last step, 30, so neither may appear. The requests made on opening are
    // dropped, which lets each test count its own from zero.
    void open(int step, int spins) {
        client.hero("m_level_lottery_type", step);
        client.hero("m_level_lottery_time", spins);
        client.open("LevelLotteryUILayer");
        client.run(R"(receive CSLVLSRNextLevelRsp level: 33
receive CSLVLSRPanelInfoRsp
  rewards { pos: 5 rewards { item_id: 416001 item_num: 9 } } rewards { pos: 7 }
  rewards { pos: 31 rewards { item_id: 416001 } } rewards { pos: 10 rewards { item_id: 416002 item_num: 1 } }
  rewards { pos: 20 rewards { item_id: 416020 item_num: 4 } })");
        client.takeSent();
    }
    // The reply follows the tap at once, without any time passing, so step() already has the new
    // value while the dial is still to turn.
    void spin(int roll) {
        client.tap("goBtn");
        client.receive("CSLVLSRTurnSpinnerRsp", {{"ret", roll}});
    }
    static Controls board() { return Controls::of("LevelLottery"); }
    static bool canSpin() { return board().button("goBtn").isEnabled(); }
    static int step() { return UserData::GetUserInfo().m_level_lottery_type; }
};

TEST_F(LevelBoardTest, TellsReachedNextAndLaterPrizesApart) {
    // Only the low part of the attribute is the step: 0x10000 + 8 counts as 8. That puts prize5
    // behind, prize10 two steps ahead as the next one, and prize20 further on, with its amount but
    // no distance.
    open(0x10000 + 8, 42);
    EXPECT_THAT(client.show("prize5"), HasSubstr("CHESS_GOT"));
    EXPECT_THAT(client.textsIn("prize10"), Contains("2 to go"));
    EXPECT_THAT(client.show("prize20"), testing::AllOf(HasSubstr("x4"), Not(HasSubstr("to go"))));
    EXPECT_FALSE(client.sees("prize7") || client.sees("prize31"));
    EXPECT_THAT(client.show("timeLeft"), testing::ContainsRegex("NUMBER_4.*NUMBER_2"));
    // 42 is drawn with two digit pictures; for 120 none may be left. The event tells the open
    // layer that the attribute has changed.
    client.hero("m_level_lottery_time", 120);
    client.event(PB_ATTR_LEVEL_SPINNER_SURPLUS);
    EXPECT_THAT(client.show("timeLeft"), Not(HasSubstr("NUMBER_")));
}

TEST_F(LevelBoardTest, TurnsTheDialAndThenWalks) {
    open(1004, 2);  // a reward level of the slot machine counts as the start
    spin(3);
    EXPECT_EQ(step(), 3);
    // 2520 is seven full turns and 240 the angle at which a roll of 3 stops. The dial is done
    // after 6 seconds, but the button stays off until the walk has ended too.
    client.tick(6);
    EXPECT_NEAR(board().nodeOf("chess").getRotation(), 2520 + 240, 0.5);
    EXPECT_FALSE(canSpin());
    client.tick(0.4);
    EXPECT_THAT(client.textsIn("prize5"), Contains("2 to go"));
    spin(3);
    client.tick(7);
    // The second spin adds another seven turns and stops at the same angle; the 240 of the first
    // spin isn't added again.
    EXPECT_NEAR(board().nodeOf("chess").getRotation(), 2 * 2520 + 240, 0.5);
    client.tap("goBtn");
    EXPECT_EQ(client.sentCount("CSLVLSRTurnSpinnerReq"), 2);
    EXPECT_EQ(logged("message: You have no spins left!"), 1);
}

TEST_F(LevelBoardTest, CutsTheLastRollAndStartsANewLap) {
    open(27, 2);
    spin(0);
    EXPECT_EQ(step(), 27);
    // From 27 only three steps remain, so the roll of 5 is cut to 3. The finished lap makes the
    // layer ask for new prizes, and the button stays off until they arrive and the step is back at
    // 0.
    spin(5);
    client.tick(7);
    EXPECT_THAT(client.show("curNumber"), HasSubstr("NUMBER3"));
    EXPECT_EQ(client.sentCount("CSLVLSRPanelInfoReq"), 1);
    EXPECT_FALSE(canSpin());
    client.receive("CSLVLSRPanelInfoRsp", {});
    EXPECT_EQ(step(), 0);
    // Of the two spins only the roll of 5 was charged; the roll of 0 moved nothing and cost
    // nothing.
    EXPECT_EQ(UserData::GetUserInfo().m_level_lottery_time, 1);
    EXPECT_TRUE(canSpin());
}

TEST_F(LevelBoardTest, ClosedDuringALapsLastSpinItOpensOnTheNextLap) {
    open(29, 2);
    // The step reaches 30 with the reply, as 29 + 4 is cut, and the layer closes before the walk
    // is shown. Opened again at 30, the board has to begin at 0, with prize5 five steps away.
    spin(4);
    client.tap("closeBtn");
    ASSERT_EQ(step(), 30);
    open(step(), 1);
    EXPECT_THAT(client.textsIn("prize5"), Contains("5 to go"));
    spin(3);
    EXPECT_EQ(step(), 3);
}

using SampleLevelBoardTest = SampleGameTest;

TEST_F(SampleLevelBoardTest, WhatIsWonReachesTheHero) {
    // The hero may own some stones already, so the test compares with the number before. Ten
    // seconds for each spin let the dial and the walk finish, or the second tap would find the
    // button off.
    const auto stones = [] { return ItemManager::Get()->getItemNumberById(416020); };
    const int before = stones();
    client.hero("m_level_lottery_type", 30);  // the lap before is over
    client.hero("m_level_lottery_time", 2);
    client.open("LevelLotteryUILayer");
    for (int spin = 0; spin < 2; ++spin) {  // the first roll ends on a prize, which the second doesn't win again
        client.tap("goBtn");
        client.tick(10);
    }
    EXPECT_EQ(stones(), before + 20);
}

class SlotMachineTest : public ClientTest {
protected:
    void open(int rewardLevel) {
        client.hero("m_level_lottery_type", rewardLevel);
        client.hero("m_level_lottery_time", 1);
        client.call("LevelLotteryLayer.createLayer");
    }
    // A res other than 0 is a refusal. The amount is always 7, which announced() relies on in its
    // text.
    void draw(int itemId, int res = 0) {
        client.receive("CSGetLevelRewardRsp", {{"res", res}, {"item_id", itemId}, {"item_num", 7}});
    }
    static int announced(int itemId) { return logged("message: You received " + itemName(itemId) + "X7"); }
    // Cells are numbered from 1 to 10; the result lists those whose light is on, in rising order.
    static std::vector<int> litCells() {
        std::vector<int> lit;
        for (int cell = 1; cell <= 10; ++cell)
            if (Controls::of("LevelLotteryLayout").nodeOf(numbered("rewardEffectPic", cell)).isVisible())
                lit.push_back(cell);
        return lit;
    }
};

TEST_F(SlotMachineTest, StopsOnThePrizeAndOnlyThenShowsTheNextLevel) {
    open(1006);
    client.tap("startBt");
    draw(416020);
    // The new level arrives while the lights are still running. The label must keep 33 until the
    // prize has been announced, and the second tap on the start button must not send another
    // request.
    client.hero("m_level_lottery_type", 1007);
    client.tap("startBt");
    client.tap("rewardViewBt");
    client.tick(7.9);
    EXPECT_EQ(announced(416020), 0);
    client.tick(1);
    EXPECT_EQ(announced(416020), 1);
    EXPECT_THAT(client.textOf("nextLevelLabel"), HasSubstr("33"));
    client.tick(3);
    EXPECT_THAT(client.textOf("nextLevelLabel"), HasSubstr("36"));
    EXPECT_EQ(litCells(), std::vector{5});
    EXPECT_EQ(client.sentCount("CSGetLevelRewardReq"), 1);
}

TEST_F(SlotMachineTest, WaitsForALateReplyAndAnnouncesAPrizeThatIsOnNoCell) {
    open(8);  // a step of the board: no cells at all
    client.tap("startBt");
    // An empty reply doesn't count as a result, so the lights run on for as long as it takes. The
    // real one comes after ten seconds and is announced almost at once, and the machine can then
    // be started again.
    client.receive("CSGetLevelRewardRsp", {});  // no result
    client.tick(10);
    draw(416001);
    client.tick(0.2);
    EXPECT_EQ(announced(416001), 1);
    client.tap("startBt");
    EXPECT_EQ(client.sentCount("CSGetLevelRewardReq"), 2);
}

TEST_F(SlotMachineTest, FreezesAtARefusal) {
    open(1006);
    client.tap("startBt");
    client.tick(1);
    draw(416020, 1);
    client.tick(10);
    // The light stays on the cell it had reached when the refusal came, even ten seconds later.
    // The tap that follows finds no spins left and sends nothing.
    EXPECT_EQ(litCells(), std::vector{3});
    EXPECT_EQ(announced(416020), 0);
    client.hero("m_level_lottery_time", 0);
    client.tap("startBt");
    EXPECT_EQ(client.sentCount("CSGetLevelRewardReq"), 1);
}

TEST_F(SlotMachineTest, ListsTheOwnLevelThenTheHigherThenTheLower) {
    open(1004);
    client.tap("rewardViewBt");
    // 1004 stands for level 20 and fills row 0. The 19 higher levels follow up to 85 in row 19,
    // and the four lower ones start again from level 1 in row 20. This agrees with 1023, 19 above
    // 1004, as the highest id.
    for (auto [row, level] : {std::pair(0, 20), {1, 25}, {19, 85}, {20, 1}, {23, 15}})
        EXPECT_THAT(client.textsIn(numbered("contentList[", row) + "]"), Contains(numbered("Lv. ", level) + " prizes"));
    EXPECT_EQ(client.call("getMaxlvLotteryId"), Values{1023});
}
}  // namespace
