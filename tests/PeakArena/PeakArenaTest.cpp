/*
 * Plays the peak arena through the client's screens, from the ranking hub through defence,
 * preparation and results to the rewards and the mall. A test taps and drags by control name,
 * hands in server replies, and checks what is shown, sent or logged. The helpers build on each
 * other: openHub opens the ranking and answers with a list and a defence, and openPreparation goes
 * on from there to a challenge. The troops in those replies point to the companions that the
 * constructor puts at places 100 to 104.
 */
#include "Script/PeakArena/ChallengeList.h"
#include "Script/PeakArena/PeakArenaMgr.h"
#include "Script/PeakArena/PeakArenaRankLayer.h"
#include "host/services/Constants.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"
#include "tests/OwnFiles.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsSupersetOf;
using testing::Not;

namespace {
constexpr int kWater = 2081, kFire = 2082, kFire2 = 2087, kFire3 = 2106;

// Places 100 and 103 hold the same id, which makes the refused double in the defence possible.
// Grade 2 at 100 is the +2 seen in the preparation, and the evolved companion at 101 is the one
// whose icon text changes in the defence.
class PeakArenaTest : public ClientTest {
protected:
    PeakArenaTest() {
        giveFairys(client, {{.pos = 100, .id = kFire, .grade = 2},
                            {.pos = 101, .id = kFire2, .evolve = 4001},
                            {.pos = 102, .id = kFire3},
                            {.pos = 103, .id = kFire},
                            {.pos = 104, .id = kWater}});
    }

    void openHub(int ownRank, const std::vector<int>& ranks, std::optional<Point> offset = {}) {
        openPeakArenaRankLayer(offset);
        std::vector<Fields> infos;
        for (int rank : ranks)
            infos.push_back(
                {{"userid", rank}, {"reg_time", 7}, {"channel_id", 9}, {"name", "Rival"}, {"rank", rank}, {"type", 1}});
        // Two entries are strays: place 999 holds no companion, and there is no troop 8. Neither
        // may turn up in what is saved.
        const std::vector<Fields> defence{
            {{"gno", 0}, {"fairy_id", std::vector{kFire, 0, kFire2, kFire3}}, {"pos", std::vector{100, 0, 101, 102}}},
            {{"gno", 1}, {"fairy_id", std::vector{kFire, kWater}}, {"pos", std::vector{103, 999}}},
            {{"gno", 8}, {"fairy_id", std::vector{kFire}}}};
        client.receive("CSTopPVAIListRsp", {{"rank", ownRank}, {"infos", infos}, {"fairys", defence}});
    }

    // The info reply brings the opponent, the group reply the player's own troops. The opponent's
    // first troop has five entries for four slots, an unknown id 7 among them. The opponent gets
    // no second or third troop, the player no third.
    void openPreparation() {
        openHub(3, {1});
        client.run(R"(tap challengeBtn
receive CSTopPVAIInfoRsp fairys { gno: 0 fairy_id: [2081, 2086, 2097, 7, 2082] fairy_grade: [3, 0] }
receive CSTopPVAIGroupRsp fairys { gno: 0 pos: [100, 101, 102, 0] } fairys { gno: 1 pos: [103, 104] })");
    }

