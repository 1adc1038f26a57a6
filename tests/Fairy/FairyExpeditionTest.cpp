/*
 * Drives the expedition screen and its dialogs with state messages and taps, and checks the texts,
 * pictures and requests that result. The status of an expedition decides which dialog its slot
 * opens: 0 tells the opening days and hours, 1 shows the countdown, 2 claims the rewards and 3
 * picks the companions. Helpers open the screen and feed it states, and the tests go on from there
 * with taps and answers from the server.
 */
#include "Script/ChatToolLayer.h"
#include "Script/Common/Countdown.h"
#include "Script/Common/Drawing.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/TimeManager.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
class FairyExpeditionTest : public ClientTest {
protected:
    FairyExpeditionTest() {
        client.play("replies/CSFairyExpeditionBaseDataReq/five");
        client.answered("CSFairyExpeditionInfoReq");
    }

    void states(const std::string& infos) { client.run("receive CSFairyExpeditionInfoRsp " + infos); }

    // The states arrive after the screen is open, so the open screen has to take them in. takeSent
    // comes last and drops the requests made so far, so that later counts start at zero.
    void openWith(const std::string& infos) {
        client.open("FairyExpeditionLayer");
        states(infos);
        client.takeSent();
    }

    void openDialog(const std::string& fields) {
        openWith("infos {" + fields + "}");
        client.tap("expeditionInstanceBt1");
    }
};

TEST_F(FairyExpeditionTest, SlotsGoToTheFirstFiveMetAndLastUntilTheScreenCloses) {
    states("infos {exp_id: 4 status: 3}");
    // Expedition 4 was met first and holds slot 1; 1, 2, 3 and 5 follow in slots 2 to 5, and 9
    // finds none left. On reopening, the slots are dealt anew and 4 is found in slot 4.
    openWith("infos: [{exp_id: 1 status: 0}, {exp_id: 2 status: 2}, {exp_id: 3}, {exp_id: 5}, {exp_id: 9 status: 3}]");
    const std::string fourth = client.textOf("expeditionInstanceNameLabel1");
    EXPECT_THAT(client.textOf("expeditionInstanceBt1"), HasSubstr("(tip)"));
    EXPECT_THAT(client.textOf("expeditionInstanceBt2"), Not(HasSubstr("(tip)")));
    EXPECT_EQ(client.colorOf("expeditionInstanceNameLabel2"), kGrey);
    EXPECT_TRUE(client.sees("expeditionInstanceCountComplete3"));
    EXPECT_FALSE(client.sees("expeditionInstanceCountComplete1"));
    EXPECT_EQ(logged("expeditionInfo is nil "), 0);

    client.tap("closeBt");
    openWith("");
    EXPECT_EQ(client.textOf("expeditionInstanceNameLabel4"), fourth);
}

TEST_F(FairyExpeditionTest, ACountdownThatEndsAsksTheServerAndOneThatIsClosedDoesNot) {
    const int idle = TimeManager::Get()->countdownCount();
    openDialog("exp_id: 1 status: 1 time: ${now+5}");
    client.tick(2);
    EXPECT_THAT(client.textsIn("timeLabel"), ElementsAre(durationText(3)));
    EXPECT_THAT(client.textsIn("expeditionInstanceCountLabel1"), ElementsAre(durationText(3)));
    // Seven seconds have now passed on a countdown of five. Dialog and slot both showed it, yet
    // only one request goes out, and the dialog keeps the text for one second, not zero.
    client.tick(5);
    EXPECT_EQ(client.sentCount("CSFairyExpeditionInfoReq"), 1);
    EXPECT_THAT(client.textsIn("timeLabel"), ElementsAre(durationText(1)));

    states("infos {exp_id: 1 status: 1 time: ${now+50}}");
    client.layerClose();
    EXPECT_FALSE(client.isOpen("FairyExpeditionLayer"));
    EXPECT_TRUE(client.isOpen("FairyExpeditionCountDownLayer"));
    // The dialog is still open, but closing the screen has taken away the countdown restarted
    // above, so none is left to send a request.
    EXPECT_EQ(TimeManager::Get()->countdownCount(), idle);
}

