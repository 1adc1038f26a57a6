#include <cstdio>
#include <unistd.h>

#include "Script/GameSetting.h"
#include "host/bridge/Bridge.h"
#include "host/engine/LocalStore.h"
#include "host/services/Constants.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/ui/Layout.h"
#include "tests/ClientTest.h"

namespace {
constexpr const char* kMany = "SETTING_BUTTON_PLAYERONSCREEN_MUCH_EN";
constexpr const char* kNormal = "SETTING_BUTTON_PLAYERONSCREEN_NORMAL_EN";
constexpr const char* kFew = "SETTING_BUTTON_PLAYERONSCREEN_LITTLE_EN";

using Stored = std::array<bool, 3>;  // many, normal, few
Stored stored() {
    return {LocalStore::getBool("playeronScreenMuch"), LocalStore::getBool("playeronScreenNormal"),
            LocalStore::getBool("playeronScreenLow")};
}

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
    const Case cases[] = {
        {nullptr, "SETTING_BUTTON_CLOSE", {false, false, false}, 0},
        {kFew, "SETTING_BUTTON_CLOSE", {false, false, true}, 100},
        {nullptr, "SETTING_BUTTON_CLOSE", {false, false, true}, 100},
        {kNormal, "SETTING_BUTTON_CHANGEACCOUNT", {false, true, false}, 50},
        {kMany, "SETTING_BUTTON_CHANGECHARACTER", {true, false, false}, 0},
    };
    for (const Case& one : cases) {
        openGameSetting();
        if (one.choice) client.tap(one.choice);
        EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 0);
        client.tap(one.exit);
        EXPECT_EQ(stored(), one.stored) << one.exit;
        EXPECT_EQ(client.sent("CSAttributesSetReq").number("key"), PB_ATTR_MXA_VIEW_PLAYER);
        EXPECT_EQ(client.sent("CSAttributesSetReq").number("value"), one.sent) << one.exit;
        EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 1);
        EXPECT_FALSE(client.isOpen("GameSetting"));
        client.takeSent();
    }
    EXPECT_EQ(logged("fromGameBackToLogin"), 1);
}

TEST_F(GameSettingTest, TheChoiceOutlivesTheClient) {
    const std::string file = testing::TempDir() + "settings" + std::to_string(getpid());
    const ClientOptions device{.resourceFolders = {}, .replyFolder = {}, .settingsFile = file};
    {
        Client first(device);
        first.login();
        openGameSetting();
        EXPECT_EQ(marked(), (Stored{true, false, false}));
        first.tap(kNormal);
        first.tap(kFew);
        first.tap("SETTING_BUTTON_CLOSE");
    }
    Client second(device);
    second.login();
    openGameSetting();
    EXPECT_EQ(marked(), (Stored{false, false, true}));
    std::remove(file.c_str());
}

TEST_F(GameSettingTest, AValueFromTheServerIsStoredAndShown) {
    client.tap(kFew);
    bridge::call("setNumberOfPLayersSettingValue", 50);
    EXPECT_EQ(marked(), (Stored{false, true, false}));
    client.tap("SETTING_BUTTON_CLOSE");
    EXPECT_EQ(client.sent("CSAttributesSetReq").number("value"), 50);

    bridge::call("setNumberOfPLayersSettingValue", 7);
    EXPECT_EQ(stored(), (Stored{false, false, false}));
    bridge::call("setNumberOfPLayersSettingValue", 100);
    bridge::call("setNumberOfPLayersSettingValue");
    EXPECT_EQ(stored(), (Stored{false, false, true}));
    openGameSetting();
    EXPECT_EQ(marked(), (Stored{false, false, true}));
}

TEST_F(GameSettingTest, RemovedByTheHostItGoesWithoutStoringOrSending) {
    client.tap(kFew);
    client.layerClose();
    client.event(GM_NETWORK_DISCONNCT);
    EXPECT_TRUE(client.isOpen("GameSetting"));
    client.hostRemoves("GameSetting");
    EXPECT_EQ(stored(), Stored{});
    EXPECT_EQ(client.sentCount("CSAttributesSetReq"), 0);
    EXPECT_EQ(screenStackSize(), 0);
    openGameSetting();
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
    EXPECT_THAT(client.sent("CSAttributesReq").numbers("keys"),
                testing::ElementsAre(PB_ATTR_MXA_VIEW_PLAYER, PB_ATTR_GAME_PIC_QUALITY));
}
