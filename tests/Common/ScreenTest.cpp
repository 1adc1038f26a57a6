// What the screen base promises to every screen.
#include "Script/Common/Screen.h"
#include "host/engine/Scheduler.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "tests/ClientTest.h"

namespace {

// Borrows the rename screen's layout.
class Probe : public Screen {
public:
    static ScreenStyle style;
    // Counts the objects, not the open screens: it shows whether a closed screen is still held
    // somewhere.
    static int living;
    Probe() { ++living; }
    ~Probe() override { --living; }
    // Each probe copies startsWith when it is constructed, so a test must set that before it opens
    // the screen.
    std::function<void(Probe&)> init = startsWith;
    static std::function<void(Probe&)> startsWith;
    int ticks = 0, value = 7;

    static std::vector<CloseWay> closedBy;

    using Screen::after;
    using Screen::ask;
    using Screen::button;
    using Screen::countdown;
    using Screen::every;
    using Screen::loadLayout;
    using Screen::onEvent;
    using Screen::onMessage;
    using Screen::onTap;

private:
    // Runs while the screen is being opened; a test puts its handlers in here, as a real screen
    // would.
    void InitLayer() override {
        if (init) init(*this);
    }
    void onClosed(CloseWay way) override { closedBy.push_back(way); }
};
const ScreenStyle kPlain{.tag = 99001, .file = "ChangeNameUI", .layout = "Probe", .zOrder = 5};
ScreenStyle Probe::style = kPlain;
int Probe::living = 0;
std::vector<CloseWay> Probe::closedBy;
std::function<void(Probe&)> Probe::startsWith;

class ScreenTest : public ClientTest {
protected:
    // These statics outlive a test, so each test has to begin with them reset. living is left
    // alone, since it must come back to 0 by itself.
    ScreenTest() {
        Probe::style = kPlain;
        Probe::startsWith = nullptr;
        Probe::closedBy.clear();
    }
    static MainMenuLayer* menu() { return MainMenuLayer::getMainMenuLayer(); }
};

TEST_F(ScreenTest, OpensOnceAndLivesAsLongAsItsLayer) {
    auto screen = openScreen<Probe>();
    EXPECT_EQ(openScreen<Probe>(), screen);
    EXPECT_EQ(menu()->findUILayerByTag(99001), screen->layer());
    // The host takes the layer away without asking the screen. The screen must notice, give up its
    // layout and no longer be found, although the test's pointer still keeps the object.
    screen->layer()->removeFromParent();
    EXPECT_EQ(screen->layer(), nullptr);
    EXPECT_EQ(findScreen<Probe>(), nullptr);
    EXPECT_EQ(RIDUD::UIManager::sharedManager()->getUILayout("Probe"), nullptr);
    screen->destroy();  // harmless
    // This was the last owner, so the count can drop to 0 only now.
    screen.reset();
    EXPECT_EQ(Probe::living, 0);
}

TEST_F(ScreenTest, WithoutAMainMenuLayerNothingIsCreated) {
    client.logout();
    EXPECT_EQ(openScreen<Probe>(), nullptr);
    EXPECT_EQ(Probe::living, 0);
}

TEST_F(ScreenTest, WithoutALayoutFileItStaysClosed) {
    expectsErrors = true;
    // The style is read when the screen opens, so changing it here is enough. A failed opening
    // must leave neither a layer under the tag nor an object.
    Probe::style.file = "NoSuchUI";
    EXPECT_EQ(openScreen<Probe>(), nullptr);
    EXPECT_EQ(menu()->findUILayerByTag(99001), nullptr);
    EXPECT_EQ(Probe::living, 0);
}

TEST_F(ScreenTest, MayCloseItselfFromAnyOfItsHandlers) {
    // bind attaches the handler in one of the ways a screen offers, and fire makes the client set
    // it off.
    struct Case {
        const char* from;
        void (*bind)(Probe& probe, std::function<void()> handler);
        void (*fire)(Client& client);
    };
    const Case cases[] = {
        {"button", [](Probe& probe, auto handler) { probe.onTap("confirmBt", handler); },
         [](Client& client) { client.tap("Probe/confirmBt"); }},
        {"reply",
         [](Probe& probe, auto handler) {
             probe.onMessage("CSMagicCardRsp", [handler](const Message&) { handler(); });
         },
         [](Client& client) { client.receive("CSMagicCardRsp", {}); }},
        {"event", [](Probe& probe, auto handler) { probe.onEvent(GM_ATTR_COIN_UPDATE, handler); },
         [](Client& client) { client.event(GM_ATTR_COIN_UPDATE); }},
        {"timer", [](Probe& probe, auto handler) { probe.every(0.1f, handler); },
         [](Client& client) { client.tick(1); }},
        {"single timer", [](Probe& probe, auto handler) { probe.after(0.1f, handler); },
         [](Client& client) { client.tick(1); }},
        {"countdown",
         [](Probe& probe, auto handler) {
             probe.countdown(77, TimeManager::Get()->getCurServerTime() + 1, [handler](int) { handler(); });
         },
         [](Client& client) { client.tick(2); }},
    };
    for (const Case& one : cases) {
        int calls = 0;
        Probe::startsWith = [&](Probe& probe) {
            // Closing lets go of the handler that is running and of the screen's own hold on
            // itself. Both must last until the handler returns, which is why it reads a member
            // after destroy().
            one.bind(probe, [&] {
                probe.destroy();
                calls += probe.value == 7;  // the object is still there
            });
        };
        // The returned pointer is dropped at once, so the test does not keep the screen alive.
        ASSERT_TRUE(openScreen<Probe>()) << one.from;
        one.fire(client);
        // Closing also has to stop what repeats: a timer of 0.1 would otherwise ring about ten
        // times in the tick of 1.
        EXPECT_EQ(calls, 1) << one.from;
        EXPECT_EQ(Probe::living, 0) << one.from;
    }
}

TEST_F(ScreenTest, AHandlerKeepsWhatItCounts) {
    int last = 0;
    Probe::startsWith = [&](Probe& probe) {
        // The lambdas count in their own captured variables. If a handler were copied for each
        // call, the counts would stay at 1 and 11 instead of going on to 2 and 12.
        probe.onTap("confirmBt", [&last, taps = 0]() mutable { last = ++taps; });
        probe.onEvent(GM_ATTR_COIN_UPDATE, [&last, events = 10]() mutable { last = ++events; });
    };
    openScreen<Probe>();
    for (int count : {1, 2}) {
        client.tap("Probe/confirmBt");
        EXPECT_EQ(last, count);
        client.event(GM_ATTR_COIN_UPDATE);
        EXPECT_EQ(last, 10 + count);
    }
}

TEST_F(ScreenTest, HostEventsCloseItAsItsStyleSays) {
    struct Case {
        ClosesOn closesOn;
        bool forTheRun, afterClose, afterDisconnect;  // whether it is open then
    };
    // The last two cases differ only in watchesForTheRun and expect the same: that flag must not
    // change what closes an open screen.
    for (const Case& one :
         {Case{ClosesOn::nothing, false, true, true}, Case{ClosesOn::layerClose, false, false, true},
          Case{ClosesOn::disconnect, false, true, false}, Case{ClosesOn::layerCloseAndDisconnect, false, false, false},
          Case{ClosesOn::layerCloseAndDisconnect, true, false, false}}) {
        Probe::style.closesOn = one.closesOn;
        Probe::style.watchesForTheRun = one.forTheRun;
        auto screen = openScreen<Probe>();
        // Being the current layer spares the screen from the plain event below, but not from the
        // disconnect after it.
        SetLayerInstance(screen->layer());
        client.event(GM_LUA_LAYER_CLOSE);
        EXPECT_TRUE(screen->layer()) << "the current screen stays";
        client.event(GM_NETWORK_DISCONNCT);
        EXPECT_EQ(screen->layer() != nullptr, one.afterDisconnect);
        // Brings the screen back where the disconnect has closed it; otherwise the open one is
        // kept.
        openScreen<Probe>();
        // Unlike the plain event above, this must also reach a screen that was made current: with
        // ClosesOn::layerClose it is still the one from before.
        client.layerClose();
        EXPECT_EQ(findScreen<Probe>() != nullptr, one.afterClose);
        // The next case has to build its own screen with its own style.
        if (auto left = findScreen<Probe>()) left->destroy();
    }
}

TEST_F(ScreenTest, TheChatToolbarComesBackAfterTheWaysThatItsStyleNames) {
    Probe::style.hidesChat = true;
    // Sets of ways as bits, from none to nearly all; the toolbar comes back if the way that was
    // taken is in the set.
    for (int shown : {0, int{kByPlayer}, kByPlayer | kByEvent, kByPlayer | kByEvent | kByHost}) {
        Probe::style.showsChatAfter = shown;
        const std::pair<int, std::function<void()>> ways[] = {
            {kByPlayer, [] { findScreen<Probe>()->destroy(); }},
            {kByBroadcast, [&] { client.layerClose(); }},
            {kByHost, [] { findScreen<Probe>()->layer()->removeFromParent(); }}};
        for (const auto& [way, close] : ways) {
            // The round before may have left the toolbar hidden, so each begins with it shown.
            menu()->setChatToolbar(true, true, true, -1);
            openScreen<Probe>();
            EXPECT_FALSE(menu()->chatToolbar().extra);
            close();
            EXPECT_EQ(menu()->chatToolbar().extra, (shown & way) != 0) << "style " << shown << ", way " << way;
        }
    }
}

TEST_F(ScreenTest, LearnsOnceByWhichWayItClosed) {
    Probe::style.closesOn = ClosesOn::layerCloseAndDisconnect;
    // Lets the broadcast close even the current screen, which would stay otherwise; the second
    // opening below relies on it.
    Probe::style.closesWhenCurrent = true;
    openScreen<Probe>()->destroy();
    SetLayerInstance(openScreen<Probe>()->layer());
    client.event(GM_LUA_LAYER_CLOSE);
    openScreen<Probe>();
    client.event(GM_NETWORK_DISCONNCT);
    openScreen<Probe>()->layer()->removeFromParent();
    // One entry for each of the four openings, in order: none may report twice, for instance once
    // for destroy() and again when its layer goes.
    EXPECT_THAT(Probe::closedBy, testing::ElementsAre(kByPlayer, kByBroadcast, kByDisconnect, kByHost));
}

TEST_F(ScreenTest, EndsWhenAnotherTakesItsLayoutButNotWhenItReplacesItItself) {
    // Without a file the screen opens with no layout, and the test loads them itself.
    Probe::style.file = "";
    auto screen = openScreen<Probe>();
    EXPECT_EQ(screen->layout(), nullptr);
    screen->loadLayout("ChangeNameUI", "Probe");
    // Takes the place of the screen's own layout under the same name. The screen must tell this
    // from a stranger's replacement and stay open.
    screen->loadLayout("helpUI", "Probe");
    const Controls panel = screen->loadLayout("ChangeNameUI", "Panel");
    // The screen's controls now come from helpUI, and those of the second layout are reached
    // through panel only.
    EXPECT_TRUE(screen->has("contentList") && panel.has("confirmBt") && !screen->has("confirmBt"));
    // The same replacement, but made past the screen. Now it has to close, and it takes its second
    // layout along. The single kByHost proves that the replacement above closed nothing.
    RIDUD::UIManager::sharedManager()->createUILayoutFromFile("UIplist/helpUI.plist", menu(), "Probe", true);
    EXPECT_THAT(Probe::closedBy, testing::ElementsAre(kByHost));
    EXPECT_EQ(menu()->findUILayerByTag(99001), nullptr);
    EXPECT_EQ(panel.layout(), nullptr);
}

TEST_F(ScreenTest, ACountdownIsRenewedAndMayStartItselfAgain) {
    auto screen = openScreen<Probe>();
    std::vector<int> ticks;
    // Renewing number 7 must drop this function; if it is called once, the test fails.
    screen->countdown(7, serverTimeIn(100), [](int) { FAIL() << "replaced"; });
    // At 0 the function starts number 7 again and so replaces itself while it runs. The end of the
    // old countdown must not remove the new one.
    screen->countdown(7, serverTimeIn(1), [&](int left) {
        if (left == 0) screen->countdown(7, serverTimeIn(50), [&](int later) { ticks.push_back(later); });
    });
    client.tick(1.5);
    ASSERT_FALSE(ticks.empty());
    // The first ends after 1 of the 1.5 seconds, so the new one has run for about half a second of
    // its 50.
    EXPECT_GE(ticks.back(), 49);
    screen->destroy();
    // Closing the screen has to stop the renewed countdown as well.
    EXPECT_FALSE(TimeManager::Get()->hasTimer(7));
}

TEST_F(ScreenTest, AnAnswerAfterItHasClosedDoesNothing) {
    int agreed = 0;
    // agreed is not reset between the rounds: the first answer makes it 1, and the second, given
    // after the screen has closed, must leave it there.
    for (bool closes : {false, true}) {
        openScreen<Probe>()->ask("Really?", [&] { ++agreed; });
        if (closes) closeScreen<Probe>();
        client.tap("yes");
        EXPECT_EQ(agreed, 1);
    }
}

TEST_F(ScreenTest, LeavesTheScreenStackHoweverItCloses) {
    Probe::style.onStack = true;
    openScreen<Probe>();
    EXPECT_EQ(screenStackSize(), 1);
    // Taken away by the host, so destroy() is not what clears the stack here.
    findScreen<Probe>()->layer()->removeFromParent();
    EXPECT_EQ(screenStackSize(), 0);
}

TEST_F(ScreenTest, BuildsIntoAGivenLayer) {
    Layer* parent = Layer::create();
    menu()->addChild(parent);
    // The given layer serves as the screen's own, so none is created under the style's tag.
    auto screen = openScreenIn<Probe>(parent);
    EXPECT_EQ(screen->layer(), parent);
    EXPECT_EQ(menu()->findUILayerByTag(99001), nullptr);
    // The parent goes along with the menu, and the screen must notice that although nobody removed
    // its layer directly.
    menu()->removeFromParent();
    EXPECT_EQ(screen->layer(), nullptr);
}

TEST_F(ScreenTest, ALayoutScriptStartsAfreshWithEachBuildAndEndsWithItsLayout) {
    // Neither a tag nor a file: the layout is built by others, and the probe only attaches to it
    // by name.
    Probe::style = {.layout = "Hall"};
    auto* layouts = RIDUD::UIManager::sharedManager();
    for (int build = 0; build < 2; ++build) {
        layouts->createUILayoutFromFile("UIplist/ChangeNameUI.plist", menu(), "Hall", true);
        attachToLayout<Probe>();
        ASSERT_TRUE(findScreen<Probe>());
        client.layerClose();  // closing is for whoever owns the layout
        ASSERT_TRUE(findScreen<Probe>());
        // The old value is 7 only in a new object. A probe left over from the first build would
        // show the 8 that was put in here.
        EXPECT_EQ(std::exchange(findScreen<Probe>()->value, 8), 7);
        EXPECT_EQ(Probe::living, 1);
    }
    layouts->removeUILayout("Hall");
    EXPECT_EQ(Probe::living, 0);
}

TEST_F(ScreenTest, OneThatCannotStartStaysClosed) {
    Probe::startsWith = [](Probe& probe) {
        // Registered before the failure, to show that a half-started screen takes back what it has
        // begun.
        probe.every(1, [] {});
        throw std::runtime_error("no data");
    };
    const int timers = Scheduler::timerCount();
    // The exception reaches the caller, but only after the cleaning up that the next checks look
    // for.
    EXPECT_THROW(openScreen<Probe>(), std::runtime_error);
    EXPECT_EQ(menu()->findUILayerByTag(99001), nullptr);
    EXPECT_EQ(Scheduler::timerCount(), timers);
    EXPECT_EQ(Probe::living, 0);
}

TEST_F(ScreenTest, AMissingControlIsReportedAndHarmless) {
    expectsErrors = true;
    auto screen = openScreen<Probe>();
    // A missing control still yields something that can be used, so a screen need not check each
    // one.
    screen->button("noSuchBt").setEnabled(false);
    // NameInput exists in this layout, but it is an edit field and cannot take a tap handler; it
    // is reported like a missing one.
    screen->onTap("NameInput", [] {});
    EXPECT_EQ(logged("error: Probe has no fitting control noSuchBt"), 1);
    EXPECT_EQ(logged("error: Probe has no fitting control NameInput"), 1);
}

TEST_F(ScreenTest, AnErrorInAHandlerEndsTheHandlerOnly) {
    expectsErrors = true;
    Probe::startsWith = [](Probe& probe) {
        // The reply below carries succ, so reading success throws. The error goes to the log with
        // the message's name, and neither the client nor the screen ends.
        probe.onMessage("CSMagicCardRsp", [](const Message& reply) { (void)reply.flag("success"); });
    };
    openScreen<Probe>();
    client.receive("CSMagicCardRsp", {{"succ", true}});
    EXPECT_EQ(logged("error: handler of CSMagicCardRsp: CSMagicCardRsp has no field success"), 1);
    EXPECT_TRUE(findScreen<Probe>());
}

}  // namespace
