/*
 * Plays through the gifts for logging in and staying online: the eight-day gift, the login reward
 * with its monthly sign-in, the older login list and the online gift. The fixtures feed attribute
 * and reply messages to the client, and the tests then tap buttons and compare the visible texts
 * and the requests that were sent. Replies must reach the right screen in the right state, so many
 * tests first send a refusal or a foreign key and check that nothing moved. Two tests on the
 * sample game follow whole claims, with the automatic screens and the hero's balance.
 */
#include <cstdlib>

#include "Script/DailyLogin/SevenDaysUI.h"
#include "Script/DailyLogin/ThreeDaysUI.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "host/services/Events.h"
#include "host/services/UserData.h"
#include "tests/DailyReward/DailyRewardTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Feeds the eight-day gift its three attributes in one reply. In both masks the bit 1 << day marks
// a claimed day, so day 1 is 2 and bit 0 belongs to no day.
class EightDayGiftTest : public DailyRewardTest {
protected:
    void tell(int64_t days, int64_t mask, int64_t vipMask = 0) {
        tellAttributes(
            {{PB_ATTR_GET_DAILY_LOGIN_TIMES, days}, {PB_ATTR_GET_DAILY_LOGIN_REWARD_MARK, mask}, {6103, vipMask}});
    }
    // The number sent is the day itself for the normal bundle and 1000 + day for the VIP one, so
    // 1004 is the VIP bundle of day 4.
    int64_t claimedDay() const { return client.sent("CSGetLoginRewardReq").number("someday"); }
};

TEST_F(EightDayGiftTest, OnlyTodaysNormalBundleMakesItDue) {
    client.hero("vip", 7);
    EXPECT_THAT(client.sent("CSAttributesReq").numbers("keys"), ElementsAre(1122, 1123, 6103));
    // Day 3 has bit 8: mask 8 means it is claimed, while mask 4 is day 2 and leaves it due. Mask 1
    // claims nothing. Days above eight count as day 8, so 12 with mask 256 is claimed, and
    // INT64_MAX with 254 (days 1 to 7) is still due. A negative count offers nothing. The VIP mask
    // stays 0 throughout, and the hero has VIP 7, yet the open VIP bundle never makes the gift
    // due.
    const struct {
        int64_t days, mask;
        bool due;
    } cases[] = {{3, 8, false}, {3, 4, true}, {1, 1, true}, {12, 256, false}, {-5, 0, false}, {INT64_MAX, 254, true}};
    for (const auto [days, mask, due] : cases) {
        tell(days, mask);
        EXPECT_EQ(SevenDaysUI::getEnabeReWard(), due) << days << " " << mask;
    }
    client.logout();
    EXPECT_FALSE(SevenDaysUI::getEnabeReWard());
}

TEST_F(EightDayGiftTest, WithoutADayThereIsNothingToClaim) {
    tell(0, 0);
    EXPECT_FALSE(client.sees("button_7day"));
    // Opened directly, since the HUD button that leads here is hidden.
    client.open("SevenDaysLayer");
    EXPECT_FALSE(client.sees("sevenDay1"));
    EXPECT_FALSE(isEnabled("getBtn") || isEnabled("getBtnVip"));
}

TEST_F(EightDayGiftTest, WithDayTwoOpenItShowsDayOneAndClaimsToday) {
    // Day 4 with day 1 claimed in both bundles, which is why sevenDay1 carries the GOTMARK. The
    // bar is 4 of 8 days wide, 50%.
    tell(4, 2, 2);
    client.tap("button_7day");
    EXPECT_TRUE(client.sees("bar_mark1"));
    EXPECT_FALSE(client.sees("bar_mark4"));
    EXPECT_EQ(text("reward_num2"), "50,000");
    EXPECT_THAT(client.textOf("bar"), HasSubstr("50% wide"));
    EXPECT_THAT(client.textOf("sevenDay1"), Not(HasSubstr("out of view")));
    EXPECT_THAT(client.show("sevenDay1"), HasSubstr("GOTMARK"));
    // No day was tapped, so the claim goes for today, day 4, although day 2 is the first one left
    // open.
    client.tap("getBtn");
    EXPECT_EQ(claimedDay(), 4);

    client.hero("vip", 0);
    // Empties the list of sent messages, so that the count below covers the VIP tap alone. With
    // VIP 0 that tap must send nothing.
    client.takeSent();
    client.tap("getBtnVip");
    EXPECT_EQ(client.sentCount("CSGetLoginRewardReq"), 0);
    client.hero("vip", 1);
    client.tap("getBtnVip");
    EXPECT_EQ(claimedDay(), 1004);

    client.run("tap sevenDay3\ntap getBtn");  // a day that is tapped is the one that is claimed
    EXPECT_EQ(claimedDay(), 3);
    client.tap("getBtnVip");
    EXPECT_EQ(claimedDay(), 1003);
}

