/*
 * Finds where a fairy, an item or a fragment can be obtained and shows the places as instance
 * buttons and system links. The first test searches a small table of its own through findGetways;
 * the others open the screen by id and read or tap its buttons. A tap leads on only if the
 * instance is open, or if the link's demands on level and guild are met.
 */
#include "Script/Fairy/FairyGetway.h"
#include "Script/GameConfig/FairyTables.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
using FairyGetwayTest = ClientTest;

std::vector<int> instancesOf(int target) {
    const Getways getways = findGetways(target).value();
    std::vector<int> ids;
    for (const GetwayInstance& instance : getways.instances) ids.push_back(instance.raidId);
    return ids;
}

TEST_F(FairyGetwayTest, InstancesAreListedOnceByTypeAndThenByRow) {
    OwnFiles files;
    files.fallBackOnShipped();
    files.writeTable("RaidMusic",
                     "id\tRaidID\tRaidName\tIcon\tType\tChapter\tRaidDrops1\tRaidDrops2\tRaidDrops3\tRaidDrops4\t"
                     "RaidDrops5\tSpirit1\tSpirit2\tSpirit3\n"
                     "1\t19\tn\ti\t1\t1\t0\t416020/1/1;442001/1/1\n"
                     "2\t19\tn\ti\t1\t1\t442001/1/1\n"
                     "3\t11\tn\ti\t1\t1\t400140/1/1\t0\t0\t0\t0\t2001/1/1/1\n"
                     "4\t20\tn\ti\t2\t1\t442001/1/1\n"
                     "5\t50\tn\ti\t5\t1\t442001/1/1\t430140/1/1\n"
                     "6\t80\tn\ti\t18\t1\t442001/1/1\t430140/1/1\n"
                     "7\t12\tn\ti\t1\t1\t416020/442001/1\t2001/1/1\n");
    // Types 18, 5 and 1 come in that order, and 19 precedes 11 by row. Fragment 442001 leads to
    // 2001, as does the Spirit1 entry of 11. Left out are 20, of type 2, and 12, where 442001 is
    // not the first number of its entry and 2001 stands among the drops.
    EXPECT_THAT(instancesOf(2001), ElementsAre(80, 50, 19, 11));
    // Instance 80 names 430140 as well, but its type 18 does not count for this target. 11 is
    // found through 400140.
    EXPECT_THAT(instancesOf(430140), ElementsAre(50, 11));  // the fragment, and what it composes
}

TEST_F(FairyGetwayTest, EveryRowOpensAndShowsItsFourthLinkIfItHasOne) {
    int fullRows = 0;
    for (const Table::Row row : Fairy_getway) {
        client.call("openFairyGetWayLayer", {row.key()});
        const bool isFull = row.text("Drop_system_UI4") != "0";
        EXPECT_EQ(client.sees("system_4"), isFull) << row.key();
        EXPECT_EQ(client.sees("instance_1"), row.text("Is_drop") == "1") << row.key();
        fullRows += isFull;
    }
    // Guards the loop: if no row had a fourth link, the check for a visible system_4 would never
    // have been made.
    EXPECT_GT(fullRows, 0);
}

TEST_F(FairyGetwayTest, OnlyAnOpenInstanceShowsItsDetails) {
    // The entry with 0 stars is made before the screen opens; instance_3 then shows its details,
    // so no star is needed.
    client.run("call setOneInstanceStars 200446 0\ncall openFairyGetWayLayer 442012");
    EXPECT_THAT(client.textsIn("textLabel"), ElementsAre("Where to find this Fae"));
    EXPECT_THAT(client.textOf("instance_1"), HasSubstr("grey"));
    client.tap("instance_1");
    EXPECT_EQ(logged("message: You haven't unlocked this level yet."), 1);
    client.tap("instance_3");
    EXPECT_THAT(Log::lines(), testing::Contains(testing::ContainsRegex("showInstanceInfo.*200446")));
    EXPECT_TRUE(client.isOpen("FairyGetwayLayer"));
}

TEST_F(FairyGetwayTest, AnotherIdRefillsTheOpenScreen) {
    client.run("call openFairyGetWayLayer 2012\ncall openFairyGetWayLayer 400236");
    EXPECT_THAT(client.textsIn("textLabel"), ElementsAre("Where to find this item"));
    EXPECT_FALSE(client.sees("instance_1"));
    EXPECT_TRUE(client.sees("instanceNoneLabel"));
    client.run("call openFairyGetWayLayer 7");
    EXPECT_FALSE(client.sees("system_1"));
    EXPECT_FALSE(client.sees("systemNoneLabel"));  // as the one before left it
}

TEST_F(FairyGetwayTest, LinksNeedTheirLevelAndAGuild) {
    client.run("call openFairyGetWayLayer 400236\ntap system_1\ntap system_2");
    EXPECT_EQ(logged("message: You need to join a guild first!"), 1);
    EXPECT_EQ(logged("message: Your level is too low for this."), 1);
    client.run("hero level 50\ncall openFairyGetWayLayer 416045\ntap system_2");
    EXPECT_FALSE(client.isOpen("FairyGetwayLayer"));
    EXPECT_TRUE(client.isOpen("FairyExpeditionLayer"));
}
}  // namespace
