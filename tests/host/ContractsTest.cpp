// What the logic relies on, whatever host stands behind it.
#include "host/engine/Action.h"
#include "host/engine/SceneFile.h"
#include "host/engine/Scheduler.h"
#include "host/engine/TableView.h"
#include "host/services/Dialogs.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/SpriteFactory.h"
#include "host/services/TimeManager.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Gives the tests short ways to hang layers, buttons and controls into the main menu, and a list
// in which handlers note that they were called.
class ContractsTest : public ClientTest {
protected:
    static MainMenuLayer* menu() { return MainMenuLayer::getMainMenuLayer(); }
    static RIDUD::UIManager* layouts() { return RIDUD::UIManager::sharedManager(); }
    static int64_t now() { return TimeManager::Get()->getCurServerTime(); }
    // Needs a login, as there is no main menu after a logout. A test may remove the layer itself,
    // and with it all that hangs there.
    static Layer* addLayer(int z = 0) {
        Layer* layer = Layer::create();
        menu()->addChild(layer, z);
        return layer;
    }
    static IconButton* addButton(Node* into) {
        auto* button = IconButton::create(nullptr, nullptr, nullptr);
        into->addChild(button->getCurrentNode());
        return button;
    }
    // Gives each control a layer of its own. The default view of 100 by 100 is the size that the
    // tests of lists count with.
    template <class T>
    static T* add(T* control, Size view = {100, 100}) {
        addLayer()->addChild(control->getCurrentNode());
        control->getCurrentNode()->setContentSize(view);
        return control;
    }

    std::vector<std::string> told;  // what the handlers of a test have noted
    // The word is copied into the handler, but the list is reached through the fixture, so the
    // handler must not be called after the test has ended.
    auto note(std::string word) {
        return [this, word] { told.push_back(word); };
    }
};
}  // namespace

// ---- one thread, calls that nest

TEST_F(ContractsTest, AHandlerMayEndWhatCalledIt) {
    // Each case has something call `end`, which gets the layer's removal or whatever else ends the caller.
    using End = std::function<void()>;
    // A case gets a fresh layer and sets up a caller whose handler passes its own removal to
    // `end`. The removal takes away both the layer and, where it can be cleared, the handler that
    // is just running. A caller that went on using either of them would read freed memory.
    const std::pair<const char*, std::function<void(Layer*, std::function<void(End)>)>> callers[] = {
        {"tap",
         [](Layer* layer, auto end) {
             auto* button = addButton(layer);
             // Clearing the tap handler from inside destroys the function that the item holds
             // while a call of it is still under way.
             button->getMenuItem()->setTapHandler(
                 [=](MenuItem* item) { end([=] { layer->removeFromParent(), item->setTapHandler(nullptr); }); });
             button->tap();
         }},
        {"touch",
         [](Layer* layer, auto end) {
             // Priority -200 comes before the -130 that is asked below, so this layer gets the
             // touch. Its claim still counts after the layer is gone.
             layer->setTouchHandler(-200, true, [=](Point) {
                 end([=] { layer->removeFromParent(), layer->setTouchHandler(0, false, nullptr); });
                 return true;
             });
             EXPECT_TRUE(Layer::touchIsTaken({}, nullptr, -130));
         }},
        {"timer",
         [](Layer* layer, auto end) {
             // The handler needs a handle that exists only once it has been registered. Both share
             // one place for it, filled in before the first call.
             auto handle = std::make_shared<Handle>();
             *handle = Scheduler::schedule(
                 [=](float) { end([=] { layer->removeFromParent(), Scheduler::unschedule(*handle); }); }, 0);
             Scheduler::advance(0.05f);
         }},
        {"action",
         [](Layer* layer, auto end) {
             // Repeats for ever, so an action that outlived its layer would be called again in the
             // frames that follow and raise the count.
             layer->runAction(
                 repeatForever(sequence({callFunction([=] { end([=] { layer->removeFromParent(); }); })})));
             Scheduler::advance(0.05f);
         }},
        {"observer",
         [](Layer* layer, auto end) {
             auto* center = NotificationCenter::defaultCenter();
             // Shared for the same reason as the timer's handle: the observer is made before its
             // handle is known.
             auto handle = std::make_shared<Handle>();
             *handle = center->registerScriptObserver([=](int) {
                 end([=] { layer->removeFromParent(), center->unregisterScriptObserver(*handle); });
                 return 1;
             });
             center->broadcast(GM_ATTR_COIN_UPDATE);
         }},
        {"countdown",
         [](Layer* layer, auto end) {
             // Five seconds are left, so this is a call in the middle of the countdown, and
             // stopping it has to prevent all later ones.
             TimeManager::Get()->registerLuaTimer(
                 [=](int) { end([=] { layer->removeFromParent(), TimeManager::Get()->stopTimer(77); }); }, 77,
                 now() + 5);
             TimeManager::Get()->step();
         }},
        {"page",
         [](Layer* layer, auto end) {
             auto* pages = new ScrollPage;
             layer->addChild(pages->getCurrentNode());
             pages->addPage(Layer::create());
             pages->setPageChangeHandler(
                 [=](int) { end([=] { layer->removeFromParent(), pages->setPageChangeHandler(nullptr); }); });
             // Page 0 is already the current one; a move to it is told all the same.
             pages->moveToPage(0);
         }},
        {"end of list",
         [](Layer* layer, auto end) {
             auto* list = new UIScrollList;
             layer->addChild(list->getCurrentNode());
             // Without this the end of the list isn't told at all.
             list->setCanReceiveScrollCallback(true);
             list->setScrollEndHandler([=] {
                 end([=] { list->clearChildrens(), layer->removeFromParent(), list->setScrollEndHandler(nullptr); });
             });
             list->swipeToEnd();
         }},
        {"destructor",
         [](Layer* layer, auto end) {
             // The layer is already on its way out when the handler removes it again, which must
             // not start a second round of handlers.
             layer->addDestructorHandler([=] { end([=] { layer->removeFromParent(); }); });
             layer->removeFromParent();
         }},
    };
    for (const auto& [caller, call] : callers) {
        int calls = 0;
        // A string of this length lies on the heap and not inside the handler's object, so it
        // would be freed along with a handler that is destroyed too early.
        const std::string kept(100, 'x');  // the handler reads what it holds after it has ended its caller
        call(addLayer(), [&calls, kept](const End& end) {
            end();
            // Counts a call only if the string is still whole after the end. A sum of 0 means no
            // call or a damaged string, 2 means that the caller came back.
            calls += kept.size() == 100;
        });
        // Four more frames, in which anything that was not really ended would call again.
        client.tick(0.2);
        EXPECT_EQ(calls, 1) << caller;
    }
}

