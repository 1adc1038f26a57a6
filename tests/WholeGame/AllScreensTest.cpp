// Goes to every screen class by its visit, uses each of its controls once, closes it in every way, and reports what is
// left behind. A new screen is in it without a line here.
#include <deque>
#include <set>

#include "Script/Common/Screen.h"
#include "client/ConsoleScript.h"
#include "client/ScreenTree.h"
#include "host/services/Dialogs.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"
#include "tests/WholeGame/countAll.h"
#include "tests/WholeGame/gestures.h"

namespace {
constexpr size_t kMostGestures = 60;

bool isBusy() { return !WaitingLayerManager::Get()->keys().empty(); }

using Steps = std::vector<std::string>;  // console commands

// A fresh client that has come to the screen by its visit.
class Visitor {
public:
    explicit Visitor(std::string screen) : screen_(std::move(screen)) { arrive(); }

    void arrive() {
        client_.visit(screen_);
        if (!isOpen()) throw ClientError("the visit does not end in " + screen_);
        EXPECT_FALSE(isBusy()) << "the visit ends behind the busy overlay";
        expectCleanLog("the visit");
        layersOnArrival_ = layers();
    }

    bool isOpen() const { return ScreenKeeper::find(screen_) != nullptr; }
    bool isUndisturbed() const {
        return isOpen() && !isBusy() && Dialog::open().empty() && layers() == layersOnArrival_;
    }

    // What a finger can do on the screen now.
    Steps gestures() const {
        const auto screen = ScreenKeeper::find(screen_);
        if (!screen) return {};
        Steps all = gesturesOn(screen.get());
        all.push_back("touch");
        return all;
    }

    bool offers(const std::string& gesture) const { return std::ranges::count(gestures(), gesture) > 0; }

    // Agrees to what the screen asks, and waits for what follows a moment later.
    void perform(const std::string& command) {
        EXPECT_NO_THROW({
            agree();
            client_.run(command);
            agree();
            client_.run("tick 1");
        }) << command;
        expectCleanLog(command);
    }

    // As far as the screen offers them; true when it offered all.
    bool follow(const Steps& gestures) {
        for (const std::string& gesture : gestures) {
            if (!offers(gesture)) return false;
            perform(gesture);
        }
        return true;
    }

private:
    void agree() {
        constexpr int kMostQuestions = 5;
        for (int asked = 0; asked < kMostQuestions && !Dialog::open().empty() && !isBusy(); ++asked) client_.tap("yes");
    }

    static std::vector<Node*> layers() {
        std::vector<Node*> all;
        for (const Seen& seen : seenNodes())
            if (seen.depth == 0 && dynamic_cast<Layer*>(seen.node)) all.push_back(seen.node);
        return all;
    }

    void expectCleanLog(const std::string& doing) {
        for (; linesRead_ < Log::lines().size(); ++linesRead_) {
            const std::string& line = Log::lines()[linesRead_];
            if (line.starts_with("error: ") || line.starts_with("the server has no sample reply"))
                ADD_FAILURE() << doing << ": " << line;
        }
    }

    const std::string screen_;
    Client client_;
    std::vector<Node*> layersOnArrival_;
    size_t linesRead_ = 0;
};

// Makes each gesture once, also those that others bring up, as a tab does. Gives the ways that closed the screen.
std::vector<Steps> useEveryControl(const std::string& screen) {
    std::optional<Visitor> visitor(screen);
    std::set<std::string> known;
    std::deque<Steps> waiting;
    auto lookAround = [&](Steps way) {
        way.emplace_back();
        for (const std::string& gesture : visitor->gestures()) {
            way.back() = gesture;
            if (known.size() < kMostGestures && known.insert(gesture).second) waiting.push_back(way);
        }
    };
    std::vector<Steps> closing;
    for (lookAround({}); !waiting.empty(); waiting.pop_front()) {
        const Steps way = waiting.front();
        if (!visitor->isUndisturbed() || !visitor->follow({way.back()})) {
            visitor.emplace(screen);
            if (!visitor->follow(way)) continue;
        }
        if (visitor->isOpen())
            lookAround(way);
        else
            closing.push_back(way);
    }
    return closing;
}

// What a feature keeps for the run comes with the first round, so the second must add nothing.
void expectNothingLeft(const std::string& screen, const std::function<void(Visitor&)>& close) {
    Visitor visitor(screen);
    auto round = [&] {
        close(visitor);
        if (visitor.isOpen()) visitor.perform("remove " + screen);  // it stays open for this event on purpose
        return countAll();
    };
    const auto first = round();
    visitor.arrive();
    for (const auto& [what, count] : round()) EXPECT_LE(count, first.at(what)) << what << " are left behind";
}

using AllScreensTest = testing::TestWithParam<std::string>;

TEST_P(AllScreensTest, IsReachedUsedAndClosedWithoutATrace) {
    const std::string& screen = GetParam();
    for (const Steps& way : useEveryControl(screen)) {
        SCOPED_TRACE("closed by " + way.back());
        expectNothingLeft(screen, [&](Visitor& visitor) { visitor.follow(way); });
    }
    for (const std::string& command :
         Steps{"event GM_LUA_LAYER_CLOSE", "event GM_NETWORK_DISCONNCT", "remove " + screen, "logout"}) {
        SCOPED_TRACE("closed by " + command);
        expectNothingLeft(screen, [&](Visitor& visitor) { visitor.perform(command); });
    }
}

// The screens that other tests make up have "Probe" in their names.
std::vector<std::string> screensOfTheGame() {
    std::vector<std::string> names = ScreenKeeper::names();
    std::erase_if(names, [](const std::string& name) { return name.find("Probe") != name.npos; });
    return names;
}

INSTANTIATE_TEST_SUITE_P(Screens, AllScreensTest, testing::ValuesIn(screensOfTheGame()),
                         [](const auto& screen) { return screen.param; });

// Visits may also lead to what is no screen class: a screen of the host, another state of a screen.
TEST(AllVisitsTest, TheOtherVisitsPlayThrough) {
    const std::vector<std::string> screens = screensOfTheGame();
    for (const auto& file : scriptsIn(Client::standardFolder() + "/visits")) {
        if (std::ranges::count(screens, file.stem().string()) > 0) continue;
        Client client;
        EXPECT_NO_THROW(client.visit(file.stem())) << file;
    }
}
}  // namespace
