#include "Script/GameConfig/HeroTables.h"
#include "tests/ClientTest.h"

namespace {
using HeroTest = ClientTest;
const char* const attributes[] = {"PhyAttack",  "MagAttack",  "SkiAttack", "PhyDefense",
                                  "MagDefense", "SkiDefense", "HP"};
}  // namespace

// Lighting finds its row by talent and level: each stands once, raises its own attribute alone and never gets cheaper.
TEST_F(HeroTest, TalentsRunFromLevel1To150) {
    ASSERT_EQ(Dower.rowCount(), 7 * 150);
    for (Table::Row row : Dower) {
        const int talent = (row.key() - 1) / 150, level = (row.key() - 1) % 150 + 1;
        EXPECT_EQ(row.number("ID"), 416901 + talent) << row.key();
        EXPECT_EQ(row.number("Dower_Level"), level) << row.key();
        EXPECT_GT(row.number("Star"), 0) << row.key();
        EXPECT_GT(row.number("Money"), level == 1 ? 0 : Dower[row.key() - 1].number("Money")) << row.key();
        for (int other = 0; other < 7; ++other)
            EXPECT_EQ(row.number(attributes[other]) > 0, other == talent) << row.key() << " " << attributes[other];
    }
}

// The talent screen offers the titles for talent lights one after the other, up to the first gap in their ids.
TEST_F(HeroTest, TitlesForLightsFollowEachOtherUpToTheLastLight) {
    int lights = 0, last = 492000;
    for (Table::Row title : Title) {
        const bool forLights = title.text("Unlock_condition").starts_with("1/");
        EXPECT_EQ(title.number("Sheet"), forLights ? 1 : 2) << title.key();
        EXPECT_EQ(title.text("Unlock_text") == "0", forLights) << title.key();
        if (!forLights) continue;
        EXPECT_EQ(title.key(), last + 1);
        EXPECT_EQ(title.number("Learn_ID"), last == 492000 ? 0 : last) << title.key();
        const auto needed = static_cast<int>(toNumber(title.text("Unlock_condition").substr(2)));
        EXPECT_GT(needed, lights) << title.key();
        lights = needed;
        last = title.key();
    }
    EXPECT_LE(lights, 6 * 150);
    EXPECT_GT(last, 492006);
}