TEST_F(EightDayGiftTest, AGrantedSecondDayMovesOnToTheThird) {
    tell(2, 2);
    client.tap("button_7day");
    client.tap("sevenDay1");
    EXPECT_EQ(text("btn_gettext"), "Claimed");
    EXPECT_THAT(client.show("sevenDay1"), Not(HasSubstr("GOTMARK")));  // its VIP bundle is still there
    client.tap("sevenDay2");
    // A refusal leaves the selected day 2 claimable. The grant then moves the selection to day 3,
    // where both bundles are locked because today is day 2. Neither reply names a day.
    client.receive("CSGetLoginRewardRsp", {{"succ", false}});
    EXPECT_EQ(text("btn_gettext"), "Claim Reward");
    EXPECT_FALSE(client.receive("CSGetLoginRewardRsp", {{"succ", true}}));
    EXPECT_TRUE(client.sees("bar_mark3"));
    EXPECT_EQ(text("btn_gettext"), "Locked");
    EXPECT_EQ(text("btn_gettextVip"), "Locked");
}

// Starts with the attribute request already sent, because the constructor registers the login
// reward. Tests that count requests from a later point call takeSent first.
class LoginRewardTest : public DailyRewardTest {
protected:
    LoginRewardTest() { client.call("registThreeDaysRewardRspAndSendReq"); }
    void tell(int64_t days, int64_t flag) {
        tellAttributes({{PB_ATTR_CONTINUE_LOGIN_TIMES, days}, {PB_ATTR_GET_THREE_DAY_REWARD_ENABLE_FLAG, flag}});
    }
    // The reply is empty: the sign-in values come from the hero's m_signin fields, and the reply
    // makes the screen read them again. Set the fields first, then call this.
    void listArrives() { client.receive("CSListSignInInfoRsp", {}); }
    void open() {
        client.open("ThreeDaysUI");
        listArrives();
    }
};

TEST_F(LoginRewardTest, ItAsksOnlyWhileTheDayIsUnknown) {
    EXPECT_THAT(client.sent("CSAttributesReq").numbers("keys"), ElementsAre(1120, 1121));
    EXPECT_FALSE(ThreeDaysUI::getEnabeReWard());
    // Day 0 is an answer too. It offers no reward, but the day is known now, so registering again
    // sends nothing until clearThreeDaysData forgets it.
    tell(0, 2);
    EXPECT_FALSE(ThreeDaysUI::getEnabeReWard());
    client.takeSent();
    client.call("registThreeDaysRewardRspAndSendReq");
    EXPECT_EQ(client.sentCount("CSAttributesReq"), 0);
    client.run("call clearThreeDaysData\ncall registThreeDaysRewardRspAndSendReq");
    EXPECT_EQ(client.sentCount("CSAttributesReq"), 1);
}

