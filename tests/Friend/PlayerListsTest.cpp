// The four lists of players and the add-friend dialog.
#include "Script/Common/Texts.h"
#include "Script/Friend/AddFriendUILayer.h"
#include "Script/Friend/FriendInfoDataCenter.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Builds one player as a list reply carries it. Only the id, name, class and guild vary, so
// players differ in their keys by userid alone. isol is id - 1: Ann (1) gets 0 and her row reads
// "Offline", Bob (2) gets 1 and reads "Online".
Fields player(int id, const std::string& name, int heroClass = 7, const std::string& guild = "") {
    return {{"userid", id},   {"reg_tm", 500},     {"channel_id", 3},  {"name", name},
            {"lv", 35},       {"type", heroClass}, {"gname", guild},   {"pvai_rank", 12},
            {"isol", id - 1}, {"kills", 3},        {"redname_lv", 20}, {"killed_times", 4}};
}
// Ann is the one with a guild, so choosing her or Bob shows whether the guild text comes and goes.
const Fields ann = player(1, "Ann", 7, "Oak"), bob = player(2, "Bob", 13), cid = player(3, "Cid");

class PlayerListsTest : public ClientTest {
protected:
    // Delivers a reply and then lets 0.1 seconds pass. Tests that need several replies within one
    // refresh call client.receive directly for the earlier ones.
    void list(const std::string& reply, const std::string& field, const std::vector<Fields>& players) {
        EXPECT_TRUE(client.receive(reply, {{field, players}}));
        client.tick(0.1);
    }
    void friends(const std::vector<Fields>& players) { list("CSPartnerInfoRsp", "partner", players); }
    void redNamed(const std::vector<Fields>& players) { list("CSNearbyRednameRsp", "nearby", players); }
    // Holds if the label has exactly one text and it equals this one. A second text under the
    // label fails it too.
    bool shows(const std::string& label, const std::string& text) { return client.textsIn(label) == std::vector{text}; }
    // The count runs on through a whole test, so a message expected for the second time has to be
    // compared with 2.
    int told(const std::string& key) { return logged("message: " + localized(key)); }

    // How many list requests a red-name time brings.
    int listsAfterTime(int64_t seconds) {
        // Drops what was sent before, so that the count covers this reply alone. Callers may go on
        // with sentCount afterwards and still count from here.
        client.takeSent();
        client.receive("CSGetRednameTimeRsp", {{"time", seconds}});
        return client.sentCount("CSNearbyRednameReq");
    }
};

TEST_F(PlayerListsTest, FriendsFillRowsAndPanel) {
    client.open("FriendUILayer");
    EXPECT_EQ(client.sentCount("CSPartnerInfoReq"), 1);
    // Before the first reply there is no friend to show, so the guild text is hidden.
    EXPECT_FALSE(client.sees("sociatyText"));
    friends({ann, bob});
    EXPECT_THAT(client.textsIn("friendList[0]"), ElementsAre("Lv 35", "Ann", "Offline", "More"));
    EXPECT_THAT(client.textsIn("friendList[1]"), ElementsAre("Lv 35", "Bob", "Online", "More"));
    EXPECT_THAT(client.textOf("headIcon"), HasSubstr("KNIGHT"));
    EXPECT_TRUE(shows("guildLabel", "Oak"));
    EXPECT_TRUE(client.sees("sociatyText"));

    // Choosing Bob has to move the mark as well as fill the panel. He has no guild, so the text
    // that Ann's "Oak" brought up must go again.
    client.tap("friendList[1]");
    EXPECT_TRUE(shows("friendName", "Bob"));
    EXPECT_FALSE(client.sees("sociatyText"));
    EXPECT_THAT(client.textOf("friendList[1]"), HasSubstr("selected"));
    EXPECT_THAT(client.textOf("friendList[0]"), Not(HasSubstr("selected")));

    // Once the list is empty, the panel has no friend to describe, and the label is expected to
    // show this value of the hero's own.
    client.hero("m_pvpDuelTimesNum", 9);
    friends({});
    EXPECT_THAT(client.show(), Not(HasSubstr("Bob")));
    EXPECT_TRUE(shows("pvpDuelTimesNumLable", "9"));
}

