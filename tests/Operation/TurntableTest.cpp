/*
 * Checks the turntable: which activity row opens it, what a spin costs, when a draw is sent and
 * where the wheel stops. A tap passes the checks, may ask a question and then sends
 * CSGetActivityRewardReq; the reply fixes the prize, and ticks move the wheel to it before the
 * feed shows the prize. One screen serves two kinds, opened by onLotteryButton and
 * onfairyringButtonClicked, each with price ids of its own. Counts of logged lines run on through
 * a test, so several checks compare with an earlier count.
 */
#include "Script/Common/Controls.h"
#include "Script/Operation/lotteryUI.h"
#include "host/services/Dialogs.h"
#include "tests/ClientTest.h"

namespace {
using namespace testing;

using ClosedTurntableTest = ClientTest;

TEST_F(ClosedTurntableTest, WithoutAnOpenRowNothingOpens) {
    client.call("onLotteryButton");
    EXPECT_EQ(logged("message: Will open soon"), 1);
    EXPECT_FALSE(client.isOpen("lotteryUI"));
}

TEST_F(ClosedTurntableTest, ARowIsOpenFromStatusOneToFive) {
    client.run("receive CSGetActivityCenterItemRsp center_info { index: 10003 }");
    // Takes both edges of the range, 1 and 5, and the closed status on either side.
    for (const auto& [status, isOpen] : {std::pair{0, false}, {1, true}, {5, true}, {6, false}}) {
        const Fields entry{{"activity_id", 10003}, {"status", status}};
        client.receive("CSActivityListRsp", {{"activitys", std::vector<Fields>{entry}}});
        client.call("onLotteryButton");
        ASSERT_EQ(client.isOpen("lotteryUI"), isOpen) << status;
        // Closed before the next status, or the screen left open would hide a refusal.
        if (isOpen) client.tap("BUTTON_CLOSE");
    }
}

class TurntableTest : public SampleGameTest {
protected:
    void taken(int spins, int id = 10001) {
        const Fields entry{{"activity_id", id}, {"status", 1}, {"revc_reward_times", spins}};
        client.receive("CSUpdateActivityInfoRsp", {{"activitys", std::vector<Fields>{entry}}});
    }
    int draws() const { return client.sentCount("CSGetActivityRewardReq"); }
    // Each step of the wheel plays this sound, so its count tells how far the wheel has moved
    // since the test began.
    static int steps() { return logged("playEffect 350016"); }
    void spinWithoutAnswer() {
        client.call("onLotteryButton");
        // Turned off after the opening, so the prices have arrived and just the draw stays
        // unanswered.
        client.replies(false);
        client.tap("BUTTON_PLAY");
    }
};

TEST_F(TurntableTest, RefusesInTheOrderOfItsChecks) {
    client.call("onLotteryButton");
    EXPECT_EQ(client.sent("CSExchangeParameterListReq").numbers("ids"), (std::vector<int64_t>{21051, 21052, 21050}));
    // The day has 50 spins, one costs 50 Gems and ten cost 450. Each case breaks the rule it
    // names, and most break a later one too, which fixes the order: the free spin, then the spins
    // left, then the Gems. With 41 taken, nine are left and 49 Gems are too few as well, but the
    // spins are named. With 40 taken, ten are just enough and 449 Gems are one short.
    const struct {
        int taken, diamonds;
        const char *button, *refusal;
    } cases[] = {
        {0, 49, "BUTTON_PLAYMANYTIME", "Use Free Spins first"},
        {40, 449, "BUTTON_PLAYMANYTIME", "Not enough Gems."},
        {41, 49, "BUTTON_PLAYMANYTIME", "You don't have that many spins left today."},
        {49, 49, "BUTTON_PLAY", "You don't have enough Gems!"},
        {50, 49, "BUTTON_PLAY", "You don't have that many spins left today."},
    };
    for (const auto& one : cases) {
        taken(one.taken);
        client.hero("diamond", one.diamonds);
        // Two cases share a message, so the count is compared with the one before the tap.
        const int before = logged(std::string("message: ") + one.refusal);
        client.tap(one.button);
        EXPECT_EQ(logged(std::string("message: ") + one.refusal), before + 1) << one.taken;
    }
    EXPECT_EQ(draws(), 0);
}

TEST_F(TurntableTest, AFreeSpinStopsOnItsPrizeAndOnlyTheFirstPaidOneAsks) {
    client.call("onLotteryButton");
    EXPECT_THAT(client.textsIn("TEXT_COST1"), ElementsAre("Free spins: 1"));
    client.tap("BUTTON_PLAY");
    client.tap("BUTTON_PLAY");  // while it runs
    EXPECT_EQ(draws(), 1);
    client.tick(10);
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST"), ElementsAre(StartsWith("You  have received"), StartsWith("Brenna")));
    // Five full rounds of ten cells and then up to nine steps to the prize.
    EXPECT_THAT(steps(), AllOf(Ge(50), Le(59)));
    EXPECT_THAT(client.textsIn("NUMBER_COST"), ElementsAre("50"));
    EXPECT_THAT(client.textsIn("NUM_REMAINTIME"), ElementsAre("49"));

    const int first = steps();
    // Exactly the price of one spin, so a check that wanted more would refuse it.
    client.hero("diamond", 50);
    client.tap("BUTTON_PLAY");
    EXPECT_EQ(logged("dialog: 1 Spin will cost 50 Gems"), 1);
    EXPECT_EQ(draws(), 1);
    client.tap("yes");
    EXPECT_EQ(client.sentText("CSGetActivityRewardReq"), "activity_id: 10001");
    client.tick(10);
    // The wheel goes on from where it stopped: from cell 4 it takes 8 steps to pass the end and
    // reach cell 2.
    EXPECT_EQ((steps() - first) % 10, 8);  // from cell 4 to cell 2
    client.hero("diamond", 50);
    client.tap("BUTTON_PLAY");
    // The third draw went out without a tap on yes, since the question had been asked before.
    EXPECT_EQ(draws(), 3);
}

TEST_F(TurntableTest, TheQuestionForOneSpinComesOnceALogin) {
    for (int login = 1; login <= 2; ++login) {
        // The answer no also uses up the question for this login, and closing the screen doesn't
        // bring it back.
        client.run("call onfairyringButtonClicked\ntap BUTTON_PLAY\ntap no\ntap BUTTON_CLOSE");
        client.takeSent();
        client.run("call onfairyringButtonClicked\ntap BUTTON_PLAY");
        EXPECT_EQ(draws(), 1);
        EXPECT_EQ(logged("dialog: 1 Spin will cost 100 Gems"), login);
        client.run("logout\nlogin");
    }
}

TEST_F(TurntableTest, AnOpeningForgetsThePricesOfTheOtherTurntable) {
    client.hero("diamond", 900);
    // The first opening learns the prices of the normal turntable. The replies stop before the
    // second, so a price left over would show as a question or a draw.
    client.run("call onLotteryButton\ntap BUTTON_CLOSE\nreplies off\ncall onfairyringButtonClicked");
    for (const char* button : {"BUTTON_PLAYMANYTIME", "BUTTON_PLAY"}) {
        client.tap(button);
        ASSERT_TRUE(Dialog::open().empty()) << button;
    }
    EXPECT_EQ(draws(), 0);
    // 21062 is this turntable's price for ten spins. 21052 belongs to the other one and must not
    // be taken for it.
    client.run("receive CSExchangeParameterListRsp prices { id: 21062 price: 900 } prices { id: 21052 price: 450 }");
    client.tap("BUTTON_PLAYMANYTIME");
    EXPECT_EQ(logged("dialog: 10 Spins will cost 900 Gems"), 1);
}

TEST_F(TurntableTest, TheGrandPrizeAmongTenStopsTheWheel) {
    client.hero("diamond", 900);
    client.call("onfairyringButtonClicked");
    EXPECT_EQ(client.sentText("CSAttributesReq"), "keys: 71");
    client.tap("BUTTON_PLAYMANYTIME");
    client.tap("yes");
    EXPECT_EQ(client.sentText("CSGetActivityRewardReq"), "activity_id: 10080 param: 10");
    client.tick(10);
    EXPECT_TRUE(client.sees("GRID_REWARD1_1"));
    EXPECT_EQ(logged("playEffect 320000"), 1);
    // The wheel stops once for the grand prize, but the feed gets a line for each of the ten.
    EXPECT_EQ(client.textsIn("BUTTONAREA_LIST").size(), 10u);
}

TEST_F(TurntableTest, CountsDownToTheGuaranteedPrize) {
    client.call("onfairyringButtonClicked");
    // Every tenth spin is the sure one, so 9 less the last digit of the spins taken remain: 4
    // after 5, none after 9, where the text says that this spin wins for certain, and 9 again
    // after 10.
    for (const auto& [spins, text] :
         {std::pair{5, "Guaranteed after 4 more: "}, {9, "本次必得"}, {10, "Guaranteed after 9 more: "}}) {
        taken(spins, 10080);
        EXPECT_THAT(client.textOf("TEXT_NUMBER"), HasSubstr(text));
    }
    client.tap("BUTTON_CLOSE");
    openLotteryUI(10001);
    // The row of the open turntable is deleted by the server, yet the normal lottery stays
    // visible.
    client.run("receive CSDelActivityInfoRsp activity_ids { activity_id: 10001 }");
    EXPECT_TRUE(lotteryUI::normalLotteryVisible());
}

TEST_F(TurntableTest, TakesTheFirstOpenRowOfItsKindAndLaterThatRowAtTheNormalPrices) {
    client.replies(false);
    client.run(R"(receive CSGetActivityCenterItemRsp
        center_info { index: 10080 } center_info { index: 10090 extend_2: "1/0/608/0" })");
    // 10080 comes first but has no open status, so 10090 is taken.
    client.run("receive CSActivityListRsp activitys { activity_id: 10090 status: 5 time_limit: 9 }");
    client.call("onfairyringButtonClicked");
    EXPECT_EQ(client.sent("CSExchangeParameterListReq").numbers("ids"), (std::vector<int64_t>{21061, 21062, 21060}));
    client.tap("BUTTON_PLAY");  // no price is known yet
    EXPECT_EQ(draws(), 0);
    client.tap("BUTTON_CLOSE");

    // Without an argument the opening keeps row 10090, but asks for the prices of the normal
    // turntable.
    openLotteryUI();
    EXPECT_EQ(client.sent("CSExchangeParameterListReq").numbers("ids"), (std::vector<int64_t>{21051, 21052, 21050}));
    client.run("receive CSExchangeParameterListRsp prices { id: 21051 price: 50 }");
    client.tap("BUTTON_PLAYMANYTIME");  // without its own price it spins once
    EXPECT_EQ(client.sentText("CSGetActivityRewardReq"), "activity_id: 10090");
}

TEST_F(TurntableTest, AListReplyReachesItOnlyOnceTheCentreHasMovedBehindIt) {
    const char* list =
        "receive CSActivityListRsp activitys { activity_id: 10001 status: 1 time_limit: 50 revc_reward_times: 8 }";
    client.call("onLotteryButton");
    // With the centre not yet opened, the list doesn't reach the turntable, and the 8 spins taken
    // leave the label at 50. After the centre has opened behind it, the same reply gives 50 - 8 =
    // 42.
    client.run(list);
    EXPECT_THAT(client.textsIn("NUM_REMAINTIME"), ElementsAre("50"));
    client.call("onOperationButtonClicked");
    client.run(list);
    EXPECT_THAT(client.textsIn("NUM_REMAINTIME"), ElementsAre("42"));
}

TEST_F(TurntableTest, ARefusedDrawRunsTenStepsAndGivesNothing) {
    spinWithoutAnswer();
    client.receive("CSGetActivityRewardRsp", {{"is_succ", false}});
    client.tick(10);
    EXPECT_EQ(logged("message: Failed to claim reward."), 1);
    // One full round, which brings the wheel back to the cell it started from.
    EXPECT_EQ(steps(), 10);
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST"), IsEmpty());
}

TEST_F(TurntableTest, AReplyThatMissesTheWheelIsShownAtOnce) {
    spinWithoutAnswer();
    client.tick(15);
    // With no answer the wheel gives up after 80 steps. The reply comes too late to steer it, so
    // the prize is told in a message at once.
    EXPECT_EQ(steps(), 80);
    client.run("receive CSGetActivityRewardRsp is_succ: true rewards { rewards { item_id: 411502 item_num: 1 } }");
    EXPECT_EQ(logged("message: You have received Golden Prize ChestX1"), 1);
}

TEST_F(TurntableTest, TheFeedKeepsItsViewUntilItStartsAnewWithItsHundredAndFirstLine) {
    client.call("onLotteryButton");
    auto news = [this](int activityId, size_t prizes) {
        const Fields reward{{"rewards", std::vector(prizes, Fields{{"item_id", 411502}, {"item_num", 1}})}};
        return client.receive("CSNotifyRewardToOtherRsp", {{"activity_id", activityId}, {"reward", reward}});
    };
    const UIScrollList& feed = Controls::of("lotteryUIPanel").list("BUTTONAREA_LIST");
    // 99 lines leave room for just one more before the limit of 100.
    EXPECT_TRUE(news(10001, 99));
    client.swipe("BUTTONAREA_LIST", 20);
    const float scrolled = feed.getContentOffset().y;
    ASSERT_GT(scrolled, 0);
    news(10001, 1);
    // News of another turntable adds no line; had it been counted, the feed would have started
    // anew.
    EXPECT_FALSE(news(10080, 1));
    EXPECT_EQ(client.textsIn("BUTTONAREA_LIST").size(), 100u);
    EXPECT_EQ(feed.getContentOffset().y, scrolled);

    // 50 more would pass the limit, so the old hundred go and the feed holds the new ones alone,
    // back at the top.
    news(10001, 50);
    EXPECT_EQ(client.textsIn("BUTTONAREA_LIST").size(), 50u);
    EXPECT_EQ(feed.getContentOffset().y, 0);
    client.swipe("BUTTONAREA_LIST", 20);
    // The fresh feed keeps its view again when a line is added below the limit.
    news(10001, 1);
    EXPECT_EQ(feed.getContentOffset().y, scrolled);
}
}  // namespace
