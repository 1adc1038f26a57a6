// The co-op and PvP halls and their rooms.
#include "Script/Rooms/RoomData.h"
#include "host/services/Transport.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

const std::string kNotReady = "message: Not everyone is ready yet!";

struct RoomsTest : ClientTest {
    // Puts the hero into seat 0 of co-op room 7 with a level 24 dungeon, which makes him its
    // creator. Tests that need him as a guest seat him elsewhere.
    void createCoOpRoom() { client.run("open PPVELayer\ncall gotoNewRoom\nroom ppve 7 24\nseat 0 hero"); }
    // Counts the requests sent during the given number of ticks, leaving out whatever was sent
    // before. A tick lasts 1.01 seconds, slightly more than a second, so that rounding can't leave
    // a one-second timer just short.
    int pollsIn(int seconds, const std::string& request) {
        client.takeSent();
        for (int passed = 0; passed < seconds; ++passed) client.tick(1.01);
        return client.sentCount(request);
    }
};

TEST_F(RoomsTest, TheCoOpHallPollsEverySixthSecondUntilTheDungeonListOpens) {
    client.open("PPVELayer");
    EXPECT_EQ(client.sentCount("CSPVERoomListReq"), 1);
    EXPECT_THAT(client.textsIn("totalNow"), ElementsAre("Stamina left: 96"));
    // Five ticks stay below the interval. The next eight bring the total to 13, which covers the
    // polls at the 6th and the 12th.
    EXPECT_EQ(pollsIn(5, "CSPVERoomListReq"), 0);
    EXPECT_EQ(pollsIn(8, "CSPVERoomListReq"), 2);

    client.tap("createButton");
    EXPECT_EQ(logged("InsertPPVEInstance 220002 17"), 1);
    EXPECT_EQ(logged("InsertPPVEInstance 260001 20"), 0);
    EXPECT_FALSE(client.sees("totalNow"));
    client.tap("ppveMapListUI/closeBtn");
    EXPECT_TRUE(client.sees("totalNow") && client.sees("createButton"));
    // Closing the dungeon list restores the hall's buttons but not its polling: 13 ticks would
    // otherwise hold two requests.
    EXPECT_EQ(pollsIn(13, "CSPVERoomListReq"), 0);
}

TEST_F(RoomsTest, ANewCoOpRoomNeedsTenStamina) {
    client.run("open PPVELayer\ntap createButton\ntap dungeonList[0]\nhero stamina 10");
    // Both buttons go through with exactly 10 stamina. The third tap, with 9, must add to neither
    // of the two counts.
    client.run("tap confirmCreateButton\ntap inviteFriend\nhero stamina 9\ntap confirmCreateButton");
    EXPECT_EQ(logged("PPVELayer_sendSelectInstanceid 1"), 1);
    EXPECT_EQ(logged("PPVELayer_sendSelectInstanceid 2"), 1);
}

TEST_F(RoomsTest, ACoOpRoomStartsUnlessAGuestIsNotReady) {
    createCoOpRoom();
    EXPECT_THAT(client.textsIn("roomlevel"), ElementsAre("Lv 24 dungeon"));
    EXPECT_EQ(roomData->g_topPPVELevel, 24);
    // A guest who isn't ready blocks the start. Seat 1 is empty, so it has no kick button, and the
    // creator has no ready button.
    client.run("seat 2 Mira 4 29 17200\ntap goReadyBtn");
    EXPECT_EQ(logged(kNotReady), 1);
    EXPECT_THAT(client.textsIn("levellabel2"), ElementsAre("LV  29"));
    EXPECT_FALSE(client.sees("kickPlaceBtn1") || client.sees("readyBtn"));
    client.tap("kickPlaceBtn2");
    EXPECT_EQ(client.sentText("CSPVEKickoffReq"), "seat: 2");

    // Without guests nobody is left to wait for, so the creator may start alone, unlike in the
    // city defence.
    client.run("seat 2 empty\ntap goReadyBtn");
    EXPECT_EQ(client.sentCount("CSPVEStartReq"), 1);
    EXPECT_THAT(client.show(), HasSubstr("busy: CSPVEStartReq"));
}

