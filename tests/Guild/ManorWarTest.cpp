/*
 * Plays through the guild's city war: the map of cities, the garrison of a city, the search for an
 * opponent, the choice of fairies and the rewards. A CSPackGuildInfoRsp fills Territory, whose
 * city states and countdowns decide what the screens allow; most tests therefore begin with
 * receiveTerritory(). Client ticks drive the reward countdowns, the five seconds of a search and
 * the picker. Server replies are fed in early, late or refused, to check that screens neither act
 * on stale state nor report a success that didn't happen.
 */
#include "Script/Common/Countdown.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/Guild/Territory.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
class ManorWarTest : public ClientTest {
protected:
    ManorWarTest() {
        // The fairies sit at positions 100 to 102 and are given before the map opens. Position 100
        // is also the garrison that receiveTerritory() puts into the held city, so it can't be
        // picked while that city is held.
        giveFairys(client, {{.pos = 100, .id = 2086}, {.pos = 101, .id = 2087, .grade = 2}, {.pos = 102, .id = 2088}});
        client.open("ManorWarLayer");
    }

    // Two cities are open; the one of that group is held.
    void receiveTerritory(int heldGroup, int secondsToReward, int searches = 3) {
        // Groups count from 0 and cities from 1, so group 2 is city 3. The reward time is an
        // absolute server time; a negative number of seconds means that the reward is already due.
        const Fields city{{"groupno", heldGroup},
                          {"pos", std::vector{100}},
                          {"reward_tm", serverTime() + secondsToReward},
                          {"reward_score", 20}};
        client.receive(
            "CSPackGuildInfoRsp",
            {{"unlocknum", 2}, {"fight_times", searches}, {"left_tm", 90}, {"info", std::vector<Fields>{city}}});
    }

    void findOpponent() {
        // A search needs a try left, which this reply provides. The opponent found has an unknown
        // fairy id, 7, and fewer grades than fairies. The five seconds at the end let the search
        // finish, because the preview doesn't open before that.
        receiveTerritory(0, 60);
        client.run(R"(tap findBt
receive CSGuildLandSearchRsp role_name: "Korvath" fairy_id: [2086, 2087, 7, 2088, 2089] fairy_grade: [0, 4, 1]
tick 5)");
    }

    static auto stateOf(int city) { return Territory::Get().stateOf(city); }
};

TEST_F(ManorWarTest, CitiesFollowTheReplyAndTheirCountdowns) {
    receiveTerritory(2, 10);
    // City 3 counts as owned although just two cities are unlocked: holding a city outweighs the
    // number that is open.
    EXPECT_THAT((std::array{stateOf(1), stateOf(2), stateOf(3), stateOf(4)}),
                ElementsAre(CityState::UNLOCK, CityState::UNLOCK, CityState::OWNED, CityState::LOCK));
    EXPECT_THAT(client.textOf("numberText"), HasSubstr("Searches left: 3/10"));
    client.tap("CityInstanceBt4");
    EXPECT_EQ(logged("message: This city opens to heroes of Lv. 70 in a guild of Lv. 30."), 1);
    client.run("tap CityInstanceBt3\ntick 2");
    EXPECT_THAT(client.textOf("CityInstanceCountLabel3"), HasSubstr("Reward in "));
    EXPECT_FALSE(client.sees("getRewardBt"));
    // Together with the 2 seconds above this makes 12, past the 10 until the reward.
    client.tick(10);
    EXPECT_EQ(stateOf(3), CityState::REWARD);
    EXPECT_TRUE(client.sees("getRewardBt"));
}

TEST_F(ManorWarTest, ACityThatIsLostStopsCountingAndAnUnknownOneIsPassedOver) {
    receiveTerritory(0, 3);
    // None of these groups is a city, and INT_MAX + 1 would overflow, so a group has to be checked
    // before it becomes a city number. Each reply also replaces the one before, which takes city 1
    // away.
    for (int group : {-1, 4, INT_MAX}) receiveTerritory(group, 3);
    client.tick(5);
    // Had the old countdown of 3 seconds gone on, the city would now be in the REWARD state.
    EXPECT_EQ(stateOf(1), CityState::UNLOCK);
    EXPECT_TRUE(Territory::Get().held.empty());
}

