/*
 * Checks the links between fragments and equipment in both directions, and the host's question
 * whether a number of fragments suffices.
 */
#include "Script/Equipment/EquipFragment.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using EquipFragmentTest = ClientTest;
using testing::FieldsAre;

TEST_F(EquipFragmentTest, FragmentAndEquipmentFindEachOther) {
    // The fields are the fragments needed, the equipment made and the recipe's id.
    EXPECT_THAT(checkSingleEquipfrag(430141), FieldsAre(30, 400141, 3001));
    EXPECT_EQ(checkSingleFragByEquip(400141), 430141);
    EXPECT_THAT(checkSingleEquipfrag(416002), FieldsAre(0, 0, 0));  // diamonds are in recipes of other types
    EXPECT_EQ(checkSingleFragByEquip(430141), 0);
}

TEST_F(EquipFragmentTest, TheHostLearnsWhetherFragmentsSuffice) {
    EXPECT_EQ(bridge::call("checkSingleFragEnough", 430141, 29), Value(false));
    EXPECT_EQ(bridge::call("checkSingleFragEnough", 430141, 30), Value(true));
    // An id without a recipe needs 0 fragments, so even 0 suffice.
    EXPECT_EQ(bridge::call("checkSingleFragEnough", 1, 0), Value(true));
}
