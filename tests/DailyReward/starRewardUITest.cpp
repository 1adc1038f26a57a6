/*
 * Drives the star reward screen through a simulated client and checks the requests it sends and
 * the texts it shows. A test opens the screen through a host entry, which asks for one chapter's
 * stars. The reply for that chapter fills the three chests, and tapping a chest sends a claim
 * whose answer comes back as a status. The replies are matched to the chapter on screen, so the
 * order of opening, replying and tapping matters.
 */
#include "tests/DailyReward/DailyRewardTest.h"

namespace {
using testing::HasSubstr;
using testing::Not;

class StarChestTest : public DailyRewardTest {
protected:
    int64_t askedChapter() const { return client.sent("CSInstanceStarRewardReq").number("instance_category"); }
    bool tellStars(int chapter) {
        return client.receive(
            "CSInstanceStarRewardRsp",
            {{"instance_category", chapter}, {"stars", 7}, {"one_status", 1}, {"two_status", 0}, {"three_status", 9}});
    }
    bool answer(int chapter, int status) {
        return client.receive("CSInstanceGetStarRewardRsp", {{"instance_category", chapter}, {"status", status}});
    }
};

TEST_F(StarChestTest, TheOpeningChapterStaysWithinReach) {
    // The instance sets how far the pages reach and the stored first page is held within 1 and
    // that reach. Instance 200301 reaches chapter 5, so 9 becomes 5, while 0 and -4 become 1. Page
    // 2 under 200850 lies inside its reach and stays 2.
    const struct {
        int64_t firstPage, instance, shown;
    } cases[] = {{9, 200301, 5}, {0, 200301, 1}, {-4, 200301, 1}, {99, 7777777, 47}, {3, 2001, 1}, {2, 200850, 2}};
    for (const auto [firstPage, instance, shown] : cases) {
        client.call("setFirstPageNum", {firstPage});
        client.call("showStarRewardUI", {instance});
        EXPECT_EQ(askedChapter(), shown) << firstPage << " " << instance;
        client.tap("closeBtn");
    }
}

TEST_F(StarChestTest, ThePageButtonsSendNothingAtTheEnds) {
    client.run("call setIsOpenRewardBtn true\ncall showStarRewardUI 200121\ntap closeBtn");
    // Discards the request of the call above, so the count below starts with the second opening.
    client.takeSent();
    client.open("starRewardUI");  // reaches as far as the last call did
    client.run("tap leftBt\ntap rightBt\ntap rightBt");
    // One request comes from opening at chapter 1 and one from the first tap to the right. The tap
    // to the left of chapter 1 and the second one to the right, past chapter 2, add none.
    EXPECT_EQ(client.sentCount("CSInstanceStarRewardReq"), 2);
    EXPECT_EQ(askedChapter(), 2);
    EXPECT_THAT(client.textsIn("ItemContainer"), testing::ElementsAre("4,000", "2", "1", "2", "15", "35", "1", "20"));
    EXPECT_FALSE(client.sees("item3"));
}

TEST_F(StarChestTest, AChestLooksClaimedAtOnceAndAfterARefusal) {
    client.call("showStarRewardUI");
    // Chapter 1 is on screen, so a reply about chapter 2 is turned down.
    EXPECT_FALSE(tellStars(2));
    EXPECT_TRUE(tellStars(1));
    // Seven stars exceed the first chest's four, and the label stops at 4/4. The third chest needs
    // twelve and shows the real 7.
    EXPECT_EQ(text("num1"), "4/4");
    EXPECT_EQ(client.colorOf("num1"), (Color3{0, 255, 0}));
    EXPECT_EQ(text("num3"), "7/12");
    EXPECT_EQ(text("butttonLabel2"), "Can't claim");
    client.tap("bt1");
    EXPECT_EQ(client.sentText("CSInstanceGetStarRewardReq"), "instance_category: 1 reward_type: 1");
    EXPECT_TRUE(answer(2, 1));
    EXPECT_TRUE(answer(1, 1));
    // Both answers carry status 1, yet just one message may come of them.
    EXPECT_EQ(logged("message: Claim Failed!"), 1);
    EXPECT_EQ(text("butttonLabel1"), "Claimed");
    EXPECT_THAT(client.show("ItemContainer"), HasSubstr("ALREADYGOT"));
    // The claimed look set by the tap outlasts the refusal; a new star reply is what takes it
    // away.
    tellStars(1);
    EXPECT_THAT(client.show("ItemContainer"), Not(HasSubstr("ALREADYGOT")));

    client.tap("closeBtn");
    // With the screen closed a star reply is refused, whereas a claim's answer is still taken, but
    // silently.
    EXPECT_FALSE(tellStars(1));
    EXPECT_TRUE(answer(1, 0));
    EXPECT_EQ(logged("message: Successfully claimed!"), 0);
}

TEST_F(StarChestTest, AClaimNamesItsChestAndTheChapterThatIsShown) {
    client.run("call showStarRewardUI 200301\ntap rightBt");  // the second of five
    client.receive("CSInstanceStarRewardRsp", {{"instance_category", 2}, {"three_status", 1}});
    client.tap("bt3");
    EXPECT_EQ(client.sentText("CSInstanceGetStarRewardReq"), "instance_category: 2 reward_type: 3");
}

TEST_F(StarChestTest, TheCheckLightsTheChapterMapsButtonAndNamesTheFirstChapter) {
    EXPECT_TRUE(client.receive("CSChkInstanceStarRewardRsp", {}));  // without the map
    client.open("InstanceListLayer");
    // True comes first, so that the second pass proves the mark is removed again.
    for (const bool waits : {true, false}) {
        client.receive("CSChkInstanceStarRewardRsp", {{"all_or_nothing", waits}, {"last_raid_id", 3}});
        EXPECT_EQ(client.textOf("BUTTON_SHOW_STAR_REWARD").ends_with("(rotating)"), waits);
    }
    client.call("showStarRewardUI", {200301});
    // The 3 from last_raid_id became the first page, and it fits within the five chapters that
    // 200301 reaches.
    EXPECT_EQ(askedChapter(), 3);
}
}  // namespace
