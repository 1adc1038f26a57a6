/*
 * Plays the daily task screen against the sample game, which answers the requests, and checks the
 * buttons on offer, the labels and the requests sent. The selected task's state decides which
 * buttons show: an offered task can be accepted, a running one finished for gems or given up, and
 * a finished one claimed. Paid actions first open a dialog, and their request goes out on its yes.
 */
#include "Script/Common/Controls.h"
#include "host/services/Events.h"
#include "tests/ClientTest.h"
#include "tests/labelText.h"

namespace {
using namespace testing;

class DailyTaskScreenTest : public SampleGameTest {
protected:
    // Each test therefore starts with the screen already open.
    DailyTaskScreenTest() { client.call("DailyTaskLayer.CreateLayer"); }
    std::vector<std::string> offered() const {
        std::vector<std::string> shown;
        // The result follows the order of this list and not the layout, so ElementsAre must name
        // the buttons in the same order.
        for (const char* name : {"acceptAndRewardBtn", "completeRightNowBtn", "giveUpBtn", "freshBtn", "fullStarBtn"})
            if (client.sees(name)) shown.push_back(name);
        return shown;
    }
};
}  // namespace

TEST_F(DailyTaskScreenTest, ATaskIsAcceptedFinishedForDiamondsAndClaimed) {
    EXPECT_THAT(offered(), ElementsAre("acceptAndRewardBtn", "freshBtn", "fullStarBtn"));
    EXPECT_FALSE(client.sees("taskMedalPic"));
    client.tap("acceptAndRewardBtn");
    EXPECT_THAT(offered(), ElementsAre("completeRightNowBtn", "giveUpBtn"));
    EXPECT_THAT(client.textsIn("leftScrollList[0]"), Contains(EndsWith("(Accepted)")));
    client.run("tap completeRightNowBtn\ntap yes");
    // The accept button serves for claiming too; its label tells the two uses apart.
    EXPECT_EQ(labelText(client, "taskAccpetAndRewardBtnLabel"), "Claim Reward");
    client.tap("acceptAndRewardBtn");
    EXPECT_EQ(labelText(client, "TaskCompelteTimesLabel"), "Tasks done (1/10)");
    EXPECT_EQ(labelText(client, "coinLabel"), "1,259,680");
    client.run("tap fullStarBtn\ntap yes");
    EXPECT_EQ(labelText(client, "taskMedalNumLabel"), "2");
}

TEST_F(DailyTaskScreenTest, EachPaidActionAsksWithItsOwnPriceAndBuysWhatItAskedAbout) {
    const struct {
        const char *taps, *question, *request;
    } cases[] = {
        {"tap freshBtn", "New tasks will cost 10 Gems", "id: 20100"},
        {"tap fullStarBtn", "New tasks with five stars will cost 50 Gems", "id: 20200"},
        {"tap acceptAndRewardBtn\ntap completeRightNowBtn", "Finishing this task now will cost 20 Gems", "id: 20201"}};
    for (const auto& [taps, question, request] : cases) {
        // Empties the record, so that the zero below covers this case's taps alone and proves that
        // asking does not yet send the purchase.
        client.takeSent();
        client.run(taps);
        EXPECT_EQ(logged(std::string("dialog: ") + question), 1) << question;
        EXPECT_EQ(client.sentCount("CSExchangeParameterReq"), 0);
        client.tap("yes");
        EXPECT_THAT(client.sentText("CSExchangeParameterReq"), StartsWith(request));
    }
}

TEST_F(DailyTaskScreenTest, ARunningTaskBlocksTheOthersAndIsSelectedWhenTheListComes) {
    // Accepts the third task and then selects the first. The accept button still shows there, but
    // the tap below gives a message and the count of accept requests stays at one.
    client.run("tap leftScrollList[2]\ntap acceptAndRewardBtn\ntap leftScrollList[0]");
    EXPECT_THAT(offered(), ElementsAre("acceptAndRewardBtn"));
    client.tap("acceptAndRewardBtn");
    EXPECT_EQ(client.sentCount("CSAcceptDailyTaskReq"), 1);
    EXPECT_EQ(client.sentText("CSAcceptDailyTaskReq"), "task: 4053");
    EXPECT_THAT(Log::lines(), Contains(StartsWith("message: Finish the task")));
    // The reopened screen selects the running task by itself, and progress for 4999, an id the
    // store does not hold, must leave its (0/3) alone.
    client.run("tap closeBtn\ncall DailyTaskLayer.CreateLayer\ncall DailyTaskUpdateOneTask 4999 1");
    EXPECT_THAT(labelText(client, "taskConditionLabel"), EndsWith("(0/3)"));
    client.tap("giveUpBtn");
    EXPECT_THAT(offered(), Contains("freshBtn"));
}

TEST_F(DailyTaskScreenTest, AtTheDaysLimitNothingIsOfferedAndTheHudButtonGoes) {
    // Ten is the day's limit, as in the label (1/10). Task progress that arrives afterwards must
    // not bring a button back.
    client.call("UpdateDailyTaskComplteNums", {10});
    client.call("DailyTaskUpdateOneTask", {4011, 1});
    EXPECT_THAT(offered(), IsEmpty());
    // Shown first on purpose, so that the check proves that entering town hides it.
    hud().setVisible("button_dailytask", true);
    client.event(GM_E_ENTER_MAINLAND);
    EXPECT_FALSE(hud().button("button_dailytask").isVisible());
}

TEST_F(DailyTaskScreenTest, AYesAfterTheScreenHasClosedPaysNothing) {
    client.tap("freshBtn");
    // The host takes the layer away without the close button, which leaves the dialog open with a
    // yes that has no screen behind it.
    client.hostRemoves("DailyTaskLayer");
    client.tap("yes");
    EXPECT_EQ(client.sentCount("CSExchangeParameterReq"), 0);
}
