// The diamond shop and the first-recharge gift.
#include <gmock/gmock.h>

#include "host/services/PayManager.h"
#include "tests/ClientTest.h"

namespace {
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::Not;

class DiamondShopTest : public ClientTest {
protected:
    // The registration comes first, so that the reply finds its handler; some tests do this more
    // than once. The id 1000 is the one that the claim must send back.
    void firstPay(int status) {
        client.call("registTopupRewardRsp");
        client.receive("CSCheckTopupAwardRsp", {{"status", status}, {"id", 1000}});
    }
    // The value is the total bought so far, not an addition: 750 and then 2000 give a progress of
    // 2000, not 2750.
    void bought(int diamonds) {
        client.run("receive CSAttributesRsp values { key: 1105 value: " + std::to_string(diamonds) + " }");
    }
};

// The tiles count from 0 and the store's products from 1, so tile 2 is paid for as product 3.
TEST_F(DiamondShopTest, ShowsPricesAndHandsTheChosenProductToTheStore) {
    client.tap("buyDiamond");
    EXPECT_EQ(client.call("isbuyDiamondUIOpen"), Values{true});
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[0]"), ElementsAre("$0.99", "60"));
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[2]"), ElementsAre("$9.9", "600", "Bonus", "80"));
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[3]"), Contains("$20"));
    client.tap("BUTTONAREA_LIST[2]");
    client.tap("BUTTON_BUY");
    EXPECT_EQ(logged("payForProduct 3 gems_600"), 1);
}

// The list is emptied before the shop opens, so there is no tile to choose and the buy button has
// to cope with that.
TEST_F(DiamondShopTest, SellsNothingWithoutProducts) {
    ShopItemInfoFromServer::sharedInstance()->setProducts({});
    client.tap("buyDiamond");
    client.tap("BUTTON_BUY");
    EXPECT_EQ(client.sentCount("PayForProduct"), 0);
}

TEST_F(DiamondShopTest, FollowsTheVipLevel) {
    client.hero("vip", 2);
    client.tap("buyDiamond");
    client.tap("BUTTON_PREVIOUSPAGE");
    client.tap("BUTTON_PREVIOUSPAGE");
    EXPECT_THAT(client.textsIn("storageScrollPage"), Contains("1. Buy Stamina 5 times a day"));
    EXPECT_THAT(client.textOf("TEXT_NOWLEVEL"), Not(HasSubstr("Current")));
    bought(750);
    EXPECT_THAT(client.textOf("TEXT_NOWLEVEL"), HasSubstr("Current"));
    // Level 3 takes 1500 gems, so 750 bought leave 750 to go. At 2000 the difference would be
    // negative and is shown as 0; the level itself stays until the vip attribute changes.
    EXPECT_THAT(client.textOf("TEXT_VIPLEVELHINT"), HasSubstr("Buy 750 more Gems to be a STAR 3 "));
    bought(2000);
    EXPECT_THAT(client.textOf("TEXT_VIPLEVELHINT"), HasSubstr("Buy 0 more"));
    client.current("buyDiamondUI");
    client.hero("vip", 15);
    EXPECT_EQ(logged("message: STAR level:15"), 1);
    EXPECT_THAT(client.textOf("TEXT_VIPLEVELHINT"), HasSubstr("You became a STAR 15"));
    EXPECT_THAT(client.textOf("NUM_PROGRESS_DIAMOND"), HasSubstr("2000/1000000"));
    EXPECT_THAT(client.show("ICON_NOWLEVEL"), HasSubstr("VIP10"));
}

// During the offer the bonus is twice the gems, on top of a tile's usual bonus. 60 gems get 120,
// which makes 180 in all; 300 gems get 600 and their usual 30, hence 630.
TEST_F(DiamondShopTest, TriplesTheFirstPurchase) {
    firstPay(WAITTING_FOR_TOPUP);
    client.tap("button_firstpay");
    client.tap("getBtn");
    EXPECT_EQ(logged("message: This gift comes with your first purchase of Gems."), 1);
    client.tap("payBtn");
    EXPECT_FALSE(client.isOpen("FirstPayRewardUI"));
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[0]"), Contains("120"));
    // The offer must also hold for a shop opened the plain way, not just for one reached through
    // the gift.
    client.tap("BUTTON_CLOSE");
    client.tap("buyDiamond");
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[1]"), Contains("630"));
}

TEST_F(DiamondShopTest, TheOpenShopPromisesTheFirstPurchasesBonusOnlyWhileItIsToBeHad) {
    firstPay(WAITTING_FOR_TOPUP);
    client.run("tap button_firstpay\ntap payBtn\ntap BUTTONAREA_LIST[1]");
    // The status changes while the shop is open. The tiles are drawn anew with their usual bonus,
    // and the tile chosen before must stay chosen, as the purchase of product 2 shows.
    firstPay(DONE_TOPUP_NOT_GET_AWARD);
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[0]"), ElementsAre("$0.99", "60"));
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[1]"), ElementsAre("$4.99", "300", "Bonus", "30"));
    EXPECT_THAT(client.textOf("BUTTONAREA_LIST[1]"), HasSubstr("selected"));
    client.tap("BUTTON_BUY");
    EXPECT_EQ(logged("payForProduct 2 gems_300"), 1);

    firstPay(WAITTING_FOR_TOPUP);  // the server's word may also come after the opening
    EXPECT_THAT(client.textsIn("BUTTONAREA_LIST[0]"), ElementsAre("$0.99", "60", "Bonus", "120"));
}

TEST_F(DiamondShopTest, GivesTheFirstRechargeGiftOnce) {
    // 3 is the answer as long as the server has said nothing.
    EXPECT_EQ(client.call("getFirstPayStatus"), Values{3});
    firstPay(DONE_TOPUP_NOT_GET_AWARD);
    client.tap("button_firstpay");
    EXPECT_THAT(client.textOf("reward_btn1"), HasSubstr("icon"));
    client.tap("getBtn");
    EXPECT_EQ(client.sentText("CSGetTopupAwardReq"), "id: 1000");
    // A result other than success must leave the award id in place, so that the gift can still be
    // claimed.
    client.receive("CSGetTopupAwardRsp", {{"result", 5}});
    EXPECT_EQ(client.call("getFirstPayAwardId"), Values{1000});
    client.receive("CSGetTopupAwardRsp", {{"result", GET_TOPUP_AWARD_SUCCESS}});
    EXPECT_EQ(client.call("getFirstPayStatus"), Values{-1});
    EXPECT_THAT(client.textOf("getText"), HasSubstr("Claimed"));
    client.tap("closeBtn");
    EXPECT_FALSE(client.sees("button_firstpay"));
    // A status that arrives after the claim must not bring the gift back, so its id stays empty.
    firstPay(2);
    EXPECT_THAT(client.call("getFirstPayAwardId"), testing::Each(Value()));
}
}  // namespace