TEST_F(FairyExpeditionTest, HelpOpensOverTheScreenAndBringsTheChatBack) {
    openWith("");
    SetChatBar(false, -1);
    client.tap("helpBt");
    EXPECT_TRUE(client.isOpen("HelpUILayer"));
    EXPECT_TRUE(client.isOpen("FairyExpeditionLayer"));
    EXPECT_TRUE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
}

TEST_F(FairyExpeditionTest, ThePreopenDialogTellsDaysAndHours) {
    openDialog("exp_id: 5 status: 0");
    EXPECT_THAT(client.textsIn("openTimeLabel"), ElementsAre("Opens on: Saturday, Sunday"));
    EXPECT_THAT(client.textOf("timePic1"), HasSubstr("NUMBER_1"));
    EXPECT_THAT(client.textOf("timePic2"), HasSubstr("NUMBER_2"));
    EXPECT_THAT(client.textOf("positivePic"), HasSubstr("SOIL"));
}

TEST_F(FairyExpeditionTest, ADurationBeyondTwoDigitsShowsTheHighestThatFits) {
    // 360000 seconds are 100 hours, one more than two digits can show, so the pictures stay at 99.
    client.run("receive CSFairyExpeditionBaseDataRsp expeditions {Expedition_ID: 1 Expedition_duration: 360000}");
    openDialog("exp_id: 1 status: 0");
    EXPECT_THAT(client.textOf("timePic1"), HasSubstr("NUMBER_9"));
    EXPECT_THAT(client.textOf("timePic2"), HasSubstr("NUMBER_9"));
}

TEST_F(FairyExpeditionTest, AnOpenDialogActsForTheExpeditionThatItShows) {
    openWith("infos: [{exp_id: 3 status: 3}, {exp_id: 4 status: 3}]");
    // Slot 2 belongs to expedition 4; tapping it must not redirect the dialog that was opened for
    // 3.
    client.run("tap expeditionInstanceBt1\ntap expeditionInstanceBt2\ntap autoSelectBt");
    EXPECT_EQ(client.sent("CSAllFairyExpeditionReq").number("expedition_id"), 3);
}

TEST_F(FairyExpeditionTest, TheRewardDialogClaimsOnOpeningAndAsksForStatesOnClosing) {
    openDialog("exp_id: 2 status: 2");
    EXPECT_EQ(client.sent("CSGetFairyExpeditionRewardReq").number("expedition_id"), 2);
    // A refusal for this expedition and an answer for another one must both leave the dialog
    // unfilled.
    for (const char* ignored : {"res: 1 expedition_id: 2", "expedition_id: 3"})
        client.run(std::string("receive CSGetFairyExpeditionRewardRsp ") + ignored);
    EXPECT_FALSE(client.sees("noRewardLabel"));

    client.run("receive CSGetFairyExpeditionRewardRsp expedition_id: 2 rewards {item_id: 416001 item_num: 70}");
    EXPECT_THAT(client.textsIn("basicRewardNum1"), ElementsAre("70"));
    EXPECT_TRUE(client.sees("noRewardLabel"));

    // Additional rewards take their places in the order of arrival, 416002 first and 416020
    // fourth; the fifth must not displace them.
    std::vector<Fields> five;
    for (int id : {416002, 416018, 416019, 416020, 442071}) five.push_back({{"item_id", id}, {"item_num", 2}});
    client.receive("CSGetFairyExpeditionRewardRsp", {{"expedition_id", 2}, {"rewards", five}});
    EXPECT_THAT(client.textOf("addRewardIcon1"), HasSubstr("416002"));
    EXPECT_THAT(client.textOf("addRewardIcon4"), HasSubstr("416020"));
    client.tap("closeBt");
    EXPECT_EQ(client.sentCount("CSFairyExpeditionInfoReq"), 1);
}