TEST_F(LoginRewardTest, TheHubsRowLeadsToTodaysRewardAndIsTakenWithIt) {
    // Nine days in a row count as the seventh, so getBtn7 is the one on offer and day 6 is already
    // shown as past.
    tell(9, 0);
    answerClaim(PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME);  // the window is closed
    client.tap("dailyRewardBtn");
    client.tap("ListButton_0");
    listArrives();
    EXPECT_TRUE(seesHub());
    EXPECT_EQ(text("threeDays1GetNum"), "50k");
    EXPECT_EQ(text("threeDays2GetNum"), "20");
    EXPECT_EQ(text("threeDays4GetNum"), "1.5k");
    EXPECT_TRUE(client.sees("ThreeDaysBack6Pic"));
    EXPECT_FALSE(client.sees("getBtn6") || client.sees("ThreeDaysBack7Pic"));
    client.tap("getBtn7");
    EXPECT_EQ(claimedKey(), PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME);
    // Neither a refusal nor the grant of another key may take the button away.
    answerClaim(PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME, false);
    answerClaim(PB_ATTR_GET_PVAI_REWARD_TIME);
    EXPECT_TRUE(client.sees("getBtn7"));

    // The grant isn't consumed here (receive returns false), and the hub's row is found disabled
    // as well once the window closes.
    EXPECT_FALSE(answerClaim(PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME));
    EXPECT_FALSE(client.sees("getBtn7"));
    EXPECT_TRUE(client.sees("ThreeDaysBack7Pic"));
    client.tap("closeBtn");
    EXPECT_TRUE(seesHub());
    EXPECT_FALSE(isEnabled("ListButton_0"));
}

TEST_F(LoginRewardTest, AGrantThatNamesNoKeyCountsForTheOpenWindow) {
    tell(2, 0);
    open();
    // Without a key the open window takes the grant as its own. With the window closed, even a
    // grant that names the login key leaves the reward due, as the test above shows.
    client.receive("CSGetDailyRewardRsp", {{"succ", true}});
    EXPECT_FALSE(ThreeDaysUI::getEnabeReWard());
}

TEST_F(LoginRewardTest, AMakeUpNeedsAMissedDayOtherThanToday) {
    open();
    client.tap("signBtn");
    const struct {
        int signedDays, place;
        bool signedToday, canResign;
        const char* missed;
    } cases[] = {{5, 5, true, false, "0"}, {5, 6, false, false, "1"}, {4, 6, false, true, "2"},
                 {5, 6, true, true, "1"},  {7, 3, true, false, "0"},  {0, 1, false, false, "1"}};
    // Days missed are place - signedDays, but not below 0: 7 signed at place 3 gives 0. While
    // today is unsigned it is one of the missed days and can't be made up, so 5 of 6 allows no
    // make-up before signing and one after it, and 4 of 6 allows one even before.
    for (const auto [signedDays, place, signedToday, canResign, missed] : cases) {
        SCOPED_TRACE(testing::Message() << signedDays << " of " << place);
        client.hero("m_signin_signed_day", signedDays);
        client.hero("m_signin_now_day", place);
        client.run(signedToday ? "hero m_signin_last_signtime ${now}" : "hero m_signin_last_signtime 0");
        listArrives();
        EXPECT_EQ(text("notsign_times_text"), std::string("Days missed: ") + missed);
        EXPECT_EQ(isEnabled("signBtn"), !signedToday);
        EXPECT_EQ(isEnabled("reSignBtn"), canResign);
        // The second signBtn carries the tip as long as there is anything to do, be it today's
        // sign-in or a make-up.
        EXPECT_EQ(client.textOf("signBtn[1]").ends_with("(tip)"), !signedToday || canResign);
        EXPECT_EQ(client.show("checkBtn5").find("ICON_GOT") != std::string::npos, signedDays >= 5);
    }
}

TEST_F(LoginRewardTest, TheDayOfTheSignInEndsAtTheDevicesMidnight) {
    open();
    client.tap("signBtn");
    // The time is 11:59 of the day. In a POSIX zone name the sign is reversed, so EAST-12 is
    // twelve hours ahead of UTC: there it was 23:59, that day is over and signing is possible
    // again. In UTC it is still the same day.
    client.run("hero m_signin_last_signtime ${today+12*3600-60}");
    for (const auto& [zone, canSign] : {std::pair{"EAST-12", true}, {"UTC0", false}}) {
        setenv("TZ", zone, 1);
        listArrives();
        EXPECT_EQ(isEnabled("signBtn"), canSign) << zone;
    }
    // TZ belongs to the whole process and would shift local time for the tests that run later.
    unsetenv("TZ");
    // A time too far off to be a real day must not count as today's sign-in.
    client.hero("m_signin_last_signtime", INT64_MAX);
    listArrives();
    EXPECT_TRUE(isEnabled("signBtn"));
}

