/*
 * Runs the reward cards that follow a fight, the arena's list with its challenges and purchases,
 * the daily reward panel, and the look-ups of the rank board. Helpers open a screen with a server
 * reply; the tests then tap, let time pass and hand in further replies, with late, repeated and
 * refused ones among them. For the cards the order is win, shuffle, pick, since a tap before the
 * shuffle has ended picks nothing. Log counts run on through a test, so loops compare them with an
 * earlier count.
 */
#include "Script/Common/Countdown.h"
#include "Script/Common/ItemSlot.h"
#include "Script/DailyRewardPVAI/DailyRewardPvaiLayer.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/Events.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/PvAIManager.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

class RewardCardsTest : public ClientTest {
protected:
    // Reward n counts n pieces.
    void win(int rewards) {
        // The rewards share one item id, so the count is what tells them apart in faces() and
        // toldOf().
        std::vector<Fields> list;
        for (int count = 1; count <= rewards; ++count) list.push_back({{"item_id", 416015}, {"item_num", count}});
        client.receive("CSPVXRewardRsp", {{"is_win", true}, {"coin", 60}, {"reward", Fields{{"rewards", list}}}});
        client.touch();  // too early to count
        client.tick(3.2);
    }
    void shuffle() {
        client.touch();
        client.tick(3.5);
    }
    // The card is the one tapped, and the position is the reward's place in the list, counted from
    // 1: pick(2, 3) shows reward 3 on card 2. The half second at the end lets the card turn.
    void pick(int card, int position, bool granted = true) {
        client.tap("pvpReward" + std::to_string(card) + "Bt");
        client.receive("CSGetMoreRewardRsp", {{"res", granted}, {"reward", position}});
        client.tick(0.5);
    }
    // Gives one entry for each card from 1 to 4, with - for a card that shows no text: -3-- is
    // reward 3 on card 2.
    std::string faces() {
        std::string counts;
        for (int card = 1; card <= 4; ++card) {
            const auto texts = client.textsIn("pvpReward" + std::to_string(card) + "Bt");
            counts += texts.empty() ? "-" : texts.front();
        }
        return counts;
    }
    static int toldOf(int count) {
        return logged("message: You received " + itemName(416015) + "X" + std::to_string(count));
    }
};

TEST_F(RewardCardsTest, OnePickThenTheCountdownRevealsTheRest) {
    win(4);
    EXPECT_EQ(faces(), "1234");
    client.tap("pvpReward1Bt");  // shuffles
    // The shuffle is not over after 3 seconds, so the next tap must send nothing.
    client.tick(3);
    client.tap("pvpReward1Bt");  // still on its way
    EXPECT_EQ(client.sentCount("CSGetMoreRewardReq"), 0);
    client.tick(0.5);
    EXPECT_FALSE(client.sees("backHomebt"));

    pick(2, 3);
    EXPECT_EQ(client.sentCount("CSGetMoreRewardReq"), 1);
    // The price of a second pick stands on cards that are still face down, not on the picked one.
    EXPECT_THAT(client.textsIn("diamondNum1"), ElementsAre("20"));
    EXPECT_FALSE(client.sees("diamondNum2"));
    // With the half second in pick() this makes 10 seconds, and the countdown reads 1; after 1.2
    // more it is over.
    client.tick(9.5);
    EXPECT_EQ(faces(), "-3--");
    EXPECT_THAT(client.textsIn("countTime1"), ElementsAre("1"));
    client.tick(1.2);
    client.receive("CSGetMoreRewardRsp", {{"res", true}, {"reward", 1}});  // there was no second pick
    client.tick(0.5);
    // Rewards 1, 2 and 4 fill the free cards 1, 3 and 4 in their order.
    EXPECT_EQ(faces(), "1324");
    EXPECT_EQ(toldOf(3), 1);
    EXPECT_EQ(toldOf(1), 0);
    client.tap("backHomebt");
    EXPECT_EQ(logged("LeaveBattle"), 1);
}