TEST_F(ContractsTest, AnObserverThatIsGoneGetsNoFurtherEventAndANewOneNotThis) {
    auto* center = NotificationCenter::defaultCenter();
    // Captured by reference, as it gets its value only after the first observer has been
    // registered.
    Handle second = 0;
    const Handle first = center->registerScriptObserver([&](int) {
        told.push_back("first");
        // Both changes happen during the broadcast. The second observer hasn't had its turn yet
        // and must lose it, while the new one has to wait for the next event.
        center->unregisterScriptObserver(second);
        center->registerScriptObserver([this](int) { return told.push_back("new"), 0; });
        return 0;
    });
    second = center->registerScriptObserver([this](int) { return told.push_back("second"), 0; });
    // 0 is kept free to mean "no observer".
    EXPECT_NE(first, 0);
    center->broadcast(GM_ATTR_COIN_UPDATE);
    EXPECT_THAT(told, ElementsAre("first"));
    center->unregisterScriptObserver(first);
    // A handle that is used up and the handle 0 have no effect. If they hit another observer,
    // "new" would be missing from the next event.
    center->unregisterScriptObserver(first);
    center->unregisterScriptObserver(0);
    center->broadcast(GM_ATTR_COIN_UPDATE);
    EXPECT_THAT(told, ElementsAre("first", "new"));
}

// ---- what goes with a node

TEST_F(ContractsTest, DestructorHandlersRunOnceAndInOrderByWhateverRoad) {
    // Four ways to end the same layer, directly or through something above it. All have to lead to
    // the same calls.
    const std::pair<const char*, std::function<void(Layer*)>> roads[] = {
        {"itself", [](Layer* layer) { layer->removeFromParent(); }},
        {"its tag", [](Layer* layer) { menu()->removeChildByTag(layer->getTag()); }},
        {"its parent", [](Layer*) { menu()->removeFromParent(); }},
        {"the scene", [](Layer*) { Display::runScene(nullptr); }},
    };
    for (const auto& [road, take] : roads) {
        told.clear();
        // A new login for each case, since the last two take away the menu or the whole scene.
        client.login();
        Layer* layer = Layer::create();
        menu()->addChild(layer, 0, 99002);
        layer->addDestructorHandler(nullptr);
        layer->addDestructorHandler([&] {
            told.push_back("first");
            // By the time a handler runs, the layer can no longer be found under its tag. The menu
            // may be gone as well, hence the first half of the condition.
            EXPECT_TRUE(!menu() || !menu()->findUILayerByTag(99002));
            // A removal from within must neither repeat "first" nor swallow "second".
            layer->removeFromParent();
        });
        layer->addDestructorHandler(note("second"));
        take(layer);
        EXPECT_THAT(told, ElementsAre("first", "second")) << road;
        // A removed layer still bears a call in the same frame, and removing it again runs no
        // handler.
        layer->removeFromParent();
        EXPECT_EQ(told.size(), 2u) << road;
    }
}

