// The way into the city defence, and its room.
#include "Script/Rooms/CityDefendChatLayer.h"
#include "Script/Rooms/RoomData.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Joining and creating a room refuse with the same words, so tests count this message to see how
// many attempts were stopped.
const std::string kNoEntries = "message: You've done your share for today. Come back tomorrow!";

// The constructor opens the room list, so each test of this fixture starts with the list on
// screen.
struct CityDefendTest : ClientTest {
    CityDefendTest() { client.call("OpenCityDefenceRoomList"); }
    // Plays the server's answer to a join for room 9 at level 70. The players go in as the text of
    // the seats fields; an empty string gives an answer without seats, which is a case of its own
    // below.
    void seat(const std::string& players) {
        client.run("receive CSCDEFJoinRoomRsp room_id: 9 top_level: 70 " + players);
    }
};

// Uses the plain fixture because the list must not be open yet: here the dialogue has to open it.
TEST_F(ClientTest, TheCityDefendDialogueStaysBeneathTheListThatItOpens) {
    openCityDefendChatLayer(518);
    // A second call while the dialogue is open changes nothing: the picture stays that of 518 and
    // there is still one name.
    openCityDefendChatLayer(-1);
    EXPECT_THAT(client.textOf("npcPic"), HasSubstr("ui_npc_bodyicon_518"));
    EXPECT_THAT(client.textsIn("npcName"), ElementsAre("Commander Halvard"));
    client.tap("yesBt");
    EXPECT_TRUE(client.isOpen("CityDefendChatLayer"));
    EXPECT_THAT(client.textsIn("todayTimeNum"), ElementsAre("5/3"));
    EXPECT_EQ(client.sentCount("CSCDEFQueryRoomReq"), 1);
    // The list asks once on opening and again within 3.1 seconds. After it is closed, 7 more
    // seconds would leave time for further requests, so an unchanged count of 2 shows that the
    // polling has ended.
    client.tick(3.1);
    EXPECT_EQ(client.sentCount("CSCDEFQueryRoomReq"), 2);
    client.run("tap CityDefendRoomListUI/closeBt\ntick 7");
    EXPECT_EQ(client.sentCount("CSCDEFQueryRoomReq"), 2);
    EXPECT_FALSE(client.sees("createButton"));
}

TEST_F(CityDefendTest, AListedRoomAsksForEntriesAndPowerAndAQuickJoinForEntriesOnly) {
    client.run(
        "receive CSCDEFQueryRoomRsp rooms { room_id: 4 top_level: 40 current_online: 2 max_online: 4 }"
        " rooms { room_id: 5 top_level: 45 }");
    EXPECT_THAT(client.textsIn("roomScrollList[0]"), ElementsAre("4", "59900", "2/4"));
    // This room came without player counts, which read as 0/0. Its level 45 gives a required power
    // of 0, where level 40 gives 59900.
    EXPECT_THAT(client.textsIn("roomScrollList[1]"), ElementsAre("5", "0", "0/0"));
    // One point short of 59900 stops the listed room, but the quick join goes out all the same,
    // with room_id 0 in place of a chosen room.
    client.run("hero power 59899\ntap roomScrollList[0]\ntap EnterButton");
    EXPECT_EQ(logged("message: You're not strong enough for this room."), 1);
    EXPECT_EQ(client.sent("CSCDEFJoinRoomReq").number("room_id"), 0);
    client.run("hero power 59900\ntap roomScrollList[0]");
    EXPECT_EQ(client.sent("CSCDEFJoinRoomReq").number("room_id"), 4);
    client.run("receive CSCDEFJoinRoomFailureRsp errcode: 3");
    EXPECT_EQ(logged("message: You couldn't join this room. It may be full by now."), 1);

    // With no entries left, the listed room, the quick join and the create button are each
    // refused, which makes three messages. The join count stays at the 2 sent before.
    client.run("call UpdateCityDefendRemainCount 0\ntap roomScrollList[0]\ntap EnterButton\ntap createButton");
    EXPECT_EQ(logged(kNoEntries), 3);
    EXPECT_EQ(client.sentCount("CSCDEFJoinRoomReq"), 2);
}

