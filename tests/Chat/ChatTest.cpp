/*
 * Plays the chat through the client: notes from others come in with hear, the hero's own go out
 * with say, and the checks read the lists, labels and requests that follow. Notes are kept apart
 * from the window, so they are there when it opens later and after a logout, until the hero's id
 * changes. The pop-up for a player gets its player from openChatPlayerOption and names that one in
 * its requests. The block list is drawn a moment after its reply, so a test has to tick before it
 * taps a row.
 */
#include "Script/Chat/ChatLayer.h"
#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ChatPlayerOption.h"
#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {
const PlayerId kMira = PlayerIdMake(7, 8, 9);

class ChatTest : public ClientTest {
protected:
    // A test that passes its own fields replaces the default as a whole and must give the name
    // again if the note needs one; the system note does without.
    void hear(const char* channel, const std::string& content, Fields more = {{"name", "Mira"}}, PlayerId id = kMira) {
        more.insert(more.end(), {{"type", channel},
                                 {"content", content},
                                 {"userid", id.userId},
                                 {"reg_tm", id.registered},
                                 {"channel_id", id.channel}});
        EXPECT_FALSE(client.receive("CSNoteShow", more));
    }
    void say(const std::string& text) {
        client.type("chatInput", text);
        client.tap("sendChatBt");
    }
    // Throws when the control shows no text, so a missing label fails the test instead of
    // comparing as empty.
    std::string textIn(const std::string& control) { return client.textsIn(control).at(0); }
    // Compares with the localized text, so a change of wording doesn't break the tests.
    static int told(const char* key) { return logged("message: " + localized(key)); }
};

// A player's text stays as typed, with backslash, tags and percent sign, while a system note loses
// its backslash: "e\f" becomes "ef". A private note that carries a tname reads "To". The world
// page holds the notes of all kinds used here, the guild page its one and the private page its
// two.
TEST_F(ChatTest, EachKindOfNoteHasItsWordingAndItsPages) {
    client.tap("chatBt");
    hear("WORLD", "a\\b <b>%s");
    hear("PARTY", "b");
    hear("PM", "c");
    hear("PM", "d", {{"name", "Aldric"}, {"tname", "Mira"}});
    hear("WORLD", "e\\f", {{"system", true}});
    EXPECT_THAT(client.textsIn("chatList"), ElementsAre("[World] Mira: a\\b <b>%s", "[Guild] Mira: b",
                                                        "[Private] Mira: c", "[Private] To Mira: d", "System:ef"));
    EXPECT_FALSE(client.sees("chatList[0][0]"));  // no name of the toolbar is a link
    EXPECT_TRUE(client.sees("worldChatList[3][0]"));
    EXPECT_FALSE(client.sees("worldChatList[4][0]"));
    client.tap("channelBt3");
    EXPECT_FALSE(client.sees("worldChatList"));
    EXPECT_EQ(client.textOf("guildChatList"), "list of 1");
    client.tap("channelBt2");
    EXPECT_EQ(client.textOf("personChatList"), "list of 2");
}

TEST_F(ChatTest, APageOpensWithTheTenNewestNotesAndGrowsToTwenty) {
    for (int n = 1; n <= 22; ++n) hear(n % 2 ? "WORLD" : "PARTY", std::to_string(n));
    // The kinds share one store of 20 notes, so of 22 the first two are gone and 3 is the oldest.
    // Asked for by "WORLD", it still counts the guild's notes in between.
    EXPECT_EQ(getNotesStore("WORLD")->front().content, "3");
    client.tap("chatBt");
    EXPECT_EQ(client.textOf("worldChatList"), "list of 10");
    // The ten newest of 22 are 13 to 22.
    EXPECT_EQ(textIn("worldChatList[0]"), "[World] Mira: 13");
    // Eleven more would make 21 rows, so 13 drops out and 14, a guild note, comes first. The list
    // also follows to its end, which leaves the first row out of view.
    for (int n = 23; n <= 33; ++n) hear("WORLD", std::to_string(n));
    EXPECT_EQ(client.textOf("worldChatList"), "list of 20");
    EXPECT_EQ(textIn("worldChatList[0]"), "[Guild] Mira: 14");
    EXPECT_THAT(client.show("worldChatList[0]"), HasSubstr("out of view"));
    EXPECT_THAT(client.show("worldChatList[19]"), Not(HasSubstr("out of view")));
}