TEST_F(LoginRewardTest, ASignedCellTellsItsRewardDoubledFromItsVipLevelOn) {
    client.hero("m_signin_now_day", 5);
    open();
    client.tap("signBtn");
    // The signed day is set before the reply arrives, because the message names the reward of the
    // cell that m_signin_signed_day points to. Cell 2 gives 50 Gems at VIP 0 and twice that from
    // VIP 1 on. Both taps on signBtn together send one request.
    client.run("hero vip 0\ntap signBtn\nhero m_signin_signed_day 2\nreceive CSSignInRsp");
    EXPECT_EQ(client.sentCount("CSSignInReq"), 1);
    EXPECT_EQ(logged("message: You received Gemsx50"), 1);
    // The make-up costs Gems, so it asks first, and "no" must send nothing.
    client.run("tap reSignBtn\ntap no");
    EXPECT_EQ(logged("dialog: Do you want to make up for a missed day for 20 Gems?"), 1);
    EXPECT_EQ(client.sentCount("CSSignInAgainReq"), 0);
    client.run("hero vip 1\ntap reSignBtn\ntap yes\nreceive CSSignInAgainRsp");
    EXPECT_EQ(client.sentCount("CSSignInAgainReq"), 1);
    EXPECT_EQ(logged("message: You received Gemsx100"), 1);

    // Neither of these replies may add a second "Gemsx100": the first comes with day 29 signed,
    // the second after the screen was closed.
    client.run("hero m_signin_signed_day 29\nreceive CSSignInRsp");
    client.run("hero m_signin_signed_day 2\ntap closeBtn\nreceive CSSignInRsp");
    EXPECT_EQ(logged("message: You received Gemsx100"), 1);
}

TEST_F(SampleGameTest, TheGiftsThatAreDueAppearOneAfterTheOther) {
    EXPECT_FALSE(client.isOpen("SevenDaysLayer") || client.isOpen("ThreeDaysUI"));
    client.logout();
    client.visit("SevenDaysLayer");
    // A value of 1 makes row 6003 claimable, and the card has 3 days left. Both are set before the
    // first claim, so that the arena panel and the month card have a reason to appear later in the
    // chain.
    client.run("world monthCard 3\ncall IsOneKeyContainsDailyRewardId 6003 1\ntap getBtn");
    EXPECT_THAT(client.textsIn("btn_gettext"), ElementsAre("Claimed"));
    EXPECT_FALSE(client.isOpen("ThreeDaysUI"));
    // The next screen waits for the one before it to go: closing the eight-day gift opens the
    // login reward, closing that opens the arena panel, and claiming there opens the month card.
    client.tap("closeBtn");
    EXPECT_TRUE(client.isOpen("ThreeDaysUI"));
    EXPECT_FALSE(client.isOpen("MonthCardRewardLayer"));
    client.run("tap getBtn3\ntap closeBtn");
    EXPECT_TRUE(client.isOpen("DailyRewardPvaiLayer"));
    EXPECT_FALSE(client.isOpen("MonthCardRewardLayer"));
    client.tap("rewardBtn");
    EXPECT_TRUE(client.isOpen("MonthCardRewardLayer"));
}

