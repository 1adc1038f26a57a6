/*
 * Calls the functions offered to the host, many of them by name through client.call, and checks
 * their answers against small rosters. Lists of positions come back as text with an underscore
 * after each number. Some functions do more than answer: they send a move request or open a
 * picker, whose choice is read back through other functions.
 */
#include "Script/Fairy/FairyLuaInterface.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using FairyLuaInterfaceTest = ClientTest;

TEST_F(FairyLuaInterfaceTest, CompanionSlotsOpenByLevelAndOtherPositionsNever) {
    EXPECT_EQ(G_GetFairyPosUnlockLevel(21), 20);
    EXPECT_EQ(G_GetFairyPosUnlockLevel(53), 40);
    EXPECT_EQ(G_GetFairyPosUnlockLevel(101), 100);
}

TEST_F(FairyLuaInterfaceTest, AnswersTheHostAlsoWhereThereIsNothing) {
    giveFairys(client, {{.pos = 1, .id = 2131, .level = 9, .grade = 3, .evolve = 4001, .power = 500},
                        {.pos = 100, .id = 2131, .grade = 2, .power = 900},
                        {.pos = 101, .id = 2131, .grade = 3, .power = 700},
                        {.pos = 102, .id = 2001}});
    // Fallbacks differ by function: an empty name, level 1, quality 0 or position -1.
    // G_GetMaxEffectFairyPosById puts grade before power: 101 with grade 3 and 700 beats 100 with
    // grade 2 and 900, and also position 1 with grade 3 and 500. Fetter numbers start at 1, so 0
    // finds none.
    const std::tuple<const char*, Values, Value> cases[] = {
        {"G_GetFairyNameByPos", {1}, "Yola Longnight+3"},
        {"G_GetFairyNameByPos", {102}, "Bramble"},
        {"G_GetFairyNameByPos", {2}, ""},
        {"G_GetFairyLevelByPos", {2}, 1},
        {"G_GetPlayerFairyQulity", {1}, 6},
        {"G_GetFairyQualityByPos", {2}, 0},
        {"G_GetPlayerAttackFairyByPos", {1}, 0},
        {"G_GetFairyIconNameByPos", {1}, "map_ui_system_icon_FRAME_ICON_FAIRY_2131_EVOLVE"},
        {"G_GetFairyMaxGradeLevel", {2002}, -1},
        {"G_GetMaxEffectFairyPosById", {2131}, 101},
        {"G_GetMaxEffectFairyPosById", {2001}, -1},
        {"G_GetIndexElementGradeFairys", {"1", 3}, "1_101_"},
        {"G_GetIndexElementGradeFairys", {2, 0}, ""},
        {"G_GetFairyFetterIdById", {2001, 1}, 20011},
        {"G_GetFairyFetterIdById", {2001, 0}, 0},
        {"G_GetFairyFetterIdById", {2001, 99}, 0},
        {"G_GetFairyEvolveStateByID", {2131}, 4001},
        {"GetFairyRageRateByFairyID", {2001}, 30},
        {"GetFairyRageRateByFairyID", {2131}, 0},  // evolved, but without a rage skill
    };
    for (const auto& [function, arguments, answer] : cases)
        EXPECT_EQ(client.call(function, arguments)[0].describe(), answer.describe()) << function;
}

TEST_F(FairyLuaInterfaceTest, ARageSkillSpeedsUpAnotherPlayersCompanion) {
    const PlayerId other = PlayerIdMake(7, 8, 9);
    const std::vector<Fields> skills{{{"id", 3131}, {"val", 50}}, {{"id", 6131}, {"val", 3}}};
    receiveRoster(client, {wireFairy({.id = 2131, .evolve = 4001}, {{"fairy_skills", skills}})}, other);
    // The player passed by address selects the roster to search; without one it is the own roster,
    // which holds no such companion here.
    EXPECT_EQ(client.call("GetFairyRageRateByFairyID", {2131, &other})[0], Value(99));
    EXPECT_EQ(client.call("GetFairyRageRateByFairyID", {2131})[0], Value(0));
}

TEST_F(FairyLuaInterfaceTest, PicksATroopWithoutTwinsAndWithoutASecondPair) {
    giveFairys(client, {{.pos = 100, .id = 2004},  // water
                        {.pos = 101, .id = 2013},
                        {.pos = 102, .id = 2013},
                        {.pos = 103, .id = 2087},  // fire
                        {.pos = 104, .id = 2082}});
    // 102 is left out as the twin of 101. With 101 and 100 as the pair, 103 joins alone, since 104
    // would make a second pair. The companion added at 105 allows a fourth place below: 103 and
    // 104 are the pair, then 101 and 105 follow singly.
    EXPECT_EQ(client.call("G_GetSortedElementPet", {1})[0], Value("101_100_103_"));
    client.receive("CSNotifyAddFairyRsp", {{"fairy_info", wireFairy({.pos = 105, .id = 2050})}});
    EXPECT_EQ(client.call("G_GetSortedElementPet", {5})[0], Value("103_104_101_105_"));
}

TEST_F(FairyLuaInterfaceTest, AFriendLeavesForTheHighestFreePlaceOfTheBag) {
    std::vector<TestFairy> fairys{{.pos = 50}, {.pos = 299}};
    giveFairys(client, fairys);
    G_EquipDownFairyFriend(50);
    // The request names the empty place as the source and the friend's as the target. 299 is
    // taken, so 298 is the highest free one.
    EXPECT_EQ(client.sent("CSMoveFairyPosReq").number("from_pos"), 298);
    EXPECT_EQ(client.sent("CSMoveFairyPosReq").number("to_pos"), 50);

    // Fills 100 to 298; together with 299 all 200 places are taken. The count of 1 below is still
    // the first request.
    for (int pos = 100; pos < 299; ++pos) fairys.push_back({.pos = pos});
    giveFairys(client, fairys);
    G_EquipDownFairyFriend(50);
    EXPECT_EQ(client.sentCount("CSMoveFairyPosReq"), 1);
    EXPECT_EQ(logged("message: Your Fae bag is full. Make some room first!"), 1);
}

TEST_F(FairyLuaInterfaceTest, TheHostOpensThePickerAndReadsTheChoice) {
    giveFairys(client, {{.pos = 1, .id = 2002}, {.pos = 100, .id = 2001}});
    EXPECT_EQ(client.call("G_GetSelectSingleFairyPos")[0], Value(0));
    // Entry 2 is tapped first, so its position 100 leads the list and is the single choice,
    // although 1 is the lower position.
    client.run("call G_OpenKingDungeonSelectFairyLayer\ntick 1.3\ntap FairySelect_2\ntap FairySelect_1\ntap chooseBt");
    EXPECT_EQ(logged("setFairySelectStatus true"), 1);
    EXPECT_EQ(client.call("G_GetSelectSingleFairyPos")[0], Value(100));
    EXPECT_EQ(client.call("G_GetSelectFairysPos")[0], Value("100_1_"));
}

TEST_F(FairyLuaInterfaceTest, TheServersAdviceLeadsToTheRebirthPicker) {
    client.receive("CSShowRebirthNotify", {{"show", false}});
    EXPECT_FALSE(client.sees("yes"));
    client.receive("CSShowRebirthNotify", {{"show", true}});
    client.tap("yes");
    client.tick(1.3);
    EXPECT_TRUE(client.sees("rebirthBt"));
}
