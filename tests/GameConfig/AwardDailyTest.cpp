/*
 * Holds the reward bundles against the places their readers ask for. The first test goes through a
 * table of categories and compares the places found for each with a full run of numbers, the
 * second walks the damage ladder from its first step to its last.
 */
#include "Script/GameConfig/AwardDaily.h"
#include "tests/ClientTest.h"

using AwardDailyTest = ClientTest;

TEST_F(AwardDailyTest, EveryReaderFindsEachOfItsPlacesOnceAndWithRewardsThatFit) {
    const struct {
        Bundle category;
        int first, last;
        size_t fewestRewards, mostRewards;
    } readers[] = {
        {Bundle::activenessBox, 1, 5, 1, 1},    {Bundle::topActivenessBox, 1, 5, 1, 1},
        {Bundle::loginDay, 1, 7, 1, 3},         {Bundle::vipDaily, 1, 15, 1, 3},
        {Bundle::onlineGift, 0, 11, 1, 6},      {Bundle::eightDayGift, 1, 10, 4, 4},
        {Bundle::eightDayVipGift, 1, 10, 2, 2},
    };
    for (const auto& [category, first, last, fewestRewards, mostRewards] : readers) {
        std::vector<std::string> expected, places;  // as texts: some readers compare them so
        for (int place = first; place <= last; ++place) expected.push_back(std::to_string(place));
        for (Table::Row bundle : bundlesOf({category})) {
            places.emplace_back(bundle.text("Type2"));
            EXPECT_GE(rewardsOf(bundle).size(), fewestRewards) << bundle.key();
            EXPECT_LE(rewardsOf(bundle).size(), mostRewards) << bundle.key();
        }
        // Order is free but the match is exact: a missing, doubled or surplus place fails, and so
        // does "01" for "1".
        EXPECT_THAT(places, testing::UnorderedElementsAreArray(expected)) << static_cast<int>(category);
    }
}

TEST_F(AwardDailyTest, TheDamageLadderRises) {
    int64_t damage = 0;
    for (Table::Row step : damageLadder()) {
        // Starting from 0, so the first step needs a positive figure and two equal steps fail.
        EXPECT_GT(step.number("Active"), damage) << step.key();
        EXPECT_NE(toItemPair(step.text("RaidDrops1")).id, 0) << step.key();
        damage = step.number("Active");
    }
    EXPECT_EQ(damageLadder().size(), 16u);
}
