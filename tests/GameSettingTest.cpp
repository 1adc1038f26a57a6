/*
 * Drives the settings screen and follows the choice of how many players are shown. A tap on a
 * choice changes the screen alone; leaving through one of its buttons writes three flags to
 * LocalStore and sends one CSAttributesSetReq with the value 0 for many, 50 for normal or 100 for
 * few. stored() reads the flags and marked() reads the screen, both in the order many, normal,
 * few, so the two can be compared. Other tests restart whole clients on one settings file, or let
 * the host close the screen.
 */
#include <cstdio>
#include <sys/resource.h>
#include <unistd.h>

#include "Script/GameSetting.h"
#include "host/engine/LocalStore.h"
#include "host/services/Constants.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
constexpr const char* kMany = "SETTING_BUTTON_PLAYERONSCREEN_MUCH_EN";
constexpr const char* kNormal = "SETTING_BUTTON_PLAYERONSCREEN_NORMAL_EN";
constexpr const char* kFew = "SETTING_BUTTON_PLAYERONSCREEN_LITTLE_EN";

using Stored = std::array<bool, 3>;  // many, normal, few
// All three flags are false until a choice has been stored, which the screen nevertheless shows as
// "many".
Stored stored() {
    return {LocalStore::getBool("playeronScreenMuch"), LocalStore::getBool("playeronScreenNormal"),
            LocalStore::getBool("playeronScreenLow")};
}

// Reads the choice from the visible pictures: in spite of UNSELECT in its name, the picture that
// is visible belongs to the current choice. Call it while the screen is open.
Stored marked() {
    auto* layout = RIDUD::UIManager::sharedManager()->getUILayout("GameSetting");
    auto isSeen = [&](const char* choice) {
        return layout
            ->FindChildObjectByName<Picture>(std::string("SETTING_BUTTON_PLAYERONSCREEN_") + choice + "_UNSELECT_EN")
            ->isVisible();
    };
    return {isSeen("MUCH"), isSeen("NORMAL"), isSeen("LITTLE")};
}

class GameSettingTest : public ClientTest {
protected:
    // Tests begin with the screen open. Opening it again is harmless: one tap on close still
    // leaves it closed.
    GameSettingTest() { openGameSetting(); }
};
}  // namespace

TEST_F(GameSettingTest, EveryWayOutStoresAndSendsTheChoice) {
    struct Case {
        const char* choice;  // null: no tap
        const char* exit;
        Stored stored;
        int sent;
    };
    // The rows build on each other, because the store outlives the screen. The first stores
    // nothing and sends 0; the third taps no choice either, but repeats the "few" of the second
    // and sends 100 again.
    const Case cases[] = {
        {nullptr, "SETTING_BUTTON_CLOSE", {false, false, false}, 0},
        {kFew, "SETTING_BUTTON_CLOSE", {false, false, true}, 100},
        {nullptr, "SETTING_BUTTON_CLOSE", {false, false, true}, 100},
        {kMany, "SETTING_BUTTON_CLOSE", {true, false, false}, 0},
        {kNormal, "SETTING_BUTTON_CHANGEACCOUNT", {false, true, false}, 50},
    };
    for (const Case& one : cases) {
        openGameSetting();
        if (one.choice) client.tap(one.choice);
        // Checked between the choice and the exit: the tap itself must not send anything.
        EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 0);
        client.tap(one.exit);
        EXPECT_EQ(stored(), one.stored) << one.exit;
        EXPECT_EQ(client.sent("CSAttributesSetReq").number("key"), PB_ATTR_MXA_VIEW_PLAYER);
        EXPECT_EQ(client.sent("CSAttributesSetReq").number("value"), one.sent) << one.exit;
        EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 1);
        EXPECT_FALSE(client.isOpen("GameSetting"));
        // Empties the record of sent messages, so that the next row counts from zero.
        client.takeSent();
    }
}

TEST_F(GameSettingTest, TheGiftCodeOpensAfterTheChoiceIsSentAndAloneWhenTheSettingsAreClosed) {
    client.tap(kFew);
    // The first pass closes the settings, which sends the choice. In the second they are already
    // closed, so the gift code opens alone and the count stays at 1.
    for (int opened = 0; opened < 2; ++opened) {
        client.call("onExchangeCodeClick");
        EXPECT_FALSE(client.isOpen("GameSetting"));
        EXPECT_TRUE(client.isOpen("ExchangeCodeUI"));
        EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 1);
        client.hostRemoves("ExchangeCodeUI");
    }
    EXPECT_EQ(client.sent("CSAttributesSetReq").number("value"), 100);
}

TEST_F(GameSettingTest, ChangeCharacterLeavesTheTownForTheLoginScreen) {
    // A count other than zero, so that its reset on leaving the town can be seen.
    bridge::call("UpdateRefreshCardCount", 5);
    client.tap(kNormal);
    client.tap("SETTING_BUTTON_CHANGECHARACTER");
    EXPECT_EQ(client.sent("CSAttributesSetReq").number("value"), 50);
    EXPECT_EQ(bridge::call("GetRefreshCardCount"), Value(0));
    EXPECT_EQ(client.textOf("loginBt"), "button \"Log In\"");
}

