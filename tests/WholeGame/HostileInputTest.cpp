// No input breaks the client. Messages, entry points and their samples are found here, not listed: a new one is in it
// without a line. Of the costly trials a fixed share is made; HOSTILE_DEPTH=10 makes ten times as many, up to all.
#include <cstdlib>
#include <regex>

#include <gtest/gtest-spi.h>

#include "Script/NetWork/MsgDispatcher.h"
#include "client/Commands.h"
#include "client/ConsoleScript.h"
#include "host/services/Dialogs.h"
#include "host/services/Interceptor.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "runtime/bridge/Inventory.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"
#include "tests/WholeGame/Spoiling.h"
#include "tests/WholeGame/Trial.h"
#include "tests/WholeGame/gestures.h"

namespace {
// One in so many is tried.
constexpr unsigned kInPlaceOfASample = 200;  // with the rest of the visit and the taps that follow
constexpr unsigned kInPlaceOfAPush = 600;    // with the rest of the login and the HUD's buttons
constexpr unsigned kAfterASample = 8;        // the same spoiled inputs, one upon the other
constexpr unsigned kForeignToAScreen = 400;  // messages and entry points that its visit has nothing to do with

constexpr size_t kMostGestures = 16;
constexpr double kFrame = 0.05;  // seconds

// The hash of the trial's text decides, not a draw, so the same text gets the same answer at a
// given depth. With oneIn at 200 and no depth set, only remainder 0 passes; at depth 10,
// remainders 0 to 9 do, the earlier one among them. With oneIn at 1 the remainder is 0, so each
// trial passes at the default depth.
bool isChosen(const std::string& trial, unsigned oneIn) {
    const char* depth = std::getenv("HOSTILE_DEPTH");
    return (FieldName(trial).hash >> 16) % oneIn < (depth ? std::stoul(depth) : 1);
}

// A refusal, as BadArgument or ClientError, is a fair answer to a spoiled call and yields empty
// results. Other exceptions leave the lambda and are left to guarded, under the function's name.
Values callUnlessRefused(const std::string& function, const Values& arguments) {
    Values results;
    guarded(function, [&] {
        try {
            results = bridge::callWith(function, arguments);
        } catch (const bridge::BadArgument&) {
        } catch (const ClientError&) {  // the sample game has functions of its own
        }
    });
    return results;
}

// The answer holds for the moment of the call, as handlers come and go: HostileVisitTest takes it
// once in the town and again after its visit, and compares the two.
std::set<std::string> heardMessages() {
    std::set<std::string> names;
    for (const std::string& name : ProtobufCodec::messageNames())
        if (MsgDispatcher::processedByLua(name)) names.insert(name);
    return names;
}

// The functions that other tests make up begin with "test".
std::vector<std::string> entryPoints() {
    std::vector<std::string> names = bridge::functionNames();
    std::erase_if(names, [](const std::string& name) { return name.starts_with("test"); });
    return names;
}

bool isInGame() { return MainMenuLayer::getMainMenuLayer() != nullptr; }

// Playing commands fills the two sample maps through the interceptor; addSamples later turns them
// into steps for trial::runAll. So playSpoiling has to come before addSamples, which otherwise
// adds nothing.
class HostileTest : public testing::Test {
protected:
    using Steps = std::vector<std::function<void()>>;

    HostileTest() {
        client.replies(true);
        // The data come by reference, so a trial's handler gets the spoiled bytes while the test
        // itself goes on with the sample as it came. The spoiled variants are stored before
        // branching, which makes the name known from then on.
        interceptor->beforeMessage = [this](const std::string& name, bytes& data) {
            if (!isNewSample(name)) return;
            const auto& all = messageSamples[name] = spoiledMessages(name, ProtobufCodec::decode(name, data)->fields());
            if (const Fields* spoiled = branchOff(name, all)) data = ProtobufCodec::encode(name, *spoiled);
        };
        interceptor->call = [this](const std::string& function, const Values& arguments) {
            const Values* spoiled = nullptr;
            if (isNewSample(function))
                spoiled = branchOff(function, callSamples[function] = spoiledArguments(arguments));
            return callUnlessRefused(function, spoiled ? *spoiled : arguments);
        };
    }