TEST_F(ContractsTest, ActionsGoWithTheirNodeAndTimersStay) {
    Layer* layer = addLayer();
    layer->runAction(sequence({delay(0.1f), callFunction(note("action"))}));
    // Empty functions and empty steps of a sequence are accepted.
    layer->runAction(sequence({delay(0.1f), callFunction(nullptr), nullptr}));
    Scheduler::scheduleOnce(note("timer"), 0.1f);
    Scheduler::scheduleOnce(nullptr, 0.1f);
    // Both are due after 0.1 seconds and the layer goes before that, so the action is lost with
    // it, while the timer belongs to no node and still comes.
    layer->removeFromParent();
    client.tick(0.5);
    EXPECT_THAT(told, ElementsAre("timer"));
}

TEST_F(ContractsTest, WhatIsPutIntoSomethingGoneGoesToo) {
    Layer* layer = addLayer();
    layer->removeFromParent();
    layer->addChild(Node::create());
    // Even a layer put into itself must not form a ring that never ends.
    layer->addChild(layer);
    layer->runAction(delay(1));
    // The layout is refused as a whole: there is no result, and its name stays free too.
    EXPECT_EQ(layouts()->createUILayoutFromFile("UIplist/ChangeNameUI.plist", layer, "Late", true), nullptr);
    EXPECT_EQ(layouts()->getUILayout("Late"), nullptr);
    // Gives a frame to whatever is still waiting to be cleared or run, which would fail here if it
    // reached for the removed layer.
    client.tick(0.1);
}

// ---- screens

TEST_F(ContractsTest, AScreenIsFoundUnderItsTagCreatedOnceAndShownWhenHidden) {
    // The tag comes from the table of the scripts, so the test follows the number used there.
    const int bag = bridge::global("UITagTable")["BackPackLayer"]["tag"].as<int>().value();
    // The second argument decides whether a missing screen is created. With false the answer is
    // null and nothing comes into being.
    EXPECT_EQ(menu()->getUILayerByTag(bag, false), nullptr);
    Layer* layer = menu()->showUILayerByTag(bag, true);
    ASSERT_TRUE(layer);
    EXPECT_EQ(SpriteFactory::sharedFactory()->GetMainMenuLayerNode()->getChildByTag(bag), layer);
    menu()->hideUILayerByTag(bag);
    // Finding a hidden screen leaves it hidden; only showUILayerByTag makes it visible, and it
    // gives the same layer instead of a second one.
    EXPECT_EQ(menu()->getUILayerByTag(bag, true), layer);
    EXPECT_FALSE(layer->isVisible());
    EXPECT_EQ(menu()->showUILayerByTag(bag, true), layer);
    EXPECT_TRUE(layer->isVisible());
    // A tag that no screen has gives null even when creation is asked for, and hiding it does
    // nothing.
    EXPECT_EQ(menu()->showUILayerByTag(99003, true), nullptr);
    menu()->hideUILayerByTag(99003);

    client.logout();
    EXPECT_EQ(MainMenuLayer::getMainMenuLayer(), nullptr);
    EXPECT_EQ(SpriteFactory::sharedFactory()->GetMainMenuLayerNode(), nullptr);
}

TEST_F(ContractsTest, TheHostRemovesAHallAfterItsCloseButtonWasTapped) {
    // The first hall comes again at the end, which proves that it can be opened anew after its
    // removal.
    for (const char* hall : {"ppveUI", "pvpUI", "ppveUI"}) {
        std::string_view(hall) == "pvpUI" ? menu()->ShowPVPLayer() : menu()->ShowPPVELayer();
        Layout* layout = layouts()->getUILayout(hall);
        ASSERT_TRUE(layout) << hall;
        // The script's own handler runs first and may still use the layout. The host removes it
        // afterwards, so it is gone when the tap returns.
        layout->FindChildObjectByName<Button>("closeBtn")->getMenuItem()->setTapHandler([&](MenuItem*) {
            EXPECT_TRUE(layouts()->getUILayout(hall));
            told.push_back(hall);
        });
        client.tap(std::string(hall) + "/closeBtn");
        EXPECT_EQ(layouts()->getUILayout(hall), nullptr);
    }
    EXPECT_EQ(told.size(), 3u);
}

