// Idle experience, the treasure chest, the month card, and the older hub with its panels.
#include "Script/Common/Texts.h"
#include "tests/DailyReward/DailyRewardTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

TEST_F(DailyRewardTest, IdleExperienceIsExchangedOnlyWhenThereIsSome) {
    client.call("onDailyReward_OnHold");
    EXPECT_THAT(client.sent("CSAttributesReq").numbers("keys"),
                ElementsAre(PB_ATTR_HOLD_ON_LINE_ACCU_TIME, PB_ATTR_PLAYER_HOLD_EXP, PB_ATTR_PLAYER_STORE_EXP));
    const auto tapAll = [&] { client.run("tap BUTTON_GOT1\ntap BUTTON_GOT2\ntap BUTTON_EXCHANGE"); };
    // Drops the requests of the opening, so that the check for an empty list below is about the
    // taps.
    client.takeSent();
    tapAll();
    tellAttributes({{PB_ATTR_PLAYER_HOLD_EXP, 0}, {PB_ATTR_PLAYER_STORE_EXP, 0}});
    tapAll();
    // Two rounds of three taps give three messages in all, so one round passes without a word.
    // Neither round sends a request.
    EXPECT_EQ(logged("message: 没有可领取经验"), 2);
    EXPECT_EQ(logged("message: 没有挂机经验,不能进行转存储"), 1);
    EXPECT_THAT(client.takeSent(), testing::IsEmpty());

    tellAttributes({{PB_ATTR_PLAYER_HOLD_EXP, 30}, {PB_ATTR_PLAYER_STORE_EXP, 7}});
    client.run("tap BUTTON_CLOSE\ncall onDailyReward_OnHold");  // the amounts outlast the screen
    // Reopening sends requests of its own; they must not mix with the three exchanges checked
    // below.
    client.takeSent();
    tapAll();
    // Items 100 and 102 both draw on the held 30, and item 101 on the stored 7.
    EXPECT_THAT(client.takeSent(),
                ElementsAre(HasSubstr("100 multi: 30"), HasSubstr("101 multi: 7"), HasSubstr("102 multi: 30")));
}

TEST_F(DailyRewardTest, IdleExperienceConsumesOnlyItsOwnSuccesses) {
    const auto answer = [&](int id, int result) {
        return client.receive("CSEquipmentComposeRsp", {{"exchange_item_id", id}, {"result", result}});
    };
    client.call("onDailyReward_OnHold");
    // 99 and 103 border the screen's own items 100 to 102 and must be left to others. Of the three
    // successes two say "Claimed".
    for (int id = 99; id <= 103; ++id) EXPECT_EQ(answer(id, 0), id >= 100 && id <= 102) << id;
    EXPECT_EQ(logged("message: Claimed"), 2);
    // A failure is reported but not consumed. Once the screen is closed, even a success passes it
    // by.
    EXPECT_FALSE(answer(100, 3));
    EXPECT_EQ(logged("message: Failed 3"), 1);
    client.tap("BUTTON_CLOSE");
    EXPECT_FALSE(answer(100, 0));
}

TEST_F(DailyRewardTest, IdleTimeAndBarStayWithinTheirLimits) {
    client.hero("suspend_limit_exp", 200);
    client.call("onDailyReward_OnHold");
    // The countdown runs from 24 hours: 24 - 4 leaves 20:00:00, and the tick takes one second off.
    // The bar is 50 of 200, 25%.
    tellAttributes({{PB_ATTR_HOLD_ON_LINE_ACCU_TIME, 4 * 3600}, {PB_ATTR_PLAYER_HOLD_EXP, 50}});
    client.tick(1);
    EXPECT_EQ(text("NUM_CANONHOOKTIME"), "19:59:59");
    EXPECT_THAT(client.textOf("BAR_EXP"), HasSubstr("(25% wide)"));

    // A limit of 0 must give an empty bar, not a division by zero, and 25 hours held must not turn
    // the remaining time negative.
    client.hero("suspend_limit_exp", 0);
    tellAttributes({{PB_ATTR_HOLD_ON_LINE_ACCU_TIME, 25 * 3600}, {PB_ATTR_PLAYER_HOLD_EXP, 50}});
    client.tick(1);
    EXPECT_EQ(text("NUM_CANONHOOKTIME"), "00:00:00");
    EXPECT_THAT(client.textOf("BAR_EXP"), HasSubstr("(0% wide)"));
}

