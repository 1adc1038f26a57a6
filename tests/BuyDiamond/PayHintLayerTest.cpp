/*
 * Checks when the hint to buy gems opens and what it shows about the VIP levels. CheckPayHint
 * weighs the gems held against the count set by SetRequireDiamondCount, while the other tests open
 * the screen directly and compare it with the tables.
 */
#include "Script/BuyDiamond/PayHintLayer.h"
#include "Script/Common/Prices.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "tests/ClientTest.h"

using testing::HasSubstr;

namespace {
using PayHintLayerTest = ClientTest;

TEST_F(PayHintLayerTest, OpensOnlyWhenThePlayerHoldsLess) {
    // Without a required count even an empty purse opens nothing.
    client.hero("diamond", 0);
    CheckPayHint();
    EXPECT_FALSE(client.isOpen("PayHintLayer"));
    client.call("SetRequireDiamondCount", {Value("200")});
    // Holding exactly the 200 required is enough; 199 is not.
    for (const auto& [held, opens] : {std::pair{200, false}, {199, true}}) {
        client.hero("diamond", held);
        CheckPayHint();
        EXPECT_EQ(client.isOpen("PayHintLayer"), opens) << held;
    }
    client.tap("payBtn");
    EXPECT_FALSE(client.isOpen("PayHintLayer"));
    EXPECT_EQ(logged("ShowChargeLayer true"), 1);
}

TEST_F(PayHintLayerTest, ShowsTheWayToTheNextLevelAndItsReward) {
    client.hero("vip", 1);
    // 50 more than level 2 takes, while the level is still 1: the difference is shown as -50, not
    // cut off at 0.
    client.hero("m_diamond_acc", Vip[2].number("Diamond") + 50);
    client.open("PayHintLayer");
    EXPECT_THAT(client.textOf("vipNextNum"), HasSubstr("\"-50\""));
    EXPECT_THAT(client.textOf("title3"), HasSubstr("STAR 2 reward"));
    const auto reward = itemPairs(ExchangeItems[1702].text("ToItems"));
    // Slots beyond the length of the reward list must be hidden.
    for (size_t slot = 1; slot <= 4; ++slot)
        EXPECT_EQ(client.sees("rewardBtn" + std::to_string(slot)), slot <= reward.size());
    EXPECT_THAT(client.textOf("rewardBtn1"), HasSubstr('"' + std::to_string(reward[0].count) + '"'));
}

// There is no next level after 15, so the number to go disappears and the reward is that of the
// level held.
TEST_F(PayHintLayerTest, AtTheTopItShowsTheOwnLevelsReward) {
    client.hero("vip", 15);
    client.open("PayHintLayer");
    EXPECT_FALSE(client.sees("vipNextNum"));
    EXPECT_THAT(client.textOf("vipTopText"), HasSubstr("highest"));
    EXPECT_THAT(client.textOf("title3"), HasSubstr("STAR 15 reward"));
    EXPECT_TRUE(client.sees("rewardBtn1"));
}
}  // namespace
