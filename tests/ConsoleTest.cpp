/*
 * Drives the client through the commands that a player types into the console. The first group
 * feeds whole scripts to runConsole and compares the text it prints, errors included. The second
 * group uses the fixture's client, which is already logged in, and runs the same commands
 * directly; there a bad command throws ClientError instead of printing a line. Afterwards these
 * tests read the host's services to see what a command has changed.
 */
#include <sstream>

#include "client/Console.h"
#include "host/services/InstanceManager.h"
#include "host/services/ItemManager.h"
#include "host/services/LevelManager.h"
#include "host/services/NotificationCenter.h"
#include "host/services/TimeManager.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

namespace {
// Each script gets a client of its own with the standard replies and without a settings file, so
// one run cannot influence another. It has to log in itself.
std::string run(const std::string& script) {
    Client client({.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}});
    std::istringstream in(script);
    std::ostringstream out;
    runConsole(client, in, out, false);
    return out.str();
}
}  // namespace

TEST(ConsoleTest, PlaysARenameByScript) {
    const std::string out =
        run("login\nopen ChangeNameLayer\ntype NameInput \"Mira of Dawn\"\ntap confirmBt\nsent\nopen "
            "ChangeNameLayer\nshow\nquit\nnever read");
    EXPECT_THAT(out, testing::HasSubstr("sent: CSChangeNameReq nick_name: \"Mira of Dawn\"\n"));
    EXPECT_THAT(out, testing::HasSubstr("\n  NameInput: edit \"\"\n"));
    EXPECT_THAT(out, testing::Not(testing::HasSubstr("error: ")));
    EXPECT_THAT(out, testing::Not(testing::HasSubstr("never read")));
}

TEST(ConsoleTest, ReadsScriptsWithCarriageReturns) {
    // A carriage return left on a line would become part of the command or of the name that is
    // sent.
    const std::string out = run("login\r\nopen ChangeNameLayer\r\ntype NameInput Mira\r\ntap confirmBt\r\nsent\r\n");
    EXPECT_THAT(out, testing::HasSubstr("sent: CSChangeNameReq nick_name: \"Mira\"\n"));
}

TEST(ConsoleTest, ReachesEachOfSeveralControlsWithOneName) {
    // Several controls are called skill. The plain name reaches one that does not open this layer,
    // and the index reaches the one that does.
    EXPECT_THAT(run("login\ntap button_fairy\ntap skill\nshow\n"),
                testing::Not(testing::HasSubstr("FairyAttributeUpgradeLayer")));
    EXPECT_THAT(run("login\ntap button_fairy\ntap skill[1]\nshow\n"), testing::HasSubstr("FairyAttributeUpgradeLayer"));
}

TEST(ConsoleTest, AClosedMenuIsOutOfTheWayOfTheNextTap) {
    // The menu opened by cultivate lies over the mail button, so the second tap hits the menu
    // instead and closes it. The third tap then gets through.
    const std::string out = run("login\ntap cultivate\ntap mailBtn\ntap button_setting\nshow\n");
    EXPECT_THAT(out, testing::HasSubstr("log: a layer before mailBtn took the touch\n"));
    EXPECT_THAT(out, testing::HasSubstr("GameSetting, layout GameSetting\n"));
}

