/*
 * Feeds target lists and updates to the growth target screen and checks its rows, its buttons and
 * the tips on rewards. The screen is opened first and the list is received afterwards, in
 * openWith(); update() then changes single targets. Rows in contentList count from 0, while the
 * getReward_ buttons count from 1.
 */
#include "Script/Common/Texts.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "tests/ClientTest.h"

namespace {
using namespace testing;

class GrowthTargetScreenTest : public ClientTest {
protected:
    // Builds one target as message text with a total of 5. Status 2 is running and shows "Go", 3
    // can be claimed and 4 has been claimed. The leading space lets several be joined.
    static std::string target(int id, int status, int progress = 1) {
        return fillText(" targets { target_id: %d status: %d rate { cur_rate: %d total_rate: 5 } }",
                        {id, status, progress});
    }
    void openWith(const std::string& targets) {
        client.open("GrowthTargetLayer");
        client.run("receive CSTargetListRsp" + targets);
    }
    void update(const std::string& targets) { client.run("receive CSUpdateTargetInfoRsp" + targets); }
    std::vector<std::string> row(int number) { return client.textsIn(fillText("contentList[%d]", {number})); }
};
}  // namespace

TEST_F(GrowthTargetScreenTest, ListsWhatIsKnownAndNotClaimedById) {
    // Sorted by id this is 6, 7000, 7006, 7411. 7006 is already claimed and drops out; 6 is
    // unknown and gets no row but uses up number 1, so 7000 has getReward_2 and 7411 has
    // getReward_3.
    const std::string targets = target(7411, 2) + target(7000, 3, 5) + target(7006, 4) + target(6, 2);
    openWith(targets);
    // The same list again must replace the rows, not double them.
    client.run("receive CSTargetListRsp" + targets);
    EXPECT_THAT(row(0), IsSupersetOf({"[5/5]", "Claim"}));
    EXPECT_THAT(row(1), IsSupersetOf({"[1/5]", "Go"}));
    EXPECT_FALSE(client.sees("getReward_1"));  // the unknown id keeps its number
    EXPECT_FALSE(client.sees("getReward_4"));
    client.tap("getReward_3");
    EXPECT_FALSE(client.isOpen("GrowthTargetLayer"));
    EXPECT_THAT(Log::lines(), Contains(StartsWith("the hero walks to the")));
}

TEST_F(GrowthTargetScreenTest, ASuccessorTakesTheRowAndTheLastOfAChainStaysClaimed) {
    openWith(target(7004, 3) + target(7411, 3));
    client.tap("getReward_1");
    EXPECT_EQ(client.sent("CSGetTargetRewardReq").number("target_id"), 7004);
    client.answered("CSGetTargetRewardReq");
    // 7005 follows 7004 and takes over its row. 7411 has no successor, so it stays as "Claimed"
    // with a disabled button. 7202 and the unknown 6 add no row.
    update(target(7004, 4) + target(7005, 2, 2) + target(7411, 4) + target(7202, 2) + target(6, 2));
    EXPECT_THAT(row(0), IsSupersetOf({localized("TARGET_DES_7005"), std::string("[2/5]"), std::string("Go")}));
    EXPECT_THAT(client.show("contentList[0]/reward2"), HasSubstr("415012"));
    EXPECT_THAT(row(1), Contains("Claimed"));
    EXPECT_THAT(client.show("getReward_2"), HasSubstr("disabled"));
    EXPECT_FALSE(client.sees("getReward_3"));
    client.tap("contentList[0]/reward4");
    client.tap("tipRight");
    EXPECT_TRUE(client.isOpen("FairyInfoLayer"));
}

TEST_F(GrowthTargetScreenTest, ATipsButtonDoesNothingOnceTheScreenHasClosed) {
    openWith(target(7005, 2));
    client.tap("contentList[0]/reward4");
    // The tip outlives the screen that opened it, so its button may still be tapped when that
    // screen is gone.
    client.hostRemoves("GrowthTargetLayer");
    client.tap("tipRight");
    EXPECT_FALSE(client.isOpen("FairyInfoLayer"));
}

TEST_F(GrowthTargetScreenTest, EquipmentAmongTheRewardsLeadsToWhereItIsToBeHad) {
    openWith(target(7200, 2));
    client.tap("contentList[0]/reward3");
    client.tap("tipRight");
    EXPECT_TRUE(client.isOpen("FairyGetwayLayer"));
}

TEST_F(GrowthTargetScreenTest, ATargetWithoutALinkCanBeClaimedOnceItCompletes) {
    // Looks up a target whose Link_UI is "0" in the table instead of fixing an id here; the last
    // such row is used.
    int unlinked = 0;
    for (Table::Row each : Target)
        if (each.text("Link_UI") == "0") unlinked = each.key();
    openWith(target(unlinked, 2));
    // While the target is running, the button would lead somewhere, and without a link there is
    // nowhere to go. Once status 3 arrives it serves to claim and must be enabled.
    EXPECT_THAT(client.show("getReward_1"), HasSubstr("disabled"));
    update(target(unlinked, 3, 5));
    EXPECT_THAT(row(0), Contains("[5/5]"));
    client.tap("getReward_1");
    EXPECT_EQ(client.sent("CSGetTargetRewardReq").number("target_id"), unlinked);
}