    // Picks the troop by its place in the message, which matches gno as long as the request lists
    // the troops from 0 up.
    std::vector<int64_t> sentTroop(const std::string& request, int gno, const FieldName& field) {
        return client.sent(request).messages("fairys")[gno].numbers(field);
    }
    OwnTroops& troops() { return PeakArenaMgr::Get().OwntroopFairyTable; }
};

TEST_F(PeakArenaTest, TheOwnRowIsAddedOnlyWhereTheServerLeavesItOut) {
    // Rows are sorted by rank: 6, 7, the own 12, 13. Rank 7 is 5 places above the own one and can
    // be challenged; rank 6 is 6 places above and can just be viewed.
    openHub(12, {13, 7, 6});
    EXPECT_THAT(client.textsIn("CHALLENGE_LIST[0]"), ElementsAre("Rival", "--", "6", "View"));
    EXPECT_THAT(client.textsIn("CHALLENGE_LIST[1]"), Contains("Challenge"));
    EXPECT_THAT(client.textsIn("CHALLENGE_LIST[2]"), IsSupersetOf({"Aldric", "12"}));
    EXPECT_FALSE(client.sees("CHALLENGE_LIST[2]/challengeBtn"));
    EXPECT_THAT(client.textsIn("CHALLENGE_LIST[3]"), Contains("Challenge"));
    openHub(1, {});
    EXPECT_THAT(client.textsIn("CHALLENGE_LIST"), Contains("Aldric"));
    // The own rank 5 is missing from this list too, yet no row is added, unlike rank 1 with an
    // empty list above. A missing rank alone does not decide it.
    openHub(5, {1, 9});
    EXPECT_THAT(client.textsIn("CHALLENGE_LIST"), Not(Contains("Aldric")));
    // Distance closes a row inside the top ten: rank 10 is closed to rank 50, while rank 11 is
    // open to it.
    EXPECT_TRUE(isViewOnly(10, 50));
    EXPECT_FALSE(isViewOnly(11, 50));
    // The distance between INT_MIN and 1 does not fit an int.
    EXPECT_FALSE(isViewOnly(1, INT_MIN));
}

TEST_F(PeakArenaTest, TheListOpensAtTheOwnRowOrWhereThePlayerLeftIt) {
    const std::vector ranks{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 48, 49};
    openHub(50, ranks);
    EXPECT_THAT(client.show("CHALLENGE_LIST[0]"), HasSubstr("out of view"));
    EXPECT_THAT(client.show("CHALLENGE_LIST[12]"), Not(HasSubstr("out of view")));
    client.tap("CHALLENGE_LIST[0]/challengeBtn");
    EXPECT_FALSE(client.isOpen("OtherPlayerEquipLayer"));
    openHub(50, ranks, Point{0, 0});
    EXPECT_THAT(client.show("CHALLENGE_LIST[0]"), Not(HasSubstr("out of view")));
}

TEST_F(PeakArenaTest, ViewingAPlayerLeadsBackToTheSamePlaceInTheList) {
    std::vector<Fields> infos;
    for (int rank = 1; rank <= 10; ++rank)
        infos.push_back({{"userid", rank}, {"reg_time", 7}, {"channel_id", 9}, {"rank", rank}, {"type", 1}});
    const Fields ladder{{"rank", 50}, {"infos", infos}};
    openPeakArenaRankLayer();
    client.receive("CSTopPVAIListRsp", ladder);
    client.run("swipe CHALLENGE_LIST 0\ntap CHALLENGE_LIST[0]/challengeBtn");
    EXPECT_EQ(client.sentCount("CSTopPVAIInfoReq"), 0);
    for (const char* request : {"CSGetUserItemReq", "CSGetUserAttributesReq", "CSGetUserInfoReq"})
        client.answered(request);
    // Closing the other player's screen opens the hub afresh, with a second list request. Without
    // the kept offset the list would open at the own rank 50, and row 0 would be out of view.
    client.tap("otherPlayerEquipUI/closeBt");
    EXPECT_EQ(client.sentCount("CSTopPVAIListReq"), 2);
    client.receive("CSTopPVAIListRsp", ladder);
    EXPECT_THAT(client.show("CHALLENGE_LIST[0]"), Not(HasSubstr("out of view")));
}

TEST_F(PeakArenaTest, AChallengeNeedsAFightLeftAndSurvivesAStrayGroupReply) {
    openHub(3, {1, 2});
    // Seven fights out of five must read as 0 left, not as -2.
    for (int fought : {5, 7}) {
        client.hero("m_pvaitopFightTimes", fought);
        EXPECT_THAT(client.textOf("fightTimesLabel"), HasSubstr("Battles left: 0/5"));
        client.tap("challengeBtn");
    }
    EXPECT_EQ(logged("message: You have no attempts left today."), 2);
    client.receive("CSTopPVAIGroupRsp", {});
    EXPECT_FALSE(client.isOpen("PeakArenaFightPrepare"));

    client.hero("m_pvaitopFightTimes", 4);
    client.tap("CHALLENGE_LIST[1]/challengeBtn");
    EXPECT_EQ(client.sentText("CSTopPVAIInfoReq"), "userid: 2 reg_tm: 7 channel_id: 9");
    client.run("receive CSTopPVAIInfoRsp res: 0\nreceive CSTopPVAIGroupRsp");
    EXPECT_TRUE(client.isOpen("PeakArenaFightPrepare"));
    EXPECT_FALSE(client.isOpen("PeakArenaRankLayer"));
}

TEST_F(PeakArenaTest, ALostConnectionSparesTheHubWhileItIsCurrent) {
    openHub(3, {1});
    client.run("current PeakArenaRankLayer\nevent GM_NETWORK_DISCONNCT");
    EXPECT_TRUE(client.isOpen("PeakArenaRankLayer"));
    openHub(3, {1});
    client.run("event GM_NETWORK_DISCONNCT");
    EXPECT_FALSE(client.isOpen("PeakArenaRankLayer"));
    openHub(3, {1});
    client.layerClose();
    EXPECT_FALSE(client.isOpen("PeakArenaRankLayer"));
}

TEST_F(PeakArenaTest, TheDefenceIsDraggedWithoutDoublesAndSavedAtOnce) {
    openHub(3, {1});
    client.tap("BUTTON_ADJUST");
    const std::string plain = client.textOf("BUTTON_TROOP1_ICON3");
    // Place 103 holds the id that place 100 already gives to troop 1, so the drop is refused.
    client.drag("BUTTON_TROOP2_ICON1", "BUTTON_TROOP1_ICON2");
    EXPECT_EQ(logged("message: A troop can't hold the same Fae twice!"), 1);
    EXPECT_NE(client.textOf("BUTTON_TROOP1_ICON3"), plain) << "evolved from the first change on";
    client.drag("BUTTON_TROOP1_ICON4", "BUTTON_TROOP3_ICON2");
    client.run("call ExchangePVPTopCamp 11 15\ncall ExchangePVPTopCamp -3 41\ntap BUTTON_SAVE");
    EXPECT_FALSE(client.isOpen("PeakArenaDefenceCamp"));
    EXPECT_THAT(sentTroop("CSTopPVAISetDefReq", 0, "pos"), ElementsAre(100, 0, 101, 0));
    EXPECT_THAT(sentTroop("CSTopPVAISetDefReq", 1, "pos"), ElementsAre(103, 0, 0, 0)) << "999 holds no companion";
    EXPECT_THAT(sentTroop("CSTopPVAISetDefReq", 2, "fairy_id"), ElementsAre(0, kFire3, 0, 0));
    // The request is handed back as the server's confirmation. The hub must then show the new
    // defence, with 102 moved from troop 1 to troop 3.
    client.receive("CSTopPVAISetDefRsp", client.sent("CSTopPVAISetDefReq").fields());
    EXPECT_THAT(client.textOf("troop3_icon2"), HasSubstr("icon "));
    EXPECT_THAT(client.textOf("troop1_icon4"), Not(HasSubstr("icon ")));
}

TEST_F(PeakArenaTest, ThePickerPacksATroopAndLeavesOutTheOtherTwo) {
    openHub(3, {1});
    client.run("tap BUTTON_ADJUST\ntap TROOP1_BUTTON_SELECT_FAIRY\ntick 1.3");
    // Five companions less 103, which stands in troop 2, leave four to choose from. Adding the
    // fourth, 104, also closes the gap: 100, 0, 101, 102 becomes 100, 101, 102, 104.
    EXPECT_FALSE(client.sees("FairySelect_5"));
    client.run("tap FairySelect_4\ntap chooseBt\ntap BUTTON_SAVE");
    EXPECT_THAT(sentTroop("CSTopPVAISetDefReq", 0, "pos"), ElementsAre(100, 101, 102, 104));
}

TEST_F(PeakArenaTest, AChoiceGoesToTheTroopThatThePickerWasOpenedFor) {
    openPreparation();
    // The tap on the first entry takes 101 out of troop 1. Switching to troop 2 while the picker
    // is open must not redirect the choice.
    client.run("tap BUTTON_FAIRY_SELECT\ntick 1.3\ntap FairySelect_1\ntap btn_click2\ntap chooseBt");
    EXPECT_THAT(troops()[0], ElementsAre(100, 102, 0, 0));
    EXPECT_THAT(troops()[1], ElementsAre(103, 104, 0, 0));
}

TEST_F(PeakArenaTest, ThePreparationComparesTheOpponentFirstAndSwapsWholeTroops) {
    openPreparation();
    EXPECT_THAT(client.textOf("enemy_grade_1_1"), HasSubstr("+3"));
    EXPECT_THAT(client.textOf("own_grade_1_1"), HasSubstr("+2"));
    EXPECT_THAT(client.textOf("restrictPic1"), HasSubstr("DARE_KEZHI"));
    // A second tap on the same button takes the first one back, so the last two taps swap troop 1
    // with the empty troop 3.
    client.run("tap BUTTON_REPLACE2\ntap BUTTON_REPLACE2\ntap BUTTON_REPLACE1\ntap BUTTON_REPLACE3");
    EXPECT_THAT(troops()[2], ElementsAre(100, 101, 102, 0));
    EXPECT_THAT(client.textOf("restrictPic3"), HasSubstr("DARE_BEIKEZHI"));
    // The reply names two slots, and 102 stays in the third: 0, 100, 102, 0. Tapping an icon of
    // troop 3 makes it the troop that the picker works on, and the choice packs it to 100, 102, 0,
    // 0.
    client.run("tap BUTTON_RECOMMEND\nreceive CSTopPVAIGroupRsp fairys { gno: 2 pos: [0, 100] }");
    client.run("tap btn_troop3_icon4\ntap BUTTON_FAIRY_SELECT\ntick 1.3\ntap chooseBt");
    EXPECT_THAT(troops()[2], ElementsAre(100, 102, 0, 0));
    client.drag("btn_troop2_icon2", "btn_troop1_icon4");
    EXPECT_THAT(troops()[0], ElementsAre(0, 0, 0, 104));
}

TEST_F(PeakArenaTest, AnEmptySlotIsAskedAboutAndOnlyClosingTellsTheServer) {
    openPreparation();
    client.run("tap BUTTON_FIGHT\ntap no");
    EXPECT_EQ(PeakArenaMgr::Get().enemyName, "Rival");
    EXPECT_EQ(client.sentCount("CSTopPVAIStartReq"), 0);
    client.run("tap BUTTON_FIGHT\ntap yes");
    EXPECT_THAT(sentTroop("CSTopPVAIStartReq", 1, "fairy_id"), ElementsAre(kFire, kWater, 0, 0));
    EXPECT_EQ(logged("sendPvAITop 1 7 9"), 1);
    EXPECT_EQ(client.sentCount("CSTopPVAICloseReq"), 0);
    client.run("event GM_NETWORK_DISCONNCT");
    EXPECT_EQ(client.sentCount("CSTopPVAICloseReq"), 1);
}

TEST_F(PeakArenaTest, ARoundResultAsksForTheNextRoundOnceAfterFiveSeconds) {
    PeakArenaMgr::Init();
    // The wait counts from the second result. Five seconds from the first would end 2 seconds
    // after the second, yet at 4.5 nothing has been sent, and the remaining half second is shown
    // as 1.
    client.run("receive CSTopPVAIFinishRsp cur_turn: 99\ntick 3\nreceive CSTopPVAIFinishRsp cur_turn: 2 res: [0, 1]");
    client.layerClose();
    EXPECT_TRUE(client.sees("oncewin"));
    client.tick(4.5);
    EXPECT_THAT(client.textOf("auto_next_text"), HasSubstr("begins in 1"));
    EXPECT_EQ(client.sentCount("CSTopPVAIReadyReq"), 0);
    client.tick(10);
    EXPECT_EQ(client.sentCount("CSTopPVAIReadyReq"), 1);
    EXPECT_EQ(logged("AddIndexLayerToMainScene 101"), 1);
    EXPECT_TRUE(client.isOpen("PeakArenaAccounts"));
}

TEST_F(PeakArenaTest, TheFinalResultShowsTheRoundsAndTheRankAndLeadsToTown) {
    PeakArenaMgr::Init();
    // Two rounds were played, so the third has neither picture. An unchanged rank shows
    // rankLabel4; the rise from 40 to 35 further down shows rankLabel3 with the new rank. The
    // fourth entry of that later result belongs to no round on the screen.
    client.run("receive CSTopPVAIFinishRsp iswin: 2 res: [0, 0] prank: 40 crank: 40");
    for (const char* shown : {"oncelose", "losepic2", "rankLabel4"}) EXPECT_TRUE(client.sees(shown)) << shown;
    for (const char* hidden : {"oncewin", "winpic3", "losepic3", "rankLabel2"})
        EXPECT_FALSE(client.sees(hidden)) << hidden;
    client.run("receive CSTopPVAIFinishRsp iswin: 1 res: [1, 0, 1, 1] prank: 40 crank: 35");
    client.layerClose();
    EXPECT_TRUE(client.sees("winpic3"));
    EXPECT_THAT(client.textOf("rankLabel3"), HasSubstr("35"));
    client.tap("return_town_btn");
    EXPECT_EQ(logged("LeaveBattle"), 1);
    EXPECT_EQ(logged("AddIndexLayerToMainScene 100"), 1);
}

TEST_F(PeakArenaTest, RankRewardsAreSortedAndOtherRankingsLeftAlone) {
    openHub(3, {1});
    // The ranges arrive unsorted. One without an end reads 501+, and one with equal ends reads as
    // a single number. The fifth item of the first range is not shown.
    client.run(R"(tap BUTTON_REWARD
receive CSRankRewardListRsp rank_name: 7 rank_type: 3
  items { rank_start: 501 } items { rank_start: 4 rank_end: 4 } items { rank_start: 2 rank_end: 3 }
  items { rank_start: 1 rank_end: 1 items: [{ item_id: 416031 }, {}, {}, {}, { item_id: 416001 }] })");
    EXPECT_FALSE(client.receive("CSRankRewardListRsp", {{"rank_name", 6}, {"rank_type", 3}}));
    EXPECT_THAT(client.show("CONTENT_LIST[0]"), HasSubstr("PAY_RANK1"));
    EXPECT_FALSE(client.sees("reward5"));
    EXPECT_THAT(client.textsIn("CONTENT_LIST[1]"), ElementsAre("2-3"));
    EXPECT_THAT(client.textsIn("CONTENT_LIST[2]"), ElementsAre("4"));
    EXPECT_THAT(client.textsIn("CONTENT_LIST[3]"), ElementsAre("501+"));
}

TEST_F(PeakArenaTest, TheMallChecksTheBalanceThenTheLimit) {
    openHub(3, {1});
    // Two offers make a row, so the third, 302, is the first of row 1. Its count is kept 52 past
    // the first key, and one use of three leaves 2.
    client.call("UpdateExchangeTimes", {PB_ATTR_EXCHANGE_TIMES_BEGIN + 302 - 250, 1});  // one use of the third offer
    client.run("hero m_pvaitopCoin 249\ntap BUTTON_MALL");
    EXPECT_THAT(client.textsIn("contentScrollList[1]"), Contains("Left today: 2"));
    client.tap("contentScrollList[1]/exchangeBtn1");
    EXPECT_EQ(logged("message: You don't have enough Peak Points!"), 1);
    client.hero("m_pvaitopCoin", 250);
    for (int tap = 0; tap < 3; ++tap) client.tap("contentScrollList[1]/exchangeBtn1");
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 2);
    EXPECT_EQ(client.sentText("CSEquipmentComposeReq"), "exchange_item_id: 302");
    EXPECT_EQ(logged("message: You've bought all you can today. Come back tomorrow!"), 1);
    client.run("tap closeBtn");
    client.call("UpdateExchangeTimes", {PB_ATTR_EXCHANGE_TIMES_BEGIN + 302 - 250, 4});  // more than its limit
    client.run("tap BUTTON_MALL\ntap contentScrollList[1]/exchangeBtn1");
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 2);
    client.run("hero m_pvaitopCoin 999999\ntap contentScrollList[11]/exchangeBtn1");  // out of view
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 2);
    client.tap("contentScrollList[1]/exchangeBtn2");
    EXPECT_EQ(client.sentText("CSEquipmentComposeReq"), "exchange_item_id: 303");
    client.run("swipe contentScrollList end\ntap contentScrollList[11]/goods1");
    EXPECT_TRUE(client.sees("tipRight")) << "a companion's details";
    client.run("event GM_NETWORK_DISCONNCT");
    EXPECT_TRUE(client.isOpen("PeakArenaMall"));
}

TEST_F(PeakArenaTest, AnOfferWithoutAnIconEndsItsRowOnly) {
    OwnFiles files;
    // Must come before writeTable, which loads the module at once, and the screens need the
    // shipped files besides this one.
    files.fallBackOnShipped();
    // Item 7 has no icon, and offer 301 beside it goes as well, so row 0 is empty. Row 1 still
    // shows offer 302 with its price of 30.
    files.writeTable(
        "ExchangeItem",
        "id\tFromItems\tToItems\tType\tType1\tLevel\tRestriction\tLifelong_Restriction\tVip_Look\tVip_Exercise\n"
        "300\t416031/10\t7/1\t23\n301\t416031/20\t416016/1\t23\n302\t416031/30\t416016/1\t23\n",
        "ExchangeItems/goods");
    openHub(3, {1});
    client.tap("BUTTON_MALL");
    EXPECT_THAT(client.textsIn("contentScrollList[0]"), ElementsAre());
    EXPECT_THAT(client.textsIn("contentScrollList[1]"), Contains("30"));
}
}  // namespace