TEST_F(PlayerListsTest, DeleteStaysWithTheFriendItAskedAbout) {
    client.open("FriendUILayer");
    // No list has arrived yet, so there is nobody to delete and the question must not come up.
    client.tap("deleteFriendBt");
    EXPECT_THAT(client.show(), Not(HasSubstr(localized("M_FRIEND_DELETE1"))));
    friends({ann, bob});
    client.tap("friendList[1]");
    client.tap("deleteFriendBt");
    // The same list arrives again while the question is open. The yes must still send Bob's userid
    // 2, not that of the row which a refill may have selected.
    friends({ann, bob});
    client.tap("yes");
    EXPECT_EQ(client.sentText("CSDelPartnerReq"), "userid: 2 reg_tm: 500 channel_id: 3");

    client.takeSent();
    client.tap("deleteFriendBt");
    // Now the list shrinks under the open question. The yes must send nothing, rather than delete
    // whoever has moved into the row.
    friends({bob});
    client.tap("yes");
    client.receive("CSDelPartnerRsp", {{"succ", false}});
    // Covers both steps above: neither the yes nor the failed deletion may send anything, not even
    // a request for a new list.
    EXPECT_THAT(client.takeSent(), IsEmpty());
    EXPECT_EQ(told("FRIEND_LAYER_TIP2"), 1);

    client.tap("closeBt");
    // The answer may come after the screen is closed. It is still handled, tells the player and
    // asks for the list once.
    EXPECT_TRUE(client.receive("CSDelPartnerRsp", {{"succ", true}}));
    EXPECT_EQ(told("FRIEND_LAYER_TIP1"), 1);
    EXPECT_EQ(client.sentCount("CSPartnerInfoReq"), 1);
}

TEST_F(PlayerListsTest, EachTabTakesThePlaceOfTheListBefore) {
    // The order matters: the first button opens the nearby list from the main menu, and the others
    // are tapped on the list that the step before has opened. The last step leads back to the
    // first screen.
    const std::tuple<const char*, const char*, const char*> steps[] = {
        {"button_friendship", "NearByFriendUILayer", "CSNearByReq"},
        {"friendListBtn", "FriendUILayer", "CSPartnerInfoReq"},
        {"redFriendBtn", "RedFriendUILayer", "CSNearbyRednameReq"},
        {"enemiesBtn", "EnemiesFriendUILayer", "CSEnemyInfoReq"},
        {"nearByFriendBtn", "NearByFriendUILayer", "CSNearByReq"}};
    for (const auto& [button, screen, request] : steps) {
        client.takeSent();
        client.tap(button);
        EXPECT_TRUE(client.isOpen(screen)) << button;
        EXPECT_EQ(client.sentCount(request), 1) << button;
        // A stack of 1 means that the new list has replaced the old one. If lists were piled up,
        // the size would grow with each step.
        EXPECT_EQ(screenStackSize(), 1) << button;
        EXPECT_FALSE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra) << button;
    }
    client.tap("closeBt");
    EXPECT_FALSE(client.sees("friendList"));
    EXPECT_TRUE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
}

TEST_F(PlayerListsTest, AnotherListsReplyReplacesAllRecords) {
    client.open("NearByFriendUILayer");
    EXPECT_EQ(client.sentCount("CSAttributesReq"), 3);
    client.tap("enemiesBtn");
    list("CSEnemyInfoRsp", "enemy", {ann, bob});
    EXPECT_TRUE(shows("killedByPlayerNumLabel", "4"));

    // A nearby reply comes in while the enemies are on screen. Ann is gone from the records and
    // Cid is no enemy, so just Bob, who is in both replies, can stay.
    list("CSNearByRsp", "nearby", {cid, bob});
    EXPECT_THAT(client.show(), Not(testing::ContainsRegex("Ann|Cid")));
    // Bob's record here carries killed_times 4 as well, yet 0 is expected: the count is taken from
    // a reply about enemies, not from one about players nearby.
    EXPECT_TRUE(shows("killedByPlayerNumLabel", "0"));
    list("CSEnemyInfoRsp", "enemy", {});
    EXPECT_TRUE(shows("friendName", "Bob"));

    // Puts Ann back first, so that the missing record below is due to the logout and not to the
    // replies before it.
    list("CSEnemyInfoRsp", "enemy", {ann});
    client.logout();
    EXPECT_EQ(FriendInfoDataCenter::getSignleFriendInfo({1, 500, 3}), nullptr);
}

