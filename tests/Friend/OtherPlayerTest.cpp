/*
 * Checks the view of another player's equipment, the store of other players' items behind it, and
 * the host calls that ask for them. Opening the view sends requests, the fixture plays the
 * server's replies, and a tick of the scheduler then lets the pages be built. The replies name
 * their player, so the tests can mix two players and check that data reaches the right one. Some
 * tests compare the number of timers before and after, to see that waiting leaves none running.
 */
#include "Script/Friend/OtherPlayerEquipLayer.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "host/engine/Scheduler.h"
#include "host/services/LevelManager.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"
#include "tests/labelText.h"

namespace {
using namespace testing;

// The fields are the id, the registration time and the channel. The players differ only in the id,
// because reply() writes 8 and 9 for the other two.
constexpr PlayerId kFirst{7, 8, 9}, kSecond{17, 8, 9};

class OtherPlayerTest : public ClientTest {
protected:
    void reply(const std::string& message, PlayerId player, const std::string& fields) {
        client.run("receive " + message + " userid: " + std::to_string(player.getID()) + " reg_time: 8 channel_id: 9 " +
                   fields);
    }
    void giveWeapon(PlayerId player, int itemId) {
        reply("CSGetUserItemRsp", player, "items { pos: 1003 item_level: 12 item_id: " + std::to_string(itemId) + " }");
    }
    // Sends the replies other than the items, so that a test can hold those back. The 900 under
    // key 1103 is the power that is read later as effectiveness. The closing tick gives the view
    // time to take up the replies.
    void giveAllButItems(PlayerId player, const std::string& record) {
        reply("CSGetUserAttributesRsp", player, "attributes { values { key: 1103 value: 900 } }");
        reply("CSGetUserInfoRsp", player, "type: 5 total_hp: 100 " + record);
        receiveRoster(client, {wireFairy({.pos = 1, .id = 2071, .level = 9, .grade = 3})}, player);
        reply("CSNewEquipmentRsp", player, "infos { item_pos: 30001 item_id: 400910 }");
        client.tick(0.1);
    }
    // Opens the view and delivers everything, with the items first, so the tick at the end of
    // giveAllButItems() finds the data complete.
    void inspect(const std::string& record) {
        openOtherPlayerEquipLayer(kFirst);
        giveWeapon(kFirst, 400332);
        giveAllButItems(kFirst, record);
    }
};

using OtherPlayerSampleTest = SampleGameTest;
}  // namespace

TEST_F(OtherPlayerTest, ANewItemReplyReplacesTheItemsAndKeepsThePowerUntilLogout) {
    inspect("level: 50");
    // The reply has no item at 1003, so the earlier weapon is gone and weaponId() gives 0. Two
    // items claim position 1001, and the later one wins.
    reply("CSGetUserItemRsp", kFirst, "items { pos: 1001 item_id: 400121 } items { pos: 1001 item_id: 400131 }");
    EXPECT_EQ(getPlayerItems(kFirst)->weaponId(), 0);
    EXPECT_EQ(getPlayerItems(kFirst)->getEquipItemByPos(1001)->itemId, 400131);
    EXPECT_EQ(getPlayerItems(kFirst)->effectiveness, 900);
    client.logout();
    client.tick(0.1);
    EXPECT_EQ(getPlayerItems(kFirst), nullptr);
}

TEST_F(OtherPlayerTest, TheFirstNoticeDressesThoseWhoseItemsAreKnownAndEmptiesTheQueue) {
    LevelLayer* level = LevelLayer::create();
    Display::getRunningScene()->addChild(level);
    LevelManager::sShareInstance()->enter(level, {});
    const int timers = Scheduler::timerCount();
    // This call takes the channel before the time, unlike setPlayerIDInfo. The check for a
    // reg_time of 8 would fail if the two were swapped.
    client.call("reqPlayerWeapon", {17, 9, 8});
    // The leading colons are needed because the testing namespace, opened above, has a Value of
    // its own.
    EXPECT_THAT(client.call("reqPlayerWeapon", {7, 9, 8}), ElementsAre(::Value(false)));
    EXPECT_EQ(client.sent("CSGetUserItemReq").number("reg_time"), 8);
    // Both players were asked for, but the first notice comes when only kFirst's items are known.
    // He is dressed and the queue is emptied, so kSecond's items, which arrive later, dress no
    // one.
    for (PlayerId player : {kFirst, kSecond}) {
        giveWeapon(player, 400332);
        client.tick(0.1);
    }
    EXPECT_THAT(Log::lines(), Contains(HasSubstr("EquipOnePlayerWeapon")).Times(1));
    EXPECT_THAT(Log::lines(), Contains(ContainsRegex("EquipOnePlayerWeapon[ (]7,? 400332")));
    EXPECT_EQ(Scheduler::timerCount(), timers);
}

