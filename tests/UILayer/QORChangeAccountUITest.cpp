/*
 * Follows a change of account from the tapped row through the question to the host's answer. The
 * host reports accounts and progress through bridge calls, and the screen answers with a
 * doBindAccount line in the log and a waiting label. That label blocks the close button until the
 * host reports 0.
 */
#include "Script/UILayer/QORChangeAccountUI.h"
#include "host/services/Dialogs.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
class ChangeAccountTest : public ClientTest {
protected:
    ChangeAccountTest() {
        // The accounts are reported before the screen opens, and their order gives the rows: the
        // mail account is row 0, the guest login row 1.
        for (const char* account : {"mira@mail", "Guest Login"}) bridge::call("Get_All_QORAccount", account);
        openQORChangeAccountLayer();
    }
    bool isWaiting() const { return client.show().find("tipLable") != std::string::npos; }
};
}  // namespace

TEST_F(ChangeAccountTest, AskedAndConfirmedTheHostChangesTheAccount) {
    struct Case {
        const char* row;
        const char* question;
        const char* done;
        const char* waiting;
    };
    const Case cases[] = {
        {"accountItemList[1]", "Are you sure you wish to switch to Guest Login?", "doBindAccount 4 Guest Login",
         "label \"Switching Guest Login. Please wait.\""},
        {"accountItemList[0]", "Are you sure to link the Google account?", "doBindAccount 0 mira@mail",
         "label \"Binding Google account. Please wait.\""},
    };
    for (const Case& one : cases) {
        client.tap(one.row);
        EXPECT_EQ(Dialog::open().back().text, one.question);
        // A refusal must neither log nor wait, so the single log line counted below can come only
        // from the second round.
        client.tap("no");
        EXPECT_FALSE(isWaiting());
        client.tap(one.row);
        client.tap("yes");
        EXPECT_EQ(logged(one.done), 1);
        EXPECT_EQ(client.textOf("tipLable"), one.waiting);
        // Ends the waiting, so that the next row can be tapped.
        bridge::call("showOrHideTips", 0);
    }
}

TEST_F(ChangeAccountTest, StaysOpenUntilTheHostHasAnswered) {
    client.tap("accountItemList[0]");
    client.tap("yes");
    // A report of 1 keeps the screen waiting, also when it comes twice, and the close button has
    // no effect meanwhile.
    for (int report : {1, 1}) {
        client.tap("SETTING_BUTTON_CLOSE");
        EXPECT_TRUE(isWaiting());
        bridge::call("showOrHideTips", report);
    }
    bridge::call("showOrHideTips", 0);
    EXPECT_FALSE(isWaiting());
    EXPECT_EQ(client.textOf("accountItemList"), "list of 2");
    client.tap("SETTING_BUTTON_CLOSE");
    EXPECT_FALSE(client.isOpen("QORChangeAccountLayer"));
    bridge::call("showOrHideTips", 0);  // harmless
}

TEST_F(ChangeAccountTest, AnAnswerToTheQuestionAfterTheScreenHasGoneDoesNothing) {
    client.tap("accountItemList[0]");
    // The question outlives its screen, so its yes arrives when there is no layer left to act on.
    client.hostRemoves("QORChangeAccountLayer");
    client.tap("yes");
    EXPECT_EQ(logged("doBindAccount 0 mira@mail"), 0);
}

TEST_F(ClientTest, TheSettingsLeadToTheAccountsThatTheHostReported) {
    bridge::call("Get_All_QORAccount", "mira@mail");
    // After this report the same row is asked as a change instead of a link, and the log line
    // carries 1 in place of 0.
    bridge::call("JudgeAccount", 1);
    bridge::call("onGameSetting");
    EXPECT_EQ(client.textOf("SETTING_BUTTON_CHANGEACCOUNT"), "button \"Switch\"");
    client.tap("SETTING_BUTTON_CHANGEACCOUNT");
    client.tap("accountItemList[0]");
    EXPECT_EQ(Dialog::open().back().text, "Are you sure to change the Google account?");
    client.tap("yes");
    EXPECT_EQ(logged("doBindAccount 1 mira@mail"), 1);
    EXPECT_EQ(client.textOf("tipLable"), "label \"Switching Google account. Please wait.\"");
}