TEST_F(ManorWarTest, AReopenedMapKnowsNoCityUntilTheReply) {
    client.tap("closeBt");
    // This reply comes while the map is closed, and the reopened map doesn't take its cities from
    // it.
    receiveTerritory(0, -1);
    client.run("open ManorWarLayer\ntap CityInstanceBt1");
    EXPECT_FALSE(client.isOpen("ManorWarSelectLayer"));
    EXPECT_EQ(stateOf(1), std::nullopt);
}

TEST_F(ManorWarTest, EachScreenKeepsTouchesFromWhatIsBehindItButNotFromWhatItOpens) {
    receiveTerritory(0, 60);
    client.run("tap helpBtn\ntap HelpLayout/closeBt");
    EXPECT_FALSE(client.isOpen("HelpUILayer"));
    // The layer on top has to catch this touch, or the map behind it would react.
    client.tap("pvpMain");
    EXPECT_EQ(logged("a layer before pvpMain took the touch"), 1);

    client.run("tap CityInstanceBt2\ntap findBt");
    EXPECT_EQ(client.sentCount("CSGuildLandSearchReq"), 0);
    client.tap("ManorWarSelectLayout/closeBt");
    findOpponent();
    // The preview now covers the map, so the city's button can't be reached; the reward screen
    // opened from the preview below can still be confirmed.
    client.tap("CityInstanceBt2");
    EXPECT_FALSE(client.isOpen("ManorWarSelectLayer"));
    client.run("receive CSPVEXRsp is_win: true\ntap confirmBtn");
    EXPECT_EQ(logged("LeaveBattle"), 1);
}

TEST_F(ManorWarTest, ASearchNeedsContributionThenATry) {
    receiveTerritory(0, 60, 0);
    // There are no tries left either, but 49 of 50 contribution is what gets reported:
    // contribution is checked first.
    client.run("receive CSAttributesRsp values { key: 416025 value: 49 }\ntap findBt");
    EXPECT_EQ(logged("message: You need at least 50 Guild Contribution to look for an opponent!"), 1);
    // 50 is just enough, so now the lack of tries is reported. The second entry has no value and
    // must do no harm.
    client.run("receive CSAttributesRsp values { key: 416025 value: 50 } values { key: 1 }\ntap findBt");
    EXPECT_EQ(logged("message: You don't have any searches left. Please try again later."), 1);
    EXPECT_EQ(client.sentCount("CSGuildLandSearchReq"), 0);
    receiveTerritory(0, 60, 1);
    EXPECT_THAT(client.textsIn("spendNumber"), ElementsAre("20"));
    client.tap("findBt");
    EXPECT_EQ(client.sentCount("CSGuildLandSearchReq"), 1);
}

TEST_F(ManorWarTest, ALateReplyIsShownByTheNextSearchWhichClosingDoesNotBlock) {
    receiveTerritory(0, 60);
    // The second call comes while a search is running and must not send another request. Five
    // seconds without a reply end the search with a message.
    client.run("tap findBt\ncall ManorWarUIDiamondLayerOkBtnClick\ntick 5");
    EXPECT_EQ(client.sentCount("CSGuildLandSearchReq"), 1);
    EXPECT_EQ(logged("message: There's no opponent in sight. Please try again!"), 1);
    // The late reply is kept for the next search, and the map is removed while that search is
    // still running.
    client.run("receive CSGuildLandSearchRsp role_name: \"Late\"\ntap findBt\nremove ManorWarLayer");
    // The search on the new map starts its own five seconds: after 4 it is still looking, and 1.1
    // more bring up the kept opponent.
    client.run("open ManorWarLayer\ncall ManorWarUIDiamondLayerOkBtnClick\ntick 4");
    EXPECT_THAT(client.show(), HasSubstr("Looking for an opponent"));
    client.tick(1.1);
    EXPECT_THAT(client.textOf("playername"), HasSubstr("Player: Late"));
    EXPECT_THAT(client.show(), Not(HasSubstr("Looking for an opponent")));
}