TEST_F(RewardCardsTest, OnlyGrantedPicksCountAndThereIsNoThird) {
    win(3);
    shuffle();
    client.receive("CSGetMoreRewardRsp", {{"res", true}, {"reward", 1}});  // nothing was picked
    pick(1, 1, false);
    // Three rewards are numbered 1 to 3, so 0 and 4 name none. Such a reply must not use up a
    // pick.
    for (int noSuchReward : {0, 4}) pick(1, noSuchReward);
    EXPECT_EQ(faces(), "----");
    pick(4, 2);
    // Reward 2 is already on card 4, so this pick does not count and the next one is the second.
    pick(3, 2);
    pick(1, 3);
    client.takeSent();
    client.tap("pvpReward2Bt");
    EXPECT_THAT(client.takeSent(), ElementsAre());
    EXPECT_FALSE(client.sees("countTime2"));
    client.tick(1.5);
    // The second pick reveals the rest without a countdown: reward 1 goes to card 2, and card 3
    // stays blank, as there is no fourth reward.
    EXPECT_EQ(faces(), "31-2");
}

TEST_F(RewardCardsTest, TheSecondPickShowsThePriceOfItsOwnRow) {
    OwnFiles files;  // other shipped rows cost as much as this one
    files.fallBackOnShipped();
    // The price is the amount after the slash in row 21081: 416002/35 shows as 35.
    files.writeTable("ExchangeParameter", "id\tFromItems\n21081\t416002/35\n");
    win(4);
    shuffle();
    pick(2, 3);
    EXPECT_THAT(client.textsIn("diamondNum4"), ElementsAre("35"));
}

TEST_F(RewardCardsTest, ARefusedFirstPickLeavesTheWayBackOpen) {
    int departures = 0;
    // A refusal in the reply and a general error must both bring the way back, or the player would
    // be stuck here.
    for (const char* refusal : {"CSGetMoreRewardRsp res: false", "CSErrorCode errcode: 5"}) {
        win(4);
        shuffle();
        client.tap("pvpReward1Bt");
        client.run(std::string("receive ") + refusal);
        ASSERT_TRUE(client.sees("backHomebt") && client.sees("backHomeText")) << refusal;
        client.tap("backHomebt");
        EXPECT_EQ(logged("LeaveBattle"), ++departures) << refusal;
    }
}

TEST_F(RewardCardsTest, ASecondPickThatIsAnsweredAfterTheCountdownStillCounts) {
    // The countdown has revealed 1324, with reward 2 on the tapped card 3. When the late reply
    // names reward 4, cards 3 and 4 exchange their rewards: 1342. Reward 3 belongs to the first
    // pick and is not given again.
    const struct {
        bool granted;
        int position;
        const char* faces;
        int told;
    } cases[] = {{true, 4, "1342", 1},  // revealed on another card
                 {true, 2, "1324", 1},  // revealed on the picked one
                 {false, 1, "1324", 0},
                 {true, 3, "1324", 0}};  // the first pick's
    for (const auto& late : cases) {
        SCOPED_TRACE(late.position);
        win(4);
        shuffle();
        pick(2, 3);
        client.tap("pvpReward3Bt");
        client.tick(11);
        const int toldBefore = toldOf(late.position);
        // The second, equal reply must neither move a reward nor tell the player again.
        for (int replies = 0; replies < 2; ++replies) {
            client.receive("CSGetMoreRewardRsp", {{"res", late.granted}, {"reward", late.position}});
            client.tick(2);
        }
        EXPECT_EQ(faces(), late.faces);
        EXPECT_EQ(toldOf(late.position) - toldBefore, late.told);
    }
}

TEST_F(RewardCardsTest, AWinWithoutRewardsTrapsNobodyAndTheNextStartsAfresh) {
    // There is no card to pick, so the way back has to be there at once.
    win(0);
    EXPECT_TRUE(client.sees("backHomebt"));
    shuffle();
    win(2);
    shuffle();
    pick(3, 1);
    EXPECT_EQ(faces(), "--1-");
}