// An empty text isn't sent and uses up no index. The world note takes 0, the unknown channel and
// the note without a name take none, so "hi" goes out with seq 1.
TEST_F(ChatTest, SentAndShownNotesShareOneIndexAndARefusalIsToldOnce) {
    client.tap("chatBt");
    say("");
    hear("WORLD", "takes 0");
    hear("OTHER", "takes none");
    client.receive("CSNoteShow", {{"type", "WORLD"}, {"userid", 7}, {"content", "nor this"}});
    client.tap("chatChannelBt3");
    say("hi");
    EXPECT_THAT(client.takeSent(),
                ElementsAre(R"(CSNoteReq type: PARTY content: "hi" dnd: true seq: 1 name: "Aldric")"));
    // The hero's own note isn't added on sending, though the input is emptied at once.
    EXPECT_EQ(client.textOf("worldChatList"), "list of 1");
    EXPECT_THAT(client.textOf("chatInput"), Not(HasSubstr("hi")));
    // Seq 0 belongs to a note from someone else and is no refusal of ours. The first 1 is told,
    // and the second finds it already answered.
    for (int seq : {0, 1, 1}) client.receive("CSNoteRsp", {{"seq", seq}, {"succ", "NOTALLOW"}});
    EXPECT_EQ(told("M_BAN_CHAT"), 1);
}

TEST_F(ChatTest, ThePrivateToggleReturnsToThePlayerLastWrittenTo) {
    reqToPrivateChat(kMira, "Mira");
    // Being addressed isn't enough: nothing has been written to Mira yet, so the toggle has nobody
    // to return to and stays on World.
    client.tap("chatChannelBt1");
    client.tap("chatChannelBt2");
    EXPECT_EQ(told("NOCHATOBJ_TIP"), 1);
    EXPECT_EQ(textIn("chatLabel"), "World");
    reqToPrivateChat(kMira, "Mira");
    say("psst");
    EXPECT_THAT(client.sentText("CSNoteReq"), HasSubstr(R"(name: "Mira" userid: 7 reg_tm: 8 channel_id: 9)"));
    // Tom was chosen last but got no note, so the toggle goes back to Mira.
    reqToPrivateChat(PlayerIdMake(1, 2, 3), "Tom");
    client.tap("chatChannelBt2");
    EXPECT_EQ(textIn("chatLabel"), "Mira");
}

TEST_F(ChatTest, NotesOutlastALogoutButAreNotForAnotherHero) {
    hear("PM", "secret");
    // Makes Mira the player last written to, so that both the notes and this memory are tested
    // against the logout.
    sendPersonalNote("psst", true, {kMira, "Mira"});
    client.logout();
    client.login();
    EXPECT_EQ(client.textOf("chatList"), "list of 1");
    EXPECT_TRUE(getRecentChatPlayer());
    // The id changes without a logout in between. The window must still come up empty, and the
    // player last written to must be forgotten.
    UserData::Get()->setUserId(PlayerIdMake(5, 5, 5));
    client.hostRemoves("ChatToolbar");
    client.open("ChatUILayer");
    EXPECT_EQ(client.textOf("worldChatList"), "list of 0");
    EXPECT_FALSE(getRecentChatPlayer());
}