TEST_F(ManorWarTest, ThePreviewKeepsItsChoiceAndSendsAllOfIt) {
    findOpponent();
    EXPECT_THAT(client.show(), HasSubstr("\"+4\""));
    EXPECT_THAT(client.show(), Not(HasSubstr("\"+0\"")));
    // No fairy is chosen yet, so this must not start the war.
    client.tap("holdBt");
    EXPECT_EQ(client.sentCount("CSGuildLandStartReq"), 0);
    client.run("tap myfairybt1\ntick 1.3\ntap FairySelect_1\ntap chooseBt");
    const std::vector<int> chosen = getSelectedFairys();
    ASSERT_EQ(chosen.size(), 1u);
    // Confirming the picker for another slot without picking anyone leaves the earlier choice
    // alone.
    client.run("tap myfairybt3\ntick 1.3\ntap chooseBt");
    EXPECT_EQ(getSelectedFairys(), chosen);

    // No fairy sits at position 9, so slot 3 looks locked, yet the request still carries all five
    // positions unchanged.
    client.run("receive GuildCalFairyRsp pos: [100, 101, 9, 102, 5]\ntap holdBt");
    EXPECT_THAT(client.textOf("myfairybt1"), HasSubstr("+0"));
    EXPECT_THAT(client.textOf("myfairybt3"), HasSubstr("FAIRY_LOCK"));
    EXPECT_THAT(client.sent("CSGuildLandStartReq").numbers("fairy_pos"), ElementsAre(100, 101, 9, 102, 5));
    client.run("receive CSGuildLandStartRsp res: 3");
    EXPECT_EQ(logged("message: Sucess to start war"), 0);
    client.run("receive CSGuildLandStartRsp res: 0");
    EXPECT_EQ(logged("message: Sucess to start war"), 1);
}

TEST_F(ManorWarTest, AChoiceForTheAttackLeavesTheGarrisonBeneathAlone) {
    receiveTerritory(0, 60);
    // The garrison screen is opened while the search runs, so the preview comes up above it after
    // five seconds and both have fairy slots at the same time.
    client.run("tap findBt\nreceive CSGuildLandSearchRsp role_name: \"Korvath\"\ntap CityInstanceBt2\ntick 5");
    client.run("tap myfairybt1\ntick 1.3\ntap FairySelect_1\ntap chooseBt");
    EXPECT_THAT(client.textOf("myfairybt1"), HasSubstr("+2"));
    EXPECT_THAT(client.textOf("fairyBt1"), HasSubstr("FAIRY_LOCK"));
}

TEST_F(ManorWarTest, ACityThatHasComeToBeHeldTakesNoChoiceAndOpensNoPicker) {
    receiveTerritory(0, 60);
    client.run("tap CityInstanceBt2\ntap fairyBt1\ntick 1.3\ntap FairySelect_1");
    // City 2 becomes held, with position 100 as its garrison, while the picker is open. The choice
    // that was begun is then dropped and the slot shows fairy 2086 from the reply.
    receiveTerritory(1, 60);
    client.tap("chooseBt");
    EXPECT_THAT(client.textOf("fairyBt1"), HasSubstr("2086"));
    client.tap("fairyBt1");
    EXPECT_FALSE(client.isOpen("FairySelectLayer"));
}

