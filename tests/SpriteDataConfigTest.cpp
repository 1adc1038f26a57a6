/*
 * Asks the bridge for the files to load ahead: 120 sheets give places 1 to 240, a .bin at each odd
 * place and a .png after it, and nothing outside.
 */
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

TEST_F(ClientTest, SheetsToLoadAheadAreEachFollowedByTheirTexture) {
    EXPECT_EQ(bridge::call("GetAspriteNum"), Value(120));
    const std::pair<int, Value> cases[] = {
        {-1, {}},
        {0, {}},
        {1, "mapBin/tile_cave_lava.bin"},
        {2, "mapBin/tile_cave_lava.png"},
        {237, "UI/ui_vip.bin"},
        {238, "UI/ui.png"},
        {240, "UI/ui_worldmap.png"},
        {241, {}},
    };
    for (const auto& [place, path] : cases) EXPECT_EQ(bridge::call("GetASpriteData", place), path) << place;
}