    // Plays the commands. For each sample that they bring, trials branch off that get it spoiled in its place, play the
    // rest, let time pass and do what follows.
    void playSpoiling(const std::vector<std::string>& commands, unsigned oneIn, const std::function<void()>& follows) {
        for (const std::string& command : commands) {
            // The login that a visit needs has a test of its own, and so has a visit within a
            // visit. Their samples pass unrecorded here, or each visit would repeat those trials.
            const bool isOthers = commandName(command) == "visit" || (command == "login" && !screen.empty());
            spoilsOneIn_ = isOthers ? 0 : oneIn;
            attempt(command);
        }
        agree();
        spoilsOneIn_ = 0;
        // The test itself leaves here and goes on with its next line. Only a trial that branched
        // off during the commands lets time pass, does what follows and ends below, so that it
        // never runs the rest of the test.
        if (!trial::isRunning()) return;
        guarded("it throws", [&] {
            client.tick(1.1);
            follows();
        });
        trial::end();
    }

    // After a hostile input, the control that a command names may well be gone.
    void attempt(const std::string& command) {
        std::ostringstream unread;
        try {
            runCommand(client, fillCommand(command), unread);
        } catch (const ClientError&) {
        } catch (const std::exception& failure) {
            Log::error(command + ": " + failure.what());
        }
    }

    void agree() {
        // One yes may bring up the next question, hence the loop. The limit of three ends it when
        // a dialog stays open whatever is tapped.
        for (int asked = 0; asked < 3 && !Dialog::open().empty(); ++asked) attempt("tap yes");
    }

    bool isOpen() const { return ScreenKeeper::find(screen) != nullptr; }

    // The first gesture on the screen that wasn't made yet; those that look like a way out are left to other tests.
    std::optional<std::string> nextGesture(std::set<std::string>& made) const {
        // Only the last part of the path counts: a gesture on /panel/closeBtn is a way out, one on
        // /closePanel/buyBtn is not.
        static const std::regex wayOut("/[^/]*(close|back|return|cancel|exit)[^/]*$", std::regex::icase);
        const auto open = ScreenKeeper::find(screen);
        if (!open || made.size() >= kMostGestures) return std::nullopt;
        // The gestures are read anew at each call, so controls that the last one brought are found
        // too. The insertion comes first in the condition, so a way out is marked as made and
        // counts towards kMostGestures, though it is never returned.
        for (const std::string& gesture : gesturesOn(open.get()))
            if (made.insert(gesture).second && !std::regex_search(gesture, wayOut)) return gesture;
        return std::nullopt;
    }

    void useScreen() {
        for (std::set<std::string> made; const auto gesture = nextGesture(made);) {
            HideWaitingLayer();
            attempt(*gesture);
            agree();
        }
    }

    void useHud() {
        // Layers are closed before the first gesture and after each, so every one starts from the
        // bare HUD. The list is taken once; attempt copes with a control that has gone since.
        client.layerClose();
        for (const std::string& gesture : gesturesOn(nullptr)) {
            HideWaitingLayer();
            attempt(gesture);
            client.layerClose();
        }
    }

    // Whether a message is chosen is settled now, with the present screen, but the state is read
    // through this when the step runs. A caller may therefore set the state after adding steps,
    // and even change it between two runs of them. Name and content are copied into the step.
    void addMessages(Steps& steps, const std::string& name, const std::vector<Spoiled<Fields>>& all,
                     unsigned oneIn = 1) {
        for (const auto& spoiled : all) {
            const std::string input = name + ", " + spoiled.how;
            if (!isChosen(input + screen, oneIn)) continue;
            steps.push_back([=, this] {
                trial::announce(input + ", " + state);
                client.receive(name, spoiled.content);
                client.tick(kFrame);
            });
        }
    }

