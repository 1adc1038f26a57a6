/*
 * Checks the activity centre, from the small markup language of its content up to taps on the
 * finished screen. The first two tests call the parsers directly; the others run on the sample
 * game, where a status update or a claim changes the server's data, the HUD and the content. A
 * button's tip follows an update at once, while the content may wait until its group is tapped
 * again, so several tests tap the same group twice.
 */
#include "Script/Operation/ActivityMarkup.h"
#include "Script/Operation/operationUI.h"
#include "tests/ClientTest.h"

namespace {
using namespace testing;

TEST(ActivityMarkupTest, TheServersTextIsNoFormat) {
    // The first %d takes the amount and %% becomes a percent sign. All else stays as it is,
    // including a second %d, %n and a lone % at the end, so text from the server never reaches a
    // real format function.
    EXPECT_EQ(withAmount("%s %d%% off, %d %n %", -5), "%s -5% off, %d %n %");
    // The pair %% is read first, so the d behind it is plain text and the amount goes to the later
    // %d.
    EXPECT_EQ(withAmount("%%d then %d", 7), "%d then 7");
}

TEST(ActivityMarkupTest, ReadsWhatIsCompleteAndDropsTheRest) {
    // A segment counts once its closing $ has come. The leading $ closes an empty one, then come
    // the text and the ids, and "dropped" is never closed. Among the ids, x is no number and is
    // skipped.
    const auto segments = segmentsOf("$text$#1##x#2#$dropped");
    ASSERT_EQ(segments.size(), 3u);
    EXPECT_THAT(segments[2].activityIds, ElementsAre(1, 2));
    EXPECT_THAT(infoStrListOf("&a&&b&:"), ElementsAre("a", "b"));
    // The second triple is 1, 416002 and 999; the 4 behind it starts no triple of its own.
    const auto triples = triplesOf("0;1/2;9/60/2 1/416002/999/4");
    ASSERT_EQ(triples.size(), 2u);
    EXPECT_EQ(triples[1].third, 999);
    // The number of fields decides their meaning: the third of four is effectId, while the third
    // of five is certainGetTimes. Too few fields leave the defaults.
    EXPECT_EQ(turntableSettingsOf("1/0/608/0").effectId, 608);
    EXPECT_EQ(turntableSettingsOf("1/2/10/608/2004").freetime, 0);
    EXPECT_EQ(turntableSettingsOf("1/2/10/608/2004").certainGetTimes, 10);
    EXPECT_EQ(turntableSettingsOf("1/2/3").freetime, 0);
}

class ActivityCentreTest : public SampleGameTest {
protected:
    // The values are places in BUTTONAREA_LIST, so their order must match the groups of the sample
    // server.
    enum Group { stamina, fund, recharge, ranking, exchange, points, arena, spending };
    void open(Group group) {
        client.tap("operationBtn");
        client.tap(buttonOf(group));
    }
    static std::string buttonOf(Group group) { return "BUTTONAREA_LIST[" + std::to_string(group) + "]"; }
    std::string content() const { return client.show("CONTENTAREA_LIST1"); }
    // The message can be changed because the full list and the single update carry the same
    // entries, but the screens treat them differently.
    void update(int id, int status, const std::string& message = "CSUpdateActivityInfoRsp") {
        client.receive(message, {{"activitys", std::vector<Fields>{Fields{{"activity_id", id}, {"status", status}}}}});
    }
};

TEST_F(ActivityCentreTest, AsksForTheDataOnceALoginAndForTheListEachTime) {
    // The sample game has already logged in and fetched the data, so this call sends the list
    // request alone. A new login makes the data due again.
    client.call("sendCSGetActivityDataReq");
    EXPECT_THAT(client.takeSent(), ElementsAre(StartsWith("CSActivityListReq")));
    client.logout();
    client.login();
    EXPECT_EQ(client.sentCount("CSGetActivityDataReq"), 1);
}

TEST_F(ActivityCentreTest, TheHudFollowsTheListAlsoAfterTheCentreHasClosed) {
    EXPECT_TRUE(client.sees("ringMain"));
    open(stamina);
    client.tap("BUTTON_CLOSE");
    EXPECT_THAT(client.textOf("operationBtn"), HasSubstr("(tip)"));
    // These come as list replies after the centre has closed, so the HUD has to follow them
    // without its help.
    for (int id : {10440, 10500, 10521, 10530, 60000}) update(id, 3, "CSActivityListRsp");
    EXPECT_THAT(client.textOf("operationBtn"), Not(HasSubstr("(tip)")));
    EXPECT_THAT(client.textOf("specialActivityBtn"), HasSubstr("(tip)"));  // one still runs
    for (int id : {60000, 60001, 77}) update(id, 6, "CSActivityListRsp");
    EXPECT_FALSE(client.sees("specialActivityBtn"));
    EXPECT_EQ(logged("didn't match the server content"), 1);
}

TEST_F(ActivityCentreTest, SpecialGiftsHaveAModeOfTheirOwn) {
    client.tap("specialActivityBtn");
    // With the gifts already open, asking for the events mode doesn't change the buttons.
    openOperationUI(OperationMode::events);
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST"), ElementsAre("Welcome Gifts"));
    client.tap("EventNotice");
    EXPECT_EQ(logged("callbackWeb https://events.invalid/events/?g_id=1&sid=1"), 1);
}

TEST_F(ActivityCentreTest, TheServersRowsGiveAButtonForEachRunAndStopAtAnUnknownActivity) {
    // Rows are joined into one button while they follow each other. The row of 1042 parts the two
    // of 1044, so A appears twice. Activity 5 is unknown and ends the content being built.
    client.run(R"(receive CSGetShowActivityItemRsp
        show_info { activity_show: "1044" activity_name: "A" buttonid: "0" activity_content: "#5#$" }
        show_info { activity_show: "1042" activity_name: "B" }
        show_info { activity_show: "1044" activity_name: "A" buttonid: "0" activity_content: "never$#10440#$" })");
    client.tap("operationBtn");
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST"), ElementsAre("A", "B", "A"));
    EXPECT_EQ(logged("message: activity center table has no item for index:5"), 1);
    EXPECT_THAT(content(), Not(HasSubstr("never")));
}

TEST_F(ActivityCentreTest, ProgressGivesWayToTheRewardAndThenToItsClaim) {
    open(spending);
    EXPECT_THAT(content(), HasSubstr("再消耗2688钻石"));
    update(11493, 2);
    EXPECT_THAT(client.textOf("claimBtn"), HasSubstr("disabled"));  // until the content is built again
    EXPECT_THAT(client.textOf(buttonOf(spending)), HasSubstr("(tip)"));
    client.tap(buttonOf(spending));
    EXPECT_THAT(content(), HasSubstr("恭喜你"));
    client.tap("claimBtn");
    EXPECT_EQ(client.sentText("CSGetActivityRewardReq"), "activity_id: 11493");
    EXPECT_EQ(logged("message: Successfully Claimed!"), 1);
    // After a claim the content is built again without a tap on the group, unlike after the update
    // above.
    EXPECT_THAT(content(), AllOf(HasSubstr("你已成功领取了该奖励。"), HasSubstr("Claimed"), HasSubstr("disabled")));
    EXPECT_THAT(client.textOf(buttonOf(spending)), Not(HasSubstr("(tip)")));
}

TEST_F(ActivityCentreTest, RechargesCountTowardsTheirGroupAndRewardsWrapAfterFour) {
    open(recharge);
    EXPECT_THAT(client.textsIn("CONTENTAREA_LIST1[1]"), ElementsAre("500,000", "5", "3", "3"));
    // 700 Gems are bought already, as the dialog below says, so a reward at 2000 still needs 1300.
    EXPECT_THAT(client.textsIn("CONTENTAREA_LIST1[2]"), Contains("Buy 1300 more Gems for this reward."));
    client.tap("BUTTONNEW");
    EXPECT_EQ(logged("dialog: You've bought 700 Gems so far."), 1);
}

TEST_F(ActivityCentreTest, AnExchangeRefreshesTheCountersOfTheActivityBelow) {
    open(exchange);
    EXPECT_THAT(content(), AllOf(HasSubstr("150/100"), HasSubstr("3,200/500")));
    client.tap("CONTENTAREA_LIST1[1]/claimBtn");
    // The exchange costs 100 of the first item and 500 of the second. The quote before 50/100
    // matters: without it the old 150/100 would match as well.
    EXPECT_THAT(content(), AllOf(HasSubstr("\"50/100"), HasSubstr("2,700/500")));
}

TEST_F(ActivityCentreTest, PointsShowOnlyWithTheirGroup) {
    open(points);
    // The score changes after the group is open, and the label has to follow it.
    client.hero("m_player_diamond_score", 310);
    EXPECT_THAT(client.textsIn("num_points"), ElementsAre("310"));
    client.tap(buttonOf(arena));
    EXPECT_FALSE(client.sees("num_points"));
}

TEST_F(ActivityCentreTest, TheGrowthFundIsBoughtOnceAndItsBonusesAreClaimedOneByOne) {
    // Enough for the sample server to accept the purchase below.
    client.hero("diamond", 1000);
    open(fund);
    EXPECT_THAT(client.textsIn("growUpDiamondNum"), ElementsAre("999"));
    EXPECT_THAT(client.show(), HasSubstr("STAR 2+ members can buy the growth pack. It gives back 1150 Gems"));
    client.tap("growUpBuy");
    EXPECT_EQ(logged("message: Growth Pack Bonanza!"), 1);
    EXPECT_THAT(client.textOf("growUpBuy"), HasSubstr("disabled"));
    client.tap("CONTENTAREA_LIST1[1]/claimBtn");
    EXPECT_THAT(client.textsIn("CONTENTAREA_LIST1[1]"), Contains("Claimed"));
    client.tap("CONTENTAREA_LIST1[2]/claimBtn");  // the server decides, also on one that still runs
    EXPECT_EQ(client.sent("CSGetActivityRewardReq").number("activity_id"), 10425);
}

TEST_F(ActivityCentreTest, EveryRowOfTheFundHasAButtonAndUnknownActivitiesArePassedOver) {
    // The first row comes before any activity, so its button sends nothing. The last names none
    // either, but claims 10423 from the row above it. After the claim just the row that names the
    // activity shows it, and the unknown 5 is passed over.
    client.run(R"(receive CSGetShowActivityItemRsp
        show_info { activity_show: "1042" buttonid: "7" activity_content: "Before$" }
        show_info { activity_show: "1042" buttonid: "7" activity_content: "#10423##5#$Bonus$" }
        show_info { activity_show: "1042" buttonid: "7" activity_content: "After$" })");
    client.tap("operationBtn");
    client.tap("BUTTONAREA_LIST[0]");
    client.tap("CONTENTAREA_LIST1[0]/claimBtn");
    EXPECT_EQ(client.sentCount("CSGetActivityRewardReq"), 0);
    client.tap("CONTENTAREA_LIST1[2]/claimBtn");
    EXPECT_EQ(client.sentText("CSGetActivityRewardReq"), "activity_id: 10423");
    EXPECT_THAT(client.textsIn("CONTENTAREA_LIST1[1]"), Contains("Claimed"));
    EXPECT_THAT(client.textsIn("CONTENTAREA_LIST1[2]"), Contains("Claim"));
}

TEST_F(ActivityCentreTest, TheSampleServerRemembersAClaim) {
    open(stamina);
    client.tap("CONTENTAREA_LIST1[0]/claimBtn");
    // Asks for the list again, so the state shown comes from the server's answer and not from what
    // the client noted at the claim.
    client.call("sendCSActivityListReq");
    client.tap(buttonOf(stamina));
    EXPECT_THAT(client.textsIn("CONTENTAREA_LIST1[0]"), Contains("Claimed"));
}

TEST_F(ActivityCentreTest, TheCostPopUpEndsWithTheCentre) {
    open(spending);
    client.tap("BUTTONNEW");
    EXPECT_THAT(client.textsIn("xiaohaowupinshuliangIcon"), ElementsAre("   1200"));
    // The host takes the centre away without its close button, and the pop-up must go with it.
    client.hostRemoves("operationUI");
    EXPECT_FALSE(client.isOpen("ShowQueryResultUILayer"));
}

TEST_F(ActivityCentreTest, TheRankingTakesTheCentresPlaceAndShowsThePlayer) {
    open(ranking);
    EXPECT_THAT(client.show(), HasSubstr("2026/06/15 - 2026/06/21"));
    update(10510, 5);
    client.tap("BUTTONNEW");
    EXPECT_THAT(client.takeSent(), ElementsAre(StartsWith("CSQueryPlayerRankInfoReq"), StartsWith("CSQueryRankReq")));
    EXPECT_FALSE(client.sees("BUTTON_CLOSE"));
    EXPECT_THAT(client.textsIn("yourRankLabel"), ElementsAre("Your final rank: 7"));
    EXPECT_THAT(client.textOf("rankScrollList[6]"), HasSubstr("selected"));
    // Rank 7 is at index 6. The list opens scrolled to the player's row, so index 3 is already
    // above the visible part and index 4 is not.
    EXPECT_THAT(client.show("rankScrollList[3]"), HasSubstr("out of view"));
    EXPECT_THAT(client.show("rankScrollList[4]"), Not(HasSubstr("out of view")));
    client.tap("closeBtn");
    EXPECT_TRUE(client.sees("BUTTON_CLOSE"));

    // Replies for a ranking other than the one asked for are turned away, even one that brings a
    // row.
    EXPECT_FALSE(
        client.receive("CSQueryRankRsp", {{"rank_name", 99}, {"rank_info", std::vector<Fields>{Fields{{"rank", 1}}}}}));
    EXPECT_FALSE(client.receive("CSQueryPlayerRankInfoRsp", {{"rank_name", 99}}));
    // The right ranking without rows is accepted, but ends in a message instead of an open screen.
    EXPECT_TRUE(client.receive("CSQueryRankRsp", {{"rank_name", 10510}}));
    EXPECT_EQ(logged("message: There are no ranked players."), 1);
    EXPECT_FALSE(client.isOpen("PayRankUI"));
}
}  // namespace
