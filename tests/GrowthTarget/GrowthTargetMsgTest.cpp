/*
 * Checks the target store behind the growth target messages, without opening its screen. A list
 * reply replaces the whole store, while an update overwrites or adds single entries by id.
 * Claiming sends a request, and a granted reply is told to the player reward by reward.
 */
#include "Script/GrowthTarget/GrowthTargetMsg.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::FieldsAre;
using testing::Pair;
using enum TargetStatus;
using GrowthTargetMsgTest = ClientTest;
}  // namespace

TEST_F(GrowthTargetMsgTest, AListReplacesTheStoreAndAnUpdateIsMergedIntoIt) {
    client.run("receive CSTargetListRsp targets { target_id: 7411 status: 2 }");
    // 7411 from the first list must be gone afterwards. 7100 brings two rates, and the first one,
    // 1 of 10, counts.
    client.run(
        "receive CSTargetListRsp targets { target_id: 7000 status: 3 rate { cur_rate: 5 total_rate: 5 } }"
        " targets { target_id: 7100 status: 2 rate { cur_rate: 1 total_rate: 10 } rate { cur_rate: 7 } }");
    // An entry is replaced as a whole: the update for 7000 has no rate, so its 5 of 5 becomes 0 of
    // 0. 7001 is new, and 7100 stays as it was.
    client.run(
        "receive CSUpdateTargetInfoRsp targets { target_id: 7000 status: 4 }"
        " targets { target_id: 7001 status: 2 rate { cur_rate: 5 total_rate: 9 } }");
    EXPECT_THAT(GrowthTargetDataList(),
                ElementsAre(Pair(7000, FieldsAre(7000, 0, 0, claimed)), Pair(7001, FieldsAre(7001, 5, 9, running)),
                            Pair(7100, FieldsAre(7100, 1, 10, running))));

    client.logout();
    // An empty list received while logged out is ignored and the three entries stay; the same
    // reply after login clears them.
    client.receive("CSTargetListRsp", {});
    EXPECT_EQ(GrowthTargetDataList().size(), 3u);
    client.login();
    client.receive("CSTargetListRsp", {});
    EXPECT_TRUE(GrowthTargetDataList().empty());
}

TEST_F(GrowthTargetMsgTest, AGrantedClaimNamesEachKnownReward) {
    sendGetTargetRewardListReq(7000);
    EXPECT_EQ(client.sent("CSGetTargetRewardReq").number("target_id"), 7000);
    // Item 1 is unknown and passed over, so the granted reply gives two messages for three
    // rewards, and the refused one gives none.
    const std::string rewards =
        " rewards { rewards { item_id: 416002 item_num: 10 } rewards { item_id: 1 item_num: 3 }"
        " rewards { item_id: 442079 item_num: 1 } }";
    client.run("receive CSGetTargetRewardRsp is_succ: false" + rewards);
    client.run("receive CSGetTargetRewardRsp is_succ: true" + rewards);
    std::vector<std::string> told;
    for (const std::string& line : Log::lines())
        if (line.starts_with("message: ")) told.push_back(line);
    EXPECT_THAT(told, ElementsAre("message: You received 10x Gems", "message: You received 1x Ashby Fragment"));
}