TEST_F(RewardCardsTest, LossesShowTheWayBackAndNoCards) {
    client.receive("CSPVXRewardRsp", {{"reputation", 10}});
    EXPECT_THAT(client.textOf("baseicRewardIcon1"), HasSubstr("REPUTATION"));
    EXPECT_FALSE(client.sees("pvpReward1Bt"));
    client.tap("backHomebt");
    client.tick(0.2);
    // Opened without a reply, the panel must not show the amount of the loss before.
    client.call("FightWinPVPLayer.createLayer");
    client.call("FightWinPVPLayer.InitManorWarFailLayer");
    EXPECT_THAT(client.textsIn("basicRewardLabel1"), ElementsAre());
    EXPECT_TRUE(client.sees("backHomebt"));
}

class PvAILayerTest : public ClientTest {
protected:
    // Rows 1 to 10 have their own number as rank, rows 11 to 20 have ranks 41 to 50. The default
    // own row 12 therefore has rank 42, well below the top ten.
    void openArena(int ownRow = 12) {
        client.open("PvAILayer");
        std::vector<Fields> infos;
        for (int rank = 1; rank <= 20; ++rank)
            infos.push_back({{"rank", rank <= 10 ? rank : rank + 30},  // a challenge names the row, not the rank
                             {"type", rank},                           // some are no class
                             {"fairys", std::vector{2001, 2002, 9, 2004, 2005}},
                             {"ai_status", rank == ownRow ? "PB_AI_STATUS_SELF"
                                           : rank <= 10   ? "PB_AI_STATUS_TOP10"
                                                          : "PB_AI_STATUS_BACK"}});
        client.receive("CSPVAIInfoRsq", {{"infos", infos}});
    }
};

TEST_F(PvAILayerTest, ChallengeNeedsATryAndNoCooldown) {
    // The three values are the battles left, the purchases made and the time at which the cooldown
    // ends. When both a battle and the end of the cooldown are missing, the battle is reported.
    PvAIManager::Get()->setCounts(0, 0, serverTimeIn(60));
    openArena();
    client.tap("pvaiFightBtn5");
    EXPECT_EQ(logged("message: You have no battles left today."), 1);
    PvAIManager::Get()->setCounts(1, 0, serverTimeIn(60));
    client.tap("pvaiFightBtn5");
    EXPECT_EQ(logged("message: Take a breath! Your next battle isn't ready yet."), 1);
    client.tick(1);
    // Matched up to the tens of seconds, so that the exact second does not matter.
    EXPECT_THAT(client.textOf("pvaiCoolDownTime"), HasSubstr("Next battle in 00:00:5"));
    client.tick(60);
    EXPECT_THAT(client.textsIn("pvaiCoolDownTime"), ElementsAre());

    client.tap("playerScrollList[19]/fightBtn");  // out of view
    client.tap("pvaiFightBtn5");
    // Row 11 has rank 41, so the number sent is clearly the row.
    EXPECT_EQ(client.sentText("CSPVAIFightReq"), "row: 11");
    EXPECT_FALSE(client.isOpen("PvAILayer"));
    EXPECT_TRUE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
}

TEST_F(PvAILayerTest, TheFirstRanksSeeTheListFromTheTop) {
    openArena(5);
    // An empty reply must leave the rows as they are.
    client.receive("CSPVAIInfoRsq", {});
    EXPECT_THAT(client.show("playerScrollList[0]"), testing::Not(HasSubstr("out of view")));
    EXPECT_THAT(client.textsIn("playerScrollList[0]"), ElementsAre("1", "Lv0", "Check"));
    EXPECT_THAT(client.textsIn("playerScrollList[4]"), ElementsAre("5", "Lv0"));
}

TEST_F(PvAILayerTest, TheTopTenCanOnlyBeLookedAt) {
    client.visit("PvAILayer");
    client.run("swipe playerScrollList start");
    client.tap("playerScrollList[1]/fightBtn");
    EXPECT_TRUE(client.isOpen("OtherPlayerEquipLayer"));
    EXPECT_EQ(client.sentCount("CSPVAIFightReq"), 0);
}

