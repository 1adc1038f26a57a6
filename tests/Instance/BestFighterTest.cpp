/*
 * Plays the arena from the client's side: server replies are fed in as text or fields, buttons are
 * tapped, and the controls, the requests sent and the log are read back. The battles left on the
 * HUD and the daily task counter are two views of one allowance of 15, and several tests pin down
 * when a reply moves both or just one. The others cover the rank sheet, which fetches its rows in
 * blocks, the point shop, and the battle result with its item tip.
 */
#include "Script/DailyTask/dailyTaskDataCenter.h"
#include "tests/ClientTest.h"

using namespace testing;

namespace {
class BestFighterTest : public ClientTest {
protected:
    // Each test starts with the arena's entrance shown and the rank list button on, which also
    // brings up the HUD that showsMatchesLeft reads.
    BestFighterTest() {
        client.run("call showUILayerByName enterance_bestfighter true\ncall ShowBestFighterRankListBtn true");
    }

    void joined(const std::string& fields) { client.run("receive CSPVP2JoinRsp " + fields); }
    // The quotes make this a match of the whole text: looking for "1/2" must not succeed on
    // "1/20".
    bool shows(const std::string& control, const std::string& text) {
        return client.textOf(control).find('"' + text + '"') != std::string::npos;
    }
    bool showsMatchesLeft(int matches) {
        return shows("remainText", "Battles left: " + std::to_string(matches) + "/15");
    }

