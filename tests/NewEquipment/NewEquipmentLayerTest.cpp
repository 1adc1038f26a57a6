/*
 * Drives the badge screen as a player would, by taps and drags on the sample game, and checks the
 * requests sent, the messages logged and what the screen then shows. The fixture opens the screen
 * first, so the tests start on the badge at 30001. Stones are named by place: stone1 in the bag is
 * position 31001, and the first slot of the first badge is 30101. Counts of logged messages run on
 * through a test, so later checks expect the sum.
 */
#include "tests/ClientTest.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {
// The first badge is at level 12, with a stone in its first slot. The bag begins with three equal stones.
class BadgeScreenTest : public SampleGameTest {
protected:
    BadgeScreenTest() { client.run("call OpenNewEquipmentLayer"); }
    Message addExp() { return client.sent("CSNewEquipmentAddExpReq"); }
    int noPlaceMessages() { return logged("message: There's no free place for this stone."); }
};

TEST_F(BadgeScreenTest, OpensOnTheBadgeNamedAndForgetsItAtTheClose) {
    EXPECT_EQ(client.colorOf("equipNowText2"), (Color3{72, 255, 0}));
    EXPECT_EQ(client.colorOf("equipNowText1"), (Color3{168, 168, 168}));
    EXPECT_THAT(client.textsIn("stoneScrollList[2]"), Contains("Opens at Lv. 20"));
    // The argument picks the badge, here the one at 30002. It must not outlive the close: further
    // down, an opening without an argument comes back to 30001.
    client.run("tap closeBtn\ncall OpenNewEquipmentLayer 12");
    EXPECT_EQ(addExp().number("item_pos"), 30002);
    EXPECT_THAT(client.textsIn("stoneScrollList[0]"), Contains("Opens at Lv. 5"));
    client.run("call OpenNewEquipmentLayer 2\ntap closeBtn\ncall OpenNewEquipmentLayer");
    EXPECT_EQ(addExp().number("item_pos"), 30001);
}

TEST_F(BadgeScreenTest, StonesMoveWhileThereIsAPlace) {
    client.run("tap stone8\ntap tipRight");
    EXPECT_THAT(client.textsIn("stoneScrollList[1]"), Contains("Lv.4"));
    // The first slot was full from the start, the second took stone8, and the third is still
    // locked at level 12, so no slot is left.
    client.run("tap stone1\ntap tipRight");
    EXPECT_EQ(noPlaceMessages(), 1);
    // The stone taken out of the slot goes to the bag place that stone8 left empty.
    client.run("tap stoneScrollList[0]/stoneBtn\ntap tipRight");
    EXPECT_THAT(client.show("stone8"), HasSubstr("item 413003"));
    client.drag("stone1", "stoneScrollList[0]/stoneBtn");
    EXPECT_THAT(client.textsIn("stoneScrollList[0]"), Contains("Lv.1"));
    // Fills the bag to its last place, so the stone in the slot can't be taken out.
    for (int place = 1; place <= 100; ++place) client.item(31000 + place, 413001, 1);
    client.run("tap stoneScrollList[0]/stoneBtn\ntap tipRight");
    EXPECT_EQ(noPlaceMessages(), 2);
}

TEST_F(BadgeScreenTest, ALockedSlotTakesNoStone) {
    const std::string slot = "stoneScrollList[2]/stoneBtn";  // opens at level 20
    // One level short of the 20 that opens the third slot.
    client.run("piece 30001 level 19");
    EXPECT_THROW(client.drag("stone1", slot), ClientError);
    EXPECT_THROW(client.drag(slot, "stone1"), ClientError);  // the two would change contents
    EXPECT_THAT(client.show("stone1"), HasSubstr("item 413001"));
    // Feeding one stone lifts the badge from 19 to 20. The tick lets the bar finish before the
    // panel is left, and the same drag then succeeds.
    client.run("tap toUpgradeBtn\ntap stone2\ntap upgradeBtn\ntick 1\ntap returnBtn");
    client.drag("stone1", slot);
    EXPECT_THAT(client.show(slot), HasSubstr("item 413001"));
}

TEST_F(BadgeScreenTest, TheSlotRowsTakeTapsInTheUpgradePanelToo) {
    client.run("tap toUpgradeBtn\ntap stoneScrollList[0]/fuseBtn");
    EXPECT_TRUE(client.isOpen("NewEquipEvolveLayer"));
    client.run("tap NewEquipmentEvolveUI/closeBtn\ntap stoneScrollList[0]/stoneBtn\ntap tipRight");
    EXPECT_EQ(client.sent("CSItemMoveReq").number("pos_from"), 30101);
}

