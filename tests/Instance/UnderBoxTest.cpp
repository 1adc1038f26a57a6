/*
 * Plays the underground box screen through a scripted client and reads back what it did. Calls set
 * how many boxes are unlocked, which are taken and how many resets were used; taps then stand for
 * the player. The checks look at the requests sent, the logged messages and the nodes in sight.
 * Logged messages add up over a test, so an expected count covers everything since its start.
 */
#include "Script/Common/Texts.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

class UnderBoxTest : public ClientTest {
protected:
    // takenMask has one bit for each box, the lowest for box1: 0b101 means that box1 and box3 are
    // taken. Both values are set before the call that opens the screen.
    void openWith(int unlocked, int takenMask = 0) {
        client.call("UpdateUnderBoxOpenNum", {unlocked});
        client.call("UpdateUnderBoxGetStatus", {takenMask});
        client.call("OnPressUndergroundNpc", {519});
    }
    static int told(const char* key) { return logged("message: " + localized(key)); }
};

// Of the four taps, box1 and box3 meet a set bit and box4 lies beyond the three unlocked ones.
// Only box2 leads to a request, and its index counts from 0.
TEST_F(UnderBoxTest, OnlyAnUnlockedBoxThatIsNotTakenIsAskedFor) {
    openWith(3, 0b101);
    for (const char* box : {"box1", "box2", "box3", "box4"}) client.tap(box);
    EXPECT_THAT(client.takeSent(), ElementsAre("CSGetUGCityBoxRewardReq index: 1"));
    EXPECT_EQ(told("M_UNDERGROUND_ALREADYGET"), 2);
    EXPECT_EQ(told("M_UNDERGROUND_ERROR1"), 1);
    EXPECT_THAT(client.textOf("npcPic"), HasSubstr("ui_npc_bodyicon_519"));
    // The boxes are spread over pages: box9 isn't on the first one, and a single swipe brings
    // box11 into sight.
    EXPECT_FALSE(client.sees("box9"));
    client.swipe("underBoxScrollPage", 1);
    EXPECT_TRUE(client.sees("box11"));
}

TEST_F(UnderBoxTest, AnUnknownNpcStillShowsTheBoxes) {
    client.call("OnPressUndergroundNpc", {-1});
    EXPECT_TRUE(client.sees("box1"));
}

TEST_F(UnderBoxTest, RepliesRedrawAndOnlyARewardShowsThePopup) {
    openWith(3);
    // Neither the new mask nor the refused reply puts up the picture of a taken box; the
    // successful reply does.
    client.call("UpdateUnderBoxGetStatus", {1});
    client.run("receive CSGetUGCityBoxRewardRsp succ: false");
    EXPECT_EQ(logged("message: Open Failed"), 1);
    EXPECT_THAT(client.show(), Not(HasSubstr("UGREWARD_GOT")));
    client.run("receive CSGetUGCityBoxRewardRsp succ: true");
    EXPECT_THAT(client.show(), HasSubstr("UGREWARD_GOT"));
    EXPECT_FALSE(client.sees("armoryNum1"));
    const std::string reward =
        "receive CSGetUGCityBoxRewardRsp succ: true reward { rewards { item_id: 1 item_num: 4 } }";
    client.run(reward);
    EXPECT_THAT(client.textsIn("armoryNum1"), ElementsAre(" X 4"));
    EXPECT_FALSE(client.sees("armoryNum2"));
    client.tap("UnderBoxRewardUI/closeBt");
    client.tap("UnderBoxUI/closeBt");
    // The same reply that showed the popup before must not bring the closed screen back.
    client.run(reward);
    EXPECT_FALSE(client.isOpen("UnderBoxLayer"));
}