TEST_F(RoomsTest, ASeatCallbackDrawsOnlyThePowerAndAHeadStaysUntilItsSeatWasEmpty) {
    createCoOpRoom();
    client.run("seat 1 Mira 4 29 17200");
    // The callback stores the new player but redraws just the power. The name follows when
    // EnterRoom draws the seats again, and the head not even then: it stays until the seat has
    // been emptied and filled anew.
    const RoomPlayer other{.seat_id = 1, .name = "Tam", .Avatar = 99, .fightNum = 500};
    client.call("PlayerOnSeat", {1, &other});
    EXPECT_THAT(client.textsIn("guestFightNum1"), ElementsAre("PWR: 500"));
    EXPECT_THAT(client.textsIn("namelabel1"), ElementsAre("Mira"));
    client.call("EnterRoom", {7, 24});
    EXPECT_THAT(client.textsIn("namelabel1"), ElementsAre("Tam"));
    EXPECT_THAT(client.show("place1"), HasSubstr("WIZARDWOMAN"));
    client.run("seat 1 empty\nseat 1 Tam 99 1 1");
    EXPECT_THAT(client.show("place1"), HasSubstr("SWORDSMAN"));
}

TEST_F(RoomsTest, AGuestTogglesReadyAndGoesWithTheRoomWhileItsCreatorStays) {
    createCoOpRoom();
    // For the creator this callback does nothing; the room stays open. The same call further down,
    // with the hero as a guest, closes it.
    client.call("closePPVERoom");
    EXPECT_TRUE(client.isOpen("PPVERoom"));
    client.run("tap ppveRoom/closeBtn\nroom ppve 8 31\nseat 0 Mira 4 29 1\nseat 1 hero\nseat 1 ready");
    EXPECT_FALSE(client.sees("goReadyBtn") || client.sees("kickPlaceBtn1"));
    // The seat has already been reported ready, yet the first tap asks for true and the second for
    // false.
    for (const char* sent : {"seat: 1 ready: true", "seat: 1 ready: false"}) {
        client.tap("readyBtn");
        EXPECT_EQ(client.sentText("CSPVEReadyReq"), sent);
    }
    // A guest whose room is closed for him sends no exit request. The hall asks for a fresh list
    // instead.
    client.takeSent();
    client.call("closePPVERoom");
    EXPECT_FALSE(client.isOpen("PPVERoom") || client.sees("autoChatBtn"));
    EXPECT_EQ(client.sentCount("CSPVEExitRoomReq"), 0);
    EXPECT_EQ(client.sentCount("CSPVERoomListReq"), 1);
}

TEST_F(RoomsTest, ANewRoomHasNoneOfTheLastRoomsGuests) {
    createCoOpRoom();
    client.run("seat 1 Mira 4 29 17200\ncall kickOffFromRoom\ncall gotoNewRoom");
    EXPECT_EQ(client.sentCount("CSPVEExitRoomReq"), 1);
    EXPECT_EQ(client.call("getGuestCount"), Values{0});
    EXPECT_FALSE(client.sees("namelabel1"));

    // The hero was a ready guest in seat 1 of a 1vs1 room, which is all that such a room needs to
    // start. If that mark outlived the room, the start in his own new room would go through with
    // nobody there.
    client.run("remove PPVELayer\nopen PVPLayer\nroom 1vs1 5 39\nseat 1 hero\nseat 1 ready\ntap closeBtn_1vs1");
    client.run("tap createButton\ntap ok_btn\ntap goReadyBtn");
    EXPECT_EQ(logged(kNotReady), 1);
}

// Callbacks may arrive with no hall open, and must then send nothing. Inside a room, seats -1 and
// 4 are out of range, and a call that names a seat but brings no player is ignored as well; the
// guest count stays 0.
TEST_F(RoomsTest, CallbacksWithoutAHallOrForNoSeatDoNothing) {
    const RoomPlayer player{.seat_id = 4};
    client.run(
        "call gotoNewRoom\ncall EnterRoom 1 2\ncall kickOffFromRoom\ncall pvp_EnterRoom 1 2 3\ncall closePVPRoom");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    createCoOpRoom();
    for (const int seat : {-1, 4}) {
        client.call("PlayerOnSeat", {seat, &player});
        client.call("PlayerLeaveSeat", {seat});
    }
    client.call("PlayerOnSeat", {1});
    EXPECT_EQ(client.call("getGuestCount"), Values{0});
}

TEST_F(RoomsTest, ThePvpDialogKeepsItsChoiceAndBlocksTheQuickJoin) {
    // The quick join lies under the open dialogue and sends nothing. After a cancel, the dialogue
    // comes back with 2vs2 still chosen, so confirming at once asks for type 2.
    client.run("open PVPLayer\ntap createButton\ntap btn2vs2\ntap btnFree\ntap EnterButton\ntap cancle_btn");
    EXPECT_EQ(client.sentCount("CSPVPJoinRoomReq"), 0);
    client.run("tap createButton\ntap ok_btn");
    EXPECT_EQ(client.sentText("CSPVPCreateRoomReq"), "type: 2");
    EXPECT_EQ(roomData->g_PVPType, 2);
    // Asking for a room isn't enough to show the chat button; it appears when the room itself
    // arrives, which also brings the top level of 39.
    EXPECT_FALSE(client.sees("autoChatBtn"));
    client.run("room 2vs2 5 39");
    EXPECT_TRUE(client.sees("autoChatBtn"));
    EXPECT_EQ(roomData->g_PVPTopLevel, 39);
}

