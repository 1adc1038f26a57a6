/*
 * Checks the exchange recipes from two sides: what the price functions answer for present and
 * missing ids, and whether the rows keep the rules that the screens and the counting of uses rely
 * on.
 */
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using ExchangeTest = ClientTest;

TEST_F(ExchangeTest, PricesAreTextsAndTheNumberZeroWithoutOne) {
    EXPECT_EQ(bridge::call("getExchangeParameterCostNum", 20005), Value("800"));
    EXPECT_EQ(bridge::call("getExchangeParameterCostNum", 1), Value(0));
    EXPECT_THAT(bridge::callWith("GetFromItems", {10900}), testing::ElementsAre(Value("1"), Value("10")));
    EXPECT_THAT(bridge::callWith("GetFromItems", {1}), testing::ElementsAre(Value(0), Value(0)));
    ExchangeCost training = GetFromItems(21300);  // costs two kinds of items
    EXPECT_EQ(training.itemId, "416002");
    EXPECT_GT(toNumber(training.count), 0);
    // Digits alone show that the count was cut off at the end of the first pair and carries
    // nothing of the second.
    EXPECT_EQ(training.count.find_first_not_of("0123456789"), std::string_view::npos);
}

TEST_F(ExchangeTest, LimitedExchangesHaveIdsWhoseUseIsCounted) {
    for (Table::Row row : ExchangeItems) {
        bool limited = row.number("Restriction") || row.number("Lifelong_Restriction");
        EXPECT_TRUE(!limited || row.key() >= 250) << row.key();
    }
}

TEST_F(ExchangeTest, ElvesCostNothingSinceTheirScreenShowsNoPrice) {
    int elves = 0;
    for (Table::Row recipe : ExchangeItems) {
        if (recipe.number("Type") != 5) continue;
        ++elves;
        EXPECT_EQ(recipe.text("FromItems"), "0") << recipe.key();
    }
    // Without this the test would pass if no recipe had the type at all.
    EXPECT_GT(elves, 0);
}

TEST_F(ExchangeTest, FragmentsSayHowManyOfThemAreNeeded) {
    for (Table::Row recipe : ExchangeItems) {
        if (recipe.text("Type") != "3" && recipe.text("Type") != "12") continue;
        const std::string_view fragments = recipe.text("FromItems");
        // From "7/30" this takes "30", and the tip must begin with "Collect 30 ". The blank after
        // the count keeps a 3 from matching a 30.
        const std::string count(fragments.substr(fragments.find('/') + 1));
        EXPECT_THAT(GetLuaLocalization(Items[toNumber(fragments)].text("Tip")),
                    testing::StartsWith("Collect " + count + " "));
    }
}
