/*
 * Drives the companion catalogue and the exchange screen by taps and server replies and reads back
 * what is visible. Most exchange tests put their own recipe rows into a table through OwnFiles,
 * with the shipped files behind it, then set the roster or the items and compare the buttons, the
 * request sent and the index from GetFairyExchangeIndex. Recipes are written before the screen
 * opens. The two screens meet where the catalogue is opened from the exchange and its close button
 * leads back.
 */
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"
#include "tests/OwnFiles.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
using FairyCollectionTest = ClientTest;

TEST_F(FairyCollectionTest, ASmallerSheetHidesThePlacesThatItLeavesOver) {
    client.call("CreateFairyCollectionLayer");
    EXPECT_TRUE(client.sees("fairy70"));
    client.swipe("contentScrollList", "end");
    client.tap("sheetBtn4");
    EXPECT_TRUE(client.sees("fairy12"));
    EXPECT_FALSE(client.sees("fairy13"));
    // With 12 places left the scroll range has to shrink too: even at its end fairy1 can still be
    // tapped.
    client.swipe("contentScrollList", "end");
    client.tap("fairy1");
    EXPECT_TRUE(client.isOpen("FairyInfoLayer"));
    EXPECT_TRUE(client.isOpen("FairyCollectionLayer"));
}

TEST_F(FairyCollectionTest, AboveQualitySevenACompanionIsSecretUntilItWasOwned) {
    OwnFiles files;
    files.fallBackOnShipped();
    files.writeTable("fairybasicinfo",
                     "id\tName\tQuality\tElement\ticon\n"
                     "2140\tFAIRY_2001_NAME\t8\t1\ticon_fairy_2001\n"
                     "2141\tFAIRY_2002_NAME\t7\t1\ticon_fairy_2002\n");
    client.call("CreateFairyCollectionLayer");
    EXPECT_THAT(client.textsIn("contentScrollList"), ElementsAre("Rook", "???"));
    EXPECT_THAT(client.show("contentScrollList"), Not(HasSubstr("ALREADYGOT")));
    client.tap("fairy2");
    EXPECT_EQ(logged("message: This Fae is still a secret. Find it first!"), 1);

    // The sheet is tapped again after the new attribute, and the list then gives the name in place
    // of the question marks.
    client.run("receive CSAttributesRsp values {key: 1004 value: 2048}\ntap sheetBtn1");
    EXPECT_THAT(client.textsIn("contentScrollList"), ElementsAre("Rook", "Bramble"));
    EXPECT_THAT(client.show("contentScrollList"), HasSubstr("ALREADYGOT"));
}

TEST_F(FairyCollectionTest, OnlyTheCloseButtonUsesUpTheWayBackToTheExchange) {
    client.run("open FairyExchangeLayer\ntap collectionBtn");
    // Closing this way leaves the way back pending, so the next catalogue still returns to the
    // exchange; its close button uses that up, and the one after it no longer leads there.
    client.layerClose();
    client.run("call CreateFairyCollectionLayer\ntap closeBtn");
    EXPECT_TRUE(client.isOpen("FairyExchangeLayer"));
    client.run("tap closeBtn\ncall CreateFairyCollectionLayer\ntap closeBtn");
    EXPECT_FALSE(client.isOpen("FairyExchangeLayer"));
}

class FairyExchangeTest : public ClientTest {
protected:
    FairyExchangeTest() { files.fallBackOnShipped(); }

    // A row may stop after the columns it needs. Materials and results are written as id/number
    // and joined by semicolons: 2019/2 asks for two of companion 2019.
    void giveRecipes(const std::string& rows) {
        files.writeTable(
            "ExchangeItem",
            "id\tFromItems\tToItems\tType\tType1\tLevel\tRestriction\tLifelong_Restriction\tVip_Look\tVip_Exercise\n" +
                rows,
            "ExchangeItems/companions");
    }
    // Counts from one: 2 stands for the second recipe, -1 for none that can be made.
    int firstPossible() { return client.call("GetFairyExchangeIndex").at(0).as<int>().value(); }

    OwnFiles files;
};

