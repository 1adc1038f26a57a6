/*
 * Feeds command lines to the console and checks what it prints and what the commands leave in the
 * client's world. Tests that use run() give a whole script to a client of its own, and errors come
 * back as lines of the output. The ConsoleCommandsTest cases call client.run() on the fixture's
 * client instead, where a bad command throws a ClientError and the host's records can be asked
 * afterwards.
 */
#include <limits>
#include <sstream>

#include "client/Console.h"
#include "client/ConsoleScript.h"
#include "host/services/InstanceManager.h"
#include "host/services/ItemManager.h"
#include "host/services/LevelManager.h"
#include "host/services/NotificationCenter.h"
#include "host/services/TimeManager.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using testing::EndsWith, testing::HasSubstr, testing::ThrowsMessage;

std::string run(const std::string& script) {
    Client client({.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}});
    std::istringstream in(script);
    std::ostringstream out;
    runConsole(client, in, out);
    return out.str();
}
}  // namespace

// The second open must show an empty NameInput, so the name typed before is not left in the new
// layer. The line after quit must leave no trace in the output.
TEST(ConsoleTest, PlaysARenameByScript) {
    const std::string out =
        run("login\nopen ChangeNameLayer\ntype NameInput \"Mira of Dawn\"\ntap confirmBt\nsent\nopen "
            "ChangeNameLayer\nshow\nquit\nnever read");
    EXPECT_THAT(out, testing::HasSubstr("sent: CSChangeNameReq nick_name: \"Mira of Dawn\"\n"));
    EXPECT_THAT(out, testing::HasSubstr("\n  NameInput: edit \"\"\n"));
    EXPECT_THAT(out, testing::Not(testing::HasSubstr("error: ")));
    EXPECT_THAT(out, testing::Not(testing::HasSubstr("never read")));
}

// Splitting at the line feed alone would leave a carriage return on the last word of each line:
// confirmBt would not be found, and the name sent would not end in Mira.
TEST(ConsoleTest, ReadsScriptsWithCarriageReturns) {
    const std::string out = run("login\r\nopen ChangeNameLayer\r\ntype NameInput Mira\r\ntap confirmBt\r\nsent\r\n");
    EXPECT_THAT(out, testing::HasSubstr("sent: CSChangeNameReq nick_name: \"Mira\"\n"));
}

// Each script logs in to a client of its own, so the tap on skill[1] cannot profit from the tap on
// the plain name, which reaches another control.
TEST(ConsoleTest, ReachesEachOfSeveralControlsWithOneName) {
    EXPECT_THAT(run("login\ntap button_fairy\ntap skill\nshow\n"),
                testing::Not(testing::HasSubstr("FairyAttributeUpgradeLayer")));
    EXPECT_THAT(run("login\ntap button_fairy\ntap skill[1]\nshow\n"), testing::HasSubstr("FairyAttributeUpgradeLayer"));
}

// The tap on mailBtn is spent on the menu that cultivate opened, which the log reports. That
// closes the menu, so the next tap can reach button_setting.
TEST(ConsoleTest, AClosedMenuIsOutOfTheWayOfTheNextTap) {
    const std::string out = run("login\ntap cultivate\ntap mailBtn\ntap button_setting\nshow\n");
    EXPECT_THAT(out, testing::HasSubstr("log: a layer before mailBtn took the touch\n"));
    EXPECT_THAT(out, testing::HasSubstr("GameSetting, layout GameSetting\n"));
}

// The first line must stand before login, since it wants the error about the missing main scene.
// Sound lines stand between the bad ones, such as call getErrStr 5, and their results show that
// the script went on.
TEST(ConsoleTest, AnErrorEndsItsLineOnly) {
    const std::string out = run(R"(open ChangeNameLayer
login
fly
call getErrStr
call getErrStr 5
tap nothing
receive CSNoSuchRsp
receive CSErrorCode errcode: "five"
receive CSErrorCode errcode: 5
event GM_NO_SUCH_EVENT
tick -1
open HelpUILayer
tap "nothing
type
)");
    for (const char* line :
         {"error: open: there is no main scene, log in first", "error: fly: no such command, try help",
          "error: call: getErrStr: argument 1 does not fit: nothing", "result: \"error code 5\"",
          "error: tap: no control nothing is to be seen", "error: receive: the protocol has no message CSNoSuchRsp",
          "error: receive: CSErrorCode, line 1: Expected integer, got: \"five\"", "message: error code 5",
          "taken: CSErrorCode", "error: event: no event is named GM_NO_SUCH_EVENT",
          "error: tick: how many seconds, up to 86400?", "error: open: HelpUILayer did not open",
          "error: tap: a quote has no end", "error: type: which control?"})
        EXPECT_THAT(out, testing::HasSubstr(std::string(line) + "\n"));
}

TEST(ConsoleTest, QuitTakesNoWordEither) { EXPECT_THAT(run("quit now\n"), HasSubstr("error: quit: a word too many")); }

