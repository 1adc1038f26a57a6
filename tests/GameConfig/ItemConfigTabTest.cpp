/*
 * Asks the item functions by name through the bridge and compares whole answers, since an empty
 * text, none and 0 mean different things to the caller. One table of cases covers the plain
 * lookups, further tests cover the log and the listing of exchange ids. The search for a dungeon
 * by material runs on a small table of its own, with stars set step by step to open dungeons.
 */
#include <set>

#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "host/services/InstanceManager.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using bridge::call;

using ItemConfigTabTest = ClientTest;

// A missing row answers with an empty text, a row without the column with none: getItemSource
// gives "" for 1 but none for 411000. An id passed as text, "411000", counts as a missing row.
TEST_F(ItemConfigTabTest, TellsAMissingRowAndAMissingColumnApart) {
    const Value none;
    const struct {
        const char* function;
        Values arguments;
        Value answer;
    } cases[] = {
        {"getItemName", {500010}, "Name_500010"},
        {"getItemDesc", {411000}, "Description_411000"},
        {"getItemOverlapped", {500010}, "999"},
        {"getItemSellPrice", {411000}, "1"},
        {"getItemRequiredLevel", {411006}, "40"},
        {"getItemRequiredType", {416001}, "6"},
        {"getItemName", {1}, ""},
        {"getItemSource", {411000}, none},
        {"getItemGetPrice", {411000}, none},
        {"getItemSource", {1}, ""},
        {"getItemField", {500010, "Tip"}, "tip_text_497005"},
        {"getItemField", {411000, "Description"}, none},
        {"getItemField", {411000, "id"}, none},
        {"getItemField", {411000, Value()}, none},
        {"getItemField", {"411000", "Name"}, ""},
        {"getItemName", {Value()}, ""},
        {"getEquipmentField", {1, "Part"}, ""},
        {"getExchangeField", {100, "FromItems"}, "416100/1"},
        {"getExchangeField", {99, "FromItems"}, ""},
        {"getExchangeField", {100, "fromitems"}, none},
        {"getVipBagItemList", {16}, ""},
        {"getVipBagItemList", {Value()}, ""},
        {"searchInstanceIdByMat", {Value()}, 0},
        {"getLocalizationString", {"Name_411000"}, "Fledgling's Pack"},
        {"getLocalizationString", {"no such key"}, ""},
    };
    bridge::runModule("Script/GameConfig/ItemConfigTab");
    LanguageLocalization::SetLocalization("English");  // makes no difference to the host
    for (const auto& [function, arguments, answer] : cases)
        EXPECT_EQ(bridge::callWith(function, arguments).at(0), answer)
            << function << " " << arguments[0].describe() << " "
            << (arguments.size() > 1 ? arguments[1].describe() : "");
}

TEST_F(ItemConfigTabTest, LogsEachQuestionAboutTheSpiritSearch) {
    EXPECT_EQ(call("getSearchSpiritField", 5, "Fragment_Number"), Value("1"));
    EXPECT_EQ(logged("getSearchSpiritField: 5 Fragment_Number"), 1);
}

TEST_F(ItemConfigTabTest, GivesEachExchangeIdOnceInAStableOrder) {
    // Places count from 1 and the first 0 ends the list, so 0 can't be the id of an exchange.
    auto enumerate = [] {
        std::vector<int> ids;
        while (int id = *call("getExchangeId", ids.size() + 1).as<int>()) ids.push_back(id);
        return ids;
    };
    std::vector<int> ids = enumerate();
    EXPECT_EQ(static_cast<int>(ids.size()), ExchangeItems.size());
    EXPECT_EQ(std::set(ids.begin(), ids.end()).size(), ids.size());
    EXPECT_EQ(enumerate(), ids);
    // A place that isn't a positive whole number gets the same 0 as the end of the list, even the
    // text "1".
    for (const Value& nowhere : {Value(0), Value(-1), Value(1.5), Value("1"), Value()})
        EXPECT_EQ(call("getExchangeId", nowhere), Value(0)) << nowhere.describe();
}

namespace {
// With dungeons of its own, so that tuning the game breaks no test.
class DungeonForMaterialTest : public ClientTest {
protected:
    // The rows differ in type, in order of drops and in id, so that each rule of the search
    // decides one case. The row with the drops "0" is there for the question about material 0.
    DungeonForMaterialTest() {
        files.writeTable("InstanceList",
                         "id\tType\tRaidDrops1\n"
                         "200900\t5\t411052/1/500\n"
                         "200100\t2\t411052/1/500\n"
                         "200300\t1\t411052/1/500;411053/1/500\n"
                         "200400\t1\t411053/1/500\n"
                         "200500\t1\t0\n");
    }
    static int dungeonFor(int material) { return *call("searchInstanceIdByMat", material).as<int>(); }
    OwnFiles files;
};
}  // namespace

TEST_F(DungeonForMaterialTest, IsTheLowestOpenOneElseTheHighest) {
    // No stars are set yet, so the highest of the three dungeons that drop it is the answer.
    EXPECT_EQ(dungeonFor(411052), 200900);
    InstanceManager::Get()->setOneInstanceStars(200100, 3);  // drops it, but is no place to send the player to
    InstanceManager::Get()->setOneInstanceStars(200900, 0);
    EXPECT_EQ(dungeonFor(411052), 200900);
    // A record of 0 stars is enough to open a dungeon. Now 200300 wins over the higher 200900.
    InstanceManager::Get()->setOneInstanceStars(200300, 0);
    EXPECT_EQ(dungeonFor(411052), 200300);
    // 200300 is open and has 411053 as its second drop, yet the answer is 200400, which has it
    // first.
    EXPECT_EQ(dungeonFor(411053), 200400);  // only the first drop counts
    EXPECT_EQ(dungeonFor(411054), 0);
    EXPECT_EQ(dungeonFor(0), 0);
}