TEST_F(FairyExchangeTest, RecipesEndAtTheFirstGapAndNeedLevelAndUntouchedCompanions) {
    // The list ends before 2803 since 2802 is absent, hence no nextBtn on the second page.
    giveRecipes("2800\t416020/1\t2112/1\t6\t0\t31\n2801\t2019/2\t442114/3\t6\t0\t1\n2803\t416020/1\t2112/1\t6\t0\t1\n");
    // Position 1 isn't a spare one and position 100 has level 2, so 101 alone counts and the page
    // shows 1/2.
    giveFairys(client, {{.pos = 1, .id = 2019}, {.pos = 100, .id = 2019, .level = 2}, {.pos = 101, .id = 2019}});
    EXPECT_EQ(firstPossible(), -1);
    client.open("FairyExchangeLayer");
    EXPECT_FALSE(client.sees("lastBtn"));
    EXPECT_FALSE(client.sees("exchangeBtn"));
    EXPECT_FALSE(client.sees("itemBtn2"));
    EXPECT_EQ(client.colorOf("fairyLevel"), (Color3{250, 30, 25}));
    client.swipe("fairyScrollPage", "next");
    EXPECT_FALSE(client.sees("nextBtn"));
    EXPECT_THAT(client.textsIn("itemNum1"), ElementsAre("1/2"));

    giveFairys(client, {{.pos = 100, .id = 2019}, {.pos = 101, .id = 2019}});
    EXPECT_EQ(firstPossible(), 2);
    client.run("tap lastBtn\ntap nextBtn\ntap exchangeBtn");
    EXPECT_EQ(client.sent("CSExchangeHighQualityReq").number("exid"), 2801);
    client.run("receive CSExchangeHighQualityRsp is_succ: false exid: 2801");
    EXPECT_EQ(logged("message: exchange failed"), 1);
    // The roster is emptied before the success arrives, so that the page has no materials left and
    // shows the exchange as disabled.
    giveFairys(client, {});
    client.run("receive CSExchangeHighQualityRsp is_succ: true exid: 2801");
    EXPECT_THAT(Log::lines(),
                testing::Contains(testing::MatchesRegex("message: Exchange complete! Fae received: 3 .+ Fragment")));
    EXPECT_TRUE(client.sees("exchangeDisablePic"));

    // The count stays at 1: a failure that arrives after the close isn't told.
    client.run("tap closeBtn\nreceive CSExchangeHighQualityRsp is_succ: false");
    EXPECT_EQ(logged("message: exchange failed"), 1);
}

TEST_F(FairyExchangeTest, ExactlyTheLevelAndTheItemsAreEnough) {
    giveRecipes("2800\t416020/40\t2112/1\t6\t0\t31\n");
    for (const auto& [level, held, possible] : {std::tuple{30, "40", false}, {31, "39", false}, {31, "40", true}}) {
        client.hero("level", level);
        client.run(std::string("call setItemNumber 416020 ") + held + "\nopen FairyExchangeLayer");
        EXPECT_EQ(client.sees("exchangeBtn"), possible) << level << ' ' << held;
        client.tap("closeBtn");
    }
}

TEST_F(FairyExchangeTest, WithoutRecipesTheButtonsDoNothing) {
    // Recipes start at 2800, so a lone 2801 already lies behind a gap and the list is empty.
    giveRecipes("2801\t2019/2\t2114/1\t6\t0\t1\n");
    client.run("open FairyExchangeLayer\ntap nextBtn\ntap lastBtn\ntap fairyBtn\ntap exchangeBtn");
    EXPECT_EQ(client.sentCount("CSExchangeHighQualityReq"), 0);
    EXPECT_EQ(firstPossible(), -1);
}

TEST_F(FairyExchangeTest, AMaterialLeadsToWhereItIsGot) {
    client.run("open FairyExchangeLayer\ntap itemBtn1\ntap tipLeft");
    EXPECT_TRUE(client.sees("system_1"));
}

TEST_F(FairyExchangeTest, AnItemMaterialHasNoFettersAndTellsWhereToGetItOnlyIfThatIsKnown) {
    giveRecipes("2800\t416019/1;416020/1;416045/1;442012/1\t2112/1\t6\t0\t1\n");
    client.open("FairyExchangeLayer");
    for (int slot = 1; slot <= 4; ++slot) {
        SCOPED_TRACE(slot);
        client.tap("itemBtn" + std::to_string(slot));
        EXPECT_FALSE(client.sees("tipLeft"));
        // ASSERT because the next commands depend on it: tipRight is tapped for slots 3 and 4,
        // while a touch dismisses the tip of the others.
        ASSERT_EQ(client.sees("tipRight"), slot > 2);
        client.run(slot > 2 ? "tap tipRight\nshow instance_1\ntap FairyGetwayLayout/closeBt" : "touch");
    }
}

TEST_F(FairyExchangeTest, AFetterMemberInTheBagIsGrey) {
    // 2126 at position 100 lies in the bag, unlike the two below it, and its being grey leaves the
    // fetter without colour.
    giveFairys(client, {{.pos = 1, .id = 2112}, {.pos = 50, .id = 2117}, {.pos = 100, .id = 2126}});
    client.run("open FairyExchangeLayer\ntap fairyBtn\ntap tipRight");
    EXPECT_THAT(client.show("contactScrollList[1]"), testing::AllOf(Not(HasSubstr("grey")), HasSubstr("251 158 38")));
    EXPECT_THAT(client.show("contactScrollList[2]"),
                testing::AllOf(HasSubstr("2126 (grey)"), Not(HasSubstr("colour"))));
    client.run("swipe contactScrollList end\ntap contactScrollList[4]/member2");  // equipment
    EXPECT_TRUE(client.sees("tip"));
}
}  // namespace