// The names come from the folder itself, so a new visit is covered without a change here. For an
// unknown name the error must be the last thing printed.
TEST(ConsoleTest, ListsTheVisitsWithoutANameAndForAnUnknownOne) {
    const std::string list = run("visit\n"), refusal = run("visit Nowhere\n");
    for (const auto& file : scriptsIn(Client::standardFolder() + "/visits")) {
        EXPECT_THAT(list, HasSubstr(file.stem()));
        EXPECT_THAT(refusal, HasSubstr(file.stem()));
    }
    EXPECT_THAT(list, testing::Not(HasSubstr("error: ")));
    EXPECT_THAT(refusal, EndsWith("error: visit: Nowhere has no visit\n"));
}

// SkillLayer is opened twice, before and after the change of class, and leads to a different
// screen each time. All four screens must be open together at the end.
TEST(ConsoleTest, OpensScreensThatStandUnderAnotherTag) {
    Client client;
    client.run("replies on\nlogin\nopen dailyRewardPVAIPanel\nopen lotteryFairyUI\nopen SkillLayer");
    client.run("hero class 7\nopen SkillLayer");
    for (const char* screen : {"DailyRewardPvaiLayer", "lotteryUI", "SkillEquipLayer", "SkillUpgradeLayer"})
        EXPECT_TRUE(client.isOpen(screen)) << screen;
}

// The input is empty, so it is the error logged before the run that makes it return false.
TEST(ConsoleTest, TellsWhatWentWrongBeforeItBegan) {
    Client client;
    Log::error("the protocol is incomplete");
    std::istringstream in;
    std::ostringstream out;
    EXPECT_FALSE(runConsole(client, in, out));
    EXPECT_EQ(out.str(), "error: the protocol is incomplete\n");
}

TEST(ConsoleTest, AtATerminalOnlyTheVisitCanFailTheRun) {
    Client client;
    std::istringstream in("fly\n");
    std::ostringstream out;
    EXPECT_TRUE(runConsole(client, in, out, {.input = ConsoleInput::terminal}));
    // The first run has read the stream to its end, so this result comes from the visit alone.
    EXPECT_FALSE(runConsole(client, in, out, {.input = ConsoleInput::terminal, .visit = "Nowhere"}));
}

// The run must fail, yet neither an echo of a line nor its error may hold the password. It stands
// once on an indented line and once behind a closed quote, where a check for a plain "type
// password" line could miss it.
TEST(ConsoleTest, APasswordOnALineThatIsIndentedByMistakeIsNotRepeated) {
    Client client;
    std::istringstream in("tick 1\n  type password secret\ntype password \"top\" secret\n");
    std::ostringstream out;
    EXPECT_FALSE(runConsole(client, in, out, {.input = ConsoleInput::file}));
    EXPECT_THAT(out.str(), testing::Not(HasSubstr("secret")));
}

using ConsoleCommandsTest = ClientTest;

TEST_F(ConsoleCommandsTest, HeroChangesTheRecordBeforeItsEventComes) {
    int64_t coinsAtEvent = 0;
    const Handle observer = NotificationCenter::defaultCenter()->registerScriptObserver([&](int event) {
        if (event == GM_ATTR_COIN_UPDATE) coinsAtEvent = UserData::GetUserInfo().m_gold;
        return 0;
    });
    // 700 - 2*100 + 1 is 501, so multiplication binds first and the second command reads what the
    // first wrote. coinsAtEvent keeps what the last event saw; had that event come before the
    // change, it would be 700.
    client.run("hero coin 700\nhero m_gold ${hero.coin - 2*100 + 1}\nhero name \"Mira of Dawn\"");
    // The observer writes to a local variable by reference, so it must go before the test returns.
    NotificationCenter::defaultCenter()->unregisterScriptObserver(observer);
    EXPECT_EQ(coinsAtEvent, 501);
    EXPECT_EQ(UserData::getUserName(), "Mira of Dawn");
}

TEST_F(ConsoleCommandsTest, SetsTheWorldAndTheItems) {
    client.run(R"(
        world time ${today + 12*3600}
        world level elite
        world entrance bestFighter
        item 30001 416027 4)");
    EXPECT_EQ(TimeManager::Get()->getCurServerTimeQOR(), "12:00:00");
    EXPECT_TRUE(LevelManager::sShareInstance()->isCurrentEliteLevel());
    EXPECT_TRUE(InstanceManager::Get()->isInBestFighter());
    EXPECT_EQ(ItemManager::Get()->findItemByPos(30001)->amount, 4);
    client.world("level", "none");
    EXPECT_EQ(LevelManager::sShareInstance()->getCurrentLevelLayer(), nullptr);
}

