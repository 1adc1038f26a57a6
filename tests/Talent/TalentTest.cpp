/*
 * Drives the talent and title screens through the test client and checks labels, log messages and
 * outgoing requests. A test usually sets counts and hero values, feeds server replies as text,
 * taps buttons and then reads what was shown or sent. Requests pile up until they are taken, so
 * the fixture discards those made by the setup and by opening a screen. The last test uses another
 * fixture, where the answers come without being fed by hand.
 */
#include "Script/Talent/TalentMgr.h"
#include "tests/ClientTest.h"

using namespace testing;

namespace {
class TalentTest : public ClientTest {
protected:
    // Initialising sends two queries of its own. They are dropped here so that a later check of
    // the sent requests sees only what the test caused.
    TalentTest() {
        client.call("InitTalentMgr");
        client.takeSent();
    }
    void open(const std::string& screen) {
        client.open(screen);
        client.takeSent();
    }
    void titles(const std::string& fields) { client.run("receive CSTitleRsp " + fields); }
    // Gives the first text of the control; one without texts makes at(0) throw, which fails the
    // test.
    std::string text(const std::string& label) const { return client.textsIn(label).at(0); }

    // The slots in view as "slot:title", with a star for a lock.
    std::string strip() const {
        std::string all;
        for (char slot = '1'; slot <= '5'; ++slot) {
            if (!client.sees(std::string("titleIcon") + slot)) continue;
            const std::string shown = client.show(std::string("titleIcon") + slot);
            // Takes the six characters from "492" on as the title id, so slot 3 with a locked
            // 492002 becomes "3:492002* ". The inner brackets build a string first; slot + ":"
            // alone would move a pointer by the value of the char.
            all += slot + (":" + shown.substr(shown.find("492"), 6)) + (shown.find("LOCK") == shown.npos ? " " : "* ");
        }
        return all;
    }
};
using TalentGameTest = SampleGameTest;
}  // namespace

TEST_F(TalentTest, TheLitCountTellsAllLevelsAndTheNextLighting) {
    // The class is set before initialising again, because it decides which attack the first talent
    // raises.
    client.run("call RefreshDowerLightCount 13\nhero class 4\ncall InitTalentMgr");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSQueryNewDowerReq", "CSTitleReq"));
    open("NewTalentLayer");
    EXPECT_EQ(text("talentLevel1"), "Lv.4");
    EXPECT_EQ(text("talentLevel2"), "Lv.3");
    EXPECT_FALSE(client.sees("talentCover2"));
    EXPECT_EQ(text("talentSelectContent"), "Skill Attack + 24");
    EXPECT_EQ(text("needCoinNum"), "20");
    // The reply carries both attacks, but a hero of class 4 sees only the magic one.
    client.run("receive CSQueryNewDowerRsp next_title_light: 47 physical_attack: 1 magic_attack: 36");
    EXPECT_EQ(text("totalAttr1"), "Magic Attack + 36");
    EXPECT_EQ(text("nextTitleNum"), "47");
    for (int count : {900, 2147483647}) {  // past the table the server decides
        // Neither count may lead to a read beyond the table, and the tap must still send its
        // request.
        client.call("RefreshDowerLightCount", {::Value(count)});
        client.tap("lightBtn");
    }
    EXPECT_EQ(client.sentCount("CSNewDowerReq"), 2);
    // A negative count is treated like none lit: the first talent is next, at level 1.
    client.run("call RefreshDowerLightCount -3");
    EXPECT_EQ(text("talentSelectLevel"), "Lv.1");
    EXPECT_FALSE(client.sees("talentCover1"));
}

TEST_F(TalentTest, TheFirstTalentOfACasterIsMagicAttack) {
    open("NewTalentLayer");
    for (int type = 1; type <= 12; ++type) {
        const bool isCaster = type == 3 || type == 4 || type == 9 || type == 10;
        client.hero("class", type);
        // Initialises after each change of class. The same reply goes to all twelve classes, so
        // only the class can make the difference.
        client.run("call InitTalentMgr\nreceive CSQueryNewDowerRsp physical_attack: 1 magic_attack: 36");
        EXPECT_EQ(text("totalAttr1"), isCaster ? "Magic Attack + 36" : "Physical Attack + 1") << type;
    }
}

