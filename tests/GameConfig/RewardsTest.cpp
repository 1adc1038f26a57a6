/*
 * Checks the form of the lottery's awards and the sign-in card's doubled days, row by row.
 */
#include <regex>

#include "Script/GameConfig/RewardTables.h"
#include "tests/ClientTest.h"

namespace {
using RewardsTest = ClientTest;
}

TEST_F(RewardsTest, EveryLotteryLevelFillsTheTenCellsAndEndsWithDiamonds) {
    const std::regex tenEntries("(4\\d{5}/[1-9]\\d*/\\d+;){9}416002/[1-9]\\d*/\\d+");  // item/count/weight
    int64_t level = 0;
    for (Table::Row row : Lv_Lottery) {
        EXPECT_TRUE(std::regex_match(std::string(row.text("Award")), tenEntries)) << row.key();
        // Levels must rise strictly from row to row; after the loop, level holds the last one,
        // which row 1023 must have.
        EXPECT_GT(row.number("Level"), level) << row.key();
        level = row.number("Level");
    }
    EXPECT_EQ(Lv_Lottery[1023].number("Level"), level);
}

TEST_F(RewardsTest, TheSignInCardHas28DaysAndDoublesFromAVipLevelOn) {
    EXPECT_EQ(Sing_in.rowCount(), 28);
    // Holds both ways: a day doubles exactly when it names a VIP level above 0.
    for (Table::Row day : Sing_in) EXPECT_EQ(day.number("SDouble") == 1, day.number("Vip_number") > 0) << day.key();
}