TEST_F(ContractsTest, ALayoutIsReplacedUnderItsNameAndEndsWithWhatItStandsIn) {
    const std::string file = "UIplist/ChangeNameUI.plist";
    Layer *first = addLayer(), *second = addLayer();
    layouts()->createUILayoutFromFile(file, first, "Twice", true);
    Layout* later = layouts()->createUILayoutFromFile(file, second, "Twice", true);
    // The name belongs to one layout at a time: creating the second one has emptied the layer of
    // the first.
    EXPECT_THAT(first->getChildren(), IsEmpty());
    // The end of the first layer must not clear the name, which by now stands for the later
    // layout.
    first->removeFromParent();
    EXPECT_EQ(layouts()->getUILayout("Twice"), later);

    // The end of the earlier one may take the layer with it that the later one was meant for.
    later->getCurrentNode()->addChild(Layer::create(), 0, 1);
    dynamic_cast<Layer*>(later->getCurrentNode()->getChildByTag(1))->addDestructorHandler([=] {
        second->removeFromParent();
    });
    // Replacing "Twice" first removes the layout that has the name, whose end removes `second`.
    // The new layout then has nowhere to stand, so the result is null and the name is free.
    EXPECT_EQ(layouts()->createUILayoutFromFile(file, second, "Twice", true), nullptr);
    EXPECT_EQ(layouts()->getUILayout("Twice"), nullptr);
    // Removing a name that is no longer taken is allowed.
    layouts()->removeUILayout("Twice");

    // A hall hides itself while its room is shown, and takes the room with it.
    Layout* hall = layouts()->createUILayoutFromFile(file, addLayer(), "Hall", true);
    Layout* room = layouts()->createUILayoutFromParent(file, hall, "Room", false);
    room->setVisibleInStyle(true);
    hall->setVisible(false);
    // The room can be read although its hall is hidden, whereas a control of the hall itself
    // counts as unseen and the client refuses it.
    EXPECT_NO_THROW(client.textOf("Room/confirmBt"));
    EXPECT_THROW(client.textOf("Hall/confirmBt"), ClientError);
    layouts()->removeUILayout("Hall");
    EXPECT_EQ(layouts()->getUILayout("Room"), nullptr);
}

TEST_F(ContractsTest, ALayoutGivesNullForAControlThatItLacks) {
    Layout* layout = layouts()->createUILayoutFromFile("UIplist/ChangeNameUI.plist", addLayer(), "Controls", true);
    ASSERT_TRUE(layout->FindChildObjectByName("confirmBt"));
    EXPECT_EQ(layout->FindChildObjectByName("confirmBt2"), nullptr);
    // The control exists but is a button, and asking for it as a label gives null instead of a
    // wrong cast.
    EXPECT_EQ(layout->FindChildObjectByName<Label>("confirmBt"), nullptr);
    layout->getCurrentNode()->removeAllChildren();
    // After a frame the removed controls may be freed, so the lookup must not hand out a pointer
    // it has kept from before.
    client.tick(0.05);
    EXPECT_EQ(layout->FindChildObjectByName("confirmBt"), nullptr);
}

// ---- busy overlay

TEST_F(ContractsTest, TheBusyOverlayFallsWithWhatItWaitsFor) {
    // Stands in the order in which the keys are compared at the end. An empty key counts as a key
    // like the others.
    const std::vector<std::string> all{"", "CSCancelWaitingRsp", "CSMagicCardReq", "CSPingReq", "fairySelect"};
    // Each case names what happens and which keys remain. A reply ends only the wait for its own
    // request, the setting of the clock the one for CSPingReq. An error ends the three whose names
    // begin with CS and leaves the other two.
    const struct {
        const char* what;
        std::function<void(Client&)> happens;
        std::vector<std::string> left;
    } cases[] = {
        {"its reply",
         [](Client& client) { client.receive("CSMagicCardRsp", {}); },
         {"", "CSCancelWaitingRsp", "CSPingReq", "fairySelect"}},
        {"another reply", [](Client& client) { client.receive("CSChangeNameRsp", {}); }, all},
        {"an error",
         [](Client& client) {
             client.receive("CSErrorCode", {{"errcode", 1}});
         },
         {"", "fairySelect"}},
        {"the clock",
         [](Client&) { TimeManager::Get()->sync(timeSeconds()); },
         {"", "CSCancelWaitingRsp", "CSMagicCardReq", "fairySelect"}},
        {"force", [](Client&) { RemoveOneWaitingLayerByForce(); }, {}},
    };
    for (const auto& one : cases) {
        HideWaitingLayer();
        for (const std::string& key : all) PushOneWaitingLayer(key);
        // The key is pushed a second time, yet in the first case a single reply is enough to
        // remove it.
        PushOneWaitingLayer("CSMagicCardReq");  // counts once
        one.happens(client);
        EXPECT_THAT(WaitingLayerManager::Get()->keys(), testing::ElementsAreArray(one.left)) << one.what;
    }
}

// ---- data

TEST_F(ContractsTest, ARecordIsACopyUntilItIsWrittenBack) {
    // Changing this record has no effect on the stored one until SetUserInfo gets it.
    UserInfo hero = UserData::GetUserInfo();
    hero.szName = "Mira";
    EXPECT_NE(UserData::getUserName(), "Mira");
    UserData::SetUserInfo(hero);
    EXPECT_EQ(UserData::getUserName(), "Mira");
}

TEST_F(ContractsTest, AmountsAreWrittenWithCommasAndInThousands) {
    // Fractions are cut off and not rounded: 1234567.9 becomes 1,234,567 and 1,234K. The cut goes
    // towards zero, so -12345 gives -12K and -0.4 a 0 without a sign. Below a thousand there is no
    // K, and 1e20 shows that amounts beyond a 64-bit integer keep all their digits.
    const struct {
        double amount;
        const char *whole, *thousands;
    } cases[] = {{0, "0", "0"},
                 {-0.4, "0", "0"},
                 {999.9, "999", "999"},
                 {1234567.9, "1,234,567", "1,234K"},
                 {-12345, "-12,345", "-12K"},
                 {1e20, "100,000,000,000,000,000,000", "100,000,000,000,000,000K"}};
    for (const auto& one : cases) {
        EXPECT_EQ(MainMenuLayer::GetNumByFormat(one.amount), one.whole);
        EXPECT_EQ(MainMenuLayer::GetNumByFormatK(one.amount), one.thousands);
    }
}

