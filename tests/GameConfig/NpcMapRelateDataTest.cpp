/*
 * Asks three lookups over the bridge about the same map: a listed number gives npc, level type and
 * flip, while an unlisted map or an id given as text gives none from all three.
 */
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

TEST_F(ClientTest, TheLeaderOfAnInvasionIsKnownByMap) {
    const struct {
        Value map, npc, level, flip;
    } cases[] = {
        {295301, 532, 1, 0}, {295305, 533, 2, 0}, {295310, 535, 4, 0}, {295311, {}, {}, {}}, {"295301", {}, {}, {}},
    };
    for (const auto& [map, npc, level, flip] : cases) {
        EXPECT_EQ(bridge::call("getNpcIdByMapId", map), npc) << map.describe();
        EXPECT_EQ(bridge::call("getLevelTypeByMapId", map), level) << map.describe();
        EXPECT_EQ(bridge::call("getNpcFlipByMapId", map), flip) << map.describe();
    }
}