TEST(SettingsFileTest, TheChoiceOutlivesTheClientAndAWriteThatBreaksOff) {
    // The process id keeps test runs that go on at the same time from sharing a file.
    const std::string file = testing::TempDir() + "settings" + std::to_string(getpid());
    // Runs a whole client on the shared file and returns the marks found before the taps, so a
    // result tells what the run before it left behind.
    const auto marksAfter = [&](std::initializer_list<const char*> taps) {
        Client client({.resourceFolders = {}, .replyFolder = {}, .settingsFile = file});
        client.login();
        openGameSetting();
        const Stored found = marked();
        for (const char* control : taps) client.tap(control);
        return found;
    };
    EXPECT_EQ(marksAfter({kNormal, kFew, "SETTING_BUTTON_CLOSE"}), (Stored{true, false, false}));
    {
        // A file size limit of 5 bytes stands in for a full disk. The hard limit is kept as it
        // was, so that the soft one can be raised again; the limit covers the whole process and
        // must be lifted before the next run.
        rlimit usual;
        getrlimit(RLIMIT_FSIZE, &usual);
        const rlimit fullDisk{5, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &fullDisk);
        // Finds the "few" of the first run and then fails to store "many".
        EXPECT_EQ(marksAfter({kMany, "SETTING_BUTTON_CLOSE"}), (Stored{false, false, true}));
        setrlimit(RLIMIT_FSIZE, &usual);
    }
    // Still "few": the write that broke off has not damaged the older file.
    EXPECT_EQ(marksAfter({}), (Stored{false, false, true}));
    std::remove(file.c_str());
    std::remove((file + ".new").c_str());
}

TEST_F(GameSettingTest, AValueFromTheServerIsStoredAndShown) {
    client.tap(kFew);
    // The server's 50 replaces the "few" that was tapped but not yet stored, and closing then
    // sends 50.
    bridge::call("setNumberOfPLayersSettingValue", 50);
    EXPECT_EQ(marked(), (Stored{false, true, false}));
    client.tap("SETTING_BUTTON_CLOSE");
    EXPECT_EQ(client.sent("CSAttributesSetReq").number("value"), 50);

    // The screen is closed by now, and the store changes all the same. A value that stands for no
    // choice, such as 7, clears all three flags.
    bridge::call("setNumberOfPLayersSettingValue", 7);
    EXPECT_EQ(stored(), (Stored{false, false, false}));
    bridge::call("setNumberOfPLayersSettingValue", 100);
    // A call without a value changes nothing, so the 100 from the line before stays.
    bridge::call("setNumberOfPLayersSettingValue");
    EXPECT_EQ(stored(), (Stored{false, false, true}));
    openGameSetting();
    EXPECT_EQ(marked(), (Stored{false, false, true}));
}

TEST_F(GameSettingTest, RemovedByTheHostItGoesWithoutStoringOrSending) {
    client.tap(kFew);
    // Neither a general close nor a lost connection takes this screen away; the host has to remove
    // it by name.
    client.layerClose();
    client.event(GM_NETWORK_DISCONNCT);
    EXPECT_TRUE(client.isOpen("GameSetting"));
    client.hostRemoves("GameSetting");
    EXPECT_EQ(stored(), Stored{});
    EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 0);
    EXPECT_EQ(screenStackSize(), 0);
    openGameSetting();
    // The tap on "few" was dropped with the screen, so it opens with the default mark.
    EXPECT_EQ(marked(), (Stored{true, false, false}));
}

TEST_F(GameSettingTest, TheChatToolbarIsWholeAgainAfterIt) {
    EXPECT_FALSE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
    client.tap("SETTING_BUTTON_CLOSE");
    EXPECT_TRUE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
}

TEST_F(GameSettingTest, ShowsWhoPlaysAndLeadsToThePages) {
    EXPECT_EQ(client.textOf("SETTING_TEXT_QORIDNUMBER"), "label \"100001\"");
    EXPECT_EQ(client.textOf("SETTING_BUTTON_CHANGEACCOUNT"), "button \"Bind Account\"");
    client.tap("SETTING_BUTTON_TERMSOFSERVICE");
    client.tap("SETTING_BUTTON_PRIVACYPOLICY");
    EXPECT_EQ(logged("callbackWeb https://terms.invalid"), 1);
    EXPECT_EQ(logged("callbackWeb https://privacy.invalid"), 1);
    EXPECT_TRUE(client.isOpen("GameSetting"));
}

TEST_F(GameSettingTest, TheHostAsksForBothAttributes) {
    bridge::call("sendSettingAttrReq");
    // Both keys travel in one request, in this order.
    EXPECT_THAT(client.sent("CSAttributesReq").numbers("keys"),
                testing::ElementsAre(PB_ATTR_MXA_VIEW_PLAYER, PB_ATTR_GAME_PIC_QUALITY));
}
