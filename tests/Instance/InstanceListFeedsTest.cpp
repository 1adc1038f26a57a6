// The feeds of the host's elite, escort and guild dungeon lists.
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;

using InstanceListFeedsTest = ClientTest;

TEST_F(InstanceListFeedsTest, EachWalkPassesItsOwnDungeonsUpToTheFirstGap) {
    client.run("call InitEscortInstance\ncall InitGuildInstance");
    EXPECT_EQ(logged("InsertEscortInstance 295201 25"), 1);
    EXPECT_EQ(logged("InsertGuildInstance 295001 20"), 1);
    // The guild walk counts up from 295001 and ends at the first id it can't find, 295026, so
    // 295027 isn't tried.
    EXPECT_EQ(logged("looking for the dungeon 295026"), 1);
    EXPECT_EQ(logged("looking for the dungeon 295027"), 0);
}

TEST_F(InstanceListFeedsTest, TheEliteListAsksAndOnlyLogsTheReply) {
    // The text is 3 minus the times played, with no floor at zero: 3 - 4 = -1.
    EXPECT_EQ(client.call("showJingYingPlayTimes", {4}), Values{"精英副本剩余挑战次数：-1/3"});
    client.run("call sendExchangeParameterReq 7 3 2\ncall addcallbackExchangeParameterRsp");
    EXPECT_THAT(client.sent("CSExchangeParameterReq").numbers("param"), ElementsAre(3, 2));
    // The callback has now been added twice and returns 1 again, yet the reply is logged once. The
    // reply itself isn't reported as taken.
    EXPECT_EQ(client.call("addcallbackExchangeParameterRsp"), Values{1});
    EXPECT_FALSE(client.receive("CSExchangeParameterRsp", {{"id", 7}, {"succ", true}}));
    EXPECT_EQ(logged("exchange reply: succ true id 7"), 1);
}
}  // namespace
