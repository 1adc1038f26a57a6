/*
 * Checks what strengthening and star steps cost, what breaking up a piece returns, and whether a
 * piece can be strengthened now. Prices are looked up by quality, level and type, and refunds add
 * up the steps already paid on top of the selling price. The last test fills hero and inventory
 * first, because that answer depends on both.
 */
#include "Script/Equipment/EquipCost.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

using testing::FieldsAre;

namespace {
using EquipCostTest = ClientTest;
// The values of the type argument; they select separate price rows and different highest levels.
constexpr int ordinary = 1, jewellery = 2;
}  // namespace

TEST_F(EquipCostTest, StrengtheningIsPricedByQualityAndLevel) {
    // The level is the one being reached, so level 1 is the price of the step from 0.
    EXPECT_THAT(getEquipUpgradeCost(2, 1, ordinary), FieldsAre(4, 1000, 0));
    EXPECT_THAT(getEquipUpgradeCost(2, 2, ordinary), FieldsAre(19, 0, 0));
    // Every combination outside the tables costs zero. Ordinary pieces end at level 200 and
    // jewellery at 50, so 201 and 51 are the first levels without a price.
    for (auto [quality, level, type] : {std::tuple(2, 0, ordinary),
                                        {2, 201, ordinary},
                                        {2, 51, jewellery},
                                        {2, 1, 0},
                                        {6, 1, ordinary},
                                        {-1, 1, ordinary}})
        EXPECT_THAT(getEquipUpgradeCost(quality, level, type), FieldsAre(0, 0, 0)) << quality << " " << level;
}

TEST_F(EquipCostTest, BreakingUpReturnsThePriceAndWhatGrowthCost) {
    // 4000 for the piece itself, plus 3, 12 and 30 coins for its three levels.
    EXPECT_THAT(getEquipBreakMoney(400110, 3, ordinary, 0), FieldsAre(4000 + 3 + 12 + 30, 80, 0));
    EXPECT_THAT(getEquipBreakMoney(400112, 1, ordinary, 3), FieldsAre(8000 + 6, 4000, 1 + 1 + 2));
    // At level 0 only the 8000 for the piece comes back, even with three stars.
    EXPECT_THAT(getEquipBreakMoney(400112, 0, ordinary, 3), FieldsAre(8000, 0, 0));
    EXPECT_THAT(getEquipBreakMoney(1, 3, ordinary, 0), FieldsAre(0, 0, 0));
}

// The refund finds its rows by key, the price by Type and Level: a row in the wrong place would give back another sum.
TEST_F(EquipCostTest, WhatStrengtheningCostsComesBackInFull) {
    for (auto [equipId, type, levels] : {std::tuple(400112, ordinary, 200), {400512, jewellery, 50}}) {
        // The prices below are asked for by type; with another type than the piece really has, the
        // two sums could not be compared.
        ASSERT_EQ(getEquipTypeById(equipId), type);
        int64_t coins = EquipmentItems[equipId].number("SellPrice"), fragStones = 0;
        for (int level = 1; level <= levels; ++level) {
            EquipUpgradeCost cost = getEquipUpgradeCost(3, level, type);
            // A missing row would cost zero and could slip through the sums unnoticed.
            ASSERT_GT(cost.coins, 0) << level;
            coins += cost.coins;
            fragStones += cost.fragStones;
            ASSERT_THAT(getEquipBreakMoney(equipId, level, type, 0), FieldsAre(coins, fragStones, 0)) << level;
        }
    }
}

TEST_F(EquipCostTest, StarStepsHaveAPriceUpToTheLimit) {
    EXPECT_THAT(getEquipStarUpgradeCost(5, 12), FieldsAre(276000, 416030, 7, 22));
    // Quality 3 ends at seven stars, so the eighth step has no price.
    EXPECT_THAT(getEquipStarUpgradeCost(3, 8), FieldsAre(0, 0, 0, 0));
    const int limits[] = {0, 0, 0, 7, 0, 15};
    for (int quality = 0; quality <= 5; ++quality) EXPECT_EQ(getEquipStarLimit(quality), limits[quality]) << quality;
}

TEST_F(EquipCostTest, TheHostLearnsWhetherAPieceCanBeStrengthened) {
    constexpr int helm = 400111, ring = 400511, plenty = 1'000'000'000;
    // An ordinary piece may reach twice the hero's level: with hero level 30, 59 can still rise
    // and 60 cannot. Jewellery stops at the hero's own level, so 29 rises and 30 does not, and at
    // 50 in any case, even for a hero of level 60. The helm's first level costs 4 coins and 1000
    // stones, and one less of either is refused.
    const struct {
        int equipId, level, heroLevel, coins, fragStones, spares;
        bool could;
    } cases[] = {
        {helm, 59, 30, plenty, plenty, 9, true},  {helm, 60, 30, plenty, plenty, 9, false},
        {ring, 29, 30, plenty, plenty, 9, true},  {ring, 30, 30, plenty, plenty, 9, false},
        {ring, 49, 60, plenty, plenty, 2, true},  {ring, 50, 60, plenty, plenty, 9, false},
        {ring, 49, 60, plenty, plenty, 1, false},  // the worn one is no spare
        {helm, 0, 30, 4, 1000, 0, true},          {helm, 0, 30, 3, 1000, 0, false},
        {helm, 0, 30, 4, 999, 0, false},
    };
    for (auto [equipId, level, heroLevel, coins, fragStones, spares, could] : cases) {
        UserInfo hero;
        hero.level = heroLevel;
        hero.m_gold = coins;
        hero.m_fragStone = fragStones;
        UserData::SetUserInfo(hero);
        // Pieces left from the case before would count as spares.
        ItemManager::Get()->clear();
        // Position 1001 holds the worn piece that is asked about; position 1 holds the spares.
        ItemManager::Get()->setItem(1001, equipId, 1)->itemLevel = level;
        ItemManager::Get()->setItem(1, equipId, spares);
        EXPECT_EQ(client.call("isEquipCouldUpgradeByPos", {1001}).at(0), Value(could)) << equipId << " at " << level;
    }
    // An empty position and an impossible one both answer no.
    EXPECT_FALSE(isEquipCouldUpgradeByPos(1002));
    EXPECT_FALSE(isEquipCouldUpgradeByPos(-1));
}