TEST_F(OtherPlayerTest, OnlyTheInspectedPlayersItemsBuildThePages) {
    const int timers = Scheduler::timerCount();
    openOtherPlayerEquipLayer(kFirst);
    EXPECT_EQ(client.takeSent().size(), 5u);
    // Items of a player who is not being inspected must not count as the awaited ones: the name
    // appears with the record, but the model waits for kFirst's own items.
    giveWeapon(kSecond, 400331);
    giveAllButItems(kFirst, "name: \"Ida\" level: 50");
    EXPECT_EQ(labelText(client, "playerNameLabel"), "Ida");
    EXPECT_THAT(client.show(), Not(HasSubstr("heroModel")));
    giveWeapon(kFirst, 400332);
    client.tick(0.1);
    EXPECT_THAT(client.show(), HasSubstr("heroModel"));
    EXPECT_THAT(client.show("equipGrid3"), HasSubstr("400332"));
    EXPECT_THAT(client.textsIn("attributeList[0]"), Contains("900"));
    EXPECT_EQ(Scheduler::timerCount(), timers);
}

TEST_F(OtherPlayerTest, ASecondPlayerStartsClean) {
    inspect("level: 20 guild_name: \"Dawnwatch\" vip: 3");
    client.tap("fairyList[4]");
    client.call("setPlayerIDInfo", {17, 8, 9});
    // This record has no guild, no vip and no items, so anything of that kind still on screen
    // would be left over from the first player.
    giveAllButItems(kSecond, "level: 80");
    EXPECT_THAT(client.show(), Not(AnyOf(HasSubstr("Dawnwatch"), HasSubstr("HEADVIP3"), HasSubstr("400332"))));
    giveWeapon(kSecond, 400331);
    client.tick(0.1);
    EXPECT_THAT(client.show("equipGrid3"), HasSubstr("400331"));
    client.tap("alchemyRightBt");
    EXPECT_THAT(client.show("alchemyContainer"), Not(HasSubstr("LOCKED")));
}

// The host's call works only on an open view: here it sends no request and selects no player.
TEST_F(OtherPlayerTest, WithoutAnOpenViewTheHostNamesAPlayerInVain) {
    client.call("setPlayerIDInfo", {7, 8, 9});
    EXPECT_THAT(client.takeSent(), IsEmpty());
    EXPECT_EQ(PlayerItemCenter::getSelectedPlayer(), std::nullopt);
}

TEST_F(OtherPlayerTest, PagesShowCompanionsEmptyPlacesAndLocks) {
    inspect("level: 45");
    client.tap("alchemyRightBt");
    // At level 45 the first alchemy place is open and the second still locked.
    EXPECT_THAT(client.show("alchemyGrid1"), Not(HasSubstr("LOCKED")));
    EXPECT_THAT(client.show("alchemyGrid2"), HasSubstr("LOCKED"));
    // The buttons run against the pages: button 5 belongs to page 0 and button 4 to page 1, the
    // companion at position 1. The swipe goes on to page 2, whose place is empty.
    client.tap("fairyList[4]");
    EXPECT_EQ(labelText(client, "fairyNameLabel"), "Barnaby+3");
    EXPECT_FALSE(client.sees("playerNameLabel"));
    client.swipe("modelScrollPage", "next");
    EXPECT_TRUE(client.sees("fairyNonePic"));
    // Button 0 is the last page. It uses the equipment grids again but has no way to the alchemy
    // part.
    client.tap("fairyList[0]");
    EXPECT_TRUE(client.sees("equipGrid1"));
    EXPECT_FALSE(client.sees("alchemyRightBt"));

    // At level 1 this place is not yet open, so the lock takes precedence over the picture for an
    // empty place.
    inspect("level: 1");
    client.tap("fairyList[1]");
    EXPECT_TRUE(client.sees("fairyLockIcon"));
    EXPECT_FALSE(client.sees("fairyNonePic"));
}