TEST_F(FairyExpeditionTest, ThePreviewFollowsTheChoice) {
    giveFairys(client, {{.pos = 100, .id = 2074, .grade = 2}, {.pos = 101, .id = 2074, .grade = 3}});
    openDialog("exp_id: 2 status: 3 extra {id: 2074 val: 3}");
    EXPECT_THAT(client.textsIn("basicRewardNum2"), ElementsAre("40"));
    EXPECT_FALSE(client.sees("addRewardBt4"));

    // The condition asks for 2074 at grade 3. The companion at 100 has grade 2, so it raises the
    // amount from 40 to 60 without meeting the condition. The answer for expedition 3 is ignored;
    // otherwise the companion at 101 would count as chosen.
    client.run("receive CSAllFairyExpeditionRsp expedition_id: 2 poss: [100]");
    client.run("receive CSAllFairyExpeditionRsp expedition_id: 3 poss: [101]");
    EXPECT_THAT(client.textsIn("basicRewardNum2"), ElementsAre("60"));
    EXPECT_EQ(client.colorOf("conditionName1"), kGrey);
    EXPECT_THAT(client.textOf("addRewardIcon1"), HasSubstr("grey"));

    client.run("receive CSAllFairyExpeditionRsp expedition_id: 2 poss: [101]");
    EXPECT_THAT(client.textsIn("fairyBt1"), ElementsAre("+3"));
    EXPECT_EQ(client.colorOf("conditionName1"), kGreen);
    EXPECT_THAT(client.textOf("addRewardIcon1"), Not(HasSubstr("grey")));
    EXPECT_THAT(client.textOf("addRewardIcon2"), HasSubstr("grey"));  // it has no condition
}

TEST_F(FairyExpeditionTest, OnlyAnAcceptedStartClosesTheDialog) {
    giveFairys(client, {{.pos = 100, .id = 2083}, {.pos = 101, .id = 2081}});
    openDialog("exp_id: 3 status: 3");
    client.tap("confirmBt");
    EXPECT_EQ(client.sentCount("CSFairyExpeditionStartReq"), 0);

    client.run("tap fairyBt7\ntick 1.3\ntap FairySelect_1\ntap FairySelect_2\ntap chooseBt\ntap confirmBt");
    EXPECT_EQ(client.sent("CSFairyExpeditionStartReq").number("expedition_id"), 3);
    EXPECT_THAT(client.sent("CSFairyExpeditionStartReq").numbers("fairy_poss"),
                testing::UnorderedElementsAre(100, 101));
    // Closing takes both res 0 and the id of the expedition shown; each of these two answers has
    // one of them wrong.
    client.run("receive CSFairyExpeditionStartRsp expedition_id: 3 res: 1");
    client.run("receive CSFairyExpeditionStartRsp expedition_id: 4 res: 0");
    EXPECT_TRUE(client.isOpen("FairyExpeditionSelectLayer"));
    client.run("receive CSFairyExpeditionStartRsp expedition_id: 3 res: 0");
    EXPECT_FALSE(client.isOpen("FairyExpeditionSelectLayer"));
    EXPECT_EQ(client.sentCount("CSFairyExpeditionInfoReq"), 0);
}

TEST_F(SampleGameTest, AFairyExpeditionRunsOutPaysAndOpensAgain) {
    client.open("FairyExpeditionLayer");
    // Lets the running expedition end. The first tap then opens the reward dialog, which claims on
    // opening, and after closeBt the same slot opens the selection.
    client.tick(1501);
    client.run("tap expeditionInstanceBt1\ntap closeBt\ntap expeditionInstanceBt1");
    EXPECT_TRUE(client.isOpen("FairyExpeditionSelectLayer"));
}
}  // namespace
