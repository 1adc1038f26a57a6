// The shop that takes the reputation won in the arena.
#include <gmock/gmock.h>

#include "host/services/Constants.h"
#include "host/services/ItemManager.h"
#include "tests/ClientTest.h"

namespace {
using testing::Contains, testing::ElementsAre;

using ReputationShopTest = ClientTest;

// The second offer's count of 6 is already past its limit, yet with 100 reputation the complaint
// is about the balance. So the balance is checked before the limit.
TEST_F(ReputationShopTest, MindsBalanceAndLimitAndLeadsBackToTheArena) {
    client.hero("reputation", 100);
    client.call("UpdateExchangeTimes", {PB_ATTR_EXCHANGE_TIMES_BEGIN, 4});
    client.call("UpdateExchangeTimes", {PB_ATTR_EXCHANGE_TIMES_BEGIN + 1, 6});
    client.open("ReputationShopLayer");
    client.tap("exchangeBtn2");
    EXPECT_EQ(logged("message: You don't have enough Reputation!"), 1);
    // The count stood at 4; this purchase makes it 5, which uses up the day's allowance and drops
    // the label to 0.
    client.tap("exchangeBtn1");
    EXPECT_THAT(client.textsIn("contentScrollList[0]"), Contains("Left today: 0"));
    client.hero("reputation", 900);
    client.tap("exchangeBtn1");
    client.tap("exchangeBtn2");  // already beyond its limit
    EXPECT_EQ(logged("message: You've bought all you can today. Come back tomorrow!"), 2);
    EXPECT_THAT(client.takeSent(), ElementsAre("CSEquipmentComposeReq exchange_item_id: 250"));
    // Closing by the layer event leaves the arena shut, while the shop's own close button opens
    // it.
    client.layerClose();
    EXPECT_FALSE(client.isOpen("PvAILayer"));
    client.open("ReputationShopLayer");
    client.tap("closeBtn");
    EXPECT_TRUE(client.isOpen("PvAILayer"));
}

TEST_F(ReputationShopTest, ARightHandOfferHasItsOwnPriceAndALimitForLife) {
    client.run("hero reputation 3999\nopen ReputationShopLayer\nswipe contentScrollList 4");
    client.tap("contentScrollList[4]/exchangeBtn2");
    EXPECT_EQ(logged("message: You don't have enough Reputation!"), 1);
    client.hero("reputation", 4000);
    // The price is 4000, since 3999 was refused above. Sending a request doesn't lower the balance
    // here, so three taps pass on the same 4000 and the fourth meets the limit of 3. The id fits
    // two offers to a row: 250 + 4 * 2 + 1 = 259.
    for (int tap = 0; tap < 4; ++tap) client.tap("contentScrollList[4]/exchangeBtn2");
    EXPECT_EQ(client.takeSent(), std::vector<std::string>(3, "CSEquipmentComposeReq exchange_item_id: 259"));
    EXPECT_EQ(logged("message: You can't buy this any more."), 1);
}

TEST_F(ReputationShopTest, OffersDetailsOnlyForACompanion) {
    client.open("ReputationShopLayer");
    client.tap("contentScrollList[2]/goods1");
    EXPECT_TRUE(client.sees("tip") && !client.sees("tipRight"));
    client.touch();
    client.tap("contentScrollList[2]/goods2");
    client.tap("tipRight");
    EXPECT_TRUE(client.isOpen("FairyInfoLayer"));
}

using SampleReputationShopTest = SampleGameTest;

TEST_F(SampleReputationShopTest, WhatIsBoughtReachesTheHero) {
    // Reads the stock afresh at every call, so the test can compare against whatever the sample
    // hero owns at the start.
    const auto stones = [] { return ItemManager::Get()->getItemNumberById(416020); };
    const int before = stones();
    client.hero("reputation", 150);
    client.open("ReputationShopLayer");
    client.tap("exchangeBtn1");
    EXPECT_THAT(client.textsIn("repuNum"), ElementsAre("50"));
    EXPECT_EQ(stones(), before + 10);
}
}  // namespace
