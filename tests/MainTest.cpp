/*
 * Calls script functions by name through bridge::call, or directly, and compares what they return.
 * State that belongs to the server comes in through client.receive or through the update
 * functions, and the getters are then asked again. Many checks build on what the lines above them
 * left behind, so the order of the statements within a test matters.
 */
#include <cmath>

#include "Script/GameConfig/DebugConfig.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/main.h"
#include "host/services/Constants.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
using MainTest = ClientTest;
}

TEST_F(MainTest, TheServerAllowsAutomaticFighting) {
    EXPECT_EQ(bridge::call("GetAutoFightState"), Value(false));
    EXPECT_EQ(bridge::call("GetAutoFightText"), Value("Auto Battle opens at Lv. 0"));
    EXPECT_EQ(bridge::call("InitAutoFightInfo"), Value(true));
    EXPECT_EQ(client.sentCount("CSAutoBattleCheckReq"), 1);
    // The second call must not list another handler, or one reply would be handled twice.
    const int handlers = MsgDispatcher::handlerCount();
    bridge::call("InitAutoFightInfo");
    EXPECT_EQ(MsgDispatcher::handlerCount(), handlers);

    // False means that no handler took the message for itself.
    EXPECT_FALSE(client.receive("CSAutoBattleCheckRsp", {{"on_or_off", 1}, {"lv", 30}}));
    EXPECT_EQ(bridge::call("GetAutoFightState"), Value(true));
    EXPECT_EQ(bridge::call("GetAutoFightText"), Value("Auto Battle opens at Lv. 30"));
    client.receive("CSAutoBattleCheckRsp", {{"on_or_off", 2}, {"lv", 30}});
    EXPECT_EQ(bridge::call("GetAutoFightState"), Value(false));
    // The last reply switched fighting off with 2, so the true below comes from the debug setting
    // alone.
    debugSettings().enableAutoFight = true;
    EXPECT_EQ(bridge::call("GetAutoFightState"), Value(true));
}

TEST_F(MainTest, PurchasesLeftFollowTheVipLevel) {
    UserInfo hero = UserData::GetUserInfo();
    hero.m_vip = 1;  // five purchases
    UserData::SetUserInfo(hero);
    bridge::call("RefreshPowerBuyCount", 2);
    EXPECT_EQ(getNowPowerBuyCount(), 2);
    EXPECT_EQ(getRemainPowerBuyCount(), 3);
    // Seven used of five gives 5 - 7 = -2: the result isn't held at zero.
    bridge::call("RefreshPowerBuyCount", 7);
    EXPECT_EQ(getRemainPowerBuyCount(), -2);
    // 5 - INT32_MIN doesn't fit in 32 bits; the expected 5 is what a count of zero gives.
    bridge::call("RefreshPowerBuyCount", INT32_MIN);
    EXPECT_EQ(getRemainPowerBuyCount(), 5);
}

TEST_F(MainTest, UsesOfAnExchangeCountAgainstItsLimit) {
    const int daily = 251, lifelong = 259, unlimited = 2700;
    const int64_t dailyLimit = ExchangeItems[daily].number("Restriction");
    const int64_t lifelongLimit = ExchangeItems[lifelong].number("Lifelong_Restriction");
    // Two values come back: the uses left and the kind of limit, 1 for daily, 2 for lifelong, 0
    // for none. Without a limit the count starts from -1, so three uses give -4.
    const auto remaining = [](int id) { return bridge::callWith("GetItemExchangeRemainTime", {id}); };
    // The attribute number carries the exchange: id 251 becomes the range's begin + 1, id 259
    // begin + 9.
    for (int id : {daily, lifelong, unlimited})
        bridge::call("UpdateExchangeTimes", PB_ATTR_EXCHANGE_TIMES_BEGIN + id - 250, 3);
    EXPECT_THAT(remaining(daily), testing::ElementsAre(Value(dailyLimit - 3), Value(1)));
    EXPECT_THAT(remaining(lifelong), testing::ElementsAre(Value(lifelongLimit - 3), Value(2)));
    EXPECT_THAT(remaining(unlimited), testing::ElementsAre(Value(-4), Value(0)));
    bridge::call("ResetReputationExchangeTime");
    EXPECT_THAT(remaining(daily), testing::ElementsAre(Value(dailyLimit), Value(1)));
    // The reset left a full limit, and neither an attribute far outside the range nor a hugely
    // negative count may change it.
    bridge::call("UpdateExchangeTimes", INT32_MIN, 1);
    bridge::call("UpdateExchangeTimes", PB_ATTR_EXCHANGE_TIMES_BEGIN + daily - 250, INT64_MIN);
    EXPECT_THAT(remaining(daily), testing::ElementsAre(Value(dailyLimit), Value(1)));
    EXPECT_THAT(remaining(1), testing::ElementsAre(Value(-1), Value(0)));  // no such exchange
}

TEST_F(MainTest, CountersStayOverALogoutAndStartAgainWithTheModule) {
    bridge::call("UpdateRefreshCardCount", 4);
    bridge::call("UpdateSoulStoneCount", 5);
    client.logout();
    EXPECT_EQ(bridge::call("GetRefreshCardCount"), Value(4));
    EXPECT_EQ(bridge::call("GetSoulStoneCount"), Value(5));
    // Running the module again is what sets the counters to zero.
    bridge::runModule("Script/main");
    EXPECT_EQ(bridge::call("GetRefreshCardCount"), Value(0));
    EXPECT_EQ(bridge::call("GetSoulStoneCount"), Value(0));
}

TEST_F(MainTest, TextsForThePlayerAndTheLog) {
    EXPECT_EQ(getVisionNum(), "Version 1.8.0");
    // Fractions are cut off, and negative or NaN input gives zero. 1e300 is held at 10^12 seconds,
    // which is 277777777 * 3600 + 46 * 60 + 40.
    const std::pair<double, const char*> times[] = {{0, "00 : 00 : 00"},
                                                    {59.9, "00 : 00 : 59"},
                                                    {3725, "01 : 02 : 05"},
                                                    {3600, "01 : 00 : 00"},
                                                    {360000, "100 : 00 : 00"},
                                                    {-5, "00 : 00 : 00"},
                                                    {1e300, "277777777 : 46 : 40"},
                                                    {std::nan(""), "00 : 00 : 00"}};
    for (const auto& [seconds, text] : times) EXPECT_EQ(bridge::call("GetTimeStr", seconds), Value(text));
    cclog("%s has %d", {"Mira", 3});
    EXPECT_EQ(Log::lines().back(), "script: Mira has 3");
}
