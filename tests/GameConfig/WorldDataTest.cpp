// What must agree between the tables of instances, maps and monsters.
#include <map>
#include <set>

#include "Script/GameConfig/Cells.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/WorldTables.h"
#include "tests/ClientTest.h"

TEST_F(ClientTest, MapsStandTogetherAndRepeatTheirInstance) {
    EXPECT_EQ(Map_Basic.rowCount(), Map_Basic.size());
    std::set<int64_t> seen;
    int64_t previous = 0;
    for (Table::Row map : Map_Basic) {
        SCOPED_TRACE("row " + std::to_string(map.key()));
        int64_t id = map.number("RaidID");
        Table::Row instance = instances[id];
        for (const char* column : {"RaidName", "Icon", "Type", "Chapter", "Number"})
            EXPECT_EQ(map.find(column), instance.find(column)) << column;
        // The columns above must agree for every map, those below only for the first map of an
        // instance, since the instance names just that one.
        if (id == previous) continue;
        // Fails when an instance comes back after another one: with the ids 5, 5, 7, 5 the last
        // row is reported.
        EXPECT_TRUE(seen.insert(id).second) << "the maps of " << id << " stand apart";
        EXPECT_EQ(map.find("MapID"), instance.find("MapID"));
        EXPECT_EQ(map.find("HeroBornCoordinate"), instance.find("HeroBornCoordinate"));
        previous = id;
    }
    // With the checks above, this also shows that no instance is without a map.
    EXPECT_EQ(seen.size(), instances.size());
}

TEST_F(ClientTest, MonstersPlacedInAnInstanceAreThoseOfItsMaps) {
    EXPECT_EQ(Monster_Basic.rowCount(), Monster_Basic.size());
    // Both pairs are sets by instance, so the order of rows and repeated monsters don't count.
    std::map<int64_t, std::set<int64_t>> placed, listed, maps, mapsListed;
    for (Table::Row row : Monster_Basic) placed[row.number("RaidID")].insert(row.number("MonsterID"));
    for (Table::Row row : Map_Basic) maps[row.number("RaidID")].insert(row.number("MapID"));
    for (Table::Row row : MapMonsterInformation) {
        for (std::string_view entry : pieces(row.text("Maps"), ';')) {
            // An entry has the form map:monster/monster, and the number at its start is the map.
            mapsListed[row.key()].insert(toNumber(entry));
            for (std::string_view monster : pieces(entry.substr(entry.find(':') + 1), '/'))
                listed[row.key()].insert(toNumber(monster));
        }
        EXPECT_EQ(mapsListed[row.key()], maps[row.key()]) << row.key();
    }
    // Comparing the whole maps also finds an instance that only one of the two tables has.
    EXPECT_EQ(placed, listed);
}

// Whoever runs each story level once is never ahead of the level that the next one asks for: there is always a reason
// to do other things as well.
TEST_F(ClientTest, TheStoryAloneDoesNotLiftTheHeroAboveItsLevels) {
    int64_t exp = 0, previous = 0;
    int level = 1;
    for (Table::Row map : Map_Basic) {
        const int64_t id = map.number("RaidID");
        // Only the first map of each story instance counts, so an instance with several maps pays
        // its experience once.
        if (map.text("Type") != "1" || id == previous) continue;
        previous = id;
        // Asked before this instance's experience is added, as the hero arrives with what the
        // earlier ones gave.
        EXPECT_LE(level, instances[id].number("RequiredLevel")) << id;
        exp += map.number("exp");
        // Level_Exp is the price of one step and is taken off as the level rises. If levels 2 and
        // 3 cost 10 and 20, 35 points lift the hero from 1 to 3 and leave 5. The loop ends at the
        // last row, where there is no next level.
        while (Level[level + 1] && exp >= Level[level + 1].number("Level_Exp"))
            exp -= Level[++level].number("Level_Exp");
    }
}