TEST_F(RoomsTest, APvpRoomStartsOnlyFullAndReady) {
    client.run("open PVPLayer\ntap createButton\ntap btn2vs2\ntap ok_btn\nroom 2vs2 5 39\nseat 0 hero");
    // Two ready guests and an empty seat 3 don't make a full 2vs2 room. The creator's tap on the
    // empty seat doesn't move him either.
    client.run("seat 1 A 1 30 1\nseat 1 ready\nseat 2 B 2 30 1\nseat 2 ready\ntap goReadyBtn\ntap 2vs2_waitButton3");
    // Now the room is full but seat 3 isn't ready, which gives the second refusal.
    client.run("seat 3 C 3 31 1\ntap goReadyBtn");
    EXPECT_EQ(logged(kNotReady), 2);
    EXPECT_EQ(client.sentCount("CSPVPChangeSeatReq"), 0);
    EXPECT_THAT(client.textsIn("2vs2_playerlevel3"), ElementsAre("LV31"));
    client.run("seat 3 ready\ntap goReadyBtn");
    EXPECT_THAT(client.show(), HasSubstr("busy: CSPVPStartReq"));
}

TEST_F(RoomsTest, AGuestMovesToEmptyGuestSeatsOnly) {
    client.run("open PVPLayer\nroom 2vs2 5 39\nseat 1 A 1 30 1\nseat 2 hero");
    client.takeSent();
    // Seat 0 is the creator's place and is refused although nobody sits there, seat 1 is taken and
    // seat 2 is the hero's own. That leaves seat 3 as the one move.
    for (const char* seat : {"0", "1", "2", "3"}) client.tap(std::string("2vs2_waitButton") + seat);
    EXPECT_EQ(client.sentCount("CSPVPChangeSeatReq"), 1);
    EXPECT_EQ(client.sentText("CSPVPChangeSeatReq"), "from: 2 seat: 3");
}

TEST_F(RoomsTest, TheUpdateOfAHallThatHasGoneLeavesTheNextHallAlone) {
    // A removed hall sends its exit at its next tick. Here a second hall has entered room 6 before
    // that tick comes, and a late exit would take the hero out of it.
    client.run("open PVPLayer\nroom 1vs1 5 39\ncall closePVPRoom\nremove PVPLayer\nopen PVPLayer\nroom 1vs1 6 39");
    EXPECT_EQ(pollsIn(3, "CSPVPExitRoomReq"), 0);
}

TEST_F(RoomsTest, ThePvpHallPollsOnlyAfterARoomAndLeavesTheProtocolWhenItGoes) {
    client.open("PVPLayer");
    // 13 ticks without a request: the hall starts to poll after its first room has been closed,
    // and then keeps the six-second rhythm, with two requests in 13 ticks.
    EXPECT_EQ(pollsIn(13, "CSPVPRoomListReq"), 0);
    client.run("room 1vs1 5 39\nseat 1 hero\ncall closePVPRoom");
    EXPECT_TRUE(client.sees("autoChatBtn"));
    EXPECT_EQ(pollsIn(13, "CSPVPRoomListReq"), 2);
    client.hostRemoves("PVPLayer");
    EXPECT_EQ(client.sentCount("CSPVPExitRoomReq"), 0);
    EXPECT_EQ(pollsIn(3, "CSPVPExitRoomReq"), 1);  // at the next tick, which is the last

    client.run("open PVPLayer\ntap pvpUI/closeBtn");
    // The count still holds the exit of the removed hall, as nothing has emptied the record since;
    // the close button adds the second at once.
    EXPECT_EQ(client.sentCount("CSPVPExitRoomReq"), 2);
    EXPECT_THAT(client.show(), Not(HasSubstr("createButton")));
}

TEST_F(SampleGameTest, AHallsListLeadsIntoARoomAndAStartIntoTheBattle) {
    client.run("tap button_activity\ntap activityList_6210\ntap roomList[1]");
    EXPECT_THAT(client.textsIn("title"), ElementsAre("Room 1205"));
    client.run("tap ppveRoom/closeBtn\ntap createButton\ntap dungeonList[0]\ntap confirmCreateButton");
    // The guest in seat 2 is sent away first, because a guest who isn't ready would hold up the
    // start.
    client.run("tap kickPlaceBtn2\ntap goReadyBtn");
    EXPECT_TRUE(client.isOpen("BattleUILayer"));
    EXPECT_FALSE(client.isOpen("PPVEHall") || client.sees("autoChatBtn"));
}
}  // namespace