    // All these calls share one step and one tick at the end, unlike messages, which get a step
    // each. Announcing before each call keeps the report at the input that is being tried.
    void callWithEach(const std::string& function, const std::vector<Spoiled<Values>>& all, unsigned oneIn = 1) {
        for (const auto& [how, arguments] : all) {
            if (!isChosen(function + how + screen, oneIn)) continue;
            trial::announce(function + ", " + how + ", " + state);
            client.call(function, arguments);
        }
        client.tick(kFrame);
    }

    void addEntryPoint(Steps& steps, const std::string& function) {
        steps.push_back([=, this] {
            trial::announce(function + ", plain arguments, " + state);
            const Values plain = plainArguments(function);
            callWithEach(function, extremeArguments(plain));
            callWithEach(function, spoiledArguments(plain));
        });
    }

    void addSamples(Steps& steps, unsigned oneIn) {
        for (const auto& [name, all] : messageSamples) addMessages(steps, name, all, oneIn);
        for (const auto& sample : callSamples)
            steps.push_back([=, this] { callWithEach(sample.first, sample.second, oneIn); });
    }

    Client client;
    std::string screen;  // that the test is about, if any
    std::string state;   // in which the steps are taken, for the report
    std::map<std::string, std::vector<Spoiled<Fields>>> messageSamples;
    std::map<std::string, std::vector<Spoiled<Values>>> callSamples;

private:
    // Only the first sample of a name counts, and none within a trial: a trial thus carries a
    // single spoiled input and starts no trials of its own.
    bool isNewSample(const std::string& name) const {
        return spoilsOneIn_ && !trial::isRunning() && !messageSamples.contains(name) && !callSamples.contains(name);
    }

    // Returns once in each trial, with its input, and at last in the test itself, with null.
    template <class Content>
    const Content* branchOff(const std::string& name, const std::vector<Spoiled<Content>>& all) const {
        for (const auto& [how, content] : all) {
            const std::string input = name + ", " + how + ", in place of the sample";
            // The choice is asked first, since trial::begin already starts a trial. The pointer
            // returned leads into the caller's list, which has to outlive its use.
            if (!isChosen(input + screen, spoilsOneIn_) || !trial::begin()) continue;
            trial::announce(input);
            return &content;
        }
        return nullptr;
    }

    unsigned spoilsOneIn_ = 0;  // 0: samples pass unseen
};

class HostileVisitTest : public HostileTest, public testing::WithParamInterface<std::string> {
public:
    // Runs once for the suite, with a client that is gone before the first visit. What the town
    // hears without any screen is the measure for telling a screen's own messages from foreign
    // ones.
    static void SetUpTestSuite() {
        Client inTown;
        inTown.login();
        alwaysHeard = heardMessages();
    }
    static inline std::set<std::string> alwaysHeard;
};

TEST_P(HostileVisitTest, BreaksNothing) {
    screen = GetParam();
    const auto visit = commandsOf(readScript(Client::standardFolder() + "/visits/" + screen + ".txt"));
    playSpoiling(visit, kInPlaceOfASample, [this] { useScreen(); });
    // Not every visit leaves a screen of its own name open. The steps below are held to whatever
    // was true here, not to an open screen.
    const bool isAScreen = isOpen();
    for (std::set<std::string> made; const auto gesture = nextGesture(made);) {
        playSpoiling({*gesture}, kInPlaceOfASample, [this] { useScreen(); });
        // A gesture may have closed the screen, and without it nextGesture would end the loop
        // early. This visit is played with spoiling off.
        if (!isOpen()) client.visit(screen);
    }

    Steps own, foreign;
    for (const std::string& name : heardMessages()) {
        // A message is the screen's own if it came as a sample while playing, or if it is heard
        // now but wasn't in the town. Own ones are all tried, foreign ones one in
        // kForeignToAScreen.
        const bool isOwn = messageSamples.contains(name) || !alwaysHeard.contains(name);
        addMessages(isOwn ? own : foreign, name, extremeMessages(name), isOwn ? 1 : kForeignToAScreen);
    }
    for (const std::string& function : entryPoints())
        if (isChosen(function + screen, kForeignToAScreen)) addEntryPoint(foreign, function);
    // A copy, because the own steps are needed once more after the screen is removed.
    Steps all = own;
    addSamples(all, kAfterASample);
    all.insert(all.end(), foreign.begin(), foreign.end());
    state = "while open";
    trial::runAll(all, [&] { return isOpen() == isAScreen; });

    if (own.empty() || !trial::begin()) return;
    // One trial does both in turn, so the steps after the logout also have the removal behind
    // them. The second command is spelled as a std::string because the braces need elements of one
    // type.
    for (const std::string& command : {"remove " + screen, std::string("logout")}) {
        trial::announce(state = "after " + command);
        attempt(command);
        for (const auto& step : own) guarded("it throws", step);
    }
    trial::end();
}

std::vector<std::string> visits() {
    std::vector<std::string> names;
    for (const auto& file : scriptsIn(Client::standardFolder() + "/visits")) names.push_back(file.stem());
    return names;
}
// The script's stem becomes part of the test's name, so GoogleTest needs it to be unique and made
// of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Visits, HostileVisitTest, testing::ValuesIn(visits()),
                         [](auto& visit) { return visit.param; });

