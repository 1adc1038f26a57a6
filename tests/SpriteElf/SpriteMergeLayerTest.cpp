/*
 * Tests the screen that turns five companions into new ones. The roster decides which are
 * candidates, taps on list rows fill five slots, and the merge button sends their ids. From the
 * request until its result has been shown the screen is locked, and a reply may also reach a
 * screen opened later or none at all.
 */
#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/FairyLayer/FairyLevelUpLayer.h"
#include "Script/SpriteElf/SpriteMergeListItem.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
constexpr int kCoral = 2025, kTumble = 2070, kKestra = 2085;

class SpriteMergeLayerTest : public ClientTest {
protected:
    // The companions are all of one kind at positions 100, 101 and so on, so the order of the rows
    // can't influence a test.
    void openWith(int candidates) {
        std::vector<TestFairy> fairys;
        for (int i = 0; i < candidates; ++i) fairys.push_back({.pos = 100 + i, .id = kCoral});
        giveFairys(client, fairys);
        client.open("SpriteMergeLayer");
    }
    // Each row is scrolled into view first, because taps outside the visible part are ignored.
    void choose(std::initializer_list<int> rows) {
        for (int row : rows) {
            client.swipe("contentList", row);
            client.tap(numbered("contentList[", row) + "]");
        }
    }
    static size_t rows() { return Controls::of("SpriteMergeLayout").list("contentList").items().size(); }
    static int told(const char* key) { return logged("message: " + localized(key)); }
};

TEST_F(SpriteMergeLayerTest, OnlyFreshOnesOfQualityFourInTheBagAreCandidates) {
    // The first four each break one condition: position, level, grade or quality. Only 103 and 104
    // pass.
    giveFairys(client, {{.pos = 50, .id = kCoral},
                        {.pos = 100, .id = kCoral, .level = 2},
                        {.pos = 101, .id = kCoral, .grade = 1},
                        {.pos = 102, .id = kKestra},
                        {.pos = 103, .id = kCoral},
                        {.pos = 104, .id = kTumble}});
    const auto candidates = getMergeCandidates();
    ASSERT_EQ(candidates.size(), 2u);
    // The sum accepts either order; the next check then ties the order to compareFairyOrder, with
    // the later candidate ranking first.
    EXPECT_EQ(candidates[0].pos + candidates[1].pos, 103 + 104);
    EXPECT_TRUE(compareFairyOrder(candidates[1], candidates[0]));

    // A companion that is open in the level-up screen is no longer offered.
    openFairyLevelUpLayer(103, {});
    EXPECT_THAT(getMergeCandidates(), ElementsAre(testing::Field(&PlayerFairyInfo::pos, 104)));
}

TEST_F(SpriteMergeLayerTest, RowsComeInBatchesAndTakeTapsOnlyInView) {
    openWith(25);
    client.tap("contentList[9]");
    EXPECT_THAT(client.show(), Not(HasSubstr("(selected)")));
    // Of 25 rows ten are built at a time, and the third batch brings the last five. Another swipe
    // must add nothing.
    for (size_t expected : {10, 20, 25, 25}) {
        EXPECT_EQ(rows(), expected);
        client.swipe("contentList", "end");
    }
}

TEST_F(SpriteMergeLayerTest, TakesExactlyFiveAndFillsTheLowestFreeSlot) {
    giveFairys(client, {{100, kCoral}, {101, kCoral}, {102, kCoral}, {103, kCoral}, {104, kCoral}, {105, kTumble}});
    client.open("SpriteMergeLayer");
    // The odd one is either first or last, so rows 1 to 4 are the common kind in both cases.
    const bool tumbleFirst = getMergeCandidates().front().fairyId == kTumble;
    const int tumble = tumbleFirst ? 0 : 5, coral = tumbleFirst ? 5 : 0;
    choose({1, 2, 3, 4});
    client.tap("oneKeyMergeBtn");
    EXPECT_EQ(told("M_MERGE_11"), 1);
    // The fifth choice fills the last slot and the sixth is refused.
    choose({coral, tumble});
    EXPECT_EQ(told("M_MERGE_13"), 1);
    // Choosing row 2 again takes it out of slot 2, and the other kind moves into that gap, as the
    // order of the sent ids proves.
    choose({2, tumble});
    client.tap("oneKeyMergeBtn");
    EXPECT_THAT(client.sent("CSExchangeSpiritReq").numbers("use_spirits"),
                ElementsAre(kCoral, kTumble, kCoral, kCoral, kCoral));
    EXPECT_EQ(rows(), 1u);
}

