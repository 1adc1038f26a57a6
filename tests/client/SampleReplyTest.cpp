/*
 * Writes case files for a request, sends it, and reads from the hero's level which case has
 * answered. Most tests go through levelAfter, which sets the level to a known value first, so that
 * the number a case gives identifies it. Others look at the log, the text that was sent and the
 * busy overlay, where requests without an answer and faulty cases show. The last tests turn to the
 * replies that ship: their commands are checked without a request, and a login must leave nothing
 * unanswered.
 */
#include "Script/NetWork/MsgDispatcher.h"
#include "client/Commands.h"
#include "client/ConsoleScript.h"
#include "client/SampleReply.h"
#include "host/services/ScreenStack.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

class SampleReplyTest : public testing::Test {
protected:
    // The level starts from 0 each time, so a result of 0 means that no reply has set it. It is
    // read after one frame, which gives the reply time to be played.
    int levelAfter(const Fields& values) {
        client.hero("level", 0);
        askServer("Train", values);
        client.tick(0.05);
        return UserData::GetUserLevel();
    }

    // Stands before the client, whose initializer needs the folder; members are set up in the
    // order of their declaration.
    OwnFiles files;
    Client client{{.resourceFolders = {}, .replyFolder = files.folder, .settingsFile = {}}};
};

TEST_F(SampleReplyTest, TheMostSpecificCaseAnswers) {
    files.write("Train/a-any.txt", "hero level 1");
    files.write("Train/b-range.txt", "when id: 10..19\nwhen id: 30\nhero level 2");
    files.write("Train/c-one.txt", "when id: 12\nhero level 3");
    files.write("Train/d-preview.txt", "when id: 10..19 preview: true\nhero level 4");
    files.write("Train/e-nested.txt", "when who { name: \"A B\" } preview: false\nhero level ${who.rank + pos[1]}");
    files.write("Train/f-silent.txt", "when id: 99");
    // 20 lies outside 10..19 and isn't 30, so only the case without conditions fits. 19 shows that
    // a range includes its end, and 30 that several "when" lines are alternatives.
    EXPECT_EQ(levelAfter({{"id", 20}}), 1);
    EXPECT_EQ(levelAfter({{"id", 19}}), 2);
    EXPECT_EQ(levelAfter({{"id", 30}}), 2);
    // 12 fits the first three cases, and the exact value beats the range. With preview the range
    // wins, since it then meets two conditions.
    EXPECT_EQ(levelAfter({{"id", 12}}), 3);
    EXPECT_EQ(levelAfter({{"id", 12}, {"preview", true}}), 4);
    // A request without preview meets "preview: false". Indexes count from 0, so the level is 40 +
    // 2 = 42.
    EXPECT_EQ(levelAfter({{"who", Fields{{"name", "A B"}, {"rank", 40}}}, {"pos", std::vector{1, 2}}}), 42);
    // The case for 99 holds no command: the level stays 0, yet the request counts as answered and
    // the log has no complaint.
    EXPECT_EQ(levelAfter({{"id", 99}}), 0);
    EXPECT_THAT(Log::lines(), testing::Not(Contains(HasSubstr("no sample reply"))));
}

TEST_F(SampleReplyTest, ANoteLeadsFromOneReplyToTheNext) {
    // A note not yet set counts as 0. The first request makes it 1, and 1*7/2%5 is 7/2 = 3, then
    // 3%5 = 3; the second makes it 2, and 14/2 = 7, 7%5 = 2. The third finds 2 and gets the more
    // specific case.
    files.write("Train/any.txt", "note times ${note.times+1}\nhero level ${note.times*7/2%5}");
    files.write("Train/third.txt", "when note.times: 2\nhero level 50");
    for (int level : {3, 2, 50}) EXPECT_EQ(levelAfter({}), level);
    EXPECT_THROW(client.run("hero level ${1/0}"), ClientError);
}

TEST_F(SampleReplyTest, ARequestOfTheHostIsToldAndWaitsForItsCase) {
    PushOneWaitingLayer("Train");
    levelAfter({{"id", 7}});
    EXPECT_EQ(client.sentText("Train"), "id: 7");
    EXPECT_THAT(Log::lines(), Contains("the server has no sample reply to Train"));
    EXPECT_THAT(client.show(), HasSubstr("busy: Train"));
    // The case is written while the client runs, and the next request already finds it. Its reply
    // also ends the wait that the first request left open.
    files.write("Train/any.txt", "hero level ${id}");
    EXPECT_EQ(levelAfter({{"id", 7}}), 7);
    EXPECT_THAT(client.show(), testing::Not(HasSubstr("busy: ")));
    // With replies switched off even a fitting case stays unplayed.
    client.replies(false);
    EXPECT_EQ(levelAfter({{"id", 7}}), 0);
}

TEST_F(SampleReplyTest, AnEchoedTextStaysText) {
    files.write("CSChangeNameReq/any.txt",
                "receive CSChangeNameRsp\n  res: true\n  # as asked\n  nick_name: ${nick_name}");
    client.run("login\nopen ChangeNameLayer");
    // The quote, the brace and the backslash would each end or change the quoted text if they were
    // pasted in as they are, and ${now} must not be filled in a second round.
    const std::string name = "a\" ${now} }\\";
    send_message("CSChangeNameReq", {{"nick_name", name}});
    client.tick(0.05);
    EXPECT_EQ(UserData::getUserName(), name);
}

TEST_F(SampleReplyTest, AFaultyCaseIsNamedInTheLog) {
    files.write("Train/any.txt", "hero level ${rank}");
    // The request has no rank. The fault goes to the log and isn't thrown at the sender.
    levelAfter({});
    EXPECT_THAT(Log::lines(), Contains("error: Train/any.txt: there is no value rank"));
}

// As far as that can be told without a request: the test of all screens plays those that quote theirs.
void expectSound(const std::string& command) {
    const std::string name = commandName(command);
    EXPECT_TRUE(isCommand(name)) << name;
    if (name != "receive") return;
    std::string filled;
    try {
        filled = fillPlaceholders(command.substr(name.size()));
    } catch (const ClientError&) {
        EXPECT_TRUE(ProtobufCodec::knows(commandName(command.substr(name.size())))) << command;
        return;
    }
    const std::string message = commandName(filled);
    EXPECT_NO_THROW(ProtobufCodec::fromText(message, filled.substr(filled.find(message) + message.size())));
}

TEST_F(SampleReplyTest, ThoseThatShipFitTheProtocol) {
    for (const auto& folder : std::filesystem::directory_iterator(Client::standardReplies())) {
        // An entry without scripts fails here, so a stray file or an empty folder among the
        // shipped replies is noticed.
        EXPECT_FALSE(scriptsIn(folder).empty()) << folder << " is no folder of cases";
        for (const auto& file : scriptsIn(folder)) {
            SCOPED_TRACE(file);
            for (const std::string& command : SampleReply::read(file).commands) expectSound(command);
        }
    }
}

// Sends nothing itself and judges what the fixture's login has left in the log and on the screen.
TEST_F(SampleGameTest, TheLoginIsAnsweredInFull) {
    EXPECT_THAT(Log::lines(), testing::Not(Contains(HasSubstr("no sample reply"))));
    EXPECT_THAT(client.show(), testing::Not(HasSubstr("busy: ")));
}
}  // namespace
