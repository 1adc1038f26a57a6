// The garden: its plots, their offers, and the replies.
#include "Script/GameConfig/Localization.h"
#include "Script/Manor/ManorPlots.h"
#include "host/engine/Scheduler.h"
#include "tests/ClientTest.h"
#include "tests/labelText.h"

namespace {
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not;

// Plot 1 is ready and of level 2, plot 2 rests for 2700 seconds, the others are locked.
class ManorTest : public ClientTest {
protected:
    // The comma keeps the order: the two garden entries are set first, then login/garden is
    // played.
    ManorTest() { client.run("hero m_enterManorTimes 2"), client.play("login/garden"); }
    // The tick lets the countdowns report before a test looks at the plots. A test about the state
    // before that opens the UI itself.
    void open() { client.run("call openManorUI\ntick 0.1"); }
    void tapPlot(int plot) { client.tap("garden_btn_click" + std::to_string(plot)); }
    std::string caption(int plot) const { return labelText(client, "garden_text_collect" + std::to_string(plot)); }
    // The quote in front ties the match to the beginning of the dialog's text.
    bool asks(const char* key) const {
        return client.show().find("dialog \"" + GetLuaLocalization(key)) != std::string::npos;
    }
    // The leading space keeps a price from matching the end of a longer one: "2" isn't found in
    // "12 Gems".
    bool asksFor(const std::string& gems) const {
        return client.show().find(" " + gems + " Gems") != std::string::npos;
    }
    static int told(const char* key, const std::string& more = "") {
        return logged("message: " + GetLuaLocalization(key) + more);
    }
};

TEST_F(ManorTest, PlotsAreUnlockedOneAfterAnother) {
    open();
    EXPECT_FALSE(client.sees("garden_button_lock3"));
    EXPECT_TRUE(client.sees("garden_button_lock4"));
    // Plot 3 is still locked, so tapping plot 4 raises no question.
    tapPlot(4);
    EXPECT_FALSE(client.sees("yes"));
    client.run("tap garden_grid_col3\ntap yes");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSAddManorReq manor_id: 419002"));
    // Position 0 names no plot, so plot 3 stays locked and its purchase is tried again below.
    client.receive("CSAddManorRsp", {{"pos", 0}});
    EXPECT_TRUE(asks("SCRIPT_MANORUI_TIP1"));
    client.run("tap no\nreplies on\ntap garden_grid_col3\ntap yes");
    EXPECT_EQ(caption(3), "Enter");
    EXPECT_EQ(labelText(client, "garden_number_diamond_inall"), "660");
    // The "sent" step empties the list of requests, so the last check covers plot 5 alone. Plot 4
    // takes 500 of the 660 diamonds, and the 160 left don't pay the 1000 for plot 5.
    client.run("tap garden_grid_col4\ntap yes\nsent\ntap garden_grid_col5");
    EXPECT_TRUE(asks("S_Gh_Diamond_Content"));
    client.tap("yes");
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(ManorTest, EachPlotIsUnlockedWithItsOwnItemForExactlyItsPrice) {
    const struct {
        int plot, item, price;
    } unlocks[] = {{2, 419001, 100}, {3, 419002, 200}, {4, 419003, 500}, {5, 419004, 1000}};
    // Level 0 locks plot 2 as well, so the loop can start with it.
    client.run("plot 10002 level 0");
    open();
    for (const auto& [plot, item, price] : unlocks) {
        SCOPED_TRACE(plot);
        // One diamond short leads to the diamond dialog, and its yes sends nothing: the list
        // checked below holds just the purchase made at the full price.
        client.hero("diamond", price - 1);
        tapPlot(plot);
        EXPECT_TRUE(asks("S_Gh_Diamond_Content"));
        client.tap("yes");
        client.hero("diamond", price);
        tapPlot(plot);
        EXPECT_TRUE(asksFor(std::to_string(price)));
        client.tap("yes");
        EXPECT_THAT(client.takeSent(), ElementsAre("CSAddManorReq manor_id: " + std::to_string(item)));
        // The next plot can be unlocked only after this one, so the reply has to arrive before the
        // loop goes on.
        client.receive("CSAddManorRsp", {{"pos", positionOfPlot(plot)}});
    }
}

TEST_F(ManorTest, AnUnlockingLeavesTheOpenSceneWithItsPlot) {
    open();
    // The request for plot 3 is still unanswered when the scene of plot 1 opens.
    client.run("tap garden_btn_click3\ntap yes\ntap garden_btn_click1\nsent");
    // The late reply must not turn the open scene to plot 3: the hunt and the upgrade still have
    // to go out for 10001.
    client.run("plot 10003 level 1\nreceive CSAddManorRsp pos: 10003");
    client.run("tap garden_hunt_btn\ntap garden_button_update_btn\ntap yes");
    EXPECT_THAT(client.takeSent(),
                ElementsAre("CSManorOptReq pos: 10001 opt: 1", "CSWarmSportLvUpReq pos: 10001 to_max_lv: false"));
}

TEST_F(ManorTest, ACooldownIsCutAtItsPriceOrRunsOut) {
    // The price is seconds / 180, but at least 10: 1799 seconds cost 10, 2250 / 180 = 12.5 and
    // 3600 / 180 = 20.
    for (auto [seconds, price] : {std::pair{0, 10.0}, {1799, 10}, {1800, 10}, {2250, 12.5}, {3600, 20}})
        EXPECT_EQ(computeEnterManorDimand(seconds), price);
    client.run("plot 10001 rest 5");
    open();
    client.run("tap garden_btn_click2\ntap yes");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeParameterReq id: 10700 param: 10002"));
    // Neither a refused cut nor a success under another exchange id ends the rest. Of 2700 seconds
    // almost 2699 are left, hence 00:44.
    client.receive("CSExchangeParameterRsp", {{"id", 10700}, {"succ", false}});
    client.receive("CSExchangeParameterRsp", {{"id", 31060}, {"succ", true}});
    client.tick(1);
    EXPECT_THAT(caption(2), testing::StartsWith("00:44:"));
    // A granted cut shows at the next tick of the countdown, not at once.
    EXPECT_FALSE(client.receive("CSExchangeParameterRsp", {{"id", 10700}, {"succ", true}}));
    EXPECT_NE(caption(2), "Enter");
    client.tick(1);
    EXPECT_EQ(caption(2), "Enter");
    EXPECT_NE(caption(1), "Enter");
    // By now 0.1 + 1 + 1 + 4 = 6.1 seconds have passed, so the 5 seconds of plot 1 ran out without
    // a cut.
    client.tick(4);
    EXPECT_EQ(caption(1), "Enter");
}

TEST_F(ManorTest, ACutCountsForThePlotThatItsReplyNamesAndNeverForALockedOne) {
    open();
    client.run("tap garden_btn_click2\ntap yes\ntap garden_btn_click5");
    // Plot 5 was tapped last, yet the reply's param decides. Of the four just 10002 may be cut:
    // 10005 is locked, 9 is no plot's position and the last reply names none.
    for (const std::string named : {"param: 10002", "param: 10005", "param: 9", ""})
        client.run("receive CSExchangeParameterRsp id: 10700 succ: true " + named);
    tapPlot(5);
    // Asserted, because a hunt button that is already on screen would let the check for plot 2
    // pass by itself.
    ASSERT_FALSE(client.sees("garden_hunt_btn"));
    tapPlot(2);
    EXPECT_TRUE(client.sees("garden_hunt_btn"));
}

TEST_F(ManorTest, BeforeItsCountdownReportsAPlotGoesByItsEndTime) {
    // No tick follows the opening, so the countdowns haven't reported yet.
    client.run("call openManorUI\ntap garden_btn_click1");
    EXPECT_FALSE(asks("M_SKIP_CD"));
    ASSERT_TRUE(client.sees("garden_hunt_btn"));
    // Again without a tick: the new rest of 3600 seconds has to be noticed and offered at 3600 /
    // 180 = 20.
    client.run("plot 10001 rest 3600\nreceive CSManorOptRsp pos: 10001 opt: 1\ntap garden_btn_click1");
    EXPECT_TRUE(asksFor("20"));
}

TEST_F(ManorTest, ACollectCountsForThePlotThatItsReplyNames) {
    client.run("plot 10002 rest 0");
    open();
    client.run("tap garden_btn_click2\ntap garden_collect_btn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSManorOptReq pos: 10002 opt: 2"));
    // The amount of plot 2 must differ from that of plot 1, or the message below couldn't tell
    // which plot was counted.
    const std::string experience = labelText(client, "garden_collect_exp_number");
    client.run("tap manorUIB_CloseBtn\ntap garden_btn_click1");
    ASSERT_NE(labelText(client, "garden_collect_exp_number"), experience);
    // The scene of plot 1 is open when the reply for plot 2 arrives.
    client.run("plot 10002 rest 3600\nreceive CSManorOptRsp pos: 10002 opt: 2\ntick 1");
    EXPECT_EQ(told("SCRIPT_MANORUI_TIP3", experience), 1);
    EXPECT_EQ(caption(1), "Enter");
    EXPECT_THAT(caption(2), testing::StartsWith("00:59:"));
}

TEST_F(ManorTest, WithoutARecordOfPlotOneLockedPlotsOfferNoCut) {
    client.run("plot 10001 level 0");
    open();
    EXPECT_EQ(caption(1), "Enter");
    tapPlot(3);
    EXPECT_FALSE(client.sees("yes"));
    tapPlot(2);
    EXPECT_TRUE(asks("M_SKIP_CD"));
}

TEST_F(ManorTest, APlotIsRaisedAndHuntedAndThenRests) {
    client.replies(true);
    open();
    tapPlot(1);
    EXPECT_THAT(client.show("garden_icon_d"), HasSubstr("GARDEN_D_CLICKED"));
    client.tap("garden_button_update_btn");
    EXPECT_TRUE(asksFor("50"));
    client.tap("yes");
    EXPECT_EQ(client.sent("CSWarmSportLvUpReq").number("pos"), 10001);
    // Both icons have two forms, and the form that doesn't apply after the upgrade has to be
    // hidden.
    EXPECT_TRUE(client.sees("garden_icon_c") && client.sees("garden_icon_d_selected"));
    EXPECT_FALSE(client.sees("garden_icon_d") || client.sees("garden_icon_c_selected"));
    // A reply for position 0 raises a question, which is declined before the hunt is sent.
    client.receive("CSManorOptRsp", {{"pos", 0}});
    EXPECT_TRUE(asks("M_GARDEN_INCD"));
    client.run("tap no\ntap garden_hunt_btn\ntick 1");
    EXPECT_EQ(told("SCRIPT_MANORUI_TIP2", "15000"), 1);
    // The hunt used one of the fixture's two entries.
    EXPECT_EQ(labelText(client, "garden_number_remainTime"), "1");
    EXPECT_THAT(caption(1), testing::StartsWith("00:59:"));
    tapPlot(1);
    EXPECT_TRUE(asks("M_SKIP_CD"));
}

TEST_F(ManorTest, EntriesRunOutAndAreBoughtFiveTimes) {
    client.run("hero m_enterManorTimes 0\nhero m_buyManorTimes 4\nreplies on");
    open();
    tapPlot(1);
    EXPECT_EQ(told("M_GARDEN_NOTIME"), 1);
    client.tap("garden_btn_buytime");
    EXPECT_THAT(client.show(), HasSubstr(" 50 Gems"));
    // The second tap meets the limit of five and gives a message instead of another request.
    client.run("tap yes\ntap garden_btn_buytime");
    // The exchange id carries the number of the purchase: after 4 the fifth is 30500, after 3 the
    // fourth is 30400.
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeParameterReq id: 30500 param: 10001"));
    EXPECT_EQ(told("M_GARDEN_BUYTIME_SUCCESS"), 1);
    EXPECT_EQ(told("M_GARDEN_BUYTIME_MAX"), 1);
    tapPlot(1);
    EXPECT_TRUE(client.sees("garden_hunt_btn"));
}

TEST_F(ManorTest, AnEntryIsBoughtOnlyAtThePriceThatTheQuestionNamed) {
    open();
    client.tap("garden_btn_buytime");
    EXPECT_TRUE(asksFor("2"));
    // The count changes while the question is open, so the price of 2 no longer holds. The yes
    // sends nothing and the question comes again with 20.
    client.run("hero m_buyManorTimes 3\ntap yes");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    ASSERT_TRUE(asksFor("20"));
    client.tap("yes");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeParameterReq id: 30400 param: 10001"));

    // Here the limit is reached between question and answer.
    client.run("hero m_buyManorTimes 4\ntap garden_btn_buytime\nhero m_buyManorTimes 5\ntap yes");
    EXPECT_EQ(told("M_GARDEN_BUYTIME_MAX"), 1);
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(ManorTest, LateAndStrayRepliesOpenNoPlot) {
    client.run("plot 10001 rest 600");
    // These two replies come before the garden is opened; the collect is reported to the player
    // all the same.
    client.receive("CSExchangeParameterRsp", {{"id", 10700}, {"succ", true}});
    client.receive("CSManorOptRsp", {{"pos", 10001}, {"opt", 2}});
    EXPECT_EQ(told("SCRIPT_MANORUI_TIP3", "2400"), 1);
    open();
    // A position at the edge of the integer range, a missing one and an unknown one: a resting or
    // locked plot must not turn to "Enter".
    client.run(
        "receive CSAddManorRsp pos: -2147483648\nreceive CSWarmSportLvUpRsp\nreceive CSManorOptRsp pos: 9\ntick 1");
    EXPECT_THAT(client.show(), Not(HasSubstr("\"Enter\"\n")));
}

TEST_F(ManorTest, TheHudIsMarkedWhileACooldownHasEnded) {
    client.run("plot 10001 rest 0");
    // The rest of plot 1 is over and plot 3 is locked; the result is false for both.
    EXPECT_FALSE(test_cd(10001) || test_cd(10003));
    const int timers = Scheduler::timerCount();
    // Each call adds a timer of its own, so it's up to the caller to start the mark once.
    for (int call = 0; call < 2; ++call) EXPECT_EQ(client.call("addUIUpdateTimer").at(0), Value(1));
    EXPECT_EQ(Scheduler::timerCount(), timers + 2);
    client.tick(5.5);
    EXPECT_THAT(client.show("button_garden"), HasSubstr("(tip)"));
    client.run("plot 10001 rest 600\ntick 5.5");
    EXPECT_THAT(client.show("button_garden"), Not(HasSubstr("(tip)")));
}

TEST_F(ManorTest, TheSampleGameStartsTheHudMarkOnceARun) {
    const std::string logInAgain = "logout\nreplies on\nlogin\ntick 5.5";
    client.run(logInAgain);
    // Counted after the first round, which may start the timer; the second must not add another.
    const int timers = Scheduler::timerCount();
    client.run(logInAgain);
    EXPECT_EQ(Scheduler::timerCount(), timers);
    EXPECT_THAT(client.show("button_garden"), HasSubstr("(tip)"));
}
}  // namespace