TEST_F(ManorWarTest, OnlyAnAcceptedOccupationIsReportedAsDone) {
    receiveTerritory(0, -1);
    // Position 9 has no fairy, so the slots count as empty and occupying is refused on the client.
    client.run("tap CityInstanceBt2\nreceive GuildCalGuildLandRsp pos: 9\ntap holdBt");
    EXPECT_EQ(logged("message: no fairy,add first"), 1);
    client.run("tap fairyBt1\ntick 1.3");
    EXPECT_FALSE(client.sees("FairySelect_3")) << "one of the three holds the first city";
    // Drops the requests sent so far, so that the count of CSPackGuildInfoReq below covers just
    // the two replies.
    client.takeSent();
    client.run("tap FairySelect_1\ntap chooseBt\ntap holdBt");
    EXPECT_EQ(client.sent("CSSetGuildLandTeamReq").number("group"), 1);
    // Position 100 guards the first city, so the first fairy on offer is the one at 101.
    EXPECT_THAT(client.sent("CSSetGuildLandTeamReq").numbers("poss"), ElementsAre(101));
    client.run("receive CSSetGuildLandTeamRsp res: 2");
    EXPECT_EQ(logged("message: Occupy " + cityName(2)), 0);
    client.run("receive CSSetGuildLandTeamRsp res: 0");
    EXPECT_EQ(logged("message: Occupy " + cityName(2)), 1);
    EXPECT_EQ(client.sentCount("CSPackGuildInfoReq"), 2);
    receiveTerritory(1, 60);
    EXPECT_FALSE(client.sees("holdBt"));
    EXPECT_THAT(client.textOf("getScoreLabel"), HasSubstr("20"));
}

TEST_F(ManorWarTest, ACollectionClosesTheCityAndIsToldAlsoAfterwards) {
    receiveTerritory(1, -1);
    client.takeSent();
    // The city is held, so the tap on its fairy opens no picker. Collecting closes the city's
    // screen, and the refusal that follows is still told.
    client.run("tap CityInstanceBt2\ntap fairyBt1\ntap getRewardBt\nreceive CSGetGuildLandRewardRsp res: 4");
    EXPECT_EQ(client.sentText("CSGetGuildLandRewardReq"), "group: 1");
    EXPECT_FALSE(client.isOpen("FairySelectLayer"));
    EXPECT_FALSE(client.isOpen("ManorWarSelectLayer"));
    EXPECT_EQ(logged("message: Failed to get rewards. ret:4"), 1);
    // A reply without res counts as granted, and it is told although the city's screen is gone.
    client.run("receive CSGetGuildLandRewardRsp rewards { item_id: 416031 item_num: 5 }");
    EXPECT_EQ(logged("message: You received 5 Peak Points"), 1);
    EXPECT_EQ(client.sentCount("CSPackGuildInfoReq"), 2);
}

TEST_F(ManorWarTest, AWinSortsItsRewardsAndASecondOneReplacesThem) {
    findOpponent();
    // With the preview removed, a defeat opens no reward screen; the win below still knows the
    // opponent's name from the search.
    client.run("remove ManorWarPreopenLayer\nreceive CSPVEXRsp is_win: false");
    EXPECT_FALSE(client.isOpen("ManorWarRewardLayer"));
    // The list mixes an item for a button of its own, a repeated item for the basic rewards, an
    // entry without a number and four empty entries, which must do no harm.
    client.run(R"(receive CSPVEXRsp is_win: true reward { rewards: [{ item_id: 416016 item_num: 3 },
  { item_id: 416063 item_num: 11 }, { item_id: 416063 item_num: 12 }, { item_id: 416063 }, {}, {}, {}, {}] })");
    client.layerClose();
    EXPECT_THAT(client.textOf("WarResultLabel"), HasSubstr("defeated Korvath"));
    EXPECT_THAT(client.textOf("BasicReward2"), HasSubstr("12"));
    EXPECT_THAT(client.textOf("rewardbtn1"), HasSubstr("\"3\""));
    // The second win brings no rewards, so the old button must vanish. It reuses the screen rather
    // than adding one, and a single confirmation leaves the battle once.
    client.run("receive CSPVEXRsp is_win: true");
    EXPECT_FALSE(client.sees("rewardbtn1"));
    client.tap("confirmBtn");
    EXPECT_EQ(logged("LeaveBattle"), 1);
}
}  // namespace