TEST_F(TalentTest, LightingNeedsStarsFirstAndThenCoins) {
    open("NewTalentLayer");
    client.run(
        "call RefreshDowerLightCount 5\nreceive CSQueryNewDowerRsp next_title_light: 2");  // 6 stars, 2 + 8 coins
    // At the first tap both are short, 5 of 6 stars and 9 of 10 coins, yet only the stars are
    // told. At the second the stars suffice and the coins are told.
    client.run(
        "call RefreshDowerStarNum 5\nhero coin 9\ntap quickLightBtn\ncall RefreshDowerStarNum 6\ntap quickLightBtn");
    EXPECT_EQ(logged("message: You don't have enough Stars!"), 1);
    EXPECT_EQ(logged("message: You don't have enough Coins!"), 1);
    EXPECT_THAT(client.takeSent(), IsEmpty());
    client.run("hero coin 1\ntap lightBtn");
    EXPECT_EQ(logged("message: You don't have enough Coins!"), 2);
    // Exactly the price is enough: 2 coins for one light, 2 + 8 = 10 for the quick way up to the
    // next title.
    client.run("hero coin 2\ntap lightBtn\nhero coin 10\ntap quickLightBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSNewDowerReq", "CSNewDowerOneKeyReq"));
    EXPECT_EQ(GetLightTalentTotalCost(0).coins, 0);
    // The sum stops at the end of the table, so a huge count costs the same as 895.
    EXPECT_EQ(GetLightTalentTotalCost(2147483647).stars, GetLightTalentTotalCost(895).stars);
}

TEST_F(TalentTest, RepliesAreToldAlsoAfterClosingButAnUnlockIsNot) {
    // The id in the reply picks the cover that plays the effect. An id that fits no talent plays
    // nothing there, but its message is still told.
    client.run("open NewTalentLayer\nreceive CSNewDowerRsp id: 416904\nreceive CSNewDowerRsp id: 7");
    EXPECT_THAT(client.show("talentCover3"), HasSubstr("upgradesuccess"));
    EXPECT_THAT(client.show("talentCover2"), Not(HasSubstr("upgradesuccess")));
    client.run("tap checkTitleBtn\ntap closeBtn\ntap closeBtn\nsent");
    client.run("receive CSNewDowerOneKeyRsp\nreceive CSTitleUnlockRsp title: 492001\nreceive CSTitleWearRsp");
    // With both screens closed each of the three replies still asks for fresh data: the lights,
    // the titles and the hero.
    EXPECT_THAT(client.takeSent(),
                ElementsAre("CSQueryNewDowerReq", "CSTitleReq", StartsWith("CSGetUserInfoReq userid: 100001")));
    // Two single lightings and the quick one make three. The unlock adds no message and, with no
    // screen open, no sound.
    EXPECT_EQ(logged("message: A new light shines for you!"), 3);
    EXPECT_EQ(logged("playEffect 350015"), 0);
}

TEST_F(TalentTest, AnUnlockScrollsTheStripOn) {
    // Wearing a title counts as having unlocked it, so 492002 is the next one and stands in slot
    // 3.
    titles("wear_title { title_id: 492001 }");
    open("NewTalentLayer");
    EXPECT_EQ(strip(), "2:492001 3:492002* 4:492003* ");
    // Read while the strip is still moving, which is why a fifth slot is in view. The new title
    // has already lost its lock.
    client.run("receive CSTitleUnlockRsp title: 492002\ntick 1.7");
    EXPECT_EQ(strip(), "2:492001 3:492002 4:492003* 5:492004* ");
    client.run("receive CSTitleUnlockRsp title: 492025\ntick 1");  // replaces the one that runs
    // 492025 is the last title, so no slot follows it.
    EXPECT_EQ(strip(), "2:492024 3:492025 ");
    // An id beyond the last title leaves the strip at its end, and one before the first, below,
    // puts it back to the start.
    client.run("tick 1.1\nreceive CSTitleUnlockRsp title: 2147483647");
    EXPECT_EQ(strip(), "2:492025 ");
    client.run("receive CSTitleUnlockRsp title: 492000");
    EXPECT_EQ(strip(), "3:492001* 4:492002* ");
    EXPECT_EQ(client.sentCount("CSTitleReq"), 4);
}

TEST_F(TalentTest, TheStatusOfATitleFollowsTheRepliesUntilLogout) {
    open("NewTalentLayer");
    titles(
        "wear_title { title_id: 492001 } unlock_titles { title_id: 492001 } unlock_titles { title_id: 492002 }"
        " learn_titles { title_id: 492002 }");
    client.tick(0.05);
    // A title can be in several lists of one reply. Worn wins over unlocked for 492001, and
    // unlocked wins over learned for 492002.
    EXPECT_EQ(GetTitleStatus(492001), TitleStatus::worn);
    EXPECT_EQ(GetTitleStatus(492002), TitleStatus::unlocked);
    EXPECT_THAT(client.textOf("checkTitleBtn"), EndsWith("(tip)"));
    titles("");
    client.tick(0.05);
    // The empty reply withdraws the unlocked 492002 but not the worn 492001, so the next title is
    // 492002. Logout forgets the worn one too.
    EXPECT_EQ(GetNextTitleId(), 492002);
    EXPECT_THAT(client.textOf("checkTitleBtn"), Not(EndsWith("(tip)")));
    client.logout();
    EXPECT_EQ(GetNextTitleId(), 492001);
}

