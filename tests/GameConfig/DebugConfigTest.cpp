/*
 * Drives the debug switches through the bridge and changes them in between through the shared
 * settings or the process environment. The answers must follow at once, so each test asks, changes
 * a setting and asks again.
 */
#include <cstdlib>

#include "Script/GameConfig/DebugConfig.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
using DebugConfigTest = ClientTest;
}

TEST_F(DebugConfigTest, OneSwitchShowsEveryDebugBoxWhateverItsName) {
    EXPECT_EQ(bridge::call("ShowDebugBox", "attack"), Value(false));
    // A name without a switch of its own answers none rather than false, until the switch for all
    // boxes covers it.
    EXPECT_TRUE(bridge::call("ShowDebugBox", "shadow").isNone());
    debugSettings().boxes.view = true;
    EXPECT_EQ(bridge::call("ShowDebugBox", "view"), Value(true));
    EXPECT_EQ(bridge::call("ShowDebugBox", "collider"), Value(false));
    debugSettings().boxes.all = true;
    EXPECT_EQ(bridge::call("ShowDebugBox", "attack"), Value(true));
    EXPECT_EQ(bridge::call("ShowDebugBox", "shadow"), Value(true));
}

TEST_F(DebugConfigTest, UnsetSwitchesDisableWhatTheBuildLeavesOn) {
    EXPECT_EQ(bridge::call("IsDisableUITutorial"), Value(false));
    EXPECT_EQ(bridge::call("IsDisableMainMenuControlsManager"), Value(false));
    // Emptying a switch is not the same as turning it off: false leaves the feature running, no
    // value disables it.
    debugSettings().disableUITutorial.reset();
    debugSettings().disableMainMenuControlsManager.reset();
    EXPECT_EQ(bridge::call("IsDisableUITutorial"), Value(true));
    EXPECT_EQ(bridge::call("IsDisableMainMenuControlsManager"), Value(true));
}

TEST_F(DebugConfigTest, TheDebugUserComesFromTheEnvironmentAlone) {
    unsetenv("CLIENT_DEBUG_USER_ID");
    unsetenv("CLIENT_DEBUG_USER_SESSION");
    EXPECT_TRUE(bridge::call("GetDebugUserId").isNone());
    EXPECT_TRUE(bridge::call("GetDebugUserSession").isNone());
    setenv("CLIENT_DEBUG_USER_ID", "12345", 1);
    setenv("CLIENT_DEBUG_USER_SESSION", "abc123", 1);
    EXPECT_EQ(bridge::call("GetDebugUserId").as<int>(), 12345);
    EXPECT_EQ(bridge::call("GetDebugUserSession"), Value("abc123"));
    // The environment is shared by the whole process, so the variables are removed again for the
    // tests that follow.
    unsetenv("CLIENT_DEBUG_USER_ID");
    unsetenv("CLIENT_DEBUG_USER_SESSION");
}
