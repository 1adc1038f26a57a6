/*
 * Checks the effect texts of the stones and the opening levels of their slots against the game's
 * tables.
 */
#include "Script/Common/fillText.h"
#include "Script/GameConfig/EquipmentTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "tests/ClientTest.h"

using NewEquipStoneTest = ClientTest;

TEST_F(NewEquipStoneTest, DurationsShowInSeconds) {
    EXPECT_EQ(getNewEquipStoneDes(413005), fillText(GetLuaLocalization("M_NEWEFFECT_CONTINUE_TIME_1"), {0.42}));
    EXPECT_THAT(getNewEquipStoneDes(413005), testing::HasSubstr("0.42"));
    EXPECT_THAT(getNewEquipStoneDes(413809), testing::HasSubstr("-21"));
    // An id without an effect gives an empty text, which is what the next test looks for.
    EXPECT_EQ(getNewEquipStoneDes(413010), "");
}

TEST_F(NewEquipStoneTest, EveryStoneIsAnItemAndTellsItsEffect) {
    // Goes through the whole table, so a row added without its item or its text fails here under
    // its own key.
    for (Table::Row stone : Skill_Item) {
        EXPECT_TRUE(Items[stone.key()]) << stone.key();
        EXPECT_NE(getNewEquipStoneDes(stone.key()), "") << stone.key();
    }
}

TEST_F(NewEquipStoneTest, SlotsOpenWithTheLevelOfTheEquipment) {
    EXPECT_EQ(getNewEquipSlotUnlockLevel(30102), 10);
    EXPECT_EQ(getNewEquipSlotUnlockLevel(30203), 20);
    // nullopt, not 0, marks a position that has no opening level.
    EXPECT_EQ(getNewEquipSlotUnlockLevel(30104), std::nullopt);
}