TEST_F(OtherPlayerTest, TheStripScrollsJustFarEnoughToShowThePagesButton) {
    const auto isInView = [&](const char* button) {
        return client.show(button).find("out of view") == std::string::npos;
    };
    inspect("level: 45");
    EXPECT_TRUE(isInView("fairyList[5]"));
    EXPECT_FALSE(isInView("fairyList[0]"));
    client.swipe("modelScrollPage", "end");
    EXPECT_TRUE(isInView("fairyList[0]"));
    EXPECT_FALSE(isInView("fairyList[4]"));
    // Page 1 belongs to button 4. Coming from the end, the strip stops as soon as that button is
    // visible, so button 5 stays hidden beside it.
    client.swipe("modelScrollPage", "1");
    EXPECT_TRUE(isInView("fairyList[4]"));
    EXPECT_FALSE(isInView("fairyList[5]"));
}

TEST_F(OtherPlayerTest, OnlyTheCloseButtonLeadsBackToThePeakArena) {
    // The point is what ties the view to the arena: opened with it, the close button leads back
    // there, while closing the layer by other means only clears the selection.
    openOtherPlayerEquipLayer(kFirst, Point{0, 40});
    client.layerClose();
    EXPECT_FALSE(client.isOpen("PeakArenaRankLayer"));
    EXPECT_EQ(PlayerItemCenter::getSelectedPlayer(), std::nullopt);
    inspect("level: 50");
    openOtherPlayerEquipLayer(kFirst, Point{0, 40});
    // No replies follow the second opening, so its requests are marked as answered before the tap.
    for (const char* request : {"CSGetUserItemReq", "CSGetUserAttributesReq", "CSGetUserInfoReq"})
        client.answered(request);
    client.tap("closeBt");
    EXPECT_TRUE(client.isOpen("PeakArenaRankLayer"));
}

TEST_F(OtherPlayerTest, TheHostAsksForARecordWithTheTimeBeforeTheChannel) {
    client.call("sendGetOtherUserinfo", {7, 8, 9});
    EXPECT_THAT(client.takeSent(), ElementsAre("CSGetUserInfoReq userid: 7 reg_time: 8 channel_id: 9"));
}

TEST_F(OtherPlayerSampleTest, ThePlayerIsTheOneWhomTheListShowed) {
    client.run("receive CSPVAIInfoRsq infos { name: \"Hollis\" type: 3 lv: 34 userid: 200511 }");
    // The view has to exist before the player is named, since the host's call does nothing without
    // it; the tick then builds the page. The name and level expected are those of the list entry
    // received before.
    client.run("call callCreateFunc\ncall setPlayerIDInfo 200511 1750000000 1\ntick 0.1");
    EXPECT_EQ(labelText(client, "playerNameLabel"), "Hollis");
    EXPECT_EQ(labelText(client, "playerLevelLabel"), "Lv34");
}

TEST_F(OtherPlayerSampleTest, ATipLeadsToWhereItsPieceIsToBeHad) {
    client.run("call callCreateFunc\ncall setPlayerIDInfo 200417 1700000000 1\ntick 0.1");
    EXPECT_THAT(client.show("equipGrid5"), HasSubstr("+12"));
    // No tip has been opened yet, so the callback has no piece to lead to and must open nothing.
    client.call("onOtherPlayerEquipTipCallBackRight");
    EXPECT_FALSE(client.isOpen("FairyGetwayLayer"));
    client.tap("equipGrid3");
    EXPECT_THAT(client.show("tip"), HasSubstr("+38"));  // a gem of the parallel item
    client.call("onOtherPlayerEquipTipCallBackRight");
    EXPECT_TRUE(client.isOpen("FairyGetwayLayer"));
}

TEST_F(OtherPlayerSampleTest, AlchemyShowsItsTipAndAPartnerItsInfo) {
    client.run("call callCreateFunc\ncall setPlayerIDInfo 200417 1700000000 1\ntick 0.1");
    client.run("tap alchemyRightBt\ntap alchemyGrid1");
    EXPECT_THAT(client.show("tip"), AllOf(HasSubstr("Life+1600"), HasSubstr("960")));
    client.touch();
    // Button 0 leads to the partners, who stand in the equipment grids. Grid 6 opens no companion
    // info, while grid 2 shows the partner's own.
    client.run("tap fairyList[0]\ntap equipGrid6");
    EXPECT_FALSE(client.isOpen("FairyInfoLayer"));
    client.tap("equipGrid2");
    EXPECT_THAT(client.show(), HasSubstr("Big Marta"));
}
