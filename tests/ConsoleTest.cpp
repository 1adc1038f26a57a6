#include <filesystem>
#include <sstream>

#include "Script/NetWork/MsgDispatcher.h"
#include "client/Console.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"

namespace {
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
    const std::string out = run("login\r\nopen ChangeNameLayer\r\ntype NameInput Mira\r\ntap confirmBt\r\nsent\r\n");
    EXPECT_THAT(out, testing::HasSubstr("sent: CSChangeNameReq nick_name: \"Mira\"\n"));
}

TEST(ConsoleTest, ReachesEachOfSeveralControlsWithOneName) {
    EXPECT_THAT(run("login\ntap button_fairy\ntap skill\n"),
                testing::Not(testing::HasSubstr("FairyAttributeUpgradeLayer")));
    EXPECT_THAT(run("login\ntap button_fairy\ntap skill[1]\n"), testing::HasSubstr("FairyAttributeUpgradeLayer"));
}

TEST(ConsoleTest, AClosedMenuIsOutOfTheWayOfTheNextTap) {
    const std::string out = run("login\ntap cultivate\ntap mailBtn\ntap button_setting\nshow\n");
    EXPECT_THAT(out, testing::HasSubstr("log: a layer before mailBtn took the touch\n"));
    EXPECT_THAT(out, testing::HasSubstr("GameSetting, layout GameSetting\n"));
}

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

TEST(ConsoleTest, TellsWhatWentWrongBeforeItBegan) {
    Client client;
    Log::error("the protocol is incomplete");
    std::istringstream in;
    std::ostringstream out;
    runConsole(client, in, out, false);
    EXPECT_EQ(out.str(), "error: the protocol is incomplete\n");
}

TEST(ConsoleTest, EverySampleReplyFitsTheProtocol) {
    Client client({.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}});
    for (const auto& file : std::filesystem::directory_iterator(Client::standardReplies())) {
        const std::string reply = file.path().stem();
        ASSERT_TRUE(reply.ends_with("Rsp")) << reply;
        const std::string request = reply.substr(0, reply.size() - 3) + "Req";
        EXPECT_TRUE(ProtobufCodec::knows(request)) << reply << " answers no request";
        send_message(request, {});
        EXPECT_EQ(Log::errors(), 0) << Log::lines().back();
    }
}
