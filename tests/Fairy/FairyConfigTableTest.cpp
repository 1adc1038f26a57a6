/*
 * Looks up fairies, bonds, talents and fragment recipes by id in the configuration tables, and
 * checks what comes back for ids that have no row. These lookups are made without a roster from
 * the server. The last test hands records built on the spot to the comparison that puts a roster
 * in order.
 */
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "tests/ClientTest.h"

using FairyConfigTableTest = ClientTest;
using testing::ElementsAre;

TEST_F(FairyConfigTableTest, AnUnknownIdHasAnEmptyView) {
    EXPECT_EQ(getFairyBasicInfo(2131).getFairyIconName(4001), "map_ui_system_icon_FRAME_ICON_FAIRY_2131_EVOLVE");
    EXPECT_TRUE(getFairyBasicInfo(2131).getFairyIcon());
    EXPECT_EQ(getFairyBasicInfo(7).getFairyIconName(4001), "");
    EXPECT_EQ(getFairyQualityById(7), 0);
    EXPECT_FALSE(getExpeditionElementIcon(6));
    EXPECT_TRUE(getExpeditionElementIcon(FairyElement::thunder));
}

TEST_F(FairyConfigTableTest, FettersAndTalentsAreToldInWords) {
    EXPECT_EQ(getFetterDescribeById(20012),
              "Bramble and Thorn ,Briar ,Nettle  fight together: + Physical Attack 5%, + Magic Attack 5%, + Skill "
              "Attack 5%.");
    EXPECT_EQ(getFetterDescribeById(21315),
              "Equip Oathkeeper's Mantle  + Physical Defence 35%, + Magic Defence 35%, + Skill Defence 35%.");
    EXPECT_EQ(getFetterDescribeById(1), "");
    EXPECT_THAT(getFetterRelativeFairyByEquipId(400236), ElementsAre(2131));

    const FairyTalent talent = getTalentContentTable(2065).at(2);
    EXPECT_EQ(talent.caption, "Advance +2: ");
    EXPECT_EQ(talent.content, "Life+600.");
}

TEST_F(FairyConfigTableTest, OnlyFragmentsHaveARecipe) {
    const FairyFragmentRecipe recipe = getFairyfragExchangeInfo(442001);
    EXPECT_EQ(std::tuple(recipe.needed, recipe.fairyId, recipe.exchangeId), std::tuple(15, 2001, 4001));
    EXPECT_EQ(getFairyfragExchangeInfo(2019).exchangeId, 0);  // goes into an exchange of another type
}

TEST_F(FairyConfigTableTest, TheRosterOrderGoesKeyByKey) {
    // Listed in the expected order. Position 20 with grade 0 precedes position 99 with grade 9, so
    // grade does not decide there. At position 100 grade 1 leads, but level 50 of 2014 comes last,
    // behind level 1 of 2013: something that depends on the id outranks level.
    const struct {
        int pos, id, grade, level;
    } ordered[] = {{19, 2001, 0, 1},  {20, 2131, 0, 1},  {99, 2131, 9, 1},  {0, 2131, 0, 1},   {100, 2014, 1, 1},
                   {100, 2013, 0, 2}, {100, 2016, 0, 1}, {100, 2013, 0, 1}, {100, 2014, 0, 50}};
    std::vector<PlayerFairyInfo> fairys;
    for (const auto& [pos, id, grade, level] : ordered) {
        PlayerFairyInfo& fairy = fairys.emplace_back();
        std::tie(fairy.pos, fairy.fairyId, fairy.fairyGrade, fairy.fairyLevel) = std::tie(pos, id, grade, level);
    }
    // Each pair is compared both ways and each record with itself, 81 calls for 9 records. Sorting
    // needs a strict order, so a record compared with itself must answer false.
    for (size_t a = 0; a < fairys.size(); ++a)
        for (size_t b = 0; b < fairys.size(); ++b) EXPECT_EQ(compareFairyOrder(fairys[a], fairys[b]), a < b) << a << b;
}