// ---- time

TEST_F(ContractsTest, CountdownsTellEachSecondAndZeroOnce) {
    auto* time = TimeManager::Get();
    std::vector<int> seen;
    auto tell = [&](int left) {
        seen.push_back(left);
        // When 0 is told the timer has already been taken out, so a handler may register the same
        // id again at that moment.
        EXPECT_EQ(time->hasTimer(7), left != 0);
    };
    // The end is given relative to now. Two seconds are told as 2, 1, 0, while an end that has
    // passed, however long ago, is told as a single 0. The last one is so far back that the
    // difference fits no int and has to be limited before it is passed on.
    const struct {
        int64_t in;
        std::vector<int> left;
    } cases[] = {{2, {2, 1, 0}}, {0, {0}}, {-100, {0}}, {std::numeric_limits<int64_t>::min() / 2, {0}}};
    for (const auto& one : cases) {
        seen.clear();
        EXPECT_NE(time->registerLuaTimer(tell, 7, now() + one.in), 0);
        client.tick(3);
        EXPECT_EQ(seen, one.left) << one.in;
    }

    seen.clear();
    // Its handler fails the test, so registering the same id again must silence it for good.
    const Handle replaced = time->registerLuaTimer([](int) { FAIL(); }, 7, now() + 1);
    time->registerLuaTimer(tell, 7, now() + 100);
    time->unregisterLuaTimer(replaced, 7);  // the id has another owner now
    // Moves the end from 100 seconds to 1, after which 1 and 0 are told. Renewing an id without a
    // timer creates none.
    time->renewTimer(7, now() + 1);
    time->renewTimer(8, now() + 1);
    EXPECT_FALSE(time->hasTimer(8));
    client.tick(2);
    EXPECT_THAT(seen, ElementsAre(1, 0));
    time->stopTimer(7);
}

TEST_F(ContractsTest, ATimerGetsTheSecondsSinceItsLastCall) {
    std::vector<float> every, odd, slow;
    // The handler keeps a reference to the list it gets, so the timers have to be unscheduled
    // before these local lists go.
    auto into = [](std::vector<float>& all) { return [&all](float seconds) { all.push_back(seconds); }; };
    const Handle handles[] = {Scheduler::schedule(into(every), 0), Scheduler::schedule(into(odd), 0.12f)};
    client.tick(0.3);
    // 0.3 seconds are six frames of 0.05, and an interval of 0 means each of them.
    EXPECT_THAT(every, testing::Pointwise(testing::FloatEq(), std::vector<float>(6, 0.05f)));
    // An interval of 0.12 is first exceeded in the third frame. The handler then gets the 0.15
    // that have really passed, and the next count starts from there.
    EXPECT_THAT(odd, testing::Pointwise(testing::FloatEq(), {0.15f, 0.15f}));
    for (Handle handle : handles) Scheduler::unschedule(handle), Scheduler::unschedule(handle);

    Layer* layer = addLayer();
    layer->runAction(moveTo(1, {100, 0}));
    const Handle handle = Scheduler::schedule(into(slow), 0.2f);
    // At half speed 0.4 seconds count as 0.2, for timers and actions alike: the timer comes once,
    // and a move of 100 in one second gets to 20.
    Scheduler::setTimeScale(0.5f);
    client.tick(0.4);
    Scheduler::unschedule(handle);
    EXPECT_THAT(slow, testing::Pointwise(testing::FloatEq(), {0.2f}));
    EXPECT_NEAR(layer->getPosition().x, 20, 0.1);
}

TEST_F(ContractsTest, ARoundThatTakesNoTimeComesOnceAFrame) {
    Layer* layer = addLayer();
    // This round has no length, so repeating it until time is used up would never end. It runs
    // once in each of the four frames, while the round of 0.1 seconds fits twice into 0.2.
    layer->runAction(repeatForever(callFunction(note("x"))));
    layer->runAction(repeatForever(sequence({delay(0.1f), callFunction(note("y"))})));
    client.tick(0.2);
    EXPECT_EQ(std::ranges::count(told, "x"), 4);
    EXPECT_EQ(std::ranges::count(told, "y"), 2);
}

// ---- touches, buttons and lists

