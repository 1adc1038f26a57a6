/*
 * Checks the equipment awakening functions that the host calls by name, through the same bridge it
 * uses. Most are plain table lookups, tested with known keys and with keys just outside the
 * tables; the item position is the one value that is stored and read back.
 */
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using EquipAwakeTest = ClientTest;

TEST_F(EquipAwakeTest, TheHostReadsAttributesLevelsAndSlots) {
    using Arguments = Values;
    // Keys without a row answer with 0 or an empty text, never with an error. Level 10 is the
    // highest, so no experience is needed beyond it, and attribute 2014 has neither values nor a
    // description. The description of 2133 uses the text key 3133, not its own number.
    const std::tuple<const char*, Arguments, Value> cases[] = {
        {"getEquipAwakeUpgradeNeedExp", {9, 2}, 7200},
        {"getEquipAwakeUpgradeNeedExp", {10, 2}, 0},
        {"getEquipAwakeUpgradeNeedExp", {9, 7}, 0},
        {"getEquipAwakeMaxLv", {}, 10},
        {"getEquipAwakeBaseAtt", {2011}, 55},
        {"getEquipAwakeBaseAtt", {2023}, 205},
        {"getEquipAwakeBaseAtt", {2014}, 0},
        {"getEquipAwakeUpgradePerLv", {2133}, 29},
        {"getEquipAwakeUpgradePerLv", {2014}, 0},
        {"getEquipAwakeNameByID", {2011}, "Nature_ID_Name_2011"},
        {"getEquipAwakeDesByID", {2133}, "Nature_ID_Name_3133"},
        {"getEquipAwakeDesByID", {2014}, ""},
        {"getEqipAwakeNeedDiamondOrYinzhan", {1}, 200},
        {"getEqipAwakeNeedDiamondOrYinzhan", {2}, 50},
        {"getEqipAwakeNeedDiamondOrYinzhan", {3}, 0},
        {"getEquipAwakeDecomposeYinzNum", {0}, 0},
        {"getEquipAwakeDecomposeYinzNum", {1}, 5},
        {"getEquipAwakeDecomposeYinzNum", {3}, 20},
        {"getEquipAwakeOPenLvByTag", {0}, 55},
        {"getEquipAwakeOPenLvByTag", {2}, 90},
        {"getEquipAwakeOPenLvByTag", {4}, 1},
    };
    for (auto& [function, arguments, answer] : cases)
        EXPECT_EQ(bridge::callWith(function, arguments).front(), answer)
            << function << " " << (arguments.empty() ? "" : arguments.front().describe());
}

TEST_F(EquipAwakeTest, BetterEquipmentGivesMoreExperience) {
    auto experience = [](int quality) { return *bridge::call("getEquipAwakeExp", quality).as<int>(); };
    // Compares neighbours strictly, so the last step checks quality 4 against 5.
    for (int quality = 0; quality < 5; ++quality) EXPECT_LT(experience(quality), experience(quality + 1)) << quality;
    EXPECT_GT(experience(0), 0);
    // Quality 6 is past the table and gives nothing.
    EXPECT_EQ(experience(6), 0);
}

TEST_F(EquipAwakeTest, ThePositionIsKeptForTheHost) {
    // Before the first set the answer is an empty value, not 0.
    EXPECT_EQ(bridge::call("getEquipAwakeLayerItemPos"), Value());
    bridge::call("setEquipAwakeLayerItemPos", 1003);
    // The position is not part of the login state and must survive this.
    client.logout();
    EXPECT_EQ(bridge::call("getEquipAwakeLayerItemPos"), Value(1003));
}