TEST_F(UnderBoxTest, AResetIsBoughtOnlyAtThePriceThatTheQuestionNamed) {
    openWith(1);
    client.tap("resetBt");
    EXPECT_THAT(client.show(), HasSubstr(" 50 Gems"));
    // The number of used resets rises while the question about 50 Gems is still open. The yes then
    // sends nothing and leads to a new question with the current price; only a yes to that one
    // buys.
    client.run("call UpdateUnderBoxResetNum 2\ntap yes");
    EXPECT_THAT(client.takeSent(), ElementsAre());
    ASSERT_THAT(client.show(), HasSubstr(" 150 Gems"));
    client.tap("yes");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeParameterReq id: 20702"));

    // When the turns run out under an open question, the yes gives a message and no request.
    client.run("tap resetBt\ncall UpdateUnderBoxResetNum 5\ntap yes");
    EXPECT_EQ(told("M_ELITEINSTANCE_NORESET_TIME"), 1);
    EXPECT_THAT(client.takeSent(), ElementsAre());
}

TEST_F(UnderBoxTest, AResetNeedsAnUnlockedBoxAndOneOfFiveTurns) {
    openWith(0);
    client.tap("resetBt");
    EXPECT_EQ(told("M_UNDERGROUND_ERROR2"), 1);
    openWith(1);
    // Four used resets still allow the fifth, whose id is 20700 + 4; with five used, the tap only
    // gives the message.
    client.run("call UpdateUnderBoxResetNum 4\ntap resetBt\ntap yes\ncall UpdateUnderBoxResetNum 5\ntap resetBt");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeParameterReq id: 20704"));
    EXPECT_EQ(told("M_ELITEINSTANCE_NORESET_TIME"), 1);
    // Ids 20700 to 20704 belong to the resets, so the neighbours on both sides are left unhandled.
    // 20700 is handled but reports a failure, which leaves one success message, from 20704.
    for (int id : {20699, 20700, 20704, 20705})
        EXPECT_EQ(client.receive("CSExchangeParameterRsp", {{"id", id}, {"succ", id != 20700}}),
                  id == 20700 || id == 20704);
    EXPECT_EQ(told("M_UNDERGROUND_RESETSUCCESS"), 1);
}

TEST_F(UnderBoxTest, TheSampleServerResetsOnlyForAHeroWhoCanPay) {
    client.visit("UnderBoxLayer");
    int resets = 0;
    // These are the prices of the five turns in order. One diamond short is refused and uses up no
    // turn, so the same price is tried again with the exact sum, which leaves 0.
    for (const int price : {50, 100, 150, 200, 300}) {
        client.hero("diamond", price - 1);
        client.run("tap resetBt\ntap yes");
        EXPECT_EQ(told("ERR_errcode_160001"), resets + 1) << price;
        EXPECT_EQ(told("M_UNDERGROUND_RESETSUCCESS"), resets) << price;
        client.hero("diamond", price);
        client.run("tap resetBt\ntap yes");
        EXPECT_EQ(told("M_UNDERGROUND_RESETSUCCESS"), ++resets) << price;
        EXPECT_EQ(UserData::GetUserInfo().m_diamond, 0) << price;
    }
}

TEST_F(UnderBoxTest, TheCommanderOpensTheCityDefenceDialogueWithHisPicture) {
    client.call("OnPressCityDefendNpc", {518});
    EXPECT_THAT(client.textOf("CityDefendChatUI/npcPic"), HasSubstr("ui_npc_bodyicon_518"));
}

TEST_F(UnderBoxTest, TheStartCellOfAMap) {
    // The index counts from 1 and this map has two start cells; 0 and 3 lie just outside and give
    // 0, as does an unknown map below.
    for (const auto& [index, number] : {std::pair{0, 0}, {1, 43}, {2, 73}, {3, 0}})
        EXPECT_EQ(client.call("GetInstanceBornCell", {200101, 180101, index})[0], Value(number));
    EXPECT_EQ(client.call("GetInstanceBornCell", {200101, 1, 1})[0], Value(0));
}
}  // namespace