TEST_F(DailyRewardTest, TheChestsPriceRisesToFortyAndMustBeKnownAndHeld) {
    // The price isn't known yet, so this tap on button_kai_qi must send nothing; the count of 0
    // further down includes it.
    client.run("hero mine_money 600\ntap treasureBtn\ntap button_kai_qi");
    for (const auto& [openings, price] : {std::pair{0, "10"}, {3, "25"}, {7, "40"}}) {
        // The price is 10 + 5 for each opening, up to 40: 3 openings cost 25, and 7 would cost 45
        // but stay at 40. The key is sent twice to show that the first value counts; the second,
        // 1, would give 15.
        tellAttributes({{PB_ATTR_DAILY_TIMES_HERO_TREASURE, openings}, {PB_ATTR_DAILY_TIMES_HERO_TREASURE, 1}});
        EXPECT_EQ(text("labeldiamond"), price);
    }
    EXPECT_EQ(text("labelRemainNumber"), "0");
    client.run("hero diamond 39\ntap button_kai_qi");
    EXPECT_EQ(logged("message: Not enough Gems!"), 1);
    EXPECT_EQ(client.sentCount("CSGetDailyRewardReq"), 0);

    // The price is still known after closing and reopening, and exactly 40 Gems are enough.
    client.run("tap closeBtn\ntap treasureBtn\nhero diamond 40\ntap button_kai_qi");
    EXPECT_EQ(claimedKey(), PB_ATTR_DAILY_TIMES_HERO_TREASURE);
    EXPECT_THAT(client.show(), HasSubstr("busy:"));
    client.hero("mine_money", 700);  // unheard: it isn't the current screen
    // The grant of another key must not announce any Coins. The chest's own grant then names 600,
    // the amount from before the unheard change.
    answerClaim(PB_ATTR_GET_PVAI_REWARD_TIME);
    EXPECT_EQ(logged("message: You got 600 Coins!"), 0);
    EXPECT_FALSE(answerClaim(PB_ATTR_DAILY_TIMES_HERO_TREASURE));
    EXPECT_EQ(logged("message: You got 600 Coins!"), 1);
    // Current again, the screen hears the hero's changes and the label follows.
    client.run("current dervoBaoZhang\nhero mine_money 800");
    EXPECT_EQ(text("labelcoin"), "800");
}

TEST_F(DailyRewardTest, ARefusedChestStaysShutUntilTheNextOpening) {
    // VIP 15 gets a different refusal text from VIP 14. The second pass also shows that a new
    // opening enables the button again.
    for (const auto& [vip, refusal] : {std::pair{14, "M_HEROTREASURE_ERROR2"}, {15, "M_HEROTREASURE_ERROR1"}}) {
        client.hero("vip", vip);
        client.open("dervoBaoZhang");
        // A refusal for another key must not shut the chest.
        answerClaim(PB_ATTR_GET_PVAI_REWARD_TIME, false);
        EXPECT_TRUE(isEnabled("button_kai_qi"));
        answerClaim(PB_ATTR_DAILY_TIMES_HERO_TREASURE, false);
        EXPECT_EQ(logged("message: " + localized(refusal)), 1);
        EXPECT_FALSE(isEnabled("button_kai_qi"));
        client.tap("closeBtn");
    }
}

TEST_F(DailyRewardTest, TheMonthCardFollowsTheHost) {
    // Changes the card, announces it and gives the screen half a second to follow.
    const auto becomes = [&](const std::string& card) {
        client.run("world monthCard " + card + "\nevent GM_MONTHCARD_GET_SUCCESS\ntick 0.5");
    };
    client.run("world monthCard 7\nopen MonthCardRewardLayer\ntap getRewardBt");
    EXPECT_EQ(client.sent("CSMcardRewardReq").number("card_id"), 10484);
    // The days left are padded to two digits.
    EXPECT_EQ(text("text2"), "07");
    EXPECT_FALSE(client.sees("buyCardBt"));
    // With 0 days left the card still exists, so the screen stays and shows another text without a
    // number. With no card at all it closes by itself.
    becomes("0");
    EXPECT_EQ(text("allText"), localized("M_MONTHCARD_TIPS4", 100));
    EXPECT_FALSE(client.sees("text2"));
    becomes("none");
    EXPECT_FALSE(client.isOpen("MonthCardRewardLayer"));

    // An expired card can be opened, unlike a missing one that closes the screen, but it offers
    // buying instead of claiming.
    client.run("world monthCard expired\nopen MonthCardRewardLayer");
    EXPECT_EQ(text("allText"), localized("M_MONTHCARD_NONE"));
    EXPECT_FALSE(client.sees("getRewardBt"));
    client.tap("buyCardBt");
    EXPECT_TRUE(client.isOpen("ChargeLayer"));
    EXPECT_FALSE(client.isOpen("MonthCardRewardLayer"));
}

