/*
 * Tests the decomposing of spare companions and a list of gift tasks. The decompose tests lay down
 * their own exchange rows and roster, open SpriteDecomposeLayer and follow a choice from the list
 * through the previewed yield to CSFairyDecomposeReq and its reply. One more runs in the sample
 * game and compares the preview with what is paid. The gift tests replay a stored task list and
 * check which task the reply to a claim is credited to.
 */
#include "Script/FairyLayer/DecomposeChoice.h"
#include "host/services/ItemManager.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"
#include "tests/OwnFiles.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {
constexpr int kQuality2 = 2001, kQuality3 = 2002, kQuality4 = 2025, kOtherQuality4 = 2074, kQuality7 = 2090;

class SpriteDecomposeTest : public ClientTest {
protected:
    SpriteDecomposeTest() {
        files.fallBackOnShipped();
        // 2025 yields 5 and 7 of two materials by row 4225, or 8 fragments by row 4425; 2074 has
        // fragments alone. Row 4402 takes 482002 and not 2002, so companion 2002 must add no
        // fragments.
        files.writeTable(
            "ExchangeItem",
            "id\tFromItems\tToItems\tType\tType1\tLevel\tRestriction\tLifelong_Restriction\tVip_Look\tVip_Exercise\n"
            "4225\t2025/1\t416018/5;416019/7\t14\n4425\t2025/1\t442025/8\t20\n"
            "4474\t2074/1\t442074/3\t20\n4402\t482002/1\t442002/1\t20\n",
            "ExchangeItems/companions");
        // Positions 100 to 103 are the candidates. The rest drop out: 1 is in use, 104 has a
        // grade, 105 a status, 106 has quality 2 and 107 quality 7.
        giveFairys(client, {{.pos = 1, .id = kQuality4},
                            {.pos = 100, .id = kQuality3, .level = 9},
                            {.pos = 101, .id = kQuality4},
                            {.pos = 102, .id = kOtherQuality4, .level = 4},
                            {.pos = 103, .id = kQuality4, .level = 4},
                            {.pos = 104, .id = kQuality4, .grade = 1},
                            {.pos = 105, .id = kQuality4, .status = 5},
                            {.pos = 106, .id = kQuality2},
                            {.pos = 107, .id = kQuality7}});
        client.open("SpriteDecomposeLayer");
    }

    OwnFiles files;
};

TEST_F(SpriteDecomposeTest, CandidatesAreSpareOnesOfQualityThreeToSix) {
    std::vector<int> positions;
    for (const DecomposeCandidate& candidate : decomposeCandidates()) positions.push_back(candidate.pos);
    // Quality goes before level: 100 comes last in spite of its level 9, and within quality 4 the
    // two of level 4 precede 101.
    EXPECT_THAT(positions, ElementsAre(102, 103, 101, 100));
}

TEST_F(SpriteDecomposeTest, ThePreviewSumsWhatTheChosenGive) {
    client.run("tap fairyList[1]\ntap fairyList[0]\ntap fairyList[3]");
    EXPECT_THAT(client.textsIn("hunshi1Pic"), ElementsAre("5"));
    // The whole 65 comes from 103 at index 1: 7 by its row and 58 on top. Nothing of it is left at
    // the end, although 102 and 100 stay chosen.
    EXPECT_THAT(client.textsIn("hunshi2Pic"), ElementsAre("65"));
    client.tap("fairyList[2]");
    // 101 and 103 are both 2025, so their fragments share an entry, 8 + 8 = 16; 2074 gives the 3.
    EXPECT_THAT(client.textsIn("fairyChipList"), ElementsAre("16", "3"));
    client.tap("fairyList[1]");
    EXPECT_THAT(client.textsIn("fairyChipList"), ElementsAre("8", "3"));
    client.tap("fairyList[2]");
    EXPECT_THAT(client.textsIn("fairyChipList"), ElementsAre("3"));
    EXPECT_THAT(client.textsIn("hunshi2Pic"), IsEmpty());
}

TEST_F(SpriteDecomposeTest, AToggleAddsInListOrderAndAlsoDropsWhatWasChosenByHand) {
    // 101 is chosen by hand first and isn't added twice; the second tap on fourStar drops it with
    // the others, so nothing is left to order.
    client.run("tap fairyList[2]\ntap fourStar\ntap decompose2Chips");
    const Message request = client.sent("CSFairyDecomposeReq");
    EXPECT_THAT(request.numbers("fairy_pos"), ElementsAre(101, 102, 103));
    EXPECT_TRUE(request.flag("is_fragments"));
    EXPECT_FALSE(request.flag("req_info"));
    client.run("answered CSFairyDecomposeReq\ntap fourStar\ntap decompose2Hunshi");
    EXPECT_EQ(logged("message: Choose the Fae you want to decompose!"), 1);
}

