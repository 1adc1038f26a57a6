#include "Script/GameConfig/ExchangeItem.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/GameConfig/SearchSpirit.h"
#include "host/bridge/Bridge.h"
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
    EXPECT_EQ(training.count.find_first_not_of("0123456789"), std::string_view::npos);
}

// Features count up from the first id; a gap refuses a purchase, a row too many sells what the server does not.
TEST_F(ExchangeTest, SeriesHaveNoGapsAndEndWhereTheyShould) {
    const struct {
        const Table& table;
        int first, last, step;
    } series[] = {
        {ExchangeItems, 1700, 1715, 1},       {ExchangeItems, 2700, 2719, 1},
        {ExchangeParameter, 20000, 20005, 1}, {ExchangeParameter, 20010, 20014, 1},
        {ExchangeParameter, 20700, 20704, 1}, {ExchangeParameter, 30100, 30500, 100},
        {ExchangeParameter, 30710, 30719, 1}, {ExchangeParameter, 31030, 31032, 1},
        {ExchangeParameter, 31060, 31064, 1}, {ExchangeParameter, 40090, 40120, 10},
    };
    for (const auto& [table, first, last, step] : series) {
        for (int id = first; id <= last; id += step) EXPECT_TRUE(table[id]) << id;
        EXPECT_FALSE(table[last + step]) << last + step;
    }
}

TEST_F(ExchangeTest, LimitedExchangesHaveIdsWhoseUseIsCounted) {
    for (Table::Row row : ExchangeItems) {
        bool limited = row.number("Restriction") || row.number("Lifelong_Restriction");
        EXPECT_TRUE(!limited || row.key() >= 250) << row.key();
    }
}

TEST_F(ExchangeTest, OutcomesOfASpiritSearchAddUpToAHundredPercent) {
    EXPECT_EQ(SearchSpirit.rowCount(), 5);
    for (Table::Row row : SearchSpirit) {
        int64_t sum = 0;
        for (const char* outcome : {"Stone1", "Stone2", "Stone3", "Stone4", "Fail", "Fragment"})
            sum += row.number(outcome);
        EXPECT_EQ(sum, 100) << row.key();
    }
}
