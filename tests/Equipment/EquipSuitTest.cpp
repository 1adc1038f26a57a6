/*
 * Checks which set bonus a piece gives for the number of pieces worn, and how a bonus is written
 * in one line.
 */
#include "Script/Equipment/EquipSuit.h"
#include "Script/GameConfig/Localization.h"
#include "tests/ClientTest.h"

using EquipSuitTest = ClientTest;

TEST_F(EquipSuitTest, FindsTheBonusForThePiecesWorn) {
    EXPECT_TRUE(IsSuitEquip(400821));
    EXPECT_EQ(getSuitIdByEquip(400821, 3), 1001);
    EXPECT_EQ(getSuitIdByEquip(400843, 4), 1008);
    // One piece alone earns no bonus; 0 also stands for equipment outside any set.
    EXPECT_EQ(getSuitIdByEquip(400821, 1), 0);
    for (int stranger : {400100, 0}) {
        EXPECT_FALSE(IsSuitEquip(stranger)) << stranger;
        EXPECT_EQ(getSuitIdByEquip(stranger, 4), 0) << stranger;
    }
}

TEST_F(EquipSuitTest, DescribesASetInOneLine) {
    auto text = [](const char* key) { return GetLuaLocalization(key); };
    // The line is built from localized parts, so the check holds in whatever language is loaded.
    EXPECT_EQ(getSuitDes(1001), text("Equipment_T400820_name") + "3" + text("M_SET1") + ": " +
                                    text("M_ATTRIBUTE_PHYATTACK") + "+200 " + text("M_ATTRIBUTE_MAGATTACK") + "+200 " +
                                    text("M_ATTRIBUTE_SKIDEFENCE") + "+100");
    // Ratios appear as percentages here too.
    EXPECT_THAT(getSuitDes(1006), testing::HasSubstr(text("M_ATTRIBUTE_SKIDEFENCE") + "+4%"));
    EXPECT_THAT(getSuitDes(1101), testing::MatchesRegex("4.*11.*: .*180.*"));
    // An unknown bonus gives an empty text.
    EXPECT_EQ(getSuitDes(1), "");
}
