#include "Script/GameConfig/HeroTables.h"
#include "Script/UserLevel.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using LevelTest = ClientTest;

TEST_F(LevelTest, CompanionLevelsTakeAndGiveBackTheirExperience) {
    EXPECT_EQ(companionExpNeeded(1, 1), 0);
    EXPECT_EQ(companionExpNeeded(2, 1), 8);
    EXPECT_EQ(companionExpNeeded(4, 1), 25);
    EXPECT_EQ(companionExpNeeded(2000000000, 1), companionExpNeeded(100, 1));
    EXPECT_EQ(companionEssence(1, 1), 0);
    EXPECT_EQ(companionEssence(4, 1), 24);
    EXPECT_EQ(companionEssence(4, 4), 58);
}

TEST_F(LevelTest, ExperienceReachesTheHighestLevelThatItPays) {
    const int64_t top = companionExpNeeded(100, 5);
    const struct {
        int64_t exp;
        int quality, level;
    } cases[] = {{-1, 1, 0}, {0, 1, 1},        {7, 1, 1},     {8, 1, 2},        {24, 1, 3},
                 {25, 1, 4}, {top - 1, 5, 99}, {top, 5, 100}, {top * 9, 5, 100}};
    for (auto& [exp, quality, level] : cases) EXPECT_EQ(companionLevelReached(exp, quality), level) << exp;
}

TEST_F(LevelTest, OnlyLowQualitiesAndTheFeedCompanionGiveExperience) {
    EXPECT_EQ(companionFeedExp(2001, 1, 2), 500);
    EXPECT_EQ(companionFeedExp(2001, 100, 3), 10800);
    EXPECT_EQ(companionFeedExp(2001, 1, 4), 0);
    EXPECT_EQ(companionFeedExp(2001, 101, 1), 0);
    EXPECT_EQ(companionFeedExp(2061, 1, 4), 5000);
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
    EXPECT_EQ(bridge::call("getInstanceExp", 7), Value("070"));
    EXPECT_EQ(bridge::call("getInstanceElseExp", 7), Value("3"));
    EXPECT_EQ(bridge::call("getInstanceExp", 101), Value(""));
}