TEST_F(PlayerListsTest, RowButtonsLeadToThePopUpAndTheChat) {
    client.open("EnemiesFriendUILayer");
    list("CSEnemyInfoRsp", "enemy", {ann, bob});
    // Taps the button of the second row without choosing that row first. The request must name
    // userid 2, the player of the button's own row.
    client.tap("friendList[1]/moreBt");
    client.tap("shieldBt");
    EXPECT_EQ(client.sentText("CSDelEnemyReq"), "userid: 2 reg_tm: 500 channelid: 3");
    client.tap("enemiesFriendUI/friendList[0]/chatBt");
    EXPECT_TRUE(client.isOpen("ChatLayer"));
}

TEST_F(PlayerListsTest, ThePopUpBlocksAPlayerOfAnyOtherList) {
    // The enemy list is left out because the same button sends CSDelEnemyReq there, as the test
    // before shows.
    const std::tuple<const char*, const char*, const char*> lists[] = {
        {"FriendUILayer", "CSPartnerInfoRsp", "partner"},
        {"NearByFriendUILayer", "CSNearByRsp", "nearby"},
        {"RedFriendUILayer", "CSNearbyRednameRsp", "nearby"}};
    for (const auto& [screen, reply, field] : lists) {
        client.open(screen);
        list(reply, field, {ann, bob});
        // Forgets the requests of the opening, since the check below wants the blocking request to
        // be the only one.
        client.takeSent();
        client.run("tap friendList[1]/moreBt\ntap shieldBt");
        EXPECT_THAT(client.takeSent(), ElementsAre("CSAddDndReq userid: 2 reg_tm: 500 channel_id: 3")) << screen;
    }
}

TEST_F(PlayerListsTest, ARowOutOfViewIgnoresItsTaps) {
    client.open("RedFriendUILayer");
    std::vector<Fields> players;
    // Twenty rows are more than fit into the view, so the row with index 19, which holds userid
    // 20, starts outside it.
    for (int id = 1; id <= 20; ++id) players.push_back(player(id, numbered("Outlaw ", id)));
    redNamed(players);
    client.takeSent();
    const std::string before = client.show();
    for (const char* control : {"friendList[19]", "friendList[19]/moreBt", "friendList[19]/chatBt"}) {
        client.tap(control);
        EXPECT_THAT(client.takeSent(), IsEmpty()) << control;
        EXPECT_TRUE(client.show() == before) << control;
    }
    // The same tap works once the row is scrolled into view, which shows that the position was
    // what held it back.
    client.run("swipe friendList end\ntap friendList[19]");
    EXPECT_EQ(client.sent("CSGetRednameTimeReq").number("userid"), 20);
}

TEST_F(PlayerListsTest, RemovedEnemyAsksForTheListOnceAlsoWhenClosed) {
    // Opens and closes the screen twice before the answers arrive. A handler left behind by each
    // opening would ask for the list twice.
    for (int opening = 0; opening < 2; ++opening) {
        client.open("EnemiesFriendUILayer");
        client.tap("closeBt");
    }
    client.takeSent();
    // Of these three results exactly one may lead to a new list. The sum is checked, not which of
    // them it is.
    for (int succ : {0, 1, 2}) EXPECT_FALSE(client.receive("CSDelEnemyRsp", {{"succ", succ}}));
    EXPECT_EQ(client.sentCount("CSEnemyInfoReq"), 1);
}

TEST_F(PlayerListsTest, RedNameCountsDownForThePlayerAskedLast) {
    client.open("RedFriendUILayer");
    // No tick follows this reply, so it and the next one fall into the same refresh.
    client.receive("CSNearbyRednameRsp", {});
    redNamed({ann, bob});
    EXPECT_EQ(client.sentCount("CSGetRednameTimeReq"), 1);  // two replies, one refresh
    EXPECT_EQ(client.sentText("CSGetRednameTimeReq"), "userid: 1 reg_tm: 500 channelid: 3");
    EXPECT_THAT(client.textsIn("friendList[0]"), ElementsAre("Lv 35", "Ann", "More"));
    EXPECT_TRUE(shows("killPlayerNumLabel", "3 kills"));
    EXPECT_TRUE(shows("publishNumLabel", "Penalty: 20%"));

    // 3725 is 1 * 3600 + 2 * 60 + 5. Hours may have three digits but stop at 999: 3601000 seconds
    // are 1000 hours, 16 minutes and 40 seconds, and just the hours are cut.
    const std::pair<int, const char*> cases[] = {
        {3725, "01:02:05"}, {59, "00:00:59"}, {360000, "100:00:00"}, {3601000, "999:16:40"}};
    for (const auto& [seconds, text] : cases) {
        // One second more than the text shows, because the tick of one second below takes it off
        // again.
        EXPECT_EQ(listsAfterTime(seconds + 1), 0);
        client.tick(1);
        EXPECT_THAT(client.textsIn("redNameTimeNumLabel"), ElementsAre(text));
    }
    listsAfterTime(2);
    // Five seconds pass where two were left. The time must stop at 0 instead of going below it,
    // and its end asks for the list once.
    client.tick(5);
    EXPECT_TRUE(shows("redNameTimeNumLabel", "0"));
    EXPECT_EQ(client.sentCount("CSNearbyRednameReq"), 1);

    listsAfterTime(2);
    // Closes the screen in the middle of a countdown. Neither a late reply nor the time running on
    // may then ask for a list.
    client.tap("closeBt");
    EXPECT_TRUE(MsgDispatcher::processedByLua("CSGetRednameTimeRsp"));
    EXPECT_EQ(listsAfterTime(0), 0);
    client.tick(5);
    EXPECT_EQ(client.sentCount("CSNearbyRednameReq"), 0);
}

