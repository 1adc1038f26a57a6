// The diamond shop, the first-recharge gift, the reputation shop and the feature preview.
#include <gmock/gmock.h>

#include "host/services/Constants.h"
#include "host/services/ItemManager.h"
#include "host/services/PayManager.h"
#include "tests/ClientTest.h"

namespace {
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::Not;

// Plays the server's side of the recharge: the state of the first-purchase gift and the total of
// gems bought.
class DiamondShopTest : public ClientTest {
protected:
    // The handler has to be registered before the answer arrives. Every answer carries award 1000,
    // so the tests can look for that id.
    void firstPay(int status) {
        client.call("registTopupRewardRsp");
        client.receive("CSCheckTopupAwardRsp", {{"status", status}, {"id", 1000}});
    }
    // Attribute 1105 is the total bought so far, not an addition: 750 followed by 2000 makes 2000.
    void bought(int diamonds) {
        client.run("receive CSAttributesRsp values { key: 1105 value: " + std::to_string(diamonds) + " }");
    }
};

TEST_F(DiamondShopTest, ShowsPricesAndHandsTheChosenProductToTheStore) {
    client.tap("buyDiamond");
    EXPECT_EQ(client.call("isbuyDiamondUIOpen"), Values{true});
    // A product without a bonus shows just its price and amount; one with a bonus has two more
    // texts.
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[0]"), ElementsAre("$0.99", "60"));
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[2]"), ElementsAre("$9.9", "600", "Bonus", "80"));
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[3]"), Contains("$20"));
    client.tap("BUTTONAREA_LIST[2]");
    client.tap("BUTTON_BUY");
    // The store gets the position counted from 1, so row 2 is handed over as 3, together with the
    // product's id.
    EXPECT_EQ(logged("payForProduct 3 gems_600"), 1);
}

TEST_F(DiamondShopTest, SellsNothingWithoutProducts) {
    // The list is emptied before the shop opens, so the buy button has no product to hand over.
    ShopItemInfoFromServer::sharedInstance()->setProducts({});
    client.tap("buyDiamond");
    client.tap("BUTTON_BUY");
    EXPECT_EQ(client.sentCount("PayForProduct"), 0);
}

TEST_F(DiamondShopTest, FollowsTheVipLevel) {
    client.hero("vip", 2);
    client.tap("buyDiamond");
    // Two steps back lead away from the hero's own level, whose page alone is marked as current.
    // The next change of the total brings the shop back to it.
    client.tap("BUTTON_PREVIOUSPAGE");
    client.tap("BUTTON_PREVIOUSPAGE");
    EXPECT_THAT(client.textsIn("storageScrollPage"), Contains("1. Buy Stamina 5 times a day"));
    EXPECT_THAT(client.textOf("TEXT_NOWLEVEL"), Not(HasSubstr("Current")));
    bought(750);
    EXPECT_THAT(client.textOf("TEXT_NOWLEVEL"), HasSubstr("Current"));
    // STAR 3 takes 1500 gems in total, of which 750 are bought. With 2000 the difference would be
    // negative, and the hint stops at 0.
    EXPECT_THAT(client.textOf("TEXT_VIPLEVELHINT"), HasSubstr("Buy 750 more Gems to be a STAR 3 "));
    bought(2000);
    EXPECT_THAT(client.textOf("TEXT_VIPLEVELHINT"), HasSubstr("Buy 0 more"));
    client.current("buyDiamondUI");
    // A level that rises while the shop is open is announced and redrawn at once. At 15 no next
    // level is named, and the icon shown is that of VIP10.
    client.hero("vip", 15);
    EXPECT_EQ(logged("message: STAR level:15"), 1);
    EXPECT_THAT(client.textOf("TEXT_VIPLEVELHINT"), HasSubstr("You became a STAR 15"));
    EXPECT_THAT(client.textOf("NUM_PROGRESS_DIAMOND"), HasSubstr("2000/1000000"));
    EXPECT_THAT(client.show("ICON_NOWLEVEL"), HasSubstr("VIP10"));
}

TEST_F(DiamondShopTest, TriplesTheFirstPurchase) {
    firstPay(WAITTING_FOR_TOPUP);
    client.tap("button_firstpay");
    // Before a purchase the gift can't be claimed; the button merely explains why. The pay button
    // closes the gift and leads into the shop.
    client.tap("getBtn");
    EXPECT_EQ(logged("message: This gift comes with your first purchase of Gems."), 1);
    client.tap("payBtn");
    EXPECT_FALSE(client.isOpen("FirstPayRewardUI"));
    // The first row sells 60 gems. A bonus of 120 on top makes 180, three times the amount.
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[0]"), Contains("120"));
    client.tap("BUTTON_CLOSE");
    // The raised bonus isn't tied to the way in through the gift: it is still there when the shop
    // is opened by its own button.
    client.tap("buyDiamond");
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[1]"), Contains("630"));
}

TEST_F(DiamondShopTest, GivesTheFirstRechargeGiftOnce) {
    // This is the status before the server has said anything.
    EXPECT_EQ(client.call("getFirstPayStatus"), Values{3});
    firstPay(DONE_TOPUP_NOT_GET_AWARD);
    client.tap("button_firstpay");
    EXPECT_THAT(client.textOf("reward_btn1"), HasSubstr("icon"));
    client.tap("getBtn");
    EXPECT_EQ(client.sentText("CSGetTopupAwardReq"), "id: 1000");
    // Any result other than success leaves the award in place, so the hero can try again. Success
    // sets the status to -1 and marks the gift as claimed.
    client.receive("CSGetTopupAwardRsp", {{"result", 5}});
    EXPECT_EQ(client.call("getFirstPayAwardId"), Values{1000});
    client.receive("CSGetTopupAwardRsp", {{"result", GET_TOPUP_AWARD_SUCCESS}});
    EXPECT_EQ(client.call("getFirstPayStatus"), Values{-1});
    EXPECT_THAT(client.textOf("getText"), HasSubstr("Claimed"));
    client.tap("closeBtn");
    EXPECT_FALSE(client.sees("button_firstpay"));
    // A status that arrives after the claim must not bring the award back. Value() is the empty
    // value, and Each also accepts an empty list of results.
    firstPay(2);
    EXPECT_THAT(client.call("getFirstPayAwardId"), testing::Each(Value()));
}

using ReputationShopTest = ClientTest;

// The counts start at 4 and 6. One more purchase of the first offer is possible, while the second
// is already used up; with 100 reputation it still fails on its price first.
TEST_F(ReputationShopTest, MindsBalanceAndLimitAndLeadsBackToTheArena) {
    client.hero("reputation", 100);
    client.call("UpdateExchangeTimes", {PB_ATTR_EXCHANGE_TIMES_BEGIN, 4});
    client.call("UpdateExchangeTimes", {PB_ATTR_EXCHANGE_TIMES_BEGIN + 1, 6});
    client.open("ReputationShopLayer");
    client.tap("exchangeBtn2");
    EXPECT_EQ(logged("message: You don't have enough Reputation!"), 1);
    client.tap("exchangeBtn1");
    EXPECT_THAT(client.textsIn("contentScrollList[0]"), Contains("Left today: 0"));
    client.hero("reputation", 900);
    client.tap("exchangeBtn1");
    client.tap("exchangeBtn2");  // already beyond its limit
    // One refusal comes from the first offer, which the earlier purchase exhausted, and one from
    // the second. Neither sends a request, so a single one is on record.
    EXPECT_EQ(logged("message: You've bought all you can today. Come back tomorrow!"), 2);
    EXPECT_THAT(client.takeSent(), ElementsAre("CSEquipmentComposeReq exchange_item_id: 250"));
    client.layerClose();
    EXPECT_FALSE(client.isOpen("PvAILayer"));
    client.open("ReputationShopLayer");
    client.tap("closeBtn");
    EXPECT_TRUE(client.isOpen("PvAILayer"));
}

// Both goods stand in the same row, but the tip of the first has no button for details. The second
// has one, and it opens the companion's screen.
TEST_F(ReputationShopTest, OffersDetailsOnlyForACompanion) {
    client.open("ReputationShopLayer");
    client.tap("contentScrollList[2]/goods1");
    EXPECT_TRUE(client.sees("tip") && !client.sees("tipRight"));
    client.touch();
    client.tap("contentScrollList[2]/goods2");
    client.tap("tipRight");
    EXPECT_TRUE(client.isOpen("FairyInfoLayer"));
}

class FunctionPreviewTest : public SampleGameTest {
protected:
    // Rows count from 1 and the table from 0, so row 7 is table[6]. The swipe brings the row into
    // view before the tap. The level is set before the screen opens, and the requests sent on the
    // way are dropped, so that a test sees just its own.
    void openOn(int row, int level) {
        client.hero("level", level);
        client.open("FunctionPreviewLayer_Lua");
        client.swipe("table", row - 1);
        client.tap("table[" + std::to_string(row - 1) + "]");
        client.takeSent();
    }
    // Uses level 60 so that the row's feature is unlocked, and checks that the preview closes,
    // whatever the feature then opens.
    void goFrom(int row) {
        openOn(row, 60);
        client.tap("watch_btn");
        EXPECT_FALSE(client.isOpen("FunctionPreviewOwner"));
    }
    // A button's state is read from its text, which contains "disabled" when it can't be used.
    bool isDisabled(const std::string& button) const {
        return client.textOf(button).find("disabled") != std::string::npos;
    }
};

TEST_F(FunctionPreviewTest, SellsEachOfferOnce) {
    openOn(2, 25);
    EXPECT_TRUE(isDisabled("buy_btn1"));  // bought before
    // One diamond short of 200. The request goes out all the same and the refusal comes as an
    // answer, which is why two equal requests are expected at the end.
    client.hero("diamond", 199);
    client.tap("buy_btn2");
    EXPECT_EQ(logged("message: The purchase failed. Please check that you can afford it."), 1);
    client.hero("diamond", 200);
    client.tap("buy_btn2");
    // Leaves the row and returns to it, to show that the purchase is remembered and not just drawn
    // on the button.
    client.tap("table[2]");
    client.tap("table[1]");
    EXPECT_TRUE(isDisabled("buy_btn2"));
    EXPECT_THAT(client.takeSent(), ElementsAre("CSFPVBuyReq index: 30003", "CSFPVBuyReq index: 30003"));
}

TEST_F(FunctionPreviewTest, LocksWhatIsNotOpenOrNotOffered) {
    openOn(7, 25);
    EXPECT_TRUE(isDisabled("watch_btn") && isDisabled("buy_btn1"));
    client.swipe("table", 0);
    client.tap("table[0]");
    // The answer lists a single item, so the first button can be used and the second has nothing
    // to sell.
    client.run("receive CSFPVPanelInfoRsp infos { items { index: 1 } }");
    EXPECT_FALSE(isDisabled("buy_btn1"));
    EXPECT_TRUE(isDisabled("buy_btn2"));
    client.tap("table[1]");
    EXPECT_TRUE(isDisabled("buy_btn1"));
}

TEST_F(FunctionPreviewTest, LeadsToTheFeatureAndCloses) {
    for (auto [row, screen] : {std::pair(2, "PvAILayer"), {3, "CoinBossRankLayer"}, {14, "CityDefendRoomListLayer"}}) {
        goFrom(row);
        ASSERT_TRUE(client.isOpen(screen)) << screen;
        // Takes the opened screen away again, so that the next row starts without it.
        client.hostRemoves(screen);
    }
    // The preview closes even when no screen opens, which goFrom checks.
    goFrom(4);  // no screen has that name
    for (auto [row, entrance] : {std::pair(7, ENTERANCE_UNDERGROUND), {21, ENTERANCE_MONSTERINVADE}}) {
        goFrom(row);
        EXPECT_EQ(logged("onEnterSpecialEntrance " + std::to_string(entrance)), 1);
    }
}

TEST_F(FunctionPreviewTest, LeadsToTheOwnGuildOrElseToTheListOfGuilds) {
    client.hero("guild", 0);
    goFrom(9);
    EXPECT_EQ(logged("the host opens GuildListLayer"), 1);
    // The guild id has more than one part. A value in the high part is enough to count as a
    // member, so the way leads to the hero's own guild.
    client.hero("m_guildId.high", 1);
    goFrom(9);
    EXPECT_EQ(logged("the host opens GuildInfoLayer"), 1);
}

using SampleShopsTest = SampleGameTest;

// The stones add up over three sources, each compared with the same starting number: 10 from the
// reputation shop, then 50 from the preview's offer, then 20 from the two spins together.
TEST_F(SampleShopsTest, WhatIsBoughtOrWonReachesTheHero) {
    const auto stones = [] { return ItemManager::Get()->getItemNumberById(416020); };
    const int before = stones();
    client.hero("reputation", 150);
    client.open("ReputationShopLayer");
    client.tap("exchangeBtn1");
    EXPECT_THAT(client.textsIn("repuNum"), ElementsAre("50"));
    EXPECT_EQ(stones(), before + 10);
    client.layerClose();

    client.open("FunctionPreviewLayer_Lua");
    client.tap("buy_btn1");
    EXPECT_EQ(stones(), before + 60);
    client.tap("close_btn");

    client.hero("m_level_lottery_type", 0);
    // Two turns are granted, one for each pass of the loop. Ten seconds let a roll come to its end
    // before the button is tapped again.
    client.hero("m_level_lottery_time", 2);
    client.open("LevelLotteryUILayer");
    for (int spin = 0; spin < 2; ++spin) {  // the first roll ends on a prize, which the second doesn't win again
        client.tap("goBtn");
        client.tick(10);
    }
    EXPECT_EQ(stones(), before + 80);
}
}  // namespace