TEST_F(DailyRewardTest, TheOlderHubReadsItsRewardsAgainOnlyAfterAClaim) {
    client.run("hero m_payRewardTime 1\ncall Dailyreward.CreateLayer\nrun Script/DailySalary");
    client.run("tap ListButton_1\ntap ListButton_3");  // taken, and one that leads nowhere
    EXPECT_TRUE(seesHub());
    // The login reward becomes due while the salary is open. Closing the salary without a claim
    // shows the hub with its old states, so login still reads "Claimed".
    client.run("tap ListButton_0\nhero m_loginRewardTime 1\ntap DAILYSALARY_BUTTON_CLOSE");
    EXPECT_THAT(client.textsIn("rewardScrollList[0]"), ElementsAre("Daily Salary", "Claim", "Login Reward", "Claimed"));

    client.run("tap ListButton_0\ntap DAILYSALARY_BUTTON_GET\nhero m_payRewardTime 0");
    EXPECT_EQ(claimedKey(), 68);
    // The refusal and the grant of key 67 leave the hub hidden. The grant of 68 brings it back and
    // has it read the fields again, so both rows change at once.
    answerClaim(68, false);
    answerClaim(67);
    EXPECT_FALSE(seesHub());
    EXPECT_FALSE(answerClaim(68));
    EXPECT_THAT(client.textsIn("rewardScrollList[0]"), ElementsAre("Daily Salary", "Claimed", "Login Reward", "Claim"));

    client.tap("dailyRewardBtn");  // one hub at a time
    EXPECT_FALSE(client.isOpen("Dailyreward"));
    EXPECT_TRUE(seesHub());
}

TEST_F(DailyRewardTest, TheOlderHubComesBackFromTheArenaPanel) {
    client.run("replies on\nhero m_pvaiRewardTime 1\ncall Dailyreward.CreateLayer");
    // Closing the panel leaves the reward at "Claim"; claiming it gets a reply at once, because
    // replies are on, and the row comes back as "Claimed".
    for (const auto& [button, state] : {std::pair{"closeBtn", "Claim"}, {"rewardBtn", "Claimed"}}) {
        client.tap("ListButton_2");
        EXPECT_FALSE(seesHub());
        client.tap(button);
        EXPECT_FALSE(client.isOpen("DailyRewardPvaiLayer"));
        EXPECT_EQ(client.textsIn("rewardScrollList[1]").at(1), state);
    }
    client.run("hero m_pvaiRewardTime 1\ntap ListButton_2\nlogout");  // both go at once
    EXPECT_FALSE(client.isOpen("Dailyreward"));
}

TEST_F(DailyRewardTest, TheOlderLoginPanelOffersTodayAndClosesToThePage) {
    client.run("run Script/Dailyreward");  // its layout isn't there yet
    EXPECT_FALSE(client.isOpen("DailyLoginPanel"));
    client.run("hero m_loginRewardTime 1\ncall Dailyreward.CreateLayer\ntap ListButton_1");
    // Today is the count of logins modulo 7, plus 1, with the remainder never negative: 7 starts
    // over at day 1, and -5 leaves 2 and so day 3, where C++'s own % would give -5.
    for (const auto& [logins, today] : {std::pair{0, 1}, {7, 1}, {-5, 3}, {6, 7}}) {
        client.hero("m_continueloginTime", logins);
        client.call("DailyLogin_init");
        for (int day = 1; day <= 7; ++day) {
            EXPECT_EQ(isEnabled("LOGINREWARD_BUTTON_GETREWARD" + std::to_string(day)), day == today);
            EXPECT_EQ(text("LOGINREWARD_TEXT_GETREWARD" + std::to_string(day)), day < today ? "Claimed" : "Claim");
        }
    }
    EXPECT_THAT(client.textOf("LOGINREWARD_ICON_DAY4_REWARD4"), HasSubstr("COIN"));
    EXPECT_THAT(client.textOf("LOGINREWARD_ICON_DAY5_REWARD4"), HasSubstr("DIAMOND"));
    EXPECT_FALSE(client.sees("LOGINREWARD_NUM_DAY1_REWARD2"));
    // There is no eighth day, so that tap sends nothing. Day 7 is today from the last case above
    // and sends the one claim.
    client.run("tap LOGINREWARD_BUTTON_GETREWARD8\ntap LOGINREWARD_BUTTON_GETREWARD7");
    EXPECT_EQ(client.sentCount("CSGetDailyRewardReq"), 1);
    EXPECT_EQ(claimedKey(), 66);

    client.run("tap loginCloseBtn\ntick 1");  // and the player stays in the game
    EXPECT_TRUE(seesHub());
}
}  // namespace