// 2147483648 is one more than an int32_t holds, and 9223372036854775807+1 leaves the range of
// int64_t, so the sum itself has to be checked for overflow.
TEST_F(ConsoleCommandsTest, RefusesWhatTheHostCouldNotHold) {
    for (const char* command :
         {"hero level 2147483648", "hero level many", "hero luck 1", "hero coin ${9223372036854775807+1}",
          "hero coin ${", "hero coin ${1+}", "world time -1", "world level moon", "item 1 2", "replies maybe",
          "remove GameSetting", "visit NoSuchScreen"})
        EXPECT_THROW(client.run(command), ClientError) << command;
    EXPECT_EQ(UserData::GetUserLevel(), 30);
}

// 1x starts with a digit, so a reader that stops at the first odd character would take it for 1.
// The whole word must be a number, and the message has to name it.
TEST_F(ConsoleCommandsTest, SaysWhichWordIsNoNumber) {
    for (const char* command :
         {"login 1x", "touch 1 1x", "tick 1x", "hero level 1x", "hero b_reputationExchangeFlag 1x", "world map 1x",
          "world time 1x", "world monthCard 1x", "item 1 416027 1x", "plot 10001 level 1x", "piece 1001 level 1x",
          "room ppve 1x 30", "seat 1x hero", "note lights 1x", "note lights ${item.1x}"})
        EXPECT_THAT([&] { client.run(command); }, ThrowsMessage<ClientError>(EndsWith(": 1x is no number"))) << command;
    // The standard conversions from text to double accept nan, so refusing it takes a check of its
    // own.
    for (const char* command : {"tick nan", "hero level true", "hero level abc"})
        EXPECT_THAT([&] { client.run(command); }, ThrowsMessage<ClientError>(EndsWith(" is no number"))) << command;
    EXPECT_THAT([&] { client.run("swipe chatList 1x"); }, ThrowsMessage<ClientError>(HasSubstr("1x is no number")));
    // For a name the digits stay text: as a number, 007 would lose its zeros.
    client.run("hero name 007");
    EXPECT_EQ(UserData::getUserName(), "007");
}

TEST_F(ConsoleCommandsTest, AWordTooManyKeepsTheCommandFromRunning) {
    // The room and the name layer are opened so that commands such as swipe chatList end and tap
    // confirmBt would find their controls.
    client.run("replies on\nvisit PPVERoom\nopen ChangeNameLayer");
    const std::string before = client.show();
    for (const std::string command : {"login 100777",
                                      "logout",
                                      "play login/hero",
                                      "visit MailUILayer",
                                      "show confirmBt",
                                      "tap confirmBt",
                                      "touch 1 1",
                                      "type NameInput \"Mira\"",
                                      "swipe chatList end",
                                      "drag chatBt chatBt2",
                                      "tick 1",
                                      "open GameSetting",
                                      "remove ChangeNameLayer",
                                      "current ChangeNameLayer",
                                      "run Script/DailySalary",
                                      "event GM_LUA_LAYER_CLOSE",
                                      "hero level 31",
                                      "hero name Mira",
                                      "world map 1",
                                      "item 1 416027 1",
                                      "plot 10001 raise",
                                      "plot 10001 level 1",
                                      "piece 1001 level 1",
                                      "room ppve 1 30",
                                      "seat 1 empty",
                                      "seat 1 Mira 1 30 100",
                                      "sent",
                                      "answered CSPingReq",
                                      "replies off",
                                      "note lights 1",
                                      "help"})
        EXPECT_THAT([&] { client.run(command + " 1"); }, ThrowsMessage<ClientError>(HasSubstr("a word too many")))
            << command;
    // A command that ran first and complained afterwards would show here, as logout or remove
    // ChangeNameLayer change the screen.
    EXPECT_EQ(client.show(), before);
}

TEST_F(ConsoleCommandsTest, BearsTheLowestClass) {
    client.run("replies on\nhero class -2147483648\ntick 1");
    EXPECT_EQ(UserData::GetUserType(), std::numeric_limits<int>::min());
}

TEST(ConsoleTest, APlotNeedsTheRowOfItsItem) {
    OwnFiles files;
    const std::string goods = readScript(Client::standardFolder() + "/../Script/GameConfig/Items/goods.tsv");
    files.writeTable("Item", goods.substr(0, goods.find('\n') + 1), "Items/goods");  // the column names alone
    Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    EXPECT_THAT([&] { client.run("plot 10001 level 2"); }, ThrowsMessage<ClientError>(HasSubstr("419000")));
}

// UserInfoUILayer was opened last, yet current closes it and keeps the older screen.
TEST_F(ConsoleCommandsTest, TheCurrentScreenStaysWhileTheOthersClose) {
    client.run("open ChangeNameLayer\nopen UserInfoUILayer\ncurrent ChangeNameLayer");
    EXPECT_TRUE(client.isOpen("ChangeNameLayer"));
    EXPECT_FALSE(client.isOpen("UserInfoUILayer"));
    client.run("remove ChangeNameLayer");
    EXPECT_FALSE(client.isOpen("ChangeNameLayer"));
}
