/*
 * Checks the chat toolbar that the screens share: which room controls show, where its chat buttons
 * lead, what the canned invitations say and how long the small chat area lives. The screens call
 * the router's functions, and the tests read the result from the controls' visibility, the main
 * menu layer's toolbar settings and the requests sent. The small chat area hangs on the toolbar
 * that was there when it was made and goes with that one, which matters while two toolbars exist
 * at once.
 */
#include <set>

#include "Script/ChatToolLayer.h"
#include "Script/Rooms/RoomData.h"
#include "Script/UILayerRouter.h"
#include "host/engine/Scheduler.h"
#include "host/services/GameApi.h"
#include "host/services/MainMenuLayer.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;

namespace {
class ChatToolLayerTest : public ClientTest {
protected:
    // Gives the names in the fixed order of this list, so a comparison of one string covers both
    // what shows and what doesn't.
    static std::string roomControls() {  // those that show, in the order of the toolbar
        std::string shown;
        for (const char* name :
             {"ppveChatButton", "createButton", "EnterButton", "createLabel", "joinLabel", "autoChatBtn",
              "autoChatLabel", "confirmCreateButton", "confirmCreateLabel", "inviteFriend", "inviteFriendLabel"})
            if (RIDUD::UIManager::sharedManager()->getUILayout("chatToolbar")->FindChildObjectByName(name)->isVisible())
                shown += std::string(shown.empty() ? "" : " ") + name;
        return shown;
    }

