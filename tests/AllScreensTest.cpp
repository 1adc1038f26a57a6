// Opens every screen there is, taps each of its controls once, closes it in every way, and reports what is left behind.
// New screens are in it without a line of their own.
#include <set>

#include "Script/Common/Screen.h"
#include "Script/NetWork/MsgDispatcher.h"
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

// In the town, with the screen open and filled by the server's sample replies.
struct Visit : Client {
    explicit Visit(const std::string& screen)
        : Client({.resourceFolders = {}, .replyFolder = standardReplies(), .settingsFile = {}}) {
        login();
        call("setRecentHelpIndex", {Value("ManorWarLayer")});  // without a feature the help stays closed
        open(screen);
    }
};

class AllScreensTest : public testing::TestWithParam<int> {
protected:
    const std::string screen{UITagTable::nameOf(GetParam())};

    static void expectNoErrors(const std::string& doing) {
        for (const std::string& line : Log::lines()) EXPECT_FALSE(line.starts_with("error: ")) << doing << ": " << line;
    }
};

// Handlers and observers that are registered once for the run come with the first opening, so the second must leave
// nothing.
TEST_P(AllScreensTest, LeavesNothingBehindHoweverItCloses) {
    for (const Way& way : kWays) {
        Visit client(screen);
        auto close = [&] {
            way.close(client, screen);
            if (client.isOpen(screen)) client.hostRemoves(screen);  // it stays open for this event on purpose
            client.tick(1);                                         // what goes a moment later
        };
        close();
        const Left before = Left::now();
        client.open(screen);
        close();
        EXPECT_EQ(Left::now(), before) << "closed by the " << way.name;
        expectNoErrors(way.name);
    }
}

TEST_P(AllScreensTest, TakesATapOnEachControlAndLeavesNothingBehindWhenThatClosesIt) {
    std::vector<std::string> controls;
    {
        Visit client(screen);
        Layer* layer = MainMenuLayer::getMainMenuLayer()->findUILayerByTag(GetParam());
        for (const Seen& seen : seenNodes()) {
            Node* top = seen.node;
            while (top && top != layer) top = top->getParent();
            auto* button = dynamic_cast<Button*>(seen.control());
            if (top && button && button->isEnabled()) controls.push_back(seen.layout + "/" + seen.name);
        }
    }
    for (const std::string& control : controls) {
        Visit client(screen);
        const Left before = Left::now();
        std::set<int> tags;
        for (Node* layer : MainMenuLayer::getMainMenuLayer()->getChildren()) tags.insert(layer->getTag());
        client.tap(control);
        const bool inTown = MainMenuLayer::getMainMenuLayer() != nullptr;
        if (inTown && !client.isOpen(screen) && Dialog::open().empty()) {
            for (Node* layer : std::vector(MainMenuLayer::getMainMenuLayer()->getChildren()))
                if (!tags.contains(layer->getTag())) layer->removeFromParent();  // the screen that it led to
            client.open(screen);
            EXPECT_EQ(Left::now(), before) << "closed by " << control;
        }
        client.tick(1);
        expectNoErrors(control);
    }
}

std::set<int> tagsOfScreens() {
    std::set<int> tags;
    for (const std::string& name : ScreenKeeper::names()) tags.insert(UITagTable::find(name).value_or(0));
    std::erase_if(tags, [](int tag) { return UITagTable::nameOf(tag).empty(); });  // those of other tests
    return tags;
}

INSTANTIATE_TEST_SUITE_P(Screens, AllScreensTest, testing::ValuesIn(tagsOfScreens()),
                         [](const auto& tag) { return std::string(UITagTable::nameOf(tag.param)); });

}  // namespace