TEST_F(ChatTest, NamesOpenThePopUpButNotTheHerosOwnNorInARoom) {
    hear("WORLD", "a");
    // The hero's own id decides here, so the tap on this name opens nothing.
    hear("WORLD", "b", {{"name", "Aldric"}, {"tname", "Aldric"}}, UserData::getUserId());
    client.tap("chatBt");
    client.tap("worldChatList[1][0]");
    // While in a room the name of another player opens nothing either. Closing and opening the
    // window again ends that, as the last tap shows.
    SetPPVEModle();
    client.tap("worldChatList[0][0]");
    EXPECT_FALSE(client.isOpen("ChatPlayerOption"));
    client.tap("closeBt");
    client.tap("chatBt");
    client.tap("worldChatList[0][0]");
    EXPECT_EQ(textIn("playNameLable"), "Mira");
    client.tap("shieldListBt");
    client.layerClose();  // closes only the window, which takes the two along
    EXPECT_FALSE(client.isOpen("ChatPlayerOption"));
    EXPECT_FALSE(client.isOpen("ShieldLayer"));
}

TEST_F(ChatTest, ThePopUpsButtonsSendTheirRequestAndCloseIt) {
    const std::pair<const char*, const char*> cases[] = {
        {"fightBt", "CSPVPLearnPrepareReq uid: 7 reg_time: 8 channel_id: 9 mandatory: false"},
        {"enforceFightBt", "CSPVPLearnPrepareReq uid: 7 reg_time: 8 channel_id: 9 mandatory: true"},
        {"addFriendBt", R"(CSAddPartnerReq name: "Mira")"},
        {"shieldBt", "CSAddDndReq userid: 7 reg_tm: 8 channel_id: 9"}};
    // Opened anew for each button, because the tap before has closed it.
    for (const auto& [button, request] : cases) {
        openChatPlayerOption(kMira, "Mira");
        client.tap(button);
        EXPECT_THAT(client.takeSent(), ElementsAre(request));
        EXPECT_FALSE(client.isOpen("ChatPlayerOption"));
    }
    // With forced duels switched off in this world the button gives a message instead of a
    // request.
    client.world("forcedDuels", "off");
    openChatPlayerOption(kMira, "Mira");
    client.tap("enforceFightBt");
    EXPECT_EQ(told("MONSTER_INVADE_LB_9"), 1);
    // Opened without a player the buttons must send nothing, since there is no id to put into a
    // request.
    client.open("ChatPlayerOption");  // without a player
    client.tap("fightBt");
    client.tap("shieldBt");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    client.tap("chatBt");
    openChatPlayerOption(kMira, "Mira");
    // Looking at the equipment takes the chat window away too, not just the pop-up.
    client.tap("equipBt");
    EXPECT_TRUE(client.isOpen("OtherPlayerEquipLayer"));
    EXPECT_FALSE(client.isOpen("ChatUILayer"));
}

TEST_F(ChatTest, DetailsPreferTheHostsRecordAndDoNotStayForTheNextPlayer) {
    openChatPlayerOption(kMira, "Mira", {.level = 3, .strength = 40, .isEnemy = true});
    EXPECT_EQ(textIn("playLvLable"), "Lv3");
    // For an enemy the same button takes the enemy off the list, with a different request than for
    // blocking.
    EXPECT_EQ(textIn("shieldLable"), "Remove");
    client.tap("shieldBt");
    EXPECT_EQ(client.sentText("CSDelEnemyReq"), "userid: 7 reg_tm: 8 channelid: 9");
    UserInfo record;
    // The host's record now says 900, which must win over the 40 handed in with the call.
    record.effectiveness = 900;
    UserData::Get()->SetUserInfo(kMira, record);
    openChatPlayerOption(kMira, "Mira", {.level = 3, .strength = 40, .isEnemy = true});
    EXPECT_EQ(textIn("playStrengthLable"), "Combat PWR: 900");
    client.run("call setLayerPostion 12 34");
    // Tom comes without details, so Mira's strength and her mark as an enemy must be gone and the
    // button must block again. The position set before still applies.
    openChatPlayerOption(PlayerIdMake(1, 2, 3), "Tom");
    EXPECT_EQ(Controls::of("chatPlayerOptionLayout").layout()->getCurrentNode()->getPosition().y, 34);
    EXPECT_THAT(client.show(), Not(HasSubstr("PWR: 900")));
    EXPECT_EQ(textIn("shieldLable"), "Block");
    client.tap("shieldBt");
    EXPECT_EQ(client.sent("CSAddDndReq").number("userid"), 1);
}

