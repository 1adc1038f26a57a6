/*
 * Covers the list of hero dungeons and the victory screen that follows a won one. The list gives
 * each dungeon its price and lock look, and asks the server for the factors. A victory needs the
 * current dungeon id set before its reward reply arrives, since the buttons for another try and
 * for the next dungeon are worked out from that id. The screen then reveals its parts over time,
 * so the tests advance the clock before they look or tap.
 */
#include "Script/Common/Texts.h"
#include "Script/Instance/HeroInstance/HeroInstanceData.h"
#include "Script/Instance/HeroInstance/HeroInstanceMgr.h"
#include "tests/ClientTest.h"
#include "tests/Instance/gameSpeed.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

class HeroInstanceTest : public ClientTest {
protected:
    HeroInstanceTest() { client.open("HeroInstanceListLayer"); }  // by name, as where-to-get does

    // Closes the open layers, sets the dungeon just won and feeds its rewards, in that order. The
    // sent requests are emptied last, so that tests see only what the victory's buttons send.
    void win(int dungeon, const std::string& rewards) {
        client.layerClose();
        client.call("SetNowHeroInstanceId", {dungeon});
        client.run("receive CSBabelRewardRsp " + rewards);
        client.takeSent();
    }
};

TEST_F(HeroInstanceTest, LocksAreOnlyALook) {
    // With 0 completed the locks begin at position 2, and with 270003 at position 4. Positions
    // above 10 don't look locked in either case.
    for (const auto& [completed, firstLocked] : {std::pair{0, 2}, {270003, 4}}) {
        client.call("SetNowCompleteInstanceId", {completed});
        for (const HeroInstance& dungeon : heroInstances())
            EXPECT_EQ(looksLocked(dungeon), dungeon.position >= firstLocked && dungeon.position <= 10) << dungeon.id;
    }
    EXPECT_THAT(client.show("instance6"), HasSubstr("grey"));
    EXPECT_FALSE(client.sees("instance7"));
    // The dungeon is drawn grey, but the tap still asks for its battle: the lock isn't enforced on
    // this side.
    client.tap("instance6");
    EXPECT_EQ(client.sent("CSBattleCreateReq").number("battle_id"), 270006);
    EXPECT_THAT(client.show(), HasSubstr("CSCancelWaitingRsp"));
}

TEST_F(HeroInstanceTest, EveryDungeonHasItsPrice) {
    for (const HeroInstance& dungeon : heroInstances()) EXPECT_GT(dungeon.cost.count, 0) << dungeon.id;
    EXPECT_THAT(client.textsIn("instanceListScrollPage"), testing::IsSupersetOf({" X 10,000", " X 120,000"}));
    EXPECT_EQ(client.sentCount("CSBabelFactorReq"), 1);
    // The reply gives hundredths: 100 becomes 1 and 250 becomes 2.5.
    client.run("receive CSBabelFactorRsp factors: [100, 250]");
    EXPECT_THAT(HeroInstanceMgr::factors(), ElementsAre(1, 2.5));
}

TEST_F(HeroInstanceTest, TheVictoryIsRevealedASecondAStep) {
    win(270012, "rewards { item_id: 416001 item_num: 100 factor: 115 } rewards { item_id: 416018 item_num: 3 }");
    // The half second puts each look midway between two steps: the title appears between 0.5 and
    // 1.5 seconds, the text between 1.5 and 2.5, and so on in the order of the list.
    client.tick(0.5);
    for (const char* next : {"winTitle", "winText", "rewardText", "multNum", "itemNum2", "nextBtn"}) {
        EXPECT_FALSE(client.sees(next)) << next;
        client.tick(1);
        EXPECT_TRUE(client.sees(next)) << next;
    }
    EXPECT_THAT(client.textsIn("multNum"), ElementsAre(" X 115"));
    // After 270012 the next dungeon is the thirteenth, so its ticket is the one named as the
    // price.
    EXPECT_THAT(client.textsIn("nextSpendTicket2"), ElementsAre(localized("M_HEROINSTANCE_TICKET13")));
    client.tap("againBtn");
    client.tap("nextBtn");
    // Both buttons leave the finished battle before they ask for a new one, again for the same id
    // and next for the id after it.
    EXPECT_THAT(client.takeSent(), ElementsAre("CSBBBattleLeaveReq", HasSubstr("battle_id: 270012"),
                                               "CSBBBattleLeaveReq", HasSubstr("battle_id: 270013")));
}

TEST_F(HeroInstanceTest, EveryWayOnFromTheVictoryResumesTheNormalSpeed) {
    win(270001, "");
    client.tick(4.5);
    EXPECT_EQ(logged("HSJoystick setIsEnable false"), 1);
    for (const char* way : {"againBtn", "nextBtn", "backBtn"}) {
        // The speed is raised before each tap, because the button before has already set it back
        // to 1.
        Scheduler::setTimeScale(3);
        client.tap(way);
        EXPECT_EQ(gameSpeed(client), 1) << way;
    }
}

TEST_F(HeroInstanceTest, AFirstRewardWithoutFactorIsSkippedAndTheLastDungeonHasNoNext) {
    win(270013, "rewards { item_id: 416001 item_num: 100 } rewards { item_id: 416018 item_num: 3 }");
    // 270013 has no successor, so the next button stays hidden even after all steps. The reward
    // without a factor leaves its icon out, and a count is shown in itemNum3 instead of itemNum2.
    client.tick(5.5);
    for (const char* shown : {"itemNum3", "againBtn"}) EXPECT_TRUE(client.sees(shown)) << shown;
    for (const char* hidden : {"itemIcon1", "itemNum2", "nextBtn"}) EXPECT_FALSE(client.sees(hidden)) << hidden;
}

TEST_F(HeroInstanceTest, AVictoryWithoutRewardsStillLeadsBackToTown) {
    // An empty reward list must not hold up the reveal: after 4.5 seconds the back button works,
    // closes the screen and leaves the battle once.
    win(270001, "");
    client.tick(4.5);
    client.tap("backBtn");
    EXPECT_FALSE(client.isOpen("HeroInstanceWinLayer"));
    EXPECT_EQ(logged("LeaveBattle"), 1);
}
}  // namespace