TEST_F(SampleGameTest, EachGiftGivesWhatItsScreenShows) {
    const struct {
        const char *visit, *claim;
        int64_t coins, diamonds;
    } cases[] = {{"SevenDaysLayer", "tap getBtn", 120000, 100},
                 {"SevenDaysLayer", "tap getBtnVip", 0, 100},
                 {"OnlineRewardUI", "tap getBtn", 10000, 5},
                 {"SignInPage", "hero m_signin_signed_day 1\ntap signBtn", 0, 100},
                 {"starRewardUI", "tap rightBt\ntap bt1", 10000, 0}};
    for (const auto [visit, claim, coins, diamonds] : cases) {
        SCOPED_TRACE(visit);
        client.logout();
        client.visit(visit);
        // Taken after the visit, so that the login and the opening don't count, and copied, since
        // the claim changes the live values.
        const UserInfo before = UserData::GetUserInfo();
        client.run(claim);
        EXPECT_EQ(UserData::GetUserInfo().m_gold - before.m_gold, coins);
        EXPECT_EQ(UserData::GetUserInfo().m_diamond - before.m_diamond, diamonds);
    }
}

class DailyLoginListTest : public DailyRewardTest {
protected:
    void open() { client.call("DailyLoginLayer.CreateLayer"); }
    // Keeps the captions of the claim buttons, "Claim" and "Claimed", and drops the row's other
    // texts. Rows 0 to 2 hold two days each; row 3 holds day 7 and the VIP gift.
    std::vector<std::string> captions(int row) const {
        std::vector<std::string> texts = client.textsIn("scrollList[" + std::to_string(row) + "]");
        std::erase_if(texts, [](const std::string& text) { return !text.starts_with("Claim"); });
        return texts;
    }
};

TEST_F(DailyLoginListTest, TheOpenListFollowsTheHost) {
    client.hero("vip", 0);
    open();
    EXPECT_FALSE(client.sees("loginPanel"));
    EXPECT_FALSE(isEnabled("getBtn2001") || isEnabled("getBtn3001"));
    EXPECT_THAT(captions(3), ElementsAre("Claim", "Claim"));
    // Day 3 is today: days 1 and 2 in row 0 read as claimed, 2003 is open and 2004 must wait.
    client.call("DailyLoginTimesChangeEvent", {3});
    EXPECT_THAT(captions(0), ElementsAre("Claimed", "Claimed"));
    EXPECT_TRUE(isEnabled("getBtn2003"));
    EXPECT_FALSE(isEnabled("getBtn2004"));
    // State 1 alone leaves today claimable; 0 and 2 both show it as claimed. Tomorrow, beside it,
    // keeps "Claim" throughout.
    for (int state : {0, 1, 2}) {
        client.call("DailyLoginLoginRewardGetStateChangeEvent", {state});
        EXPECT_THAT(captions(1), ElementsAre(state == 1 ? "Claim" : "Claimed", "Claim"));
    }
}

TEST_F(DailyLoginListTest, AGrantedVipClaimMarksOnlyItsRow) {
    client.hero("vip", 5);
    client.call("DailyLoginTimesChangeEvent", {7});
    open();
    EXPECT_FALSE(client.sees("getBtn3001"));
    // VIP buttons are numbered 3000 + level, and the list shows the one of the hero's own level,
    // 5.
    client.tap("getBtn3005");
    EXPECT_EQ(claimedKey(), PB_ATTR_GET_DAILY_VIP_REWARD_TIME);
    answerClaim(PB_ATTR_GET_DAILY_VIP_REWARD_TIME, false);
    answerClaim(71);
    EXPECT_TRUE(isEnabled("getBtn3005"));
    EXPECT_FALSE(answerClaim(PB_ATTR_GET_DAILY_VIP_REWARD_TIME));
    EXPECT_THAT(captions(3), ElementsAre("Claim", "Claimed"));
    client.takeSent();
    // Called past the buttons: 3005 is claimed by now, day 6 is over and 99 belongs to no gift.
    // None of them may send a request.
    for (int id : {3005, 2006, 99}) client.call("onDailyLoginLayerOneItemClickEvent", {id});
    EXPECT_EQ(client.sentCount("CSGetDailyRewardReq"), 0);
    client.tap("getBtn2007");
    EXPECT_EQ(claimedKey(), PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME);
}