TEST_F(SpriteMergeLayerTest, StaysLockedUntilTheResultHasBeenShown) {
    openWith(6);
    choose({0, 1, 2, 3, 4});
    client.tap("oneKeyMergeBtn");
    giveFairys(client, {{105, kCoral}});
    client.receive("CSExchangeSpiritRsp", {{"get_spirits", std::vector{kTumble, kKestra}}});
    client.tap("oneKeyMergeBtn");
    EXPECT_EQ(client.sentCount("CSExchangeSpiritReq"), 1);
    // Of the two results the later one is on display at 1.4 seconds. The screen is still locked
    // then, so the tap selects nothing; at 2.9 seconds it works again.
    client.tick(1.4);
    EXPECT_THAT(client.textsIn("mergeFairyNameLabel"), ElementsAre(getFairyBasicInfo(kKestra).name));
    choose({0});
    EXPECT_THAT(client.textsIn("mergeFairyNameLabel"), ElementsAre(localized("M_WORLDBOSS_HP")));
    EXPECT_THAT(client.show("contentList"), Not(HasSubstr("(selected)")));
    client.tick(1.5);
    choose({0});
    EXPECT_THAT(client.textsIn("mergeIconBtnName1"), ElementsAre(getFairyBasicInfo(kCoral).name));
}

TEST_F(SpriteMergeLayerTest, ARowWhoseCompanionHasLeftGoesAtItsTap) {
    openWith(2);
    // The roster is emptied behind the open list. Only the tapped row goes, so one of the two
    // remains.
    giveFairys(client, {});
    choose({0});
    EXPECT_EQ(rows(), 1u);
    EXPECT_THAT(client.show("contentList"), Not(HasSubstr("(selected)")));
}

TEST_F(SpriteMergeLayerTest, TheReplyToAnEarlierOpeningLocksTheScreenForItsSequence) {
    openWith(6);
    choose({0, 1, 2, 3, 4});
    client.run("tap oneKeyMergeBtn\nanswered CSExchangeSpiritReq\ntap mergeCloseBtn\nopen SpriteMergeLayer");
    giveFairys(client, {{105, kCoral}});
    client.receive("CSExchangeSpiritRsp", {{"get_spirits", std::vector{kKestra}}});
    client.tap("oneKeyMergeBtn");
    // An unlocked screen would complain here that five are needed. The missing message shows that
    // the old reply has locked the new screen.
    EXPECT_EQ(told("M_MERGE_11"), 0);
    EXPECT_EQ(told("M_MERGE_12"), 1);
    client.tick(3);
    EXPECT_EQ(rows(), 1u);
}

TEST_F(SpriteMergeLayerTest, EmptyReplyUnlocksAndLateReplyOnlyTells) {
    openWith(5);
    choose({0, 1, 2, 3, 4});
    client.tap("oneKeyMergeBtn");
    giveFairys(client, {});
    // A reply without results must still release the screen and its slots, and announces nothing:
    // the single message at the end belongs to the reply after closing.
    client.receive("CSExchangeSpiritRsp", {});
    client.tick(3);
    EXPECT_TRUE(client.sees("mergeChoseText3"));
    client.tap("mergeCloseBtn");
    client.receive("CSExchangeSpiritRsp", {{"get_spirits", std::vector{kKestra}}});
    EXPECT_EQ(told("M_MERGE_12"), 1);
}
}  // namespace