// Twenty rooms have the ids 101 to 120, so index 19 is room 120. It lies below the visible part of
// the list, and a tap on it counts once the list has been swiped to its end.
TEST_F(CityDefendTest, ARoomOutOfViewIsNotJoined) {
    std::vector<Fields> rooms;
    for (int id = 101; id <= 120; ++id) rooms.push_back({{"room_id", id}});
    client.receive("CSCDEFQueryRoomRsp", {{"rooms", rooms}});
    client.tap("roomScrollList[19]");
    EXPECT_EQ(client.sentCount("CSCDEFJoinRoomReq"), 0);
    client.run("swipe roomScrollList end\ntap roomScrollList[19]");
    EXPECT_EQ(client.sent("CSCDEFJoinRoomReq").number("room_id"), 120);
}

TEST_F(CityDefendTest, ANewRoomNeedsACityThenEntriesThenPower) {
    // The entries are taken away after the create dialogue is open, as the create button itself
    // would refuse without them. The complaint is still about the city, so that check comes first.
    client.run("tap createButton\ncall UpdateCityDefendRemainCount 0\ntap confirmCreateButton");
    EXPECT_EQ(logged("message: Choose a city first!"), 1);
    client.run("tap roomScrollList[0]\ntap roomScrollList[1]\ntap inviteFriend");
    EXPECT_EQ(logged(kNoEntries), 1);
    // Now a city is chosen and one entry is there, so the missing request is down to the hero's
    // power; 37100 is enough to send it.
    client.run("call UpdateCityDefendRemainCount 1\ntap confirmCreateButton");
    EXPECT_EQ(client.sentCount("CSCDEFCreateRoomReq"), 0);
    client.run("hero power 37100\ntap confirmCreateButton\ntap inviteFriend");
    EXPECT_EQ(client.sentText("CSCDEFCreateRoomReq"), "top_level: 30 battle_id: 260002");
    EXPECT_EQ(logged("ShowCDEFInstanceHelpLayer true 260002"), 1);
}

TEST_F(CityDefendTest, TheHostStartsWithAtLeastOneGuestAndAllReady) {
    const std::string host = R"(seats { id: 0 name: "Aldric" level: 45 } )";
    // Ids 4 and -1 are no seats of the room. They are passed over, so the host still counts as
    // alone when he taps start.
    seat(host + "seats { id: 4 } seats { id: -1 }");
    EXPECT_THAT(client.textsIn("roomNameTxt"), ElementsAre("Highcrown"));
    EXPECT_THAT(client.textsIn("hostPlayerLevel"), ElementsAre("Lv.45"));
    EXPECT_EQ(roomData->CityDefendRoomData.fightNum, 182000);
    client.tap("goBt");
    EXPECT_EQ(logged("message: You can't hold the city alone. Wait for another hero!"), 1);
    // Seat 1 is ready but seat 3 isn't, and one such guest is enough to hold up the start. Seat 2
    // is empty and has no kick button.
    seat(host + "seats { id: 1 ready: true } seats { id: 3 }");
    client.run("tap goBt\ntap guestKickBt3");
    EXPECT_EQ(logged("message: Not everyone is ready yet!"), 1);
    EXPECT_EQ(client.sent("CSCDEFKickoffReq").number("seat"), 3);
    EXPECT_FALSE(client.sees("guestKickBt2"));
    // A new list of seats replaces the old one: seat 1 is gone and seat 3 is ready. The start
    // passes only if the answer without seats leaves that state as it is.
    seat(host + "seats { id: 3 ready: true }");
    seat("");  // keeps the seats
    client.tap("goBt");
    EXPECT_EQ(client.sentCount("CSCDEFStartReq"), 1);
}

