// Opens every screen there is, taps each of its controls once, closes it in every way, and reports what is left behind.
// New screens are in it without a line of their own.
#include <set>

#include "Script/NetWork/MsgDispatcher.h"
#include "Script/UILayerRouter.h"
#include "client/ScreenTree.h"
#include "host/engine/Scheduler.h"
#include "host/services/Dialogs.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "host/ui/Layout.h"
#include "tests/ClientTest.h"

namespace {

// What a screen can leave behind.
struct Left {
    int handlers, observers, timers, countdowns, layouts, stack, layers;
    static Left now() {
        return {MsgDispatcher::handlerCount(),
                NotificationCenter::defaultCenter()->observerCount(),
                Scheduler::timerCount(),
                TimeManager::Get()->countdownCount(),
                RIDUD::UIManager::sharedManager()->layoutCount(),
                screenStackSize(),
                static_cast<int>(MainMenuLayer::getMainMenuLayer()->getChildren().size())};
    }
    friend bool operator==(const Left&, const Left&) = default;
    friend std::ostream& operator<<(std::ostream& out, const Left& left) {
        return out << left.handlers << " handlers, " << left.observers << " observers, " << left.timers << " timers, "
                   << left.countdowns << " countdowns, " << left.layouts << " layouts, " << left.stack
                   << " on the stack, " << left.layers << " layers";
    }
};

struct Way {
    const char* name;
    void (*close)(Client& client, const std::string& screen);
};
const Way kWays[] = {
    {"close broadcast", [](Client& client, const std::string&) { client.layerClose(); }},
    {"lost connection", [](Client& client, const std::string&) { client.event(GM_NETWORK_DISCONNCT); }},
    {"host", [](Client& client, const std::string& screen) { client.hostRemoves(screen); }},
};

class AllScreensTest : public testing::TestWithParam<int> {
protected:
    const std::string screen{UITagTable::nameOf(GetParam())};

    // False for a route that opens no layer of its own tag.
    bool opens(Client& client) const {
        client.login();
        showUILayerByTag(GetParam(), true);
        client.tick(0);
        return client.isOpen(screen);
    }
    static void expectNoErrors(const std::string& doing) {
        for (const std::string& line : Log::lines()) EXPECT_FALSE(line.starts_with("error: ")) << doing << ": " << line;
    }
};

// Handlers and observers that are registered once for the run come with the first opening, so the second must leave
// nothing.
TEST_P(AllScreensTest, LeavesNothingBehindHoweverItCloses) {
    for (const Way& way : kWays) {
        Client client;
        if (!opens(client)) return expectNoErrors("opening");
        way.close(client, screen);
        if (client.isOpen(screen)) client.hostRemoves(screen);  // it stays open for this event on purpose
        const Left before = Left::now();
        client.open(screen);
        way.close(client, screen);
        if (client.isOpen(screen)) client.hostRemoves(screen);
        EXPECT_EQ(Left::now(), before) << "closed by the " << way.name;
        expectNoErrors(way.name);
    }
}

TEST_P(AllScreensTest, TakesATapOnEachControlAndLeavesNothingBehindWhenThatClosesIt) {
    std::vector<std::string> controls;
    {
        Client client;
        if (!opens(client)) return expectNoErrors("opening");
        Layer* layer = MainMenuLayer::getMainMenuLayer()->findUILayerByTag(GetParam());
        for (const SeenControl& seen : seenControls()) {
            Node* top = seen.control->getCurrentNode();
            while (top && top != layer) top = top->getParent();
            auto* button = dynamic_cast<Button*>(seen.control);
            if (top && button && button->isEnabled()) controls.push_back(seen.layout + "/" + seen.name);
        }
    }
    for (const std::string& control : controls) {
        Client client;
        ASSERT_TRUE(opens(client));
        const Left before = Left::now();
        std::set<int> tags;
        for (Node* layer : MainMenuLayer::getMainMenuLayer()->getChildren()) tags.insert(layer->getTag());
        client.tap(control);
        if (!client.isOpen(screen) && Dialog::open().empty()) {
            for (Node* layer : std::vector(MainMenuLayer::getMainMenuLayer()->getChildren()))
                if (!tags.contains(layer->getTag())) layer->removeFromParent();  // the screen that it led to
            client.open(screen);
            EXPECT_EQ(Left::now(), before) << "closed by " << control;
        }
        client.tick(1);
        expectNoErrors(control);
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, AllScreensTest, testing::ValuesIn(Route::tags()),
                         [](const auto& tag) { return std::string(UITagTable::nameOf(tag.param)); });

}  // namespace