    // Reads the text of the note request that the tap leads to, so the kind of room must be set
    // with ShowAutoChatItems before.
    std::string cannedChat() {
        client.tap("autoChatBtn");
        return client.sent("CSNoteReq").text("content");
    }
};

TEST_F(ChatToolLayerTest, ScreensSetTheToolbarAndEachTimeTheRoomControlsGo) {
    EXPECT_EQ(roomControls(), "");
    ShowPPVELayerItems();
    // Room controls are shown first so that there is something to hide: setting the toolbar for
    // another screen must take them away.
    SetChatToolLayer(true, false, true, 7);
    EXPECT_EQ(MainMenuLayer::getMainMenuLayer()->chatToolbar(), (MainMenuLayer::ChatToolbar{true, false, true, 7}));
    EXPECT_EQ(roomControls(), "");
    // This one takes two values and sets the first two of the four to true, even the second, which
    // was false before.
    SetChatBar(false, -1);
    EXPECT_EQ(MainMenuLayer::getMainMenuLayer()->chatToolbar(), (MainMenuLayer::ChatToolbar{true, true, false, -1}));

    client.logout();
    SetChatBar(true, -1);  // no toolbar, no harm
    ShowPPVELayerItems();
}

TEST_F(ChatToolLayerTest, RoomsAndTheirHallsShowTheirControls) {
    bridge::call("InitPPVELayer", Value());
    EXPECT_EQ(roomControls(), "ppveChatButton createButton EnterButton createLabel joinLabel");
    EXPECT_EQ(MainMenuLayer::getMainMenuLayer()->chatToolbar(), (MainMenuLayer::ChatToolbar{true, true, false, 10}));
    // Hiding comes first so that the confirm buttons stand alone. Going back to the hall takes no
    // such step: ShowPPVELayerItems puts the confirm buttons away itself.
    HideChatToolLayerAllItems();
    ShowConfirmButtons();
    EXPECT_EQ(roomControls(), "confirmCreateButton confirmCreateLabel inviteFriend inviteFriendLabel");
    ShowPPVELayerItems();
    EXPECT_EQ(roomControls(), "ppveChatButton createButton EnterButton createLabel joinLabel");
    bridge::call("InitPPVERoom", Value());
    EXPECT_EQ(roomControls(), "ppveChatButton autoChatBtn autoChatLabel");
}

TEST_F(ChatToolLayerTest, ChatButtonsStopTheHeroAndOpenTheChatWindow) {
    for (const char* button : {"chatBt", "chatBt2", "ppveChatButton"}) {
        // The third button shows in rooms and halls alone, so it has to be brought out before it
        // can be tapped.
        ShowPPVEChatButton();
        // The log runs on over the rounds, so the counts from before the tap are needed to see
        // that it adds exactly one of each.
        const int clicks = logged("playEffect 350001"), stops = logged("StopHeroMove");
        client.tap(button);
        EXPECT_EQ(logged("playEffect 350001"), clicks + 1) << button;
        EXPECT_EQ(logged("StopHeroMove"), stops + 1) << button;
        EXPECT_TRUE(client.isOpen("ChatUILayer")) << button;
        // Otherwise the window of this round would let the next button pass without doing
        // anything.
        client.hostRemoves("ChatUILayer");
    }
}

TEST_F(ChatToolLayerTest, TheSmallChatAreaEndsWithTheToolbar) {
    // A weak reference doesn't keep the area alive, so it turns empty as soon as the second area
    // replaces the first.
    const Weak<Object> first = smallChatArea();
    ASSERT_TRUE(first);
    bridge::call("InitSmallChatArea");  // once more: the new one takes the place of the first
    EXPECT_FALSE(first);
    EXPECT_TRUE(smallChatArea());
    client.hostRemoves("ChatToolbar");
    EXPECT_FALSE(smallChatArea());
    // Without a toolbar the call still answers true but makes no area.
    EXPECT_EQ(bridge::call("InitSmallChatArea"), Value(true));
    EXPECT_FALSE(smallChatArea());
}

// Between two scenes both toolbars are there for a while.
TEST_F(ChatToolLayerTest, AToolbarThatGoesLaterTakesOnlyItsOwnChatAreaAlong) {
    // The tag is changed so that the lookup misses this toolbar and the call with true makes a
    // second one beside it. The pointer must not be used after removeFromParent.
    Layer* before = getUILayerByTag(UITagTable::ChatToolbar, false);
    before->setTag(-1);
    ASSERT_NE(getUILayerByTag(UITagTable::ChatToolbar, true), before);
    bridge::call("InitSmallChatArea");
    // The area was made for the second toolbar, so the end of the first must leave it alone.
    before->removeFromParent();
    EXPECT_TRUE(smallChatArea());
    client.hostRemoves("ChatToolbar");
    EXPECT_FALSE(smallChatArea());
}

// Type 1 names a level, cut down to the tens: 47 becomes Lv40 and 50 stays Lv50. Type 2 welcomes
// all levels whatever the level is. The count chooses between the text for a duel and the one for
// two against two.
TEST_F(ChatToolLayerTest, CannedChatCallsPlayersIntoTheRoom) {
    const struct {
        RoomKind kind;
        int type, count, level;
        const char* text;
    } cases[] = {
        {RoomKind::pvp, 1, 1, 47, "A thrilling battle awaits you in the Lv40 duel ring! Who dares to face me?"},
        {RoomKind::pvp, 1, 2, 50, "The Lv50 team battle is looking for fighters. Grab a friend and join in!"},
        {RoomKind::pvp, 2, 1, 47, "One on one, all levels welcome! Who dares to face me?"},
        {RoomKind::pvp, 2, 2, 47, "Two against two, all levels welcome! Which side will you take?"},
    };
    for (const auto& room : cases) {
        roomData->g_PVPType = room.type;
        roomData->g_PVPCount = room.count;
        roomData->g_PVPTopLevel = room.level;
        ShowAutoChatItems(room.kind);
        EXPECT_EQ(cannedChat(), room.text);
        EXPECT_TRUE(client.sent("CSNoteReq").flag("dnd"));
    }
}

TEST_F(ChatToolLayerTest, CoOpAndCityDefenceRoomsHaveThreeTextsEach) {
    roomData->g_topPPVELevel = 37;
    roomData->CityDefendRoomData.fightNum = 5200;
    std::set<std::string> ppve, cityDefend;
    // The clock moves on by a second per round to give the choice of text different moments, and
    // the sets drop the repeats. They are sorted, so the expected texts have to stand in
    // alphabetical order.
    for (int second = 0; second < 60; ++second) {
        setTimeSeconds(1750000000 + second);
        ShowAutoChatItems(RoomKind::ppve);
        ppve.insert(cannedChat());
        ShowAutoChatItems(RoomKind::cityDefend);
        cityDefend.insert(cannedChat());
    }
    EXPECT_THAT(ppve, ElementsAre("Brave heroes wanted! Our Lv37 dungeon team sets out any moment.",
                                  "The Lv37 dungeon is about to begin, and there's still a seat left!",
                                  "The Lv37 dungeon needs one more hero. Come and join us!"));
    EXPECT_THAT(cityDefend, ElementsAre("One more hero with 5200 combat PWR and this city will never fall!",
                                        "The enemy is at the gates! We need defenders with 5200 combat PWR or more!",
                                        "Who helps us hold the city? Combat PWR 5200 and you're in!"));
}

TEST_F(ChatToolLayerTest, CannedChatWaitsTenSeconds) {
    ShowAutoChatItems(RoomKind::ppve);
    // 3 of the 10 seconds have passed, so the message names the 7 that are left and no note goes
    // out.
    GameApi::setAutoChatCD(3);
    client.tap("autoChatBtn");
    EXPECT_EQ(logged("message: You can send the next invitation in 7 sec."), 1);
    EXPECT_EQ(client.sentCount("CSNoteReq"), 0);
}
}  // namespace
