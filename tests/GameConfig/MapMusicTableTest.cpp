/*
 * Asks over the bridge for the music of an instance and map, and for the row number of an
 * instance. The music index answers 0 until initInstanceMusic has been called, even for a pair
 * that it knows afterwards.
 */
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

TEST_F(ClientTest, MusicIsKnownByInstanceAndMapOnceTheHostHasAskedForTheIndex) {
    bridge::runModule("Script/GameConfig/MapMusicTable");
    EXPECT_EQ(bridge::call("getInstanceMusicId", 200101, 180101), Value(0));
    bridge::call("initInstanceMusic");
    // Both ids must belong together: 200101 with 180104 gives 0, though each has music in another
    // pair. Ids given as text match nothing.
    const struct {
        Value instance, map, music;
    } cases[] = {
        {200101, 180101, "301000"}, {200104, 180104, "301001"}, {200101, 180104, 0},
        {999999, 180101, 0},        {"200101", "180101", 0},
    };
    for (const auto& [instance, map, music] : cases)
        EXPECT_EQ(bridge::call("getInstanceMusicId", instance, map), music) << instance.describe() << map.describe();
}

TEST_F(ClientTest, AnInstanceIsFoundByTheRowOfItsFirstMap) {
    EXPECT_EQ(bridge::call("getInstanceId", 200104), Value(4));
    EXPECT_EQ(bridge::call("getInstanceId", 272303), Value(888));
    EXPECT_TRUE(bridge::call("getInstanceId", 999999).isNone());
    EXPECT_TRUE(bridge::call("getInstanceId", "200104").isNone());
}