TEST_F(PvAILayerTest, ALateListIsStillHeardAndOpensNothing) {
    openArena();
    client.tap("closeBtn");
    // The handler outlives the screen but must not bring it back.
    EXPECT_THAT(client.run("receive CSPVAIInfoRsq infos { rank: 1 }"), testing::Not(HasSubstr("nobody listens")));
    EXPECT_FALSE(client.isOpen("PvAILayer"));
}

TEST_F(PvAILayerTest, BuyingTestsDiamondsBeforeTheLimit) {
    openArena();
    client.hero("vip", 0);
    // Two of the three purchases at vip 0 are made, which leaves 1. The id goes up with the
    // purchases made: 30711 after one, 30712 after two.
    PvAIManager::Get()->setCounts(0, 2, 0);
    client.tap("buyTimeBtn");
    EXPECT_THAT(client.textsIn("diaNum"), ElementsAre("30"));
    EXPECT_THAT(client.textsIn("remainTxt"), ElementsAre("Purchases left today: 1"));
    client.run("hero diamond 30\ntap confirmBt");
    EXPECT_EQ(client.sent("CSExchangeParameterReq").number("id"), 30712);
    EXPECT_FALSE(client.sees("confirmBt"));

    PvAIManager::Get()->setCounts(0, 3, 0);  // exactly the limit
    client.run("hero diamond 40\ntap buyTimeBtn\ntap confirmBt\ntap cancelBt");
    EXPECT_EQ(logged("message: You can't buy any more today."), 1);

    PvAIManager::Get()->setCounts(0, 15, 0);
    client.tap("buyTimeBtn");
    EXPECT_THAT(client.textsIn("diaNum"), ElementsAre("10"));
    client.tap("confirmBt");
    // With 40 diamonds the limit was reported. With 9, less than the price of 10, the same tap
    // leads to the payment hint, which shows that diamonds are tested first.
    client.hero("diamond", 9);
    client.tap("confirmBt");
    EXPECT_EQ(logged("message: You can't buy any more today."), 2);
    EXPECT_TRUE(client.isOpen("PayHintLayer"));
    EXPECT_EQ(client.sentCount("CSExchangeParameterReq"), 1);
}

TEST_F(PvAILayerTest, ATryIsBoughtOnlyAtThePriceThatThePopUpNamed) {
    openArena();
    client.hero("vip", 0);  // three purchases
    PvAIManager::Get()->setCounts(0, 0, 0);
    client.tap("buyTimeBtn");
    // The number of purchases changes while the pop-up names the old price. The first tap then
    // just shows the new price, 20, and the second one buys.
    PvAIManager::Get()->setCounts(0, 1, 0);
    client.tap("confirmBt");
    EXPECT_EQ(client.sentCount("CSExchangeParameterReq"), 0);
    ASSERT_TRUE(client.sees("confirmBt"));
    EXPECT_THAT(client.textsIn("diaNum"), ElementsAre("20"));
    client.tap("confirmBt");
    EXPECT_EQ(client.sentText("CSExchangeParameterReq"), "id: 30711");

    client.tap("buyTimeBtn");
    PvAIManager::Get()->setCounts(0, 3, 0);
    client.tap("confirmBt");
    EXPECT_EQ(logged("message: You can't buy any more today."), 1);
    EXPECT_EQ(client.sentCount("CSExchangeParameterReq"), 1);
}

TEST_F(PvAILayerTest, TheShopsMarkGoesWhenItIsSeen) {
    client.hero("b_reputationExchangeFlag", 1);
    openArena();
    EXPECT_THAT(client.textOf("repuShopBtn"), HasSubstr("(tip)"));
    client.tap("repuShopBtn");
    EXPECT_EQ(client.sent("CSAttributesSetReq").number("key"), PB_ATTR_GET_DAILY_REP_EXCHANGE_FLAG);
    EXPECT_FALSE(UserData::GetUserInfo().b_reputationExchangeFlag);
}