TEST_F(DailyLoginListTest, AReplyMarksTheRowOfItsKeyWhicheverWasTappedLast) {
    client.hero("vip", 5);
    client.call("DailyLoginTimesChangeEvent", {5});
    open();
    client.run("swipe scrollList end\ntap getBtn2005\ntap getBtn3005");
    // Both claims must be under way before the first reply, or the order of the replies would
    // prove nothing.
    ASSERT_EQ(client.sentCount("CSGetDailyRewardReq"), 2);
    answerClaim(PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME);
    answerClaim(PB_ATTR_GET_DAILY_VIP_REWARD_TIME, false);
    EXPECT_THAT(captions(2), ElementsAre("Claimed", "Claim"));  // today and tomorrow
    EXPECT_TRUE(isEnabled("getBtn3005"));
}

TEST_F(DailyLoginListTest, ClosingShowsTheHubEvenWhenTheListWasNotOpen) {
    client.tap("dailyRewardBtn");
    for (const bool isOpen : {true, false}) {
        // Hidden first, so that a visible hub can come only from the closing.
        showDailyRewardHub(false);
        if (isOpen) open();
        client.run(isOpen ? "tap loginCloseBtn" : "call onDailyLoginLayerCloseClick");
        EXPECT_TRUE(seesHub()) << isOpen;
    }
}

class OnlineGiftTest : public DailyRewardTest {
protected:
    OnlineGiftTest() { client.call("registOnlineRewardRspAndSendReq"); }
    // step counts from 0, so step 2 is shown as "Online gift 3". time is the wait left in seconds:
    // 0 means the gift can be claimed, and -1 hides it from the HUD.
    void tell(int step, int64_t time) { client.receive("CSAskOnlineGiftRsp", {{"award_id", step}, {"time", time}}); }
    bool isMarked() const { return client.textOf("button_onlinereward").ends_with("(tip)"); }
};

TEST_F(OnlineGiftTest, TheHudCountsDownWithoutHours) {
    // 3726 seconds are 1:02:06. After one second the label reads 02:05, with the hour left out.
    tell(0, 3726);
    client.tick(1);
    EXPECT_EQ(text("olreward_time"), "02:05");
    EXPECT_FALSE(isMarked());
    // A lost connection stops the countdown: two more seconds leave the label as it was.
    client.event(GM_NETWORK_DISCONNCT);
    client.tick(2);
    EXPECT_EQ(text("olreward_time"), "02:05");
    tell(12, -1);
    EXPECT_FALSE(client.sees("button_onlinereward") || client.sees("olreward_time"));
    tell(0, 0);
    EXPECT_TRUE(isMarked());
    // A step beyond the table must be survived: the screen opens without rewards or a preview, and
    // the HUD has no mark.
    tell(INT32_MAX, INT64_MAX);
    client.run("tick 1\ntap button_onlinereward");
    EXPECT_FALSE(isMarked() || client.sees("reward_btn1") || client.sees("rewardpreview_text"));
}

TEST_F(OnlineGiftTest, TheOpenScreenLetsTheGiftBeClaimedAtZero) {
    tell(2, 3);
    client.tap("button_onlinereward");
    EXPECT_EQ(text("reward1_text"), "Online gift 3");
    EXPECT_EQ(text("reward_num1"), "x3");  // by item id, not as the row has them
    EXPECT_EQ(text("reward_name2"), "Coins");
    EXPECT_EQ(text("reward_num7"), "x12,000");
    EXPECT_FALSE(client.sees("reward_btn4"));
    EXPECT_FALSE(isEnabled("getBtn"));
    client.tick(4);
    EXPECT_TRUE(isMarked());
    // From here on the counts cover the claim and what follows it: one claim, and two requests for
    // the state of the next gift.
    client.takeSent();
    client.tap("getBtn");
    client.receive("CSGetOnlineGiftRsp", {{"res", 2}});
    EXPECT_TRUE(client.isOpen("OnlineRewardUI"));
    client.receive("CSGetOnlineGiftRsp", {{"res", GET_ON_GIFT_SUCC}});
    EXPECT_FALSE(client.isOpen("OnlineRewardUI"));
    client.event(GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER);
    EXPECT_EQ(client.sentCount("CSGetOnlineGiftReq"), 1);
    EXPECT_EQ(client.sentCount("CSAskOnlineGiftReq"), 2);
}
}  // namespace