TEST_F(CityDefendTest, AGuestsTapFollowsTheSeatThatTheServerShows) {
    seat(R"(seats { id: 1 name: "Aldric" })");
    EXPECT_FALSE(client.isOpen("CityDefendRoomLayer"));  // a room without its host
    // The same button sends a different request depending on the ready flag that the server last
    // gave for the hero's seat, not on how often it was tapped. The hero is found among the seats
    // by name.
    for (const auto& [guest, request] : {std::pair{R"(name: "Aldric")", "CSCDEFReadyReq"},
                                         {R"(name: "Aldric" ready: true)", "CSCDEFCancelReadyReq"}}) {
        seat(std::string("seats { id: 0 } seats { id: 2 ") + guest + " }");
        client.tap("readyBt");
        EXPECT_EQ(client.sentCount(request), 1);
    }
    EXPECT_FALSE(client.sees("guestKickBt2") || client.sees("goBt"));
    // The hero has no guest seat in this answer, so there is nothing to make ready. Emptying the
    // record first keeps the loop's requests out of the check.
    seat("seats { id: 0 }");
    client.takeSent();
    client.tap("readyBt");
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(CityDefendTest, EveryCloseButTheHostsRemovalSendsTheExit) {
    // The list is closed beforehand, so finding it open at the end shows that leaving a room
    // brings it back.
    client.tap("closeBt");
    // Each way of closing is paired with the exit requests it must cause. A removal by the host
    // program causes none; the last entry delivers two server messages in a row and expects two
    // requests.
    for (const auto& [close, exits] : {std::pair{"remove CityDefendRoomLayer", 0},
                                       {"event GM_LUA_LAYER_CLOSE", 1},
                                       {"tap CityDefendRoomUI/closeBt", 1},
                                       {"receive CSCDEFKickoffRsp\nreceive CSCDEFCloseRoomRsp", 2}}) {
        seat("seats { id: 0 }");
        client.takeSent();
        client.run(close);
        EXPECT_FALSE(client.isOpen("CityDefendRoomLayer")) << close;
        EXPECT_EQ(client.sentCount("CSCDEFExitRoomReq"), exits) << close;
    }
    EXPECT_TRUE(client.isOpen("CityDefendRoomListLayer"));
    EXPECT_EQ(logged("message: The host has removed you from the room."), 1);
}

TEST_F(CityDefendTest, AfterARoomTheToolbarServesTheListAgain) {
    for (const char* close : {"tap CityDefendRoomUI/closeBt", "receive CSCDEFKickoffRsp", "receive CSCDEFCloseRoomRsp",
                              "remove CityDefendRoomLayer"}) {
        SCOPED_TRACE(close);
        // The create dialogue is opened before the room arrives, so that the checks below also
        // prove that it doesn't come back with the list.
        client.tap("createButton");
        seat("seats { id: 0 }");
        client.run(close);
        // These are asserted, since the rest of the pass taps one of them; the hidden ones are
        // merely expected, so that a failure still lets the others be checked.
        for (const char* shown : {"createButton", "createLabel", "EnterButton", "joinLabel", "ppveChatButton"})
            ASSERT_TRUE(client.sees(shown)) << shown;
        for (const char* hidden : {"autoChatBtn", "autoChatLabel", "CityDefendCreateRoomUI/closeBt"})
            EXPECT_FALSE(client.sees(hidden)) << hidden;
        // Drops the requests of the earlier passes and of this close, so the count of 1 belongs to
        // the tap that follows.
        client.takeSent();
        client.tap("EnterButton");
        EXPECT_EQ(client.sentCount("CSCDEFJoinRoomReq"), 1);
    }
}

// The room normally hands the toolbar back to the list. Here the list goes too, so neither the
// room's chat button nor the list's own buttons may remain.
TEST_F(CityDefendTest, ARoomThatClosesWithItsListLeavesNoButtonsBehind) {
    seat("seats { id: 0 }");
    client.layerClose();
    for (const char* hidden : {"autoChatBtn", "createButton", "EnterButton"})
        EXPECT_FALSE(client.sees(hidden)) << hidden;
}
}  // namespace
