/*
 * Checks what the host gets when it asks for a map's monsters, their sounds, the monsters of a
 * raid and the behaviour lists. Some answers are returned, others are left in a global or show
 * only as lines in the log, so the tests look there as well. Tests on MonsterTablesTest write the
 * tables they need before they call; the others use the game's.
 */
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using testing::ElementsAre;

namespace {
// Picks the log lines that start with the given words, in the order they were logged. The log
// keeps growing during a test, so a count taken later includes the earlier lines.
std::vector<std::string> linesWith(std::string_view what) {
    std::vector<std::string> lines;
    for (const std::string& line : Log::lines())
        if (line.starts_with(what)) lines.push_back(line);
    return lines;
}

// With small tables of its own in place of the game's.
class MonsterTablesTest : public ClientTest {
protected:
    OwnFiles files;
};
}  // namespace

TEST_F(ClientTest, MonstersOfAMapStayListedUntilAnotherMapIsFound) {
    bridge::runModule("Script/GameConfig/MapDataTable");
    EXPECT_EQ(bridge::global("G_MonsterTable"), Value(std::vector<int>{}));
    // The order of the cases matters: a call that finds nothing returns false and leaves the list
    // of the call before. Map 180102 therefore still shows the three monsters of 180101.
    const struct {
        Value instance, map, found;
        std::vector<int> monsters;
    } cases[] = {
        {200104, 180104, true, {10002, 19001}},
        {200104, 180101, true, {10002, 10005, 10004}},
        {200104, 180102, false, {10002, 10005, 10004}},
        {999999, 180104, false, {10002, 10005, 10004}},
        {"200104", "180104", false, {10002, 10005, 10004}},
    };
    for (const auto& [instance, map, found, monsters] : cases) {
        EXPECT_EQ(bridge::call("GetOneMapMonsterIds", instance, map), found) << instance.describe() << map.describe();
        EXPECT_EQ(bridge::global("G_MonsterTable"), Value(monsters)) << instance.describe() << map.describe();
    }
}

TEST_F(MonsterTablesTest, PreloadsTheSoundsOfAMonstersSkills) {
    // Only 11 and 14 lead to a sound: x is no number, one piece is empty, 12 has no sound and 13
    // has no row.
    files.writeTable("MonsterBasicInfomation", "id\tSkill\n1\t11;x;;12;13;14;\n2\n");
    files.writeTable("MonsterSkill", "id\tsound_id\n11\t340011\n12\n14\t340014\n");
    EXPECT_EQ(bridge::call("PreLoadOneMonsterAudio", 1), Value(true));
    EXPECT_THAT(linesWith("preLoadEffect"), ElementsAre("preLoadEffect 340011", "preLoadEffect 340014"));
    // A row without skills, a missing row, a key given as text and no key at all still answer
    // true, but preload nothing.
    for (const Value& silent : {Value(2), Value(3), Value("1"), Value()})
        EXPECT_EQ(bridge::call("PreLoadOneMonsterAudio", silent), Value(true)) << silent.describe();
    EXPECT_EQ(linesWith("preLoadEffect").size(), 2u);
}

TEST_F(MonsterTablesTest, PreparesEveryMonsterThatComesInAWave) {
    // Turn says how often a monster is prepared, and Group 0 leaves it out. For raid 7 that makes
    // three times 100, none of 101 and once 103, although 103 has Group 2; 102 belongs to raid 5.
    files.writeTable("MonsterBasic",
                     "id\tRaidID\tRaidMonsterID\tMonsterID\tGroup\tTurn\n"
                     "1\t7\t1\t100\t1\t3\n"
                     "2\t7\t2\t101\t0\t2\n"
                     "3\t5\t1\t102\t1\t1\n"
                     "4\t7\t3\t103\t2\t1\n");
    bridge::runModule("Script/Monster");
    EXPECT_EQ(bridge::call("CreateRaidCacheMonster", 7), Value(true));
    EXPECT_THAT(linesWith("CreateCacheMonster"), ElementsAre("CreateCacheMonster 100", "CreateCacheMonster 100",
                                                             "CreateCacheMonster 100", "CreateCacheMonster 103"));
    EXPECT_EQ(bridge::call("CreateRaidCacheMonster", 6), Value(true));
    EXPECT_EQ(bridge::call("CreateRaidCacheMonster", "7"), Value(true));
    // Still the four lines of the first call: a raid without rows and a raid number given as text
    // add none.
    EXPECT_EQ(linesWith("CreateCacheMonster").size(), 4u);
}

TEST_F(ClientTest, BehaviourListsAreAskedByNameAndNumber) {
    // The name of a list is case-sensitive and the id must be a number: the same 1901006 is found
    // as a number, but not as text or under blinkstart.
    const struct {
        const char* list;
        Value id;
        bool listed;
    } cases[] = {
        {"BlinkStart", 1901006, true}, {"BlinkStart", 1901008, false},    {"BlinkStart", "1901006", false},
        {"RushOnly", 10024, true},     {"AnimLinkTable", 1901006, false}, {"blinkstart", 1901006, false},
    };
    for (const auto& [list, id, listed] : cases)
        EXPECT_EQ(bridge::call("isIdInTable", list, id), Value(listed)) << list << " " << id.describe();
    EXPECT_EQ(bridge::global("AnimLinkTable")[1902005]["Up"], Value("1902011"));
}