    // Feeds the ranks first to last in descending order, so the sheet has to place rows by their
    // rank and not by arrival. Rank 4 bears the hero's name, the others P and their rank.
    void rows(int rankName, int rankType, int first, int last) {
        std::vector<Fields> all;
        for (int rank = last; rank >= first; --rank)
            all.push_back({{"rank", rank}, {"name", rank == 4 ? "Aldric" : "P" + std::to_string(rank)}});
        EXPECT_FALSE(
            client.receive("CSQueryRankRsp", {{"rank_name", rankName}, {"rank_type", rankType}, {"rank_info", all}}));
    }
    // Opens the sheet with rankedToday as today's count and ranks 1 to 10 loaded, which fill two
    // pages of five. Emptying the sent requests at the end lets a test see just those its own taps
    // cause.
    void openRanks(int rankedToday) {
        client.tap("MainMenu/button_ranklist");
        client.receive("CSQueryRankCountRsp", {{"rank_name", 1}, {"rank_type", 2}, {"rank_count", rankedToday}});
        rows(1, 2, 1, 10);
        client.takeSent();
    }
};

TEST_F(BestFighterTest, TheQueueCountsDownToTheLatestStartAndSharesTheDailyCounter) {
    client.tap("MainMenu/matchBtn");
    EXPECT_EQ(client.sentCount("CSPVP2JoinReq"), 1);
    // With 11 of 15 battles left, the daily counter becomes 15 - 11 = 4.
    joined("join_ret: 1 start_btl_time: ${now+30} count: 11");
    EXPECT_TRUE(showsMatchesLeft(11));
    EXPECT_EQ(getDailyTaskComplteNums(), 4);
    // The later start replaces the first: after 60 of 200 seconds about 140 are left, 00:02:20,
    // whereas a clock still bound to the first start would have run out. Only the minutes are
    // compared, which leaves room for a second's drift.
    joined("join_ret: 1 start_btl_time: ${now+200} count: 11");
    client.tick(60);
    EXPECT_THAT(client.textOf("timeNum"), HasSubstr("00:02:"));

    // The counter moves to 15 - 3 = 12 while the HUD stays at 11, so the two may differ until a
    // reply with a start time comes.
    joined("join_ret: 1 count: 3");  // without a start time only the counter follows
    EXPECT_TRUE(showsMatchesLeft(11));
    EXPECT_EQ(getDailyTaskComplteNums(), 12);
    // A join_ret of 0 with a start time updates the HUD too, and the match can no longer be
    // cancelled.
    joined("join_ret: 0 start_btl_time: ${now+5} count: 10");
    EXPECT_TRUE(showsMatchesLeft(10));
    EXPECT_THAT(client.textOf("cancelMatchBtn"), HasSubstr("disabled"));
}

TEST_F(BestFighterTest, AReplyWithoutACountLeavesTheMatchesAsTheyWere) {
    joined("join_ret: 1 start_btl_time: ${now+30} count: 11");
    // A missing count must not be read as 0, which would put the counter at 15 and the HUD at 0.
    // Both kinds of reply are tried, with and without a start time.
    for (const char* fields : {"join_ret: 2", "join_ret: 0 start_btl_time: ${now+5}"}) {
        joined(fields);
        EXPECT_EQ(getDailyTaskComplteNums(), 4) << fields;
        EXPECT_TRUE(showsMatchesLeft(11)) << fields;
    }
    // A count of 0 that is really sent does apply: 15 - 0 = 15.
    joined("join_ret: 4 count: 0");
    EXPECT_EQ(getDailyTaskComplteNums(), 15);
}

TEST_F(BestFighterTest, AByeTakesOneMatchWhateverTheCountAndHidesTheQueueUntilTheNextJoin) {
    joined("join_ret: 1 start_btl_time: ${now+30} count: 1");
    for (int bye = 0; bye < 2; ++bye) {
        // The HUD goes from 1 to 0 by itself and stays there at the second bye, ignoring the 9.
        // The daily counter does take the 9, hence 15 - 9 = 6 below.
        joined("join_ret: 3 count: 9");
        EXPECT_TRUE(showsMatchesLeft(0));
    }
    EXPECT_EQ(getDailyTaskComplteNums(), 6);
    EXPECT_FALSE(client.sees("timeText"));
    EXPECT_FALSE(client.sees("cancelMatchBtn"));
    // A join without a start time or count is enough to bring the queue's clock text back.
    joined("join_ret: 1");
    EXPECT_TRUE(client.sees("timeText"));
}

TEST_F(BestFighterTest, OutsideTheArenaAReplyOnlyHidesTheOverlaysAndCancellingDoesNothing) {
    // With the world set to none, the same kind of reply that fills the HUD elsewhere changes
    // neither the HUD nor the daily counter, and a cancel sends no request.
    client.world("entrance", "none");
    joined("join_ret: 1 start_btl_time: ${now+30} count: 2");
    EXPECT_FALSE(client.sees("remainText"));
    EXPECT_EQ(getDailyTaskComplteNums(), 0);
    client.call("CancelBestFighter");
    EXPECT_EQ(client.sentCount("CSPVP2BtlCancelReq"), 0);

    client.world("entrance", "bestFighter");
    // Back in the arena the cancel sends its request once, and both overlays and the two entrance
    // buttons go without waiting for a reply.
    client.call("CancelBestFighter");
    EXPECT_EQ(client.sentCount("CSPVP2BtlCancelReq"), 1);
    EXPECT_FALSE(client.isOpen("BestFighterQueueRemainLayer") || client.isOpen("BestFighterRemainTimeLayer"));
    EXPECT_FALSE(client.sees("matchBtn") || client.sees("button_ranklist"));
}

TEST_F(BestFighterTest, TheHudReadsTheMatchesLeftFromTheDailyCounter) {
    // 15 - 4 leaves 11. 17 played would give -2, which is shown as 0.
    for (const auto& [played, left] : {std::pair{4, 11}, {17, 0}}) {
        // Cancelling takes the HUD down, so the call below has to build it anew from the counter
        // just set.
        client.call("CancelBestFighter");
        UpdateDailyTaskComplteNums(played);
        client.call("ShowBestFighterRankListBtn", {true});
        EXPECT_TRUE(showsMatchesLeft(left)) << played;
    }
}

TEST_F(BestFighterTest, RanksAreFetchedTwoPagesAtATimeUpToTheLastPage) {
    // 23 ranks make five pages of five, the last with three rows. On the first page rank 1 has an
    // icon in place of its number, and the hero's row at rank 4 has a mark in place of its view
    // button.
    openRanks(23);
    EXPECT_TRUE(client.sees("iconPlayerRank1") && !client.sees("playerRank1"));
    EXPECT_TRUE(client.sees("iconSelfMark4") && !client.sees("viewBtn4"));
    client.tap("nextBtn");
    // The second page starts at rank 6 and comes from the ten rows already loaded, so turning to
    // it sends nothing.
    EXPECT_TRUE(shows("playerRank1", "6") && !client.sees("iconPlayerRank1"));
    EXPECT_THAT(client.takeSent(), IsEmpty());

    client.tap("nextBtn");
    EXPECT_EQ(client.sentText("CSQueryRankReq"), "rank_name: 1 rank_type: 2 rank_start: 11 rank_end: 20");
    client.tap("viewBtn1");  // its row has not come yet
    // Rows of another rank_name don't count as the awaited ones, so the sheet stays on page 2.
    rows(6, 2, 11, 20);
    EXPECT_TRUE(shows("bottomSheetText", "2/5"));
    rows(1, 2, 11, 23);
    // The taps end on page 5 and go no further. It holds ranks 21 to 23, so the third slot shows
    // P23 and the fourth is empty.
    for (int tap = 0; tap < 3; ++tap) client.tap("nextBtn");
    EXPECT_TRUE(shows("bottomSheetText", "5/5"));
    EXPECT_TRUE(shows("playerName3", "P23") && !client.sees("playerName4"));

    client.tap("weekNormalBtn");
    client.takeSent();
    client.tap("nextBtn");  // the week has no count, and so no pages
    EXPECT_TRUE(shows("bottomSheetText", "1/1"));
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(BestFighterTest, ANegativeCountHasNoPages) {
    // A count below zero is treated like none: one page is shown, and the next button neither
    // turns it nor asks for rows.
    openRanks(-20);
    client.tap("nextBtn");
    EXPECT_TRUE(shows("bottomSheetText", "1/1"));
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(BestFighterTest, ClosingForgetsTheRanksButLateRepliesStay) {
    openRanks(250);
    // 250 ranks would fill 50 pages, but the sheet stops at 20, which is the first 100 ranks.
    EXPECT_TRUE(shows("bottomSheetText", "1/20"));
    client.tap("closeBtn");
    // This reply arrives with the sheet closed. Its row is kept for the next opening, where rank 2
    // takes the second slot, and the empty first slot shows that the ten earlier rows are gone.
    rows(1, 2, 2, 2);
    client.tap("MainMenu/button_ranklist");
    EXPECT_TRUE(shows("playerName2", "P2") && !client.sees("playerName1"));
}

TEST_F(BestFighterTest, TheOwnSummaryNeedsBothPeriodsOfTheHero) {
    openRanks(5);
    const std::string reply = "receive CSQueryPlayerRankInfoRsp rank_name: 1 pvp2_daily_accu_coin: 48000 ";
    // The summary accepts a reply only with the hero's userid, 100001, and both rank types, 2 for
    // today and 3 for the week. The first two replies each lack one of these, so the score stays
    // at "-".
    const std::string today = " rank_info { rank_type: 2 rank: 4 score: 70 }", week = " rank_info { rank_type: 3 }";
    client.run(reply + "userid: 7" + today + week);
    client.run(reply + "userid: 100001" + today);
    EXPECT_TRUE(shows("todayPointNum", "-"));
    client.run(reply + "userid: 100001" + today + week);
    EXPECT_TRUE(shows("todayPointNum", "70") && shows("todayRankNum", "4") && shows("todayCoinNum", "48,000"));
}

TEST_F(BestFighterTest, TheShopChecksThePriceAndThenCountsPurchasesDown) {
    struct Case {
        int row, recipe, price, limit;
        std::string noneLeft, refusal;
    };
    client.call("OnPressPointShopBtn");
    // One item is limited by the day and the other in all, which differ in the text for none left
    // and in the refusal.
    for (const Case& one :
         {Case{14, 364, 200, 1, "Left today: 0", "You've bought all you can today. Come back tomorrow!"},
          Case{20, 370, 1000, 3, "Left in all: 0", "You can't buy this any more."}}) {
        const std::string row = "itemScrollList[" + std::to_string(one.row) + "]";
        client.swipe("itemScrollList", one.row);
        EXPECT_THAT(client.textsIn(row), Contains(std::to_string(one.price)));
        client.takeSent();
        // One point short of the price is refused before a request is sent. This happens once for
        // each row, hence the 2 messages counted after the loop.
        client.call("UpdateBestFighterPoint", {one.price - 1});
        client.tap(row + "/exchangeBtn");
        EXPECT_THAT(client.takeSent(), IsEmpty());

        client.call("UpdateBestFighterPoint", {one.price});
        EXPECT_TRUE(shows("nowPointNum", std::to_string(one.price)));
        // Taps once more than the limit allows: the requests stop at the limit and the extra tap
        // logs the refusal. The points stay at the price throughout, so it is the limit that stops
        // it.
        for (int tap = 0; tap <= one.limit; ++tap) client.tap(row + "/exchangeBtn");
        EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), one.limit);
        EXPECT_EQ(client.sent("CSEquipmentComposeReq").number("exchange_item_id"), one.recipe);
        EXPECT_THAT(client.textsIn(row), Contains(one.noneLeft));
        EXPECT_EQ(logged("message: " + one.refusal), 1);
    }
    EXPECT_EQ(logged("message: You don't have enough Champion Points!"), 2);
    client.call("ClosePointShop");
    EXPECT_FALSE(client.isOpen("BestFighterPointShopLayer"));
}

TEST_F(BestFighterTest, OnlyTheBackButtonOfAResultLeavesTheBattle) {
    // A btl_ret of 1 isn't taken as a result, while 3 and 2 both are.
    EXPECT_FALSE(client.receive("CSPVP2RewardRsp", {{"btl_ret", 1}}));
    EXPECT_TRUE(client.receive("CSPVP2RewardRsp", {{"btl_ret", 3}, {"bcoin", 12000}}));
    EXPECT_TRUE(shows("coinNum", "12,000"));
    client.tap("confirmBtn");

    client.receive("CSPVP2RewardRsp", {{"btl_ret", 2}, {"bpvp2_score", 1200}});
    // The second result comes while the first is still shown and must not overwrite its 1200
    // points.
    client.receive("CSPVP2RewardRsp", {{"btl_ret", 2}, {"bpvp2_score", 5}});
    EXPECT_TRUE(shows("commonPointNum", "1200"));
    EXPECT_FALSE(client.sees("itemBtn1") || client.sees("itemRewardText") || client.sees("winPic"));
    client.layerClose();
    // By now one result was confirmed and another closed by the broadcast, and neither has left
    // the battle.
    EXPECT_THAT(Log::lines(), Not(Contains(HasSubstr("LeaveBattle"))));

    // Seven rewards are sent and the fifth slot is read, to see that a longer list still fills its
    // slots.
    const std::vector<Fields> seven(7, {{"item_id", 416015}, {"item_num", 50}});
    client.receive("CSPVP2RewardRsp", {{"btl_ret", 2}, {"reward", Fields{{"rewards", seven}}}});
    EXPECT_THAT(client.textsIn("itemIcon5"), Contains("50"));
    client.tap("backBtn");
    EXPECT_THAT(Log::lines(), Contains(HasSubstr("LeaveBattle")));
}

TEST_F(BestFighterTest, TheTipIsOfTheItemShownWhateverResultCameSince) {
    // The first result stays on screen when the second comes, so its tip must still name 416015. A
    // tip read from the latest reply would name 442096.
    for (const std::string item : {"416015", "442096"})
        client.run("receive CSPVP2RewardRsp btl_ret: 2 reward { rewards { item_id: " + item + " item_num: 1 } }");
    client.tap("itemBtn1");
    EXPECT_THAT(client.show("tip"), HasSubstr("item 416015"));
}
}  // namespace