TEST_F(ContractsTest, TouchesGoByPriorityThenByDepth) {
    // The button asks with priority -130 from a layer of depth 0. A lower number goes first
    // whatever the depth, so -140 takes the touch even from behind and -120 misses it even in
    // front. At equal priority the layer in front wins. To take the touch a layer must both
    // swallow and claim it.
    const struct {
        int priority, z;
        bool swallows, claims, taken;
    } cases[] = {
        {-140, -1, true, true, true}, {-130, 1, true, true, true},   {-130, -1, true, true, false},
        {-120, 1, true, true, false}, {-140, 1, false, true, false}, {-140, 1, true, false, false},
    };
    auto* button = addButton(addLayer());
    for (const auto& one : cases) {
        Layer* layer = addLayer(one.z);
        layer->setTouchHandler(one.priority, one.swallows, [&](Point) { return one.claims; });
        EXPECT_EQ(Layer::touchIsTaken({}, button->getCurrentNode(), -130), one.taken) << one.priority << " " << one.z;
        // A hidden layer takes no touch, whatever its priority.
        layer->setVisible(false);
        EXPECT_FALSE(Layer::touchIsTaken({}, button->getCurrentNode(), -130));
        layer->removeFromParent();
    }
    // Nobody swallows until the layer of depth 1, so the first two are both told. That one has no
    // handler and still takes the touch, which is why the layer behind it is never asked.
    addLayer()->setTouchHandler(-150, false, [this](Point) { return told.push_back("-150"), true; });
    addLayer(2)->setTouchHandler(-140, false, [this](Point) { return told.push_back("-140 in front"), true; });
    addLayer(1)->setTouchHandler(-140, true, nullptr);
    addLayer()->setTouchHandler(-140, false, [this](Point) { return told.push_back("never"), true; });
    EXPECT_TRUE(Layer::touchIsTaken({}, button->getCurrentNode(), -130));
    EXPECT_THAT(told, ElementsAre("-150", "-140 in front"));
}

TEST_F(ContractsTest, ATapFlipsAToggleFirstAndTellsWhereItWas) {
    auto* toggle = add(new Toggle, {40, 20});
    toggle->getCurrentNode()->setPosition({300, 200});
    // A control has one tap handler, and setting another replaces it.
    toggle->getMenuItem()->setTapHandler([](MenuItem*) { FAIL() << "it was replaced"; });
    toggle->getMenuItem()->setTapHandler([&](MenuItem* sender) {
        // The toggle has changed before the handler is called, so the handler reads the new state.
        EXPECT_TRUE(toggle->isSelected());
        EXPECT_EQ(sender->getMenuNode()->getTouchPoint(), (Point{300, 200}));
        told.push_back("tap");
    });
    toggle->tap();
    // Switched off by hand first, so a disabled toggle that still flipped would be seen as
    // selected.
    toggle->setSelected(false);
    toggle->setEnabled(false);
    toggle->tap();
    EXPECT_FALSE(toggle->isSelected());
    EXPECT_EQ(told.size(), 1u);
}

TEST_F(ContractsTest, AScrollListPlacesAndNumbersItsItems) {
    for (bool horizontal : {false, true}) {
        auto* list = add(new UIScrollList(horizontal), {100, 100});
        // The same numbers are checked for both directions; these helpers pick the axis that
        // counts and leave the other at 0.
        auto along = [&](Point point) { return horizontal ? point.x : point.y; };
        auto at = [&](float offset) { return horizontal ? Point{offset, 0} : Point{0, offset}; };
        auto place = [&](Control* item) { return along(item->getCurrentNode()->getPosition()); };
        list->setStartOffset(at(70));
        std::vector<Control*> items;
        for (float length : {40.0f, 60.0f, 80.0f}) items.push_back(list->AddBaseItem({length, length}, Node::create()));
        Button* row = list->AddNewItem(Sprite::createNineSlice("row", {20, 20}), nullptr, "", "", {}, -130);
        EXPECT_EQ(row->getMenuItem()->getTag(), 3);
        // Places are the centres of the items, counted from the middle of the view. The first
        // starts at 50, the edge, and has its centre at 50 - 20 = 30. The next follow at 50 - 40 -
        // 30 = -20, 50 - 100 - 40 = -90 and 50 - 180 - 10 = -140.
        EXPECT_THAT((std::vector{place(items[0]), place(items[1]), place(items[2]), place(row)}),
                    ElementsAre(30, -20, -90, -140));
        EXPECT_EQ(list->getContentOffset(), at(70));  // it opens there
        // The view shows 70 to 170 of the content. The first item covers 0 to 40 and is out of it;
        // the second covers 40 to 100, and a part in view is enough.
        EXPECT_FALSE(list->checkChildInView(items[0]));
        EXPECT_TRUE(list->checkChildInView(items[1]));
        const std::pair<float, float> offsets[] = {{-10, 0}, {30, 30}, {500, 100}};  // 200 long, 100 seen
        for (auto [asked, given] : offsets) {
            list->setContentOffset(at(asked));
            EXPECT_EQ(list->getContentOffset(), at(given));
        }
        EXPECT_EQ(place(items[0]), 30);  // places don't depend on where the list stands
        list->setContentSize({150, 150});
        // The offset stood at 100, but content of 150 in a view of 100 leaves at most 50.
        EXPECT_EQ(list->getContentOffset(), at(50));

        list->removeItem(items[1]);
        list->removeItem(items[1]);
        // An item may also go by its node, behind the back of the list, which then has to close
        // the gap.
        items[2]->getCurrentNode()->removeFromParent();
        EXPECT_EQ(row->getMenuItem()->getTag(), 3);
        Button* next = list->AddNewItem(nullptr, nullptr, "", "", {}, -130);
        // Numbers are not given again after a removal: the row keeps 3 and the next one gets 4,
        // although fewer items are left.
        EXPECT_EQ(next->getMenuItem()->getTag(), 4);
        // Only the first item, 40 long, still lies before the row, so its centre moves to 50 - 40
        // - 10 = 0.
        EXPECT_EQ(place(row), 0);
        list->addExpandedButton(MenuItemExpand::create(nullptr, nullptr), -131);
        list->clearChildrens();
        // Clearing starts the numbers from 0 again. The offset goes to 0 as well and not to the
        // start offset of 70.
        EXPECT_EQ(list->AddNewItem(nullptr, nullptr, "", "", {}, -130)->getMenuItem()->getTag(), 0);
        EXPECT_EQ(list->getContentOffset(), at(0));
    }
}