TEST_F(BadgeScreenTest, ASecondFeedWaitsForTheBar) {
    // The first tap on upgradeBtn comes with nothing chosen and gives the message. The second tap
    // on stone2 takes it out of the choice again, and place 20 adds nothing, so 31001 alone is
    // left in the request.
    client.run("tap toUpgradeBtn\ntap upgradeBtn\ntap stone1\ntap stone2\ntap stone20\ntap stone2");
    EXPECT_EQ(logged("message: Choose the stones you want to feed first!"), 1);
    EXPECT_THAT(addExp().numbers("del_item_poss"), ElementsAre(31001));
    EXPECT_THAT(client.show("expNowPic"), HasSubstr("25% wide"));
    EXPECT_THAT(client.show("expNextPic"), Not(HasSubstr("wide")));
    client.tap("upgradeBtn");
    // req_info tells the two uses of this request apart: true asks what a choice would bring,
    // false feeds the stones.
    EXPECT_FALSE(addExp().flag("req_info"));
    EXPECT_THAT(client.textsIn("equipScrollPage"), Contains("Level: 13/30"));
    client.tap("stone2");
    // Empties the list of sent messages, so that the count below covers just the tap made while
    // the bar still runs.
    client.takeSent();
    client.tap("upgradeBtn");
    EXPECT_EQ(client.sentCount("CSNewEquipmentAddExpReq"), 0);
    client.tick(1);
    // Once the bar has finished, the question about the stone chosen meanwhile goes out, and the
    // next tap feeds it.
    EXPECT_TRUE(addExp().flag("req_info"));
    client.tap("upgradeBtn");
    EXPECT_FALSE(addExp().flag("req_info"));
}

TEST_F(BadgeScreenTest, BearsRepliesThatMakeNoSense) {
    // None of the first four positions leads to a stone that can be fed. The success reply comes
    // once without its experience and once with 9000000000000 of 1, a value too large for 32 bits,
    // and the screen must still work after it. Of the last selection 31004 is kept and 0 is
    // dropped.
    client.run(R"(
        tap toUpgradeBtn
        receive CSAutoSelectRsp poss: [-1, 31000, 31201, 2147483647]
        receive CSNewEquipmentAddExpRsp
        receive CSNewEquipmentAddExpRsp is_succ: true next_exp_info { cur_exp: 9000000000000 total_exp: 1 }
        tick 3
        receive CSAutoSelectRsp poss: [31004, 0]
        tap upgradeBtn)");
    EXPECT_EQ(logged("message: You have no stones to feed."), 1);
    EXPECT_FALSE(addExp().flag("req_info"));
    EXPECT_THAT(addExp().numbers("del_item_poss"), ElementsAre(31004));
}

TEST_F(BadgeScreenTest, SellsOnlyAfterAYes) {
    client.run("tap sellAllBtn\ntap no");
    EXPECT_EQ(client.sentCount("CSSellAllReq"), 0);
    client.run("tap sellAllBtn\ntap yes");
    EXPECT_EQ(client.sentText("CSSellAllReq"), "type: 1");
    EXPECT_THAT(client.show("stoneBagScrollPage"), Not(HasSubstr("item 413")));
}

TEST_F(BadgeScreenTest, FusingAllAsksNoQuestionAndRedrawsAtTheReply) {
    // Without replies the bag stays as it was, and the sent step clears away the messages of the
    // opening, so the one request stands alone. The bag is then changed by hand, and the reply has
    // to bring the new stone onto the screen.
    client.run("replies off\nsent\ntap quickBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSEvolveAllNewItemReq"));
    client.run("item 31001 413002 1\nreceive CSEvolveAllNewItemRsp");
    EXPECT_THAT(client.show("stone1"), HasSubstr("item 413002"));
}

TEST_F(BadgeScreenTest, FusingABagStoneGoesOnWithTheNextLevel) {
    // The bag's three equal stones become one of the next level, and the fusing screen moves on to
    // it. One of the three needed is there, hence 1/1 for the second icon and 0/1 for the third.
    client.run("tap stone3\ntap tipLeft\ntap evolveBtn");
    EXPECT_EQ(client.sent("CSEvolveNewItemReq").number("pos"), 31003);
    EXPECT_THAT(client.textsIn("stoneName"), ElementsAre("Wakestone II"));
    EXPECT_THAT(client.textsIn("nowIconNum2"), ElementsAre("1/1"));
    EXPECT_THAT(client.textsIn("nowIconNum3"), ElementsAre("0/1"));
    client.tap("evolveBtn");
    EXPECT_EQ(logged("message: You need three equal stones to fuse them!"), 1);
    client.receive("CSEvolveNewItemRsp", {{"is_succ", true}});  // but the bag has no stone of level 3
    EXPECT_FALSE(client.isOpen("NewEquipEvolveLayer"));
}

TEST_F(BadgeScreenTest, FusingASlotStoneStaysOnTheSlotUpToTheTopLevel) {
    // Three stones of 413008 make one 413009 in the slot. With the two at 31013 and 31014 that is
    // three again, so the second tap isn't held back for want of stones.
    for (int position : {30101, 31011, 31012}) client.item(position, 413008, 1);
    for (int position : {31013, 31014}) client.item(position, 413009, 1);
    client.run("tap stone13\ntap tipLeft");
    EXPECT_EQ(logged("message: This stone has reached its highest level."), 1);
    // From the slot the request for a stone at the top level is still sent, and the sample server
    // refuses it. The screen stays open after that refusal.
    client.run("tap stoneScrollList[0]/fuseBtn\ntap evolveBtn\ntap evolveBtn");
    EXPECT_EQ(client.sentCount("CSEvolveNewItemReq"), 2);
    EXPECT_EQ(client.sent("CSEvolveNewItemReq").number("pos"), 30101);
    EXPECT_EQ(logged("message: stone evolve failed"), 1);
    EXPECT_EQ(client.colorOf("stoneName"), (Color3{201, 57, 255}));
    // A success here has no higher level to go on to, so the screen closes.
    client.receive("CSEvolveNewItemRsp", {{"is_succ", true}});
    EXPECT_FALSE(client.isOpen("NewEquipEvolveLayer"));
}
}  // namespace