TEST_F(TalentTest, LearningATitleNeedsTheOneBeforeAndItsPrice) {
    client.run("call RefreshDowerLightCount 75\ncall setItemNumber 416020 209");
    titles("unlock_titles { title_id: 492002 }");
    open("TitleLayer");
    // The count is capped at what the title needs, 60 of 75 here. Reaching it doesn't unlock the
    // title; only the server's list does.
    EXPECT_THAT(client.textsIn("titleScrollList[0]"), IsSupersetOf({"212", "(60/60)", "None", "Locked"}));
    EXPECT_THAT(client.textsIn("titleScrollList[1]"), IsSupersetOf({"(75/96)", "Learn", "210"}));
    EXPECT_THAT(client.textOf("sheetBtn1"), EndsWith("(tip)"));
    // The hero lacks the title before and is also one item short, 209 of 210. The missing title is
    // told first.
    client.tap("titleScrollList[1]/actionBtn");
    EXPECT_EQ(logged("message: Learn first: Spark Bearer"), 1);
    // A worn title counts as learned, so now the price alone is in the way.
    titles("unlock_titles { title_id: 492002 } wear_title { title_id: 492001 }");
    client.tap("titleScrollList[1]/actionBtn");
    EXPECT_EQ(logged("message: You don't have enough materials to learn this title!"), 1);
    client.run("call setItemNumber 416020 210\ntap titleScrollList[1]/actionBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSTitleLearnReq title_id: 492002"));
    EXPECT_THAT(client.show(), HasSubstr("busy: CSTitleLearnReq"));
}

TEST_F(TalentTest, ATitleShowsItsTimeLeftAndLooksLockedAfterIt) {
    // Seconds until the end and the text they give. One second less than a day falls to 23 whole
    // hours, exactly an hour is still told in minutes, and less than a minute shows as 1. At zero
    // the title still holds; one second later it is lost.
    const std::pair<const char*, const char*> cases[] = {
        {"+86400", "Days left: 1"},
        {"+86399", "Hours left: 23"},
        {"+3600", "Minutes left: 60"},
        {"+59", "Minutes left: 1"},
        {"+0", "Worn"},
        {"-1", "Locked"},
    };
    for (const auto& [ahead, shown] : cases) {
        titles(std::string("wear_title { title_id: 492001 } learn_titles { title_id: 492001 dead_tm: ${now") + ahead +
               "} }");
        open("TitleLayer");
        EXPECT_THAT(client.textsIn("titleScrollList[0]"), Contains(shown));
        client.tap("closeBtn");
    }
}

TEST_F(TalentTest, TheOtherSheetAndTheDetails) {
    titles("learn_titles { title_id: 492001 } learn_titles { title_id: 492101 } learn_titles { title_id: 7 }");
    open("TitleLayer");
    // Changing the sheet asks for the titles again and blocks the screen until the answer, so the
    // test has to answer before it goes on.
    client.tap("sheetBtn2");
    EXPECT_THAT(client.show(), HasSubstr("busy: CSTitleReq"));
    client.answered("CSTitleReq");
    EXPECT_THAT(client.textsIn("titleScrollList[0]"), Contains("Reach hero level 30"));
    client.tap("checkTotalBtn");
    EXPECT_EQ(text("detailAttr6"), "Life + 420");
    EXPECT_FALSE(client.sees("detailTitlePic"));
    // The row has to be scrolled into view before its button can be tapped. This title has no
    // attributes, so its details are just the heading and the button.
    client.run("swipe titleScrollList 18\ntap titleScrollList[18]/attributeBtn");  // for the honour alone
    EXPECT_THAT(client.textOf("detailTitlePic"), EndsWith("492406"));
    EXPECT_THAT(client.textsIn("detailLayer"), ElementsAre("This title gives you:", "OK"));
}

TEST_F(TalentGameTest, ATitleIsUnlockedLearnedAndWorn) {
    client.run("open NewTalentLayer\ntap lightBtn\ntap quickLightBtn\ntap checkTitleBtn");
    // The same button learns at the first tap and wears at the second.
    client.run("tap titleScrollList[1]/actionBtn\ntap titleScrollList[1]/actionBtn");
    // The quick lighting stops at the 96 lights the second title needs.
    EXPECT_EQ(TalentMgr::nowTalentCount(), 96);
    EXPECT_THAT(client.textsIn("titleScrollList[1]"), Contains("Worn"));
    // Only one title is worn at a time, so the first falls back to being wearable.
    EXPECT_THAT(client.textsIn("titleScrollList[0]"), Contains("Wear"));
}