TEST_F(ContractsTest, TheEndOfAListIsToldOnceForEachArming) {
    auto* list = add(new UIScrollList);
    list->setScrollEndHandler([&] {
        told.push_back("end");
        // Arms the list again from inside its own handler. The list has to drop the old arming
        // before the call, or it would wipe out the new one.
        if (told.size() == 1) list->setCanReceiveScrollCallback(true);
    });
    list->swipeToEnd();
    EXPECT_THAT(told, IsEmpty());
    list->setCanReceiveScrollCallback(true);
    for (int swipe = 0; swipe < 3; ++swipe) list->swipeToEnd();
    // The first swipe tells and arms again, the second tells, the third finds the list unarmed.
    EXPECT_EQ(told.size(), 2u);
}

TEST_F(ContractsTest, APageChangeIsToldOnceBeforeItReturns) {
    auto* pages = add(new ScrollPage);
    EXPECT_EQ(pages->getCurrentPage(), 0);
    for (int page = 0; page < 3; ++page) pages->addPage(Layer::create());
    std::vector<int> seen;
    pages->setPageChangeHandler([&](int page) {
        // The page has already changed when the handler is told of it.
        EXPECT_EQ(pages->getCurrentPage(), page);
        seen.push_back(page);
    });
    pages->moveToPage(2, true);
    pages->moveToPage(2);
    // The pages are 0 to 2, so this move is ignored and not told.
    pages->moveToPage(3);
    pages->swipe(-1);
    pages->setTouchEnabled(false);
    pages->swipe(-1);
    // No frame passes in this test, so each call has told its change itself. The swipe back from 2
    // gives the 1, and the one after touches were switched off gives nothing.
    EXPECT_THAT(seen, ElementsAre(2, 2, 1));
    pages->removeAllPages();
    EXPECT_EQ(pages->getCurrentPage(), 0);
    EXPECT_EQ(pages->getPageCount(), 0);
}

TEST_F(ContractsTest, ADropCallsTheEntryPointOfItsKind) {
    expectsErrors = true;  // an entry point may be missing; the drop is what counts here
    // The index appears in the logged call and tells the buttons apart, and the kind decides which
    // drops a button takes part in.
    auto icon = [](Node* into, int index, int kind) {
        auto* button = addButton(into);
        button->SetButtonIndex(index);
        button->creatDragReceiver(kind);
        return button;
    };
    auto* list = add(new UIScrollList);
    Node* row = Node::create();
    list->AddBaseItem({10, 10}, row);
    // Shares its kind with the slots; hanging in a row of a list is what sets it apart and leads
    // to another entry point.
    auto* inList = icon(row, 4, ESkillEquipItem);
    auto *slot1 = icon(addLayer(), 1, ESkillEquipItem), *slot2 = icon(addLayer(), 2, ESkillEquipItem);
    auto* cell = icon(addLayer(), 3, EPVPTopCampButton);
    auto* plain = addButton(addLayer());
    EXPECT_FALSE(inList->dropOn(*slot1));  // it can't be dragged yet
    // Only the buttons that will be dragged need this; slot2 receives a drop without it.
    for (auto* button : {inList, slot1, cell}) button->setDragMove(true);
    // A button without creatDragReceiver accepts no drop.
    EXPECT_FALSE(slot1->dropOn(*plain));
    EXPECT_TRUE(inList->dropOn(*slot1));
    EXPECT_TRUE(slot1->dropOn(*slot2));
    EXPECT_TRUE(cell->dropOn(*cell));
    for (const char* call : {"ListItemDragToSLotItem 4 1", "SlotItemToSelf 1 2", "ExchangePVPTopCamp 3 3"})
        EXPECT_EQ(logged(std::string("drop ") + call), 1) << call;
}

