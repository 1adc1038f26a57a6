/*
 * Checks the customer service list by tapping its buttons and reading what reaches the log or
 * opens. A helper collects the buttons from the live layout, so they can be had only while the
 * screen is open. The last test brings its own table and client to see how a disabled entry and an
 * odd count are laid out.
 */
#include "Script/UILayer/FeedBackUI.h"
#include "host/services/NotificationCenter.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
// The buttons of the list in order, the rows left out.
std::vector<Button*> services() {
    auto* layout = RIDUD::UIManager::sharedManager()->getUILayout("FeedBackUI");
    std::vector<Button*> buttons;
    Node* list = layout->FindChildObjectByName<UIScrollList>("scrollList")->getCurrentNode();
    // Rows and services lie side by side under the list's first child, and a row is told from a
    // service by its empty text.
    for (Node* node : list->getChildren().front()->getChildren())
        if (auto* button = dynamic_cast<Button*>(node->getCompanion()); !button->text().empty())
            buttons.push_back(button);
    return buttons;
}
}  // namespace

TEST_F(ClientTest, CustomerServiceOpensWhatIsTappedAndStays) {
    openFeedBackUI();
    std::vector<std::string> opened;
    for (Button* service : services()) {
        const size_t before = Log::lines().size();
        // The mailbox opens a screen instead of logging a line, so here only its place in the
        // order is noted. It is tapped at the end.
        if (service->text() == "Mailbox") {
            opened.push_back(service->text());
            continue;
        }
        service->tap();
        // Exactly one new line must appear, otherwise the back of the log would belong to an
        // earlier tap.
        ASSERT_EQ(Log::lines().size(), before + 1) << service->text();
        opened.push_back(service->text() + ": " + Log::lines().back());
    }
    EXPECT_THAT(opened, testing::ElementsAre("Online Service: callbackOnlineService",
                                             "Youtube: callbackWeb https://videos.invalid", "Mailbox",
                                             "Facebook: callbackWeb https://community.invalid", "Forum: callbackForum",
                                             "LINK: callbackWeb https://messenger.invalid"));
    EXPECT_TRUE(client.isOpen("FeedBackLayer"));
    services().at(2)->tap();
    EXPECT_TRUE(client.isOpen("MailUI"));
}

TEST_F(ClientTest, CustomerServiceClosesByItsButtonAndTheHostsEvents) {
    client.event(GM_NETWORK_DISCONNCT);  // harmless while it is closed
    const std::function<void()> ways[] = {[&] { client.tap("closeBtn"); }, [&] { client.layerClose(); },
                                          [&] { client.event(GM_NETWORK_DISCONNCT); }};
    for (const auto& close : ways) {
        // Each way closes the screen, so the next one needs it opened again.
        openFeedBackUI();
        close();
        EXPECT_FALSE(client.isOpen("FeedBackLayer"));
    }
}

TEST(FeedBackDataTest, ADisabledServiceIsGreyAndAnOddLastOneStandsOnTheLeft) {
    OwnFiles files;
    files.writeTable("FeedBackData", "entry\tname\tenable\n1\tForum\t1\n2\tLINK\t0\n3\tYoutube\t1\n");
    Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    client.login();
    openFeedBackUI();
    const auto buttons = services();
    ASSERT_EQ(buttons.size(), 3u);
    EXPECT_EQ(buttons[0]->getMenuItem()->displayState(), 2);
    EXPECT_EQ(buttons[1]->getMenuItem()->displayState(), 3);
    const size_t before = Log::lines().size();
    buttons[1]->tap();
    EXPECT_EQ(Log::lines().size(), before);

    // With two services to a row, 0 and 1 share a height and 2 stands under 0. A greater y is
    // higher up.
    auto place = [&](int number) { return buttons[static_cast<size_t>(number)]->getCurrentNode()->getPosition(); };
    EXPECT_LT(place(0).x, place(1).x);
    EXPECT_EQ(place(0).y, place(1).y);
    EXPECT_EQ(place(0).x, place(2).x);
    EXPECT_GT(place(0).y, place(2).y);
}
