/*
 * Checks the VIP table against itself and against the texts that describe it, then reads several
 * small tables as the host does. Levels run from 0 to 15, and row 0 is the player without VIP. A
 * change to a number in the table may need a change to the texts, and the other way round.
 */
#include <set>

#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/Localization.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
using VipTest = ClientTest;
}

TEST_F(VipTest, NoLevelAllowsLessThanTheOneBelow) {
    ASSERT_EQ(Vip.rowCount(), 15);
    // rowCount is 15 although row 0 exists too, so it is also the highest level.
    ASSERT_TRUE(Vip[0]);
    for (const std::string& column : Vip.columns())
        for (int level = 1; level <= 15; ++level)
            EXPECT_GE(Vip[level].number(column), Vip[level - 1].number(column)) << column << " " << level;
}

// The diamond shop tells the player what each level brings: the texts repeat the numbers of the table.
TEST_F(VipTest, TheTextsPromiseWhatTheTableGives) {
    const struct {
        std::string before, column, behind;
    } promises[] = {
        {"Buy Stamina ", "Power", " times a day"},
        {"Buy ", "Arena_Number_Purchase", " more arena battles a day"},
        {"Reset the Tower of Ares ", "pata_chongzhi", " a day"},
    };
    for (int level = 1; level <= 10; ++level) {
        // Collects all lines of a level first, so a promise may stand on any of them. Lines that
        // don't exist only add an empty text, which matches no promise.
        std::set<std::string> told;
        for (int line = 1; line <= 15; ++line)
            told.insert(GetLuaLocalization("description_vip" + std::to_string(level) + "_" + std::to_string(line)));
        for (const auto& [before, column, behind] : promises) {
            const std::string number(Vip[level].text(column));
            // A level that allows none needs no line about it.
            if (number == "0") continue;
            // With 3 in Power the line must be "Buy Stamina 3 times a day"; with 1 in
            // pata_chongzhi it must be "Reset the Tower of Ares once a day".
            const std::string promise = before + (number == "1" ? "once" : number) + behind;
            EXPECT_TRUE(told.contains(promise)) << level << ": " << promise;
        }
    }
}

// The host runs these files and reads their tables by name; nothing else mentions them.
TEST_F(VipTest, ARefusedChestPointsToHigherLevelsOnlyIfTheyGiveMore) {
    const bool promised = GetLuaLocalization("M_HEROTREASURE_ERROR2").find("STAR level") != std::string::npos;
    // Compared as equal, so it fails both when the hint is missing though the top level gives more
    // than level 0, and when it is there though it doesn't.
    EXPECT_EQ(promised, Vip[Vip.rowCount()].number("Mine") > Vip[0].number("Mine"));
}

TEST_F(VipTest, TheHostReadsChannelsPricesAndCards) {
    // The modules must run before their globals are read. The module monthcard provides the global
    // month_card.
    for (const char* file : {"Recharge", "channel", "monthcard", "GM"})
        bridge::runModule(std::string("Script/GameConfig/") + file);
    EXPECT_EQ(bridge::global("Recharge")[94]["seven_recharge"], Value("0.01"));
    // Cells come over as they are stored: the blank at the end stays here, as do the zeros of
    // 000023 below.
    EXPECT_EQ(bridge::global("channel")[94]["channel_name"], Value("neiwang "));
    EXPECT_EQ(bridge::global("channel")[1]["coco_number"], Value("000023"));
    EXPECT_EQ(bridge::global("month_card")[10484]["per_day_diamond"], Value("100"));
    EXPECT_EQ(bridge::global("GM")[16]["radiers"], Value("1"));
}
