/*
 * Checks the world boss event from the countdown at its entrance to the board of results. Server
 * notices and host calls go in through a scripted client, and the tests read labels, colours,
 * logged lines and requests. Much depends on whether the hero stands in the entrance map or in the
 * battle, which enter chooses: the same notice may be ignored, open a screen or end differently.
 * Time moves only with tick, so each expected countdown can be worked out from the window that
 * bossComesIn announces.
 */
#include "Script/Common/Countdown.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "Script/Instance/WorldBoss/WorldBossHPLayer.h"
#include "Script/Instance/WorldBoss/WorldBossRanking.h"
#include "host/services/LevelManager.h"
#include "tests/ClientTest.h"
#include "tests/Instance/gameSpeed.h"

namespace {
using testing::HasSubstr;

class WorldBossTest : public ClientTest {
protected:
    // The window starts this many seconds from now and lasts 600; a negative number puts its start
    // in the past, so -10 leaves 590 seconds.
    void bossComesIn(int seconds) {
        client.call("InitTimingActivityMgr");
        client.run(
            fillText("receive CSGetSpecActivityTimeRsp interval { id: 6240 ac_time { start_time: %d end_time: %d } }",
                     {serverTimeIn(seconds), serverTimeIn(seconds + 600)}));
    }
    void enter(bool inBattle) { client.call("enterWorldBoss", {inBattle}); }
    // Earlier requests are dropped first, so that only this press counts. The call itself returns
    // true whether or not the portal opens; the request is what tells the two apart.
    bool portalOpens() {
        client.takeSent();
        EXPECT_EQ(client.call("OnPressWorldBossPortal")[0], Value(true));
        return client.sentCount("CSBattleCreateReq") == 1;
    }
    // The label must hold exactly this one text; a second text in it fails too.
    bool shows(const std::string& label, const std::string& text) { return client.textsIn(label) == std::vector{text}; }
};

TEST(WorldBossRankingTest, PercentTexts) {
    // A share counts hundredths of a percent, so 1234 reads 12.34%. Below ten percent a space
    // fills the place of the missing digit. The texts are compared exactly, including 1230, which
    // shows one decimal, and 1000, which shows two.
    for (const auto& [share, text] : std::map<int, std::string>{
             {1234, "12.34%"}, {1230, "12.3%"}, {1000, "10.00%"}, {999, " 9.99%"}, {5, " 0.05%"}, {0, " 0.00%"}})
        EXPECT_EQ(GetWorldBossDamagePercentStr(share), text);
}

TEST_F(WorldBossTest, ThePortalOpensWhenTheCountdownReachesTheStart) {
    bossComesIn(90);
    enter(false);
    EXPECT_TRUE(shows("remainTime1", "00:01:30"));
    EXPECT_EQ(client.colorOf("remainText1"), kRed);
    EXPECT_FALSE(portalOpens());
    EXPECT_EQ(logged("message: " + localized("M_WORLDBOSS_NOTOPEN")), 1);
    // The start was 90 seconds away, so 100 seconds later the window has run for 10 and 590
    // remain, which is 00:09:50. The colour turns with it.
    client.tick(100);
    EXPECT_TRUE(shows("remainTime1", "00:09:50"));
    EXPECT_EQ(client.colorOf("remainText1"), kGreen);
    ASSERT_TRUE(portalOpens());
    EXPECT_EQ(client.sent("CSBattleCreateReq").number("battle_id"), 290000);
    // The window is still running here, but without the countdown layer the portal stays shut.
    client.hostRemoves("WorldBossRemainTimeLayer");
    EXPECT_FALSE(portalOpens());
}

TEST_F(WorldBossTest, WithoutAWindowAheadThePortalStaysShut) {
    enter(false);
    client.tick(3);
    EXPECT_FALSE(portalOpens());
}

TEST_F(WorldBossTest, ACountdownThatStaysOpenIntoTheBattleGoesOnInTheLabelThatIsShown) {
    bossComesIn(-10);
    enter(false);
    client.call("OnEnterWorldBoss", {true});
    // At the start 590 seconds were left, and 20 more have passed: 570 is 00:09:30. The countdown
    // was opened in the entrance map and isn't closed before the battle begins.
    client.tick(20);
    EXPECT_TRUE(shows("remainTime1", "00:09:30"));
}

TEST_F(WorldBossTest, TheSampleServerTellsThePortalFromTheGoldBossesLobby) {
    bossComesIn(-10);
    client.replies(true);
    // The note of the other lobby is set on purpose: the press on this portal must win over it and
    // lead to the world boss.
    client.run("note inGoldBossLobby 1");
    enter(false);
    client.call("OnPressWorldBossPortal");
    EXPECT_TRUE(client.isOpen("WorldBossHPLayer"));
    EXPECT_FALSE(client.isOpen("CoinBossDamageLayer"));
}

TEST_F(WorldBossTest, ThePortalIsShownAndHiddenWhereThereIsOne) {
    // No portal has been added at this point, and the call has to get through without one. Later
    // the node is found by its tag 109 in the object layer.
    client.call("SetPortalVisible", {false});
    enter(true);
    Node* portal = Node::create();
    LevelManager::sShareInstance()->getCurrentLevelLayer()->getObjectLayer()->addChild(portal, 0, 109);
    client.call("SetPortalVisible", {false});
    EXPECT_FALSE(portal->isVisible());
}

TEST_F(WorldBossTest, TheBoardFollowsTheNoticesOrderAndKeepsWhatCameWhileItWasClosed) {
    enter(false);
    client.hostRemoves("WorldBossDamageLayer");
    // The notice arrives while the board is closed and must show up once it opens again. Rank 3
    // comes before rank 1 to prove that rows follow the notice and aren't sorted by rank.
    client.run(R"(receive CSWBRTHurtRankRsp ranking { rank: 3 name: "Ana" hurt: 15000 percentage: 1234 })"
               R"( ranking { rank: 1 name: "Bo" } self_ranking { rank: 9 name: "Me" })");
    enter(true);
    EXPECT_FALSE(client.sees("BattleUI/backToTown"));
    EXPECT_TRUE(shows("damageName1", "3.Ana"));
    EXPECT_THAT(client.textOf("damageNum1"), HasSubstr("[12.34%]"));
    EXPECT_TRUE(shows("damageNameMy", "9.Me"));
    // A notice without entries leaves the rows on the screen as they are but takes the hero's own
    // row away. Entering once more then brings up a board without the old rows.
    EXPECT_TRUE(client.receive("CSWBRTHurtRankRsp", {}));
    EXPECT_TRUE(shows("damageName2", "1.Bo"));
    EXPECT_THAT(client.show(), Not(HasSubstr("9.Me")));
    enter(true);
    EXPECT_THAT(client.show(), Not(HasSubstr("3.Ana")));
}

TEST_F(WorldBossTest, AFallenHeroPaysOrWaits) {
    // The time of revival is a moment on the server's clock, not a duration; here it lies 30
    // seconds ahead.
    const Fields defeat{{"revival_time", serverTimeIn(30)}};
    enter(false);
    client.receive("CSWBPlayerFailRsp", defeat);
    EXPECT_FALSE(client.isOpen("WorldBossFailLayer"));
    enter(true);
    client.receive("CSWBPlayerFailRsp", defeat);
    EXPECT_FALSE(client.sees("BattleUI/hpBar"));
    EXPECT_EQ(logged("setHeroAutoAttack false"), 1);
    EXPECT_EQ(logged("HSJoystick setIsEnable false"), 1);
    EXPECT_TRUE(shows("bossFailReviveDiamondNum", "20"));
    // The price is 20: with 19 diamonds the tap sends nothing, with 20 it sends one request.
    for (const auto& [diamonds, requests] : {std::pair{19, 0}, {20, 1}}) {
        client.hero("diamond", diamonds);
        client.tap("bossFailReviveNowBtn");
        EXPECT_EQ(client.sentCount("CSBattlePlayerRevivalReq"), requests);
    }
    EXPECT_FALSE(client.sees("bossFailReviveBtn"));
    // The two buttons take turns: until the 30 seconds are over only the paid revival is there,
    // afterwards only the free one.
    client.tick(30);
    EXPECT_FALSE(client.sees("bossFailReviveNowBtn"));
    client.tap("bossFailReviveBtn");
    EXPECT_EQ(client.sentCount("CSWBBtlPlayerRevivalReq"), 1);
    // Asking for the revival doesn't give control back yet. The joystick and the health bar return
    // when the fail layer is hidden.
    EXPECT_EQ(logged("HSJoystick setIsEnable true"), 0);
    client.call("HideWorldBossFailLayer");
    EXPECT_EQ(logged("HSJoystick setIsEnable true"), 1);
    EXPECT_FALSE(client.isOpen("WorldBossFailLayer"));
    EXPECT_TRUE(client.sees("BattleUI/hpBar"));
}

TEST_F(WorldBossTest, TheEndInTheBattleMarksALeaderAndLeavesThroughTheEntrance) {
    enter(true);
    // The hero's own entry carries a rank and no name, so the green mark on the board can only
    // come from the matching rank.
    client.run(R"(receive CSWBRewardRsp ranking { rank: 2 name: "Old" } ranking { rank: 2 name: "Me" })"
               R"( self_ranking { rank: 2 })");
    EXPECT_TRUE(shows("name2", "2.Me"));
    EXPECT_EQ(client.colorOf("damage2"), kGreen);
    for (const char* hidden : {"iconCoin3", "title2", "title3", "bossHPBar", "damageName1"})
        EXPECT_FALSE(client.sees(hidden)) << hidden;
    EXPECT_EQ(logged("HSJoystick setIsEnable false"), 1);
    // A raised time scale must not outlast the end screen; a second of play has to measure as one
    // again after the tap.
    Scheduler::setTimeScale(3);
    client.tap("backBtn");
    EXPECT_EQ(gameSpeed(client), 1);
    EXPECT_EQ(client.sentCount("CSWBBattleLeaveReq"), 1);
    EXPECT_EQ(logged("onLeaveSpecialEntrance 3"), 1);
    // In the battle the tap asks the server to leave and the screen stays open, unlike in the
    // entrance map, where it simply closes.
    EXPECT_TRUE(client.isOpen("WorldBossOverLayer"));
}

TEST_F(WorldBossTest, TheEndInTheEntranceMapEndsTheCountdownAndJustCloses) {
    bossComesIn(-10);
    enter(false);
    client.run(R"(receive CSWBRewardRsp self_ranking { rank: 7 name: "Me" } last_killer { rank: 4 name: "Bo" })");
    EXPECT_TRUE(shows("myName", "7.Me"));
    EXPECT_TRUE(shows("name4", "4.Bo"));
    Scheduler::setTimeScale(3);
    client.tap("backBtn");
    EXPECT_EQ(gameSpeed(client), 1);
    EXPECT_FALSE(client.isOpen("WorldBossOverLayer"));
    EXPECT_EQ(client.sentCount("CSWBBattleLeaveReq"), 0);
    // About 590 seconds of the window were left, yet the end of the fight replaces the countdown
    // with the text for a closed portal.
    EXPECT_TRUE(client.sees("unopenText"));
    EXPECT_FALSE(client.sees("remainTime1"));
}

TEST_F(WorldBossTest, HealthGoesToTheHostAlsoAfterTheOverlayHasClosed) {
    client.world("level", "cityDefend");
    client.open("WorldBossHPLayer");
    EXPECT_TRUE(client.sees("cityHPBar"));
    EXPECT_FALSE(client.sees("bossHPBar"));
    // From here on no overlay is open, and the health values still have to reach the host.
    closeWorldBossHPLayer();
    const Fields monster{{"id", 7}, {"blood", 40}, {"total_hp", 90}};
    int kind = 0;
    for (const char* notice : {"CSWBMonsterBloodRsp", "CSBBMonsterBloodRsp", "CSCityBloodRsp"}) {
        // A notice without monsters is reported as unhandled. One with two monsters gives two log
        // lines, and the last number in them is 1, 2 or 3 after the kind of notice, in the order
        // of this list.
        EXPECT_FALSE(client.receive(notice, {}));
        EXPECT_TRUE(client.receive(notice, {{"monsters", std::vector{monster, monster}}}));
        EXPECT_EQ(logged("updateSpecialMonsterHPLayer 7 40 90 " + std::to_string(++kind)), 2);
    }
}
}  // namespace