TEST_F(SpriteDecomposeTest, AFinalReplyStartsAfreshAndIsToldAlsoWhileClosed) {
    // A reply with req_info set answers a query and leaves the choice standing; the one without it
    // ends the order and clears the choice.
    client.run("tap fourStar\nreceive CSFairyDecomposeRsp req_info: true");
    EXPECT_TRUE(client.sees("selectedFairyList[2]"));
    client.run("receive CSNotifyDelFairyRsp fairy_pos: [101, 102, 103]\nreceive CSFairyDecomposeRsp");
    EXPECT_EQ(logged("message: Decomposed into materials!"), 1);
    EXPECT_FALSE(client.sees("selectedFairyList[0]"));
    EXPECT_FALSE(client.sees("fairyList[1]"));
    EXPECT_THAT(client.show("fourStar"), HasSubstr("CHOOSE_SELECT"));
    client.run("tap closeBtn\nreceive CSFairyDecomposeRsp is_fragments: true");
    EXPECT_EQ(logged("message: Decomposed into fragments!"), 1);
}

TEST_F(SampleGameTest, SpriteDecomposePaysWhatItShowed) {
    client.run("open SpriteDecomposeLayer\ntap fourStar");
    const int shown = std::stoi(client.textsIn("hunshi1Pic").at(0));
    const int before = ItemManager::Get()->getItemNumberById(416018);
    client.tap("decompose2Hunshi");
    EXPECT_EQ(ItemManager::Get()->getItemNumberById(416018), before + shown);
}

class GiveNewFairyTest : public ClientTest {
protected:
    GiveNewFairyTest() {
        client.open("GivenewfairyLayer_Lua");
        client.play("replies/CSGetNewFairyShopReq/summer");
    }
};

TEST_F(GiveNewFairyTest, AClaimMarksItsTaskThoughTheCellShowsAnotherByThen) {
    EXPECT_EQ(client.sent("CSGetNewFairyShopReq").number("activity_shop_id"), 1001);
    client.tap("table[1]/getBtn");
    EXPECT_EQ(client.sent("CSGetNewFairyAwardReq").number("activity_shop_id"), 100102);
    // The reply names no task, and by its arrival the list has been scrolled away from the first
    // one. The claim therefore has to be remembered by task and not by cell.
    client.run("answered CSGetNewFairyAwardReq\nswipe table end\nreceive CSGetNewFairyAwardRsp");
    EXPECT_EQ(logged("message: Claimed!"), 1);
    EXPECT_THAT(client.show("table"), testing::Not(HasSubstr("disabled")));
    EXPECT_THAT(client.textsIn("table[5]"), ElementsAre("Reach 80,000 combat power", "[52,300/80,000]", "30", "Claim"));
    client.swipe("table", "start");
    EXPECT_THAT(client.textsIn("table[1]"), Contains("Claimed"));
    EXPECT_THAT(client.show("table[1]"), HasSubstr(" finish_frame.png"));
}

TEST_F(GiveNewFairyTest, AnUnfinishedTaskRefusesOrLeadsOn) {
    client.run("swipe table 2\ntap table[3]/getBtn");
    EXPECT_EQ(logged("message: You haven't finished this task yet!"), 1);
    client.run("tap table[2]/getBtn\nreceive CSGetNewFairyAwardRsp");
    EXPECT_FALSE(client.isOpen("GivenewfairyLayer_Lua"));
    EXPECT_TRUE(client.isOpen("SpriteDecomposeLayer"));
    EXPECT_EQ(client.sentCount("CSGetNewFairyAwardReq"), 0);
    EXPECT_EQ(logged("message: Claimed!"), 0);
}

TEST_F(GiveNewFairyTest, ASecondListReplacesTheFirst) {
    // The claimed task is gone from the empty second list when its reply arrives, so the reply
    // must not reach for the old entry.
    client.run("tap table[1]/getBtn\nreceive CSGetNewFairyShopRsp\nreceive CSGetNewFairyAwardRsp");
    EXPECT_EQ(client.textOf("table"), "table of 0");
}
}  // namespace
