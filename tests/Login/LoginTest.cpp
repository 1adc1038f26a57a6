/*
 * Takes players through registering, logging in, automatic login and the errors between them.
 * Names and passwords are typed into the screens of the login scene, or into the console in the
 * one test of a whole visit. Answers arrive only after time has passed, so a tick stands between a
 * tap and its result. Accounts outlast a logout within a test, which several tests use to meet a
 * taken name or a wrong password. Success shows as a logged login, refusal as a logged message.
 */
#include <sstream>

#include "Script/Login/loginInterface.h"
#include "client/Console.h"
#include "host/services/LoginManager.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
class LoginTest : public ClientTest {
protected:
    // The client is sent back first, so that each test begins in the login scene with nobody
    // logged in.
    LoginTest() { backToLogin(); }

    void backToLogin() {
        client.logout();
        XLogicManager::enterLoginScene();
    }
    // A screen that was never made counts as unseen, just like one that is hidden.
    static bool isSeen(int screen) {
        Node* layer = selectZone()->getChildByTag(screen);
        return layer && layer->isVisible();
    }
    void logIn(const std::string& name, const std::string& password) {
        client.type("NameInput", name);
        client.type("passwordInput", password);
        client.tap("loginBt");
    }
    void makeAccount(const std::string& name, const std::string& password, const std::string& confirmation) {
        client.type("NameInput", name);
        client.type("passwordInput", password);
        client.type("confirmInput", confirmation);
        client.tap("confirmBt");
    }
    // Counts messages of all kinds, so that a test can notice one that it didn't expect.
    int messages() const {
        return static_cast<int>(
            std::ranges::count_if(Log::lines(), [](auto& line) { return line.starts_with("message: "); }));
    }
};
}  // namespace

// The right and the wrong password both contain "moon", so one search of the output covers them,
// also where the typed fields are shown. The two logins are the one after registering and the one
// after the password has been put right.
TEST(LoginVisitTest, APlayerRegistersPlaysAndComesBackAndThePasswordIsNowhereToBeRead) {
    std::istringstream visit(R"(tap registerBt
type NameInput Mira01
type passwordInput moon77
type confirmInput moon77
show
tap confirmBt
tick 1
tap button_setting
tap SETTING_BUTTON_CHANGECHARACTER
type NameInput Mira01
type passwordInput moon78
tap loginBt
tick 1
type passwordInput moon77
show
tap loginBt
tick 1
show
sent
)");
    std::ostringstream out;
    Client client;
    runConsole(client, visit, out);
    EXPECT_EQ(std::ranges::count(Log::lines(), "login as Mira01"), 2);
    EXPECT_THAT(out.str(), testing::HasSubstr("message: Password is incorrect."));
    EXPECT_THAT(out.str(), testing::HasSubstr("sent: CSAttributesSetReq"));
    EXPECT_THAT(out.str(), testing::Not(testing::HasSubstr("moon")));
    EXPECT_THAT(out.str(), testing::Not(testing::HasSubstr("error: ")));
}

TEST_F(LoginTest, RegisteringTwiceInARowMakesOneAccountAndLetsItIn) {
    enterRigisterLayer();
    makeAccount("Mira01", "moon77", "moon77");
    // The second tap comes before the first has been answered. It must neither make another
    // account nor lead to a second login.
    client.tap("confirmBt");
    client.tick(1);
    EXPECT_EQ(logged("login as Mira01"), 1);
}

TEST_F(LoginTest, ARefusedRegistrationSaysWhyAndStaysOpen) {
    enterRigisterLayer();
    // This account is there only to occupy the name for one of the cases below.
    makeAccount("Taken1", "moon77", "moon77");
    client.tick(1);
    backToLogin();
    enterRigisterLayer();
    // Each row breaks one rule and leaves the ones checked before it intact. The name is judged
    // before the password: the first row has nothing filled in and hears only about the name.
    const std::array<const char*, 4> cases[] = {
        {"", "", "", "Please enter your account name."},
        {"Mira", "moon77", "moon77", "Your account name must be at least 6 characters long."},
        {"Mira 01", "moon77", "moon77", "Account names must be letters and numbers only."},
        {"123456", "moon77", "moon77", "Your account name must contain at least one letter."},
        {"Taken1", "moon77", "moon77", "This name is taken. Please try another."},
        {"Mira01", "", "", "Please enter your password."},
        {"Mira01", "moon", "moon", "Your password must be at least 6 characters long."},
        {"Mira01", "moon 77", "moon 77", "Passwords must be letters and numbers only."},
        {"Mira01", "moon77", "", "Confirm your password."},
        {"Mira01", "moon77", "moon78", "Your passwords don't match. Please try again."},
    };
    for (auto& [name, password, confirmation, reason] : cases) {
        // The reasons all differ and the log keeps growing, so each must be found exactly once.
        // Comparing the number of messages before the tick proves that no answer comes early.
        const int before = messages();
        makeAccount(name, password, confirmation);
        EXPECT_EQ(messages(), before) << "the answer takes its time";
        client.tick(1);
        EXPECT_EQ(logged(std::string("message: ") + reason), 1);
        EXPECT_TRUE(isSeen(UITagTable::RigisterLayer));
    }
    EXPECT_EQ(logged("login as Mira01"), 0);
}