TEST_F(ChatTest, TheHostsQuestionsAboutThePopUpAreAnsweredWithZeroWhileItIsClosed) {
    const std::pair<const char*, double> answers[] = {
        {"getChatPlayerOpen", 1}, {"getWinW", 280}, {"getWinH", 480}, {"getWinPostionX", 480}, {"getWinPostionY", 320}};
    openChatPlayerOption(kMira, "Mira");
    for (const auto& [question, answer] : answers) EXPECT_EQ(bridge::call(question).as<double>(), answer) << question;
    // Moving or changing a closed pop-up must do no harm, and the questions after it must answer
    // 0.
    client.run("call closeChatPlayerOption\ncall setLayerPostion 1 2\ncall setModelLess true");
    for (const auto& [question, answer] : answers) EXPECT_EQ(bridge::call(question).as<double>(), 0) << question;
}

// Four replies, a failure and a success for each of the two requests, give four different
// messages. Just the two successes ask for the list again.
TEST_F(ChatTest, BlockingAndUnblockingAskForTheListOnlyWhenTheyWorked) {
    openChatPlayerOption(kMira, "Mira");
    client.tap("shieldBt");
    for (const char* reply : {"CSAddDndRsp", "CSDelDndRsp"})
        for (bool succ : {false, true}) client.receive(reply, {{"succ", succ}});
    for (const char* key : {"CHATPLAYER_SHIELD_1", "CHATPLAYER_SHIELD_2", "CHATLISTITEM_LABEL5", "CHATLISTITEM_LABEL6"})
        EXPECT_EQ(told(key), 1) << key;
    EXPECT_EQ(client.sentCount("CSDndInfoReq"), 2);
}

// Two lists arrive before the refresh, which then draws the last one alone, so "Old" never shows.
// Row 1 is userid 3, counted from 0, and it stays in the list after the request until the server
// sends a new one.
TEST_F(ChatTest, TheBlockListShowsTheLastListAMomentLater) {
    client.open("ShieldLayer");
    client.run(R"(receive CSDndInfoRsp dnd { userid: 1 name: "Old" })");
    client.run(R"(receive CSDndInfoRsp dnd { userid: 2 name: "Tom" } dnd { userid: 3 name: "Mira" })");
    EXPECT_EQ(client.textOf("shieldList"), "list of 0");
    client.tick(0.05);
    client.tap("shieldList[1]/deleteBt");
    EXPECT_EQ(client.sent("CSDelDndReq").number("userid"), 3);
    EXPECT_THAT(client.textsIn("shieldList"), ElementsAre("Tom", "Mira"));
    EXPECT_TRUE(client.receive("CSDndInfoRsp", {}));
    client.tap("closeBt");
    client.tick(0.05);  // the refresh finds no screen
}

TEST_F(ChatTest, APlayerOutOfViewIsNotUnblocked) {
    client.open("ShieldLayer");
    std::vector<Fields> players;
    // Ids start at 101, so row 19 is player 120. It lies below the visible part, and a tap there
    // sends nothing until the list is swiped to its end.
    for (int id = 101; id <= 120; ++id) players.push_back({{"userid", id}});
    client.receive("CSDndInfoRsp", {{"dnd", players}});
    client.run("tick 0.05\ntap shieldList[19]/deleteBt");
    EXPECT_EQ(client.sentCount("CSDelDndReq"), 0);
    client.run("swipe shieldList end\ntap shieldList[19]/deleteBt");
    EXPECT_EQ(client.sent("CSDelDndReq").number("userid"), 120);
}
}  // namespace
