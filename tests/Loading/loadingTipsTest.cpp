/*
 * Draws loading tips many times and compares the set of texts with the tips that may come up.
 */
#include <set>

#include "Script/GameConfig/Localization.h"
#include "host/engine/Scheduler.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using Tips = std::set<std::string>;

// Each draw gets its own second on the clock, so the draws don't all share one time. A thousand of
// them are meant to meet each possible tip.
Tips drawn(const char* function) {
    Tips tips;
    for (int second = 0; second < 1000; ++second) {
        setTimeSeconds(1'700'000'000 + second);
        tips.insert(*bridge::call(function).as<std::string>());
    }
    return tips;
}
}  // namespace

TEST(LoadingTipsTest, TheHostGetsOneOfTheFirstSixteen) {
    Client client;
    Tips first;
    for (int tip = 1; tip <= 16; ++tip) first.insert(GetLuaLocalization("M_TIPS_" + std::to_string(tip)));
    EXPECT_EQ(drawn("LoadingTips_CalRandomTxt"), first);
}

TEST(LoadingTipsTest, ADrawFromAllTipsEndsBeforeTheFirstMissingOne) {
    OwnFiles files;
    // M_TIPS_3 is left out: the tips end at two, and four must never be drawn.
    files.writeTable("Localization", "key\tSimpleChinese\nM_TIPS_1\tone\nM_TIPS_2\ttwo\nM_TIPS_4\tfour\n",
                     "Localization/common");
    Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    EXPECT_EQ(drawn("LoadingTips.GetRandomTxt"), (Tips{"one", "two"}));

    // Without texts the count is zero, and a draw gives an empty string.
    LanguageLocalization::SetLocalization("NoSuchLanguage");
    bridge::runModule("Script/Loading/loadingTips");  // counts anew
    EXPECT_EQ(drawn("LoadingTips.GetRandomTxt"), Tips{""});
}
