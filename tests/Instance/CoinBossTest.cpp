/*
 * Follows the coin boss from the lobby through the battle to the result. The lobby sends its
 * requests on opening and builds the rank and reward lists from the replies. In battle, notices
 * move the damage target while a timer counts down, and afterwards the result offers a factor that
 * can be raised for a price. The tests feed replies out of order, repeated or late, and check
 * which of them still change the screen.
 */
#include "Script/Common/Controls.h"
#include "Script/Instance/CoinBoss/CoinBossRankLayer.h"
#include "host/services/Constants.h"
#include "host/services/TimeManager.h"
#include "tests/ClientTest.h"

using namespace testing;

namespace {
// The lobby is open when a test begins, and its three requests are marked as answered without
// data. Tests about the result close it first.
class CoinBossTest : public ClientTest {
protected:
    CoinBossTest() { openLobby(); }

    void openLobby() {
        OpenCoinBossRankLayer();
        for (auto* request : {"CSRankRewardListReq", "CSQueryRankReq", "CSQueryPlayerRankInfoReq"})
            client.answered(request);
    }
    // Feeds the hero's own entry, with the fields a test cares about added at the end. Without a
    // rank_info the hero counts as unranked.
    void ownEntry(const std::string& fields) {
        client.run("receive CSQueryPlayerRankInfoRsp rank_name: 6 userid: 100001 name: \"Aldric\" " + fields);
    }
    // Rank 2 is sent before rank 1, so the list has to sort by rank for Wren to be in row 0.
    void players() {
        client.run(R"(receive CSQueryRankRsp rank_name: 6 rank_type: 3
                        rank_info { rank: 2 name: "Bram" score: 100 }
                        rank_info { rank: 1 name: "Wren" score: 500000000012 })");
    }
    // Counts the log lines that mention 350012, the sound expected at a new target.
    static auto sounds() {
        return std::ranges::count_if(Log::lines(), [](auto& line) { return line.find("350012") != line.npos; });
    }
};

TEST_F(CoinBossTest, TheLobbyAsksForItsRanksAndTakesTheScoresApart) {
    // The constructor has already opened the lobby, so its three requests are waiting here in the
    // order they were sent.
    EXPECT_THAT(client.takeSent(),
                ElementsAre(EndsWith("rank_name: 6 rank_type: 3 rank_start: 1 rank_size: 10"),
                            EndsWith("rank_name: 6 rank_type: 3 rank_start: 1 rank_end: 30"),
                            EndsWith("rank_name: 6 userid: 100001 reg_time: 1700000000 channel_id: 701")));
    players();
    EXPECT_FALSE(client.receive("CSQueryRankRsp", {{"rank_name", 1}, {"rank_type", 3}}));
    // A score carries the star in its last two digits and the damage above them: 500000000012
    // gives 5000000000 and star 12, and 100 gives 1 and star 0, for which no star is shown.
    EXPECT_THAT(client.textsIn("rankScrollList[0]"), IsSupersetOf({"Star 12 ", "Wren", "5000000000"}));
    EXPECT_THAT(client.textsIn("rankScrollList[1]"), AllOf(Contains("1"), Not(Contains(HasSubstr("Star")))));
}

TEST_F(CoinBossTest, TheOwnRankMarksItsRowAlsoAtTheNextOpening) {
    players();
    EXPECT_TRUE(client.sees("rankScrollList[1]/detailBtn"));
    // The hero's own row loses its detail button, even though the rows were listed before the own
    // rank was known.
    ownEntry("rank_info { rank_type: 3 rank: 2 score: 100 }");
    EXPECT_FALSE(client.sees("rankScrollList[1]/detailBtn"));
    client.tap("closeBtn");
    openLobby();
    // Only the players are sent again. Row 1 is marked all the same, so the own rank outlasts the
    // closing of the lobby.
    players();
    EXPECT_TRUE(client.sees("rankScrollList[0]/detailBtn") && !client.sees("rankScrollList[1]/detailBtn"));
}

TEST_F(CoinBossTest, RewardBandsShowTheirRanksAndTwoItems) {
    // The bands come unsorted and in each shape: without an end (11+), a span (5-10), a single
    // rank (4) and zero. Rank 1 is shown as a picture, so its number is missing from the texts,
    // and the third item, of 8, is dropped because a band has room for two.
    client.run(R"(receive CSRankRewardListRsp rank_name: 6 rank_type: 3
                    items { rank_start: 11 } items { rank_start: 5 rank_end: 10 } items { rank_start: 4 rank_end: 4 }
                    items { rank_start: 2 rank_end: 3 } items { rank_start: 0 rank_end: 0 }
                    items { rank_start: 1 rank_end: 1 items { item_id: 416001 item_num: 5000 }
                            items { item_id: 416002 item_num: 7 } items { item_id: 416002 item_num: 8 } })");
    client.tap("rankRewardBtn");
    EXPECT_THAT(client.show("rewardDetailScrollList[1]"), HasSubstr("PAY_RANK1"));
    EXPECT_THAT(client.textsIn("rewardDetailScrollList"), ElementsAre("0", "5,000", "7", "2-3", "4", "5-10", "11+"));
}

TEST_F(CoinBossTest, EnteringTakesATryButNoRank) {
    // With no attempts left the tap is answered by a message alone. One attempt is enough to
    // enter, even without a rank, and entering closes the lobby.
    ownEntry("wb_daily_times: 0");
    client.tap("enterBtn");
    EXPECT_EQ(logged("message: You have no attempts left today."), 1);
    EXPECT_EQ(client.sentCount("CSBattleCreateReq"), 0);
    ownEntry("wb_daily_times: 1");
    EXPECT_THAT(client.textOf("selfRankNum"), HasSubstr("Unranked"));
    client.tap("enterBtn");
    EXPECT_EQ(client.sent("CSBattleCreateReq").number("battle_id"), 290000);
    EXPECT_FALSE(client.isOpen("CoinBossRankLayer"));
}

TEST_F(CoinBossTest, TheDisplaySoundsAtEachNewTargetAndItsClockEndsWithTheBattle) {
    client.call("InitCoinBossRemainTimeMgr", {90});
    client.call("OnEnterCoinBossInstance");
    EXPECT_THAT(client.textOf("hurtNum"), HasSubstr("\"0/5000\""));
    // The target shown before any notice is already 5000, so this one brings nothing new and makes
    // no sound. The next raises it to 10000 and sounds once.
    client.receive("CSCBHurtNotifyRsp", {{"max_acc_hurt", 900}, {"next_target", 5000}});
    EXPECT_EQ(sounds(), 0);
    client.receive("CSCBHurtNotifyRsp", {{"max_acc_hurt", 5100}, {"next_target", 10000}});
    EXPECT_EQ(sounds(), 1);
    // 90 - 15 leaves 75 seconds, 00:01:15. The last digit is left open to allow for the tick's
    // rounding.
    client.tick(15);
    EXPECT_THAT(client.textOf("remainTime"), HasSubstr("00:01:1"));

    client.call("OnLeaveCoinBossInstance");
    EXPECT_FALSE(TimeManager::Get()->hasTimer(TIMER_COIN_BOSS_REMAIN));
    // A new target would sound during the battle, but after leaving it the count stays at 1.
    client.receive("CSCBHurtNotifyRsp", {{"next_target", 20000}});
    EXPECT_EQ(sounds(), 1);
}

TEST_F(CoinBossTest, TheResultMarksARecordAndARiseAndPulsesANewFactor) {
    // Sends a factor and looks a tenth of a second later whether the first child of its number is
    // drawn larger than normal, which means that the pulse is running.
    const auto pulses = [this](int factor) {
        client.receive("CSCBDoubleRsp", {{"factor", factor}, {"next_item_num", 5000}, {"next_cost_num", 40}});
        client.tick(0.1);
        return Controls::of("CoinBossWinLayer").nodeOf("numberIcon1").getChildren().at(0)->getScaleX() > 1;
    };
    client.tap("closeBtn");
    // Equalling the best of 5000 counts as a record, and a positive updown shows the picture
    // 497023. The second result below, 5000 against 8000 and an updown of -2, has neither.
    client.run("receive CSCBFinshBattleRsp his_max_hurt: 5000 max_acc_hurt: 5000 updown: 3 item_id: 416001");
    EXPECT_THAT(client.show(), AllOf(HasSubstr("NEWRECORD"), HasSubstr("497023")));
    EXPECT_TRUE(pulses(2));
    // The same factor again is no news, so it doesn't pulse.
    EXPECT_FALSE(pulses(2));
    EXPECT_THAT(client.textOf("againText"), HasSubstr("Get 5000 more"));
    EXPECT_THAT(client.textsIn("diaNum"), ElementsAre("40"));
    client.run("sent\ntap againBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSCBDoubleReq"));
    client.answered("CSCBDoubleReq");
    client.tap("leaveBtn");
    EXPECT_THAT(Log::lines(), Contains(HasSubstr("LeaveBattle")));
    // With the result closed there is nothing to update, and the late reply isn't taken.
    EXPECT_FALSE(client.receive("CSCBDoubleRsp", {{"factor", 2}}));

    client.run("receive CSCBFinshBattleRsp his_max_hurt: 8000 max_acc_hurt: 5000 updown: -2");
    EXPECT_THAT(client.show(), Not(AnyOf(HasSubstr("NEWRECORD"), HasSubstr("497023"))));
    // The factor is 2 once more, yet it pulses: the comparison starts afresh with each result.
    EXPECT_TRUE(pulses(2));
}

TEST_F(CoinBossTest, TheTipIsOfTheItemShownWhateverNoticeCameSince) {
    client.tap("closeBtn");
    // The second notice arrives while the first result is shown. The tip has to follow the item on
    // screen and not the latest notice.
    for (const int item : {416015, 442096}) client.receive("CSCBFinshBattleRsp", {{"item_id", item}});
    client.tap("rewardFrameBtn");
    EXPECT_THAT(client.show("tip"), HasSubstr("item 416015"));
}
}  // namespace