TEST(ConsoleTest, AnErrorEndsItsLineOnly) {
    // Nearly every line fails in its own way: before the login, by name, by argument, by value or
    // by an open quote. The good ones in between show that the console goes on after an error.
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

TEST(ConsoleTest, OpensScreensThatStandUnderAnotherTag) {
    Client client;
    client.run("replies on\nlogin\nopen dailyRewardPVAIPanel\nopen lotteryFairyUI\nopen SkillLayer");
    // SkillLayer is opened once before and once after the change of class, and each opening must
    // be found under its own name below.
    client.run("hero class 7\nopen SkillLayer");
    for (const char* screen : {"DailyRewardPvaiLayer", "lotteryUI", "SkillEquipLayer", "SkillUpgradeLayer"})
        EXPECT_TRUE(client.isOpen(screen)) << screen;
}

TEST(ConsoleTest, TellsWhatWentWrongBeforeItBegan) {
    Client client;
    Log::error("the protocol is incomplete");
    std::istringstream in;
    std::ostringstream out;
    runConsole(client, in, out, false);
    // The whole output is compared: what was logged before the console started comes out even
    // without a command, and nothing else does.
    EXPECT_EQ(out.str(), "error: the protocol is incomplete\n");
}

using ConsoleCommandsTest = ClientTest;

TEST_F(ConsoleCommandsTest, HeroChangesTheRecordBeforeItsEventComes) {
    int64_t coinsAtEvent = 0;
    // Reads the record while the event is being delivered, which is the moment when screens read
    // it too.
    const Handle observer = NotificationCenter::defaultCenter()->registerScriptObserver([&](int event) {
        if (event == GM_ATTR_COIN_UPDATE) coinsAtEvent = UserData::GetUserInfo().m_gold;
        return 0;
    });
    // The second line works with the coins set by the first: 700 - 200 + 1 = 501, with the product
    // taken first. An event sent before the record changed would leave 700 in coinsAtEvent.
    client.run("hero coin 700\nhero m_gold ${hero.coin - 2*100 + 1}\nhero name \"Mira of Dawn\"");
    // The observer refers to a local variable, so it must not outlive this function.
    NotificationCenter::defaultCenter()->unregisterScriptObserver(observer);
    EXPECT_EQ(coinsAtEvent, 501);
    EXPECT_EQ(UserData::getUserName(), "Mira of Dawn");
}

TEST_F(ConsoleCommandsTest, SetsTheWorldAndTheItems) {
    // The empty first line and the indentation must not disturb the commands. Noon is today's
    // start plus 12 * 3600 = 43200 seconds.
    client.run(R"(
        world time ${today + 12*3600}
        world level elite
        world entrance bestFighter
        item 30001 416027 4)");
    EXPECT_EQ(TimeManager::Get()->getCurServerTimeQOR(), "12:00:00");
    EXPECT_TRUE(LevelManager::sShareInstance()->isCurrentEliteLevel());
    EXPECT_TRUE(InstanceManager::Get()->isInBestFighter());
    EXPECT_EQ(ItemManager::Get()->findItemByPos(30001)->amount, 4);
    // The same setting without the text of a command; it takes the level layer away again.
    client.world("level", "none");
    EXPECT_EQ(LevelManager::sShareInstance()->getCurrentLevelLayer(), nullptr);
}

TEST_F(ConsoleCommandsTest, RefusesWhatTheHostCouldNotHold) {
    // The first level is one more than 32 bits with a sign can hold, and the coin sum is one more
    // than 64 bits can; both are refused, not wrapped around. The others have unknown names,
    // broken expressions, missing arguments or screens that are not there.
    for (const char* command :
         {"hero level 2147483648", "hero level many", "hero luck 1", "hero coin ${9223372036854775807+1}",
          "hero coin ${", "hero coin ${1+}", "world time -1", "world level moon", "item 1 2", "replies maybe",
          "remove GameSetting", "visit NoSuchScreen"})
        EXPECT_THROW(client.run(command), ClientError) << command;
    // The refused levels above must leave the record as it was after the login.
    EXPECT_EQ(UserData::GetUserLevel(), 30);
}

TEST_F(ConsoleCommandsTest, TheCurrentScreenStaysWhileTheOthersClose) {
    // Making one screen current closes the others, as when the player moves on to it; remove then
    // closes even the current one.
    client.run("open ChangeNameLayer\nopen UserInfoUILayer\ncurrent ChangeNameLayer");
    EXPECT_TRUE(client.isOpen("ChangeNameLayer"));
    EXPECT_FALSE(client.isOpen("UserInfoUILayer"));
    client.run("remove ChangeNameLayer");
    EXPECT_FALSE(client.isOpen("ChangeNameLayer"));
}