TEST_F(LoginTest, ARefusedLoginSaysWhy) {
    enterRigisterLayer();
    makeAccount("Mira01", "moon77", "moon77");
    client.tick(1);
    backToLogin();
    enterLoginLayer();
    const std::array<const char*, 3> cases[] = {
        {"", "", "Please enter your account name."},
        {"Mira01", "", "Please enter your password."},
        {"Mira02", "moon77", "This account doesn't exist."},
        {"Mira01", "moon78", "Password is incorrect."},
    };
    // The messages follow the same order, name first, then password. The single login counted at
    // the end is the one from registering, so no refused attempt got through.
    for (auto& [name, password, reason] : cases) {
        logIn(name, password);
        client.tick(1);
        EXPECT_EQ(logged(std::string("message: ") + reason), 1);
    }
    EXPECT_EQ(logged("login as Mira01"), 1);
}

TEST_F(LoginTest, AnyLoginErrorBringsTheLoginScreenBack) {
    // Code 2001 is told with the number 1001, while an unlisted code and an empty value give no
    // message. In all three cases the register screen, opened just before, has to give way to the
    // login screen.
    for (const auto& [code, told] : {std::pair{Value(2001), 1}, {9999, 0}, {Value(), 0}}) {
        enterLoginLayer();
        client.tap("registerBt");
        const int before = messages();
        EXPECT_EQ(bridge::call("onReceiveLoginError", code), Value(true));
        EXPECT_TRUE(isSeen(UITagTable::LoginLayer));
        EXPECT_FALSE(isSeen(UITagTable::RigisterLayer));
        EXPECT_EQ(messages() - before, told);
    }
    EXPECT_EQ(logged("message: System error 1001"), 1);
}

TEST_F(LoginTest, AutomaticLoginHidesTheScreenUntilItFails) {
    // With automatic login and no earlier account there is nothing to log in with, so the player
    // is sent to register and the login screen stays hidden.
    XLogicManager::sharedManager()->setAutoLogin(true);
    EXPECT_TRUE(enterLoginLayer());
    EXPECT_FALSE(isSeen(UITagTable::LoginLayer));
    EXPECT_TRUE(isSeen(UITagTable::RigisterLayer)) << "no one has logged in on this device";

    makeAccount("Mira01", "moon77", "moon77");
    client.tick(1);
    backToLogin();
    EXPECT_TRUE(enterLoginLayer());
    EXPECT_FALSE(isSeen(UITagTable::LoginLayer));
    // Now an account is known: the register screen isn't even made, and the login goes on behind
    // the hidden screen.
    EXPECT_FALSE(selectZone()->getChildByTag(UITagTable::RigisterLayer));
    // The error is brought in by the test and shows the screen at once. The automatic login
    // already under way is still answered a second later, which makes two logins with the one from
    // registering.
    bridge::call("onReceiveLoginError", 1001);
    EXPECT_TRUE(isSeen(UITagTable::LoginLayer));
    client.tick(1);
    EXPECT_EQ(logged("login as Mira01"), 2);
}

TEST_F(LoginTest, TheScreensStandOnceInTheLoginSceneAndNowhereElse) {
    Node* zone = selectZone();
    EXPECT_TRUE(enterLoginLayer());
    EXPECT_FALSE(zone->getChildByTag(XLogicManager::E_FRONT_COVER)->isVisible());
    client.tap("registerBt");
    client.tap("closeBt");
    EXPECT_TRUE(isSeen(UITagTable::LoginLayer));
    EXPECT_FALSE(isSeen(UITagTable::RigisterLayer));
    // Entering again must reuse the screens that exist. Otherwise the scene would hold more than
    // its three children.
    EXPECT_TRUE(enterLoginLayer());
    EXPECT_EQ(zone->getChildren().size(), 3u) << "the front cover and the two screens";

    client.login();
    // The first round runs in the town; the scene is then taken away, and the second runs without
    // any. The error call still returns true in both, though there is no screen to bring back.
    for (const char* where : {"the town", "no scene"}) {
        EXPECT_FALSE(enterLoginLayer()) << where;
        EXPECT_FALSE(enterRigisterLayer()) << where;
        EXPECT_EQ(bridge::call("onReceiveLoginError", 1001), Value(true)) << where;
        Display::runScene(nullptr);
    }
}

TEST(LoginCoverTest, ThePictureCoversTheWholeScreenInItsOwnProportions) {
    OwnFiles files;
    files.write("UI/pictures.bin", "UI/frontCover.png 0 0 480 640\n");  // the screen has 960 by 640
    Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    XLogicManager::enterLoginScene();
    ASSERT_TRUE(enterLoginLayer());
    // The picture has to be the first child of the screen for this to find it.
    Node* cover = selectZone()->getChildByTag(UITagTable::LoginLayer)->getChildren().front();
    // The width needs a factor of 960 / 480 = 2 and the height only 1. The larger one is used for
    // both, so the picture fills the screen and reaches beyond it vertically.
    EXPECT_EQ(cover->getScaleX(), 2);
    EXPECT_EQ(cover->getScaleY(), 2);
}
