#include "Script/GameConfig/vip.h"
#include "host/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
using VipTest = ClientTest;
}

TEST_F(VipTest, NoLevelAllowsLessThanTheOneBelow) {
    ASSERT_EQ(Vip.rowCount(), 15);
    ASSERT_TRUE(Vip[0]);
    for (const std::string& column : Vip.columns())
        for (int level = 1; level <= 15; ++level)
            EXPECT_GE(Vip[level].number(column), Vip[level - 1].number(column)) << column << " " << level;
}

// The host runs these files and reads their tables by name; nothing else mentions them.
TEST_F(VipTest, TheHostReadsChannelsPricesAndCards) {
    for (const char* file : {"Recharge", "channel", "monthcard", "GM"})
        bridge::runModule(std::string("Script/GameConfig/") + file);
    EXPECT_EQ(bridge::global("Recharge")[94]["seven_recharge"], Value("0.01"));
    EXPECT_EQ(bridge::global("channel")[94]["channel_name"], Value("neiwang "));
    EXPECT_EQ(bridge::global("channel")[1]["coco_number"], Value("000023"));
    EXPECT_EQ(bridge::global("month_card")[10484]["per_day_diamond"], Value("100"));
    EXPECT_EQ(bridge::global("GM")[16]["radiers"], Value("1"));
}
