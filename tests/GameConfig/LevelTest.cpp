/*
 * Checks the level tables through the functions that the game asks: what a companion's level
 * costs, which level an amount of experience reaches, and what feeding or taking back a companion
 * yields. Most of the expected numbers are those of the game's own table and change with it. The
 * last test puts a one-row Level table in its place and asks over the bridge, as the host does.
 */
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/GameConfig/HeroTables.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using LevelTest = ClientTest;

TEST_F(LevelTest, CompanionLevelsTakeAndGiveBackTheirExperience) {
    EXPECT_EQ(getExpFairyLevelUpNeed(1, 1), 0);
    EXPECT_EQ(getExpFairyLevelUpNeed(2, 1), 8);
    EXPECT_EQ(getExpFairyLevelUpNeed(4, 1), 25);
    // A level beyond the last row costs what level 100 costs.
    EXPECT_EQ(getExpFairyLevelUpNeed(2000000000, 1), getExpFairyLevelUpNeed(100, 1));
    EXPECT_EQ(companionEssence(1, 1), 0);
    EXPECT_EQ(companionEssence(4, 1), 24);
    EXPECT_EQ(companionEssence(4, 4), 58);
}

TEST_F(LevelTest, ExperienceReachesTheHighestLevelThatItPays) {
    // The need is a running total from level 1, not the price of one step: 25 reaches level 4, so
    // 24 is still level 3. Experience below zero gives level 0, and more than the top stays at
    // 100.
    const int64_t top = getExpFairyLevelUpNeed(100, 5);
    const struct {
        int64_t exp;
        int quality, level;
    } cases[] = {{-1, 1, 0}, {0, 1, 1},        {7, 1, 1},     {8, 1, 2},        {24, 1, 3},
                 {25, 1, 4}, {top - 1, 5, 99}, {top, 5, 100}, {top * 9, 5, 100}};
    for (auto& [exp, quality, level] : cases) EXPECT_EQ(getLevelFairyExpReach(exp, quality), level) << exp;
}

TEST_F(LevelTest, OnlyLowQualitiesAndTheFeedCompanionGiveExperience) {
    EXPECT_EQ(getExpFairyApply(1, 2, 2001), 500);
    EXPECT_EQ(getExpFairyApply(100, 3, 2001), 10800);
    EXPECT_EQ(getExpFairyApply(1, 4, 2001), 0);
    EXPECT_EQ(getExpFairyApply(101, 1, 2001), 0);
    // Quality 4 pays nothing for 2001 above, but does for 2061.
    EXPECT_EQ(getExpFairyApply(1, 4, 2061), 5000);
}

TEST_F(LevelTest, NoLevelCostsLessThanTheOneBelow) {
    ASSERT_EQ(Level.rowCount(), 100);
    for (int quality = 1; quality <= 8; ++quality) {
        const std::string column = "Fairy" + std::to_string(quality) + "_level_Exp";
        for (int level = 2; level <= 100; ++level)
            EXPECT_GE(Level[level].number(column), Level[level - 1].number(column)) << column << " " << level;
    }
}

TEST_F(LevelTest, TheHostReadsTwoColumnsAsTheyAreStored) {
    OwnFiles files;
    files.writeTable("Level", "level\tUpgrade_Exp\tElse_Exp\n7\t070\t3\n");
    // Cells arrive as text, so the leading zero of 070 stays.
    EXPECT_EQ(bridge::call("getInstanceExp", 7), Value("070"));
    EXPECT_EQ(bridge::call("getInstanceElseExp", 7), Value("3"));
    EXPECT_EQ(bridge::call("getInstanceExp", 101), Value(""));
}