TEST_F(PvAILayerTest, AmountsGoToTheOpenRewardPanelElseToTheHost) {
    const Fields amounts{{"accu_coin", 1200}, {"accu_reputation", 2}, {"one_hour_coin", 3}, {"one_hour_reputation", 4}};
    // Shown twice, the panel must still go with the single close below.
    for (int times = 0; times < 2; ++times) showUILayerByTag(UITagTable::dailyRewardPVAIPanel, true);
    openArena();
    EXPECT_FALSE(client.sees("rewardBtn"));
    EXPECT_TRUE(client.receive("CSSelectPVAIACCURewardRsp", amounts));
    EXPECT_THAT(client.textsIn("coinNumLabel"), ElementsAre("1,200"));
    EXPECT_THAT(client.textsIn("reputaionNumLabel"), ElementsAre("2"));
    client.layerClose();
    EXPECT_FALSE(client.sees("coinNumLabel"));
    EXPECT_FALSE(client.receive("CSSelectPVAIACCURewardRsp", amounts));
    EXPECT_EQ(logged("onMsgPvAIReward 1200 2 3 4"), 1);
}

using DailyRewardPvaiTest = ClientTest;

TEST_F(DailyRewardPvaiTest, OnlyItsOwnSuccessfulClaimEndsThePanel) {
    client.visit("DailyRewardPvaiLayer");
    // From here on the test gives the replies itself.
    client.replies(false);
    // Counted once the panel is open, so that the difference at the end shows that two equal
    // replies let the login go on once.
    const int notices = logged("notifyShowNextAppearUI");
    client.tap("dailyRewardPVAIPanel/rewardBtn");
    EXPECT_EQ(client.sent("CSGetDailyRewardReq").number("key"), PB_ATTR_GET_PVAI_REWARD_TIME);
    // A failed claim and a success for another key must both leave the panel open.
    client.receive("CSGetDailyRewardRsp", {{"key", PB_ATTR_GET_PVAI_REWARD_TIME}, {"succ", false}});
    client.receive("CSGetDailyRewardRsp", {{"key", 1}, {"succ", true}});
    EXPECT_TRUE(client.isOpen("DailyRewardPvaiLayer"));
    for (int replies = 0; replies < 2; ++replies)
        client.receive("CSGetDailyRewardRsp", {{"key", PB_ATTR_GET_PVAI_REWARD_TIME}, {"succ", true}});
    EXPECT_FALSE(client.isOpen("DailyRewardPvaiLayer"));
    EXPECT_THAT(client.show(), HasSubstr("DailyReward, layout"));
    EXPECT_EQ(logged("notifyShowNextAppearUI"), notices + 1);
    EXPECT_EQ(logged("ShowQORMCLayer"), 2);
}

TEST_F(DailyRewardPvaiTest, GivingWayToAnotherScreenLetsTheLoginGoOn) {
    ASSERT_TRUE(openDailyRewardPvaiLayer());
    const int notices = logged("notifyShowNextAppearUI");
    client.layerClose();
    EXPECT_FALSE(client.isOpen("DailyRewardPvaiLayer"));
    EXPECT_EQ(logged("notifyShowNextAppearUI"), notices + 1);
}

TEST_F(DailyRewardPvaiTest, ALostConnectionClosesIt) {
    ASSERT_TRUE(openDailyRewardPvaiLayer());
    client.event(GM_NETWORK_DISCONNCT);
    EXPECT_FALSE(client.isOpen("DailyRewardPvaiLayer"));
}

TEST_F(ClientTest, RankBoardLooksUpCompanionsAndEquipment) {
    auto lookUp = [&](const char* function, int id) {
        return client.call(function, {Value(id)}).at(0).as<std::string>();
    };
    EXPECT_EQ(lookUp("getFairyIconById", 2001), "map_ui_system_icon_FRAME_ICON_FAIRY_2001");
    EXPECT_EQ(lookUp("getDungeonIconById", 400100), "map_ui_system_icon_FRAME_400100");
    EXPECT_EQ(lookUp("getFairyNameById", 2087), "Orrin");
    EXPECT_EQ(lookUp("getDungeonNameById", 400100), itemName(400100));
    // Id 7 is unknown to these look-ups, which then give an empty text and do not fail.
    for (const char* function : {"getFairyNameById", "getFairyIconById", "getDungeonNameById", "getDungeonIconById"})
        EXPECT_EQ(lookUp(function, 7), "");
}
}  // namespace
