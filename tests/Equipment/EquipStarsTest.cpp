/*
 * Checks how a star limit and a star count become five icons: a positive number is the tier, 0 a
 * blank star and -1 a place beyond the limit.
 */
#include <gtest/gtest.h>

#include "Script/Equipment/EquipStars.h"

TEST(EquipStarsTest, EveryFiveStarsBeginATier) {
    // Six stars start a new row at tier 2; under a limit of 7 that row has just two places.
    // Negative counts read as none.
    const struct {
        int limit, stars;
        std::array<int, 5> icons;
    } cases[] = {
        {15, 0, {0, 0, 0, 0, 0}},   {15, 3, {1, 1, 1, 0, 0}},     {15, 5, {1, 1, 1, 1, 1}},
        {15, 6, {2, 0, 0, 0, 0}},   {15, 15, {3, 3, 3, 3, 3}},    {7, 6, {2, 0, -1, -1, -1}},
        {7, 7, {2, 2, -1, -1, -1}}, {0, 0, {-1, -1, -1, -1, -1}}, {15, INT32_MIN, {0, 0, 0, 0, 0}},
    };
    for (auto [limit, stars, icons] : cases)
        EXPECT_EQ(getEquipStarShowEachLevel(limit, stars), icons) << stars << " of " << limit;
}
