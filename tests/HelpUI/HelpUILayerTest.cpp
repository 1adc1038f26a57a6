/*
 * Drives the help screen through the client fixture, from naming a feature to reading the topics
 * listed. A feature name given to setRecentHelpIndex decides what the next opening lists, so the
 * name has to be set before the layer is opened. The second test compares the layout and observer
 * counts before and after several ways of closing.
 */
#include "Script/GameConfig/Localization.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/UILayerRouter.h"
#include "host/services/NotificationCenter.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using HelpTest = ClientTest;

TEST_F(HelpTest, ListsTheTopicsOfTheFeatureThatNamedItselfLast) {
    // A name without topics is refused with false, and as no name was accepted before it, showing
    // the layer by its tag yields nullptr.
    EXPECT_FALSE(setRecentHelpIndex("MailUI"));
    EXPECT_EQ(showUILayerByTag(UITagTable::HelpUILayer, true), nullptr);

    EXPECT_TRUE(setRecentHelpIndex("ManorWarLayer"));
    // The refused name doesn't displace the accepted one: the list below still has the 3 topics of
    // ManorWarLayer.
    EXPECT_FALSE(setRecentHelpIndex("MailUI"));
    client.open("HelpUILayer");
    EXPECT_EQ(client.textOf("contentList"), "list of 3");
    const std::string shown = client.show();
    size_t place = 0;
    for (const char* key : {"help_1001_title", "help_1001_answer", "help_1002_title", "help_1002_answer",
                            "help_1003_title", "help_1003_answer"}) {
        // Searching on from the last hit checks the order as well as the presence: a title that
        // came after its answer would not be found.
        place = shown.find(GetLuaLocalization(key), place);
        ASSERT_NE(place, std::string::npos) << key;
    }

    // The new name is accepted while the layer is open, but the list keeps its 3 topics until the
    // layer is closed and opened again, and then has 1.
    setRecentHelpIndex("LevelLottery");
    client.open("HelpUILayer");  // it is open already
    EXPECT_EQ(client.textOf("contentList"), "list of 3");
    client.tap("closeBt");
    client.open("HelpUILayer");
    EXPECT_EQ(client.textOf("contentList"), "list of 1");
}

TEST_F(HelpTest, LeavesNothingBehindHoweverItCloses) {
    const struct {
        const char* name;
        void (*close)(Client& client);
    } ways[] = {
        {"button", [](Client& client) { client.tap("closeBt"); }},
        {"entry point", [](Client&) { bridge::call("qorCloseHelpLayer"); }},
        {"close broadcast", [](Client& client) { client.layerClose(); }},
        {"host", [](Client& client) { client.hostRemoves("HelpUILayer"); }},
    };
    setRecentHelpIndex("CardUILayer");
    // Both counts are taken before the first opening, so a layout or observer that one way of
    // closing leaves behind also fails the ways after it.
    const int layouts = RIDUD::UIManager::sharedManager()->layoutCount();
    const int observers = NotificationCenter::defaultCenter()->observerCount();
    for (const auto& [name, close] : ways) {
        client.open("HelpUILayer");
        close(client);
        EXPECT_FALSE(client.isOpen("HelpUILayer")) << name;
        EXPECT_EQ(RIDUD::UIManager::sharedManager()->layoutCount(), layouts) << name;
        EXPECT_EQ(NotificationCenter::defaultCenter()->observerCount(), observers) << name;
    }
    bridge::call("qorCloseHelpLayer");  // harmless
}
