/*
 * Checks which attributes a piece has at a strengthening level or star count, and how their values
 * are written out. Some tests read the game's own tables; EquipRowsTest puts small tables in their
 * place, so that single rows can be told apart by their numbers.
 */
#include "Script/Equipment/EquipInfo.h"
#include "Script/GameConfig/Localization.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using testing::ElementsAre;
using testing::FieldsAre;

namespace {
using EquipInfoTest = ClientTest;

MATCHER_P(IsColumn, column, "") { return arg.column == column; }

// A few rows in place of the game's own.
class EquipRowsTest : public ClientTest {
protected:
    // The tables are written in the constructor, so they are in place before a test first asks for
    // a piece. Each value in the HP column is different, which shows in a result which row it came
    // from.
    EquipRowsTest() {
        files.writeTable("EquipQuality", "id\tHP\tPhyAttack\tHP_Ratio\n7\t100\t0\t50\n8\t0\t5\n");
        std::string columns = "id\tID\tType\tIntensify_Level";
        for (const EquipAttribute& attribute : AttrIndex) columns.append("\t").append(attribute.column);
        // the seventh attribute is HP, the first PhyAttack
        files.writeTable("EquipIntensify", columns +
                                               "\n1\t7\t4\t0\t0\t0\t0\t0\t0\t0\t99\n"
                                               "2\t7\t3\t30\t8\t0\t0\t0\t0\t0\t9\n"
                                               "3\t7\t5\t0\t0\t0\t0\t0\t0\t0\t11\n"
                                               "4\t7\t1\t0\t0\t0\t0\t0\t0\t0\t22\n"
                                               "5\t7\t3\t60\t0\t0\t0\t0\t0\t0\t7\n");
    }
    OwnFiles files;
};
}  // namespace

TEST_F(EquipInfoTest, HelmetGainsLifeWithEachStrengtheningLevel) {
    const EquipInfo& info = getEquipInfo(400100);
    ASSERT_THAT(info.basicInfo, ElementsAre(FieldsAre(IsColumn("HP"), 28, 18)));
    // 28 + 10 * 18 = 208.
    EXPECT_EQ(info.basicInfo[0].valueAt(10), 208);
}

TEST_F(EquipRowsTest, TheFirstGrowthRowCountsAndEveryUnlockRow) {
    const EquipInfo& info = getEquipInfo(7);
    // Row 1, of type 4, comes first but its 99 is passed over. Row 3 gives the growth of 11, and
    // the 22 of row 4 neither replaces it nor adds to it. HP_Ratio has no growth.
    EXPECT_THAT(info.basicInfo,
                ElementsAre(FieldsAre(IsColumn("HP"), 100, 11), FieldsAre(IsColumn("HP_Ratio"), 50, 0)));
    // Rows of type 3 unlock at their Intensify_Level. The row for level 30 fills two columns and
    // so gives two entries.
    EXPECT_THAT(info.lockedInfo, ElementsAre(FieldsAre(IsColumn("PhyAttack"), 8, 30), FieldsAre(IsColumn("HP"), 9, 30),
                                             FieldsAre(IsColumn("HP"), 7, 60)));
    // A zero gives no entry, and a row that ends before its last column still loads.
    EXPECT_THAT(getEquipInfo(8).basicInfo, ElementsAre(FieldsAre(IsColumn("PhyAttack"), 5, 0)));
    EXPECT_TRUE(getEquipInfo(9).basicInfo.empty());
}

TEST_F(EquipInfoTest, RatiosShowAsPercentages) {
    // Ratios are stored in hundredths of a percent, so 250 reads 2.5% and 5 reads 0.05%.
    // PhyAttack_Reduction is a plain number.
    const std::tuple<const char*, int, const char*> cases[] = {{"HP", 250, "250"},
                                                               {"HP_Ratio", 250, "2.5%"},
                                                               {"SkiDefense_Ratio", 400, "4%"},
                                                               {"HP_Ratio", 5, "0.05%"},
                                                               {"PhyAttack_Reduction", 80, "80"}};
    for (auto& [column, value, shown] : cases) EXPECT_EQ(getEquipAttrFormatStr(column, value), shown) << column;
    EXPECT_EQ(getEquipAttrStrByTableIndex("HP_Ratio"), GetLuaLocalization("M_ATTRIBUTE_LIFE"));
    EXPECT_EQ(getEquipAttrStrByTableIndex("Colour"), std::nullopt);
}

TEST_F(EquipInfoTest, StarsAboveTheLimitOfTheQualityGiveNothing) {
    constexpr int helmet = 1;
    EXPECT_EQ(getEquipStarInfo(helmet, 5, 9).number("HP"), 6768);
    EXPECT_EQ(getEquipStarInfo(helmet, 3, 7).number("HP"), 4896);
    // The arguments are kind, quality and stars. Quality 3 ends at 7 stars and quality 5 at 15,
    // while quality 4 gives nothing even for one star.
    EXPECT_FALSE(getEquipStarInfo(helmet, 3, 8));
    EXPECT_FALSE(getEquipStarInfo(helmet, 4, 1));
    EXPECT_FALSE(getEquipStarInfo(helmet, 5, 16));
}