TEST_F(ContractsTest, ATableViewKeepsCellsForTheRowsInViewOnly) {
    struct Source : TableDataSource {
        int rows = 10, made = 0;
        Size cellSizeForTable(TableView*) override { return {100, 25}; }
        int numberOfCellsInTableView(TableView*) override { return rows; }
        TableCell* tableCellAtIndex(TableView* table, int) override {
            // Takes a cell that is out of use before it makes one, so `made` counts the cells that
            // were really needed.
            TableCell* cell = table->dequeueCell();
            return cell ? cell : (++made, TableCell::create());
        }
        // Shortens the table on a touch: row 8 leaves eight rows, 0 to 7, for the reload below.
        void tableCellTouched(TableView*, TableCell* cell) override { rows = cell->getIndex(); }
    } source;
    auto* table = TableView::create(&source, {100, 100}, false);
    addLayer()->addChild(table);
    table->scrollTo(5);
    // Four rows of 25 fill the view of 100, so from row 5 on these are 5 to 8, and row 4 has no
    // cell.
    EXPECT_EQ(table->getCell(4), nullptr);
    ASSERT_TRUE(table->getCell(8));
    // Positions count from the bottom, so the top row stands at 100 - 25 = 75.
    EXPECT_EQ(table->getCell(5)->getPosition(), (Point{0, 75}));
    table->touch(8);
    // A cell may be removed without the table's knowledge, and the reload has to do without it.
    table->getCell(6)->removeFromParent();
    table->reloadData();
    EXPECT_EQ(table->getCell(8), nullptr);
    EXPECT_EQ(table->getCell(7)->getIndex(), 7);
    // Four cells fill the view, and one more may replace the cell that was removed; the rest must
    // be used again.
    EXPECT_LE(source.made, 5);
}

TEST(SceneFileTest, AnActionOfASceneFileMayEndItsOwner) {
    // Declared before the client, so the folder outlives the client that reads from it.
    const OwnFiles files;
    files.write("ccbi/preview", "label title 10 20 \"Hello\"\nbutton go 30 40 \"Go\" -> onGo\n");
    Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    auto owner = std::make_unique<SceneOwner>();
    EXPECT_EQ(loadSceneFile("ccbi/missing", owner.get()), nullptr);
    Node* scene = loadSceneFile("ccbi/preview", owner.get());
    ASSERT_TRUE(scene);
    // The client looks for its buttons in what is on the screen, so the scene has to hang in the
    // running one before "go" can be tapped.
    Display::getRunningScene()->addChild(scene);
    EXPECT_EQ(dynamic_cast<RIDUD::UILabelTTF*>(owner->nodes["title"])->text(), "Hello");
    dynamic_cast<SceneButton*>(owner->nodes["go"])->setTitle("Onwards", "Wait");
    EXPECT_EQ(client.textOf("go"), "button \"Onwards\"");
    std::string after;
    // Destroying the owner also destroys the map that holds this very function. `kept` can be read
    // afterwards only if the caller runs a copy of it.
    owner->actions["onGo"] = [&, kept = std::string(100, 'x')](Node*) {
        owner.reset();
        after = kept;
    };
    client.tap("go");
    EXPECT_EQ(after.size(), 100u);
}

// ---- dialogs

TEST_F(ContractsTest, ADialogClosesItselfFirst) {
    MessageBox::Show("Leave?", [] {
        // The dialog is gone before its handler runs, so those opened here are neither closed with
        // it nor mixed up with it.
        EXPECT_THAT(Dialog::open(), IsEmpty());
        MessageBox::Show(
            "Sure?", nullptr, [] { FAIL(); }, MB_OKCANCELCLOSE);
        // Works on the message box that was opened just before and renames its two choices.
        MessageBox::AdjustStyle("Go", "Stay");
        DiamondWarningLayer::Show("Pay", 1234567.5, nullptr, nullptr, {}, "a", "b");
        DiamondWarningLayer::SetTipContentColor("tip", {1, 2, 3});
    });
    client.tap("yes");
    ASSERT_EQ(Dialog::open().size(), 2u);
    EXPECT_EQ(Dialog::open()[0].choices[0].text, "Go");
    EXPECT_EQ(Dialog::open()[0].choices[1].text, "Stay");
    EXPECT_EQ(Dialog::open()[1].text, "Pay 1234567.5 Gems");
    EXPECT_EQ(Dialog::open()[1].tip, "tip");
    client.tap("yes");
    client.tap("close");
    // Both dialogs are gone, and the one without a handler for "yes" had no trouble with that. The
    // cancel handler of "Sure?" would have failed the test, so closing doesn't count as
    // cancelling.
    EXPECT_THAT(Dialog::open(), IsEmpty());

    MessageBox::Show("Buy?", [] { FAIL() << "the next player must not buy it"; });
    // The logout drops an open dialog without calling its handler.
    client.logout();
    EXPECT_THAT(Dialog::open(), IsEmpty());
}
