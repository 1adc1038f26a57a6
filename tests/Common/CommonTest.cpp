/*
 * Checks the small shared helpers that scripts build on: text filling, 32-bit operations, language
 * texts, debug commands, module reloading and the current layer. The first two tests run tables of
 * inputs through pure functions. The others work on state that belongs to the running client, so
 * they compare with what stood there before, or read the log that the fixture also checks for
 * errors when a test ends.
 */
#include <limits>

#include "Script/Common/bit.h"
#include "Script/CommonDefine.h"
#include "Script/DebugMgr.h"
#include "Script/Instance/HeroInstance/HeroInstanceWinLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/engine/Scheduler.h"
#include "host/services/NotificationCenter.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using CommonTest = ClientTest;

TEST_F(CommonTest, FilledTextsAreReadableWhateverTheTextHolds) {
    // "50% damage" holds "% d", which printf would read as a conversion with a space flag; here it
    // stays text. A missing value leaves nothing, a surplus one is dropped, and one of the wrong
    // kind is put in as its own text. The huge width is cut to 100: the 1 stands at index 99 and
    // the bar at 100. A filled-in "%s%n" is not read again.
    const std::pair<std::string, std::string> cases[] = {
        {fillText("Lv%d: %s", {5, "Mira"}), "Lv5: Mira"},
        {fillText("%05.1f|%-4d|%+d|%03d|%5s|", {2.25, 7, 3, -5, "ab"}), "002.2|7   |+3|-05|   ab|"},
        {fillText("100%% sure, 50% damage, %", {}), "100% sure, 50% damage, %"},
        {fillText("missing %d and %s.", {1}), "missing 1 and ."},
        {fillText("surplus", {1, "x"}), "surplus"},
        {fillText("%d %s %f", {"text", 4, "x"}), "text 4 x"},
        {fillText("%n%n%hn%*d", {"a", "b"}), "%n%n%hn%*d"},
        {fillText("%999999999d|%.999999999f", {1, 0.5}).substr(90, 12), "         1|0"},
        {fillText("%s", {"%s%n"}), "%s%n"},
        {fillText("%d", {std::numeric_limits<int64_t>::min()}), "-9223372036854775808"},
        {fillText("%s", {9.5}), "9.5"},
    };
    for (const auto& [filled, expected] : cases) EXPECT_EQ(filled, expected);
}

TEST_F(CommonTest, BitOperationsKeepTheirLimits) {
    const double all = 4294967295.0;
    // Results stay within 32 bits: 3 shifted left by 31 keeps only its lowest bit, which gives
    // 2147483648. Shifts by 32 or by a negative count give 0. Inputs are clamped, not wrapped: -5
    // counts as 0, where two's complement would give 3 for the mask 7. NaN counts as 0 too. The
    // last number has alternating bits, so a reversed order in one direction would return
    // 1431655765.
    const std::pair<double, double> cases[] = {
        {bit::_and(12, 10), 8},
        {bit::_or(12, 10), 14},
        {bit::_xor(12, 10), 6},
        {bit::_not(0), all},
        {bit::_lshift(1, 31), 2147483648.0},
        {bit::_lshift(3, 31), 2147483648.0},
        {bit::_lshift(1, 32), 0},
        {bit::_lshift(5, -1), 0},
        {bit::_rshift(8, 3), 1},
        {bit::_rshift(8, 0), 8},
        {bit::_and(-5, 7), 0},
        {bit::_and(5.9, 7), 5},
        {bit::_and(1e300, all), all},
        {bit::_or(std::numeric_limits<double>::quiet_NaN(), 1), 1},
        {bit::b2d(bit::d2b(2863311530.0)), 2863311530.0},
    };
    for (const auto& [result, expected] : cases) EXPECT_EQ(result, expected);
}

TEST_F(CommonTest, TextsFollowTheLanguageAndAreNeverMissing) {
    EXPECT_NE(GetLuaLocalization("ERR_errcode_131006"), "");
    EXPECT_EQ(GetLuaLocalization("no such key"), "");
    EXPECT_EQ(LanguageLocalization::GetLocalization("ERR_errcode_131006", "Elvish"), "");
    // From here on the default lookup uses a language without texts, so a key that was found above
    // now gives the empty text as well.
    LanguageLocalization::SetLocalization("Elvish");
    EXPECT_EQ(GetLuaLocalization("ERR_errcode_131006"), "");
    EXPECT_EQ(bridge::call("GetLuaLocalization", "no such key"), Value(""));
}

TEST_F(CommonTest, DebugCommandsWorkOnlyWithTheSwitchOn) {
    // A reference to the live values, so the checks below see what the commands write; before is a
    // copy.
    auto& pace = heroInstanceWinPace();
    const int before = pace.rollRoundNum;
    EXPECT_FALSE(DebugMgr::ExecDebugCmd("herorollnum 4"));
    EXPECT_EQ(pace.rollRoundNum, before);
    DebugMgr::setEnabled(true);
    EXPECT_TRUE(DebugMgr::ExecDebugCmd("please herorollnum 4"));
    EXPECT_EQ(pace.rollRoundNum, 4);
    // A search that gave up at the first herorollnum, whose argument is no number, would leave the
    // 4 from above.
    DebugMgr::ExecDebugCmd("herorollnum x, herorollnum +5, herorollnum -5, herorollnum 6!");
    EXPECT_EQ(pace.rollRoundNum, 6);
    EXPECT_TRUE(DebugMgr::ExecDebugCmd("herodelay 100 200 300 400 500 600 700"));
    // The seventh argument lands at index 6, divided by 1000.
    EXPECT_EQ(pace.delayTimes[6], 0.7);
    EXPECT_TRUE(DebugMgr::ExecDebugCmd("hello"));
    // The count covers the whole test, so the commands above must not have brought this message as
    // well.
    EXPECT_EQ(logged("message: " + GetLuaLocalization("SCRIPT_COMMONDEFINE_TIP5")), 1);
}

TEST_F(CommonTest, AModuleThatIsLoadedAgainDoublesNothing) {
    // The three places where a module can leave something behind. Running a module again registers
    // its handlers, observers and timers anew, so equal counts mean that the former ones went.
    auto registered = [] {
        return std::tuple(MsgDispatcher::handlerCount(), NotificationCenter::defaultCenter()->observerCount(),
                          Scheduler::timerCount());
    };
    const auto before = registered();
    for (const char* module :
         {"Script/main", "Script/GameUILayer", "Script/PopUpMenuLayer", "Script/UserDataManager"}) {
        ASSERT_TRUE(bridge::isModuleLoaded(module)) << module;
        DebugMgr::ReloadFile(module);
        EXPECT_EQ(registered(), before) << module;
    }
    DebugMgr::ReloadFile("Script/NoSuchModule");
    EXPECT_EQ(logged("message: not loaded Script/NoSuchModule"), 1);
}

TEST_F(CommonTest, TheCurrentLayerIsForgottenWhenItGoes) {
    Layer* layer = Layer::create();
    SetLayerInstance(layer);
    EXPECT_EQ(G_CurLayerInstance(), layer);
    // The pointer must be cleared with the layer, or later callers would be handed a dangling one.
    layer->destroy();
    EXPECT_EQ(G_CurLayerInstance(), nullptr);
}