TEST_F(PlayerListsTest, ExpiredRedNameRefreshesTheListOnlyOnce) {
    client.open("RedFriendUILayer");
    redNamed({ann, bob});
    EXPECT_EQ(listsAfterTime(0), 1);
    // The refreshed list still starts with Ann, whose time is over. Without the limit of one
    // request, each list would ask for her time and each answer for another list, without end.
    redNamed({ann, bob});
    EXPECT_EQ(listsAfterTime(-1), 0);
    // Choosing another player allows one more request, and so do a time that is still running and
    // the update button further down.
    client.tap("friendList[1]");
    EXPECT_EQ(listsAfterTime(0), 1);
    // The largest possible value also checks that such a time counts as running and isn't taken
    // for an expired one.
    listsAfterTime(INT64_MAX);
    EXPECT_EQ(listsAfterTime(0), 1);
    client.tap("friendUpdateBt");
    EXPECT_EQ(listsAfterTime(0), 1);
}

TEST_F(PlayerListsTest, OnlySuccessClosesTheAddDialog) {
    client.open("FriendUILayer");
    client.tap("addFriendBt");
    client.takeSent();
    // The blanks around the name are deliberate input: the request is expected to carry them
    // unchanged.
    client.type("NameInput", " Ann ");
    client.tap("confirmBt");
    EXPECT_EQ(client.sent("CSAddPartnerReq").text("name"), " Ann ");
    // "succ" has to stay last, since it closes the dialog. Each round first checks that the dialog
    // is open, and so proves that the failure before it has left it open.
    const std::pair<const char*, const char*> answers[] = {{"existed", "M_FRIEND_ERROR3"},
                                                           {"nofound", "M_FRIEND_ERROR2"},
                                                           {"overflow", "M_FRIEND_ERROR1"},
                                                           {"self", "FRIEND_ADD_TIP"},
                                                           {"succ", "M_FRIEND_SUCCESS"}};
    for (const auto& [word, text] : answers) {
        EXPECT_TRUE(client.isOpen("AddFriendUILayer"));
        EXPECT_TRUE(client.receive("CSAddPartnerRsp", {{"rsp", word}}));
        EXPECT_EQ(told(text), 1) << word;
    }
    EXPECT_FALSE(client.isOpen("AddFriendUILayer"));

    sendAddFriendReq("Bob");  // as the pop-up does
    client.receive("CSAddPartnerRsp", {{"rsp", "succ"}});
    EXPECT_EQ(told("M_FRIEND_SUCCESS"), 2);
    EXPECT_EQ(client.sentCount("CSPartnerInfoReq"), 1);

    client.tap("addFriendBt");
    // Closing through the layer itself must remove the dialog too, not just a successful answer.
    client.layerClose();
    EXPECT_FALSE(client.isOpen("AddFriendUILayer"));
}

TEST_F(PlayerListsTest, FightRequestsNameThePlayer) {
    // The three numbers are the userid, the registration time and the channel, in this order.
    // These requests call the second one reg_time, while those for friends say reg_tm.
    sendPvaiReq({1, 500, 3});
    sendFriendSkill({1, 500, 3});
    EXPECT_THAT(client.takeSent(),
                ElementsAre(HasSubstr("userid: 1 reg_time: 500 channel_id: 3 type: PB_INSTANCE_TYPE_PVAI2"),
                            HasSubstr("userid: 1 reg_time: 500 channel_id: 3")));
}
}  // namespace