TEST_F(HostileTest, PushesAtLoginBreakNothing) {
    playSpoiling({"login"}, kInPlaceOfAPush, [this] { useHud(); });
    // Without samples there would be no steps, and the test would pass having tried nothing.
    ASSERT_FALSE(messageSamples.empty());
    Steps steps;
    addSamples(steps, 1);
    state = "in the town";
    trial::runAll(steps, isInGame);
}

// Tests the trials themselves: the handler reads the first character of the name, which fails if
// there is none. Exactly two of the spoiled messages should be reported, in this order, and each
// report should name the field.
TEST_F(HostileTest, AFaultIsFoundAndLaidToItsField) {
    addMsgCallBack("CSChangeNameRsp", [](const Message& reply) { (void)reply.text("nick_name").at(0); });
    Steps steps;
    addMessages(steps, "CSChangeNameRsp", spoiledMessages("CSChangeNameRsp", {{"nick_name", "Mira"}}));
    std::vector<std::string> reports;
    testing::TestPartResultArray failures;
    {
        // Failures go to the array instead of failing this test. The block ends the catching
        // before the expectation below, whose own failure must count.
        const testing::ScopedFakeTestPartResultReporter catching(&failures);
        trial::runAll(steps, [] { return true; });
    }
    for (int place = 0; place < failures.size(); ++place)
        reports.push_back(failures.GetTestPartResult(place).message());
    EXPECT_THAT(reports, testing::ElementsAre(testing::HasSubstr("CSChangeNameRsp, nick_name missing"),
                                              testing::HasSubstr("CSChangeNameRsp, nick_name = no text")));
}

// The name of a state, and the console commands that lead to it.
class HostileStateTest : public HostileTest, public testing::WithParamInterface<std::pair<const char*, const char*>> {
protected:
    HostileStateTest() {
        state = GetParam().first;
        client.run(GetParam().second);
    }
    void take(const Steps& steps) {
        // Whether the game is on is captured before the first step, so the same condition serves
        // the town, where it must stay on, and the other two states, where it must stay off.
        trial::runAll(steps, [wasInGame = isInGame()] { return isInGame() == wasInGame; });
    }
};

TEST_P(HostileStateTest, MessagesBreakNothing) {
    Steps steps;
    for (const std::string& name : heardMessages()) {
        addMessages(steps, name, extremeMessages(name));
        // No sample was recorded in these states, so the spoiling starts from a message without
        // fields.
        addMessages(steps, name, spoiledMessages(name, {}), kAfterASample);
    }
    take(steps);
}

TEST_P(HostileStateTest, EntryPointsBreakNothing) {
    Steps steps;
    for (const std::string& function : entryPoints()) addEntryPoint(steps, function);
    take(steps);
}

INSTANTIATE_TEST_SUITE_P(States, HostileStateTest,
                         testing::Values(std::pair{"BeforeLogin", ""}, std::pair{"InTheTown", "login"},
                                         std::pair{"AfterLogout", "login\nlogout"}),
                         [](auto& state) { return std::string(state.param.first); });
}  // namespace
