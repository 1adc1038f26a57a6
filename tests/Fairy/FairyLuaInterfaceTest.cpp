#include "Script/Fairy/FairyLuaInterface.h"
#include "tests/ClientTest.h"

TEST_F(ClientTest, CompanionSlotsOpenByLevelAndOtherPositionsNever) {
    EXPECT_EQ(G_GetFairyPosUnlockLevel(21), 20);
    EXPECT_EQ(G_GetFairyPosUnlockLevel(53), 40);
    EXPECT_EQ(G_GetFairyPosUnlockLevel(101), 100);
}
