// The texts of the screens and the small tables made of texts.
#include <algorithm>
#include <map>
#include <regex>

#include "Script/GameConfig/InterfaceTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/PKTypeCH.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using TextsTest = ClientTest;

TEST_F(TextsTest, KindsOfFightsKeepTheLanguageInWhichTheirModuleWasLoaded) {
    bridge::runModule("Script/GameConfig/PKTypeCH");
    const std::string duel = PKTypeName(1);
    EXPECT_EQ(duel, GetLuaLocalization("PKTYPECH_TIP1"));
    EXPECT_NE(PKTypeName(9), "");
    EXPECT_EQ(PKTypeName(0), "");
    EXPECT_EQ(PKTypeName(10), "");

    LanguageLocalization::SetLocalization("English");  // the table has no such column
    EXPECT_EQ(PKTypeName(1), duel);
    EXPECT_EQ(bridge::global("PKTypeCH")[1]["ch"], Value(duel));
    EXPECT_TRUE(bridge::global("PKTypeCH")[10].isNone());

    bridge::runModule("Script/GameConfig/PKTypeCH");
    EXPECT_EQ(PKTypeName(1), "");
}

TEST_F(TextsTest, EachHelpTopicHasATitleAndAnAnswerAndSortsWithinItsFeature) {
    EXPECT_EQ(help.rowCount(), 49);
    std::string last;
    int64_t feature = 0;
    std::map<int64_t, int> topics;
    for (Table::Row topic : help) {
        EXPECT_NE(GetLuaLocalization(topic.text("title_text")), "") << topic.key();
        EXPECT_NE(GetLuaLocalization(topic.text("answer_text")), "") << topic.key();
        std::string title(topic.text("title_id"));
        if (topic.number("system_id") == feature) {
            EXPECT_LT(last, title);
        }
        last = title;
        feature = topic.number("system_id");
        ++topics[feature];
    }
    const std::map<int64_t, int> expected{{1, 6}, {2, 5}, {3, 5}, {4, 6},  {5, 6}, {6, 5},
                                          {7, 2}, {8, 5}, {9, 5}, {10, 3}, {11, 1}};
    EXPECT_EQ(topics, expected);
}

// An announcement with a text that isn't there, or with a colour too few, would run across the screen of every player.
TEST_F(TextsTest, AnnouncementsAreMadeOfTextsAndSlotsWithAColourEach) {
    const std::regex colour(R"((\d+/\d+/\d+;)+)");
    for (Table::Row announcement : Marquee) {
        std::string tokens(announcement.text("text_id")), colours(announcement.text("RGB_number"));
        EXPECT_TRUE(std::regex_match(colours, colour)) << announcement.key();
        EXPECT_LT(std::ranges::count(tokens, '/'), std::ranges::count(colours, ';')) << announcement.key();
        for (size_t from = 0, to; from < tokens.size(); from = to + 1) {
            to = std::min(tokens.find('/', from), tokens.size());
            std::string token = tokens.substr(from, to - from);
            if (token.starts_with("text_")) {
                EXPECT_NE(GetLuaLocalization(token), "") << token;
            }
        }
    }
}

TEST_F(TextsTest, LoadingTipsAreNumberedWithoutAGapUpToTheLastThatTheLoginDraws) {
    for (int tip = 1; tip <= 16; ++tip) EXPECT_NE(GetLuaLocalization("M_TIPS_" + std::to_string(tip)), "") << tip;
}

// An editor that trims lines would glue names and numbers to these texts, and to hundreds of others in the same files.
TEST_F(TextsTest, TextsThatGoOnKeepTheBlankAtTheirEnd) {
    for (const char* key : {"M_VERSION", "CHATLISTITEM_LABEL1", "Dailytask_4011_Description", "M_SKILL", "text_20080"})
        EXPECT_TRUE(GetLuaLocalization(key).ends_with(' ')) << key;
}
