// Exploring for elves, and exchanging them.
#include "Script/Common/Drawing.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "tests/ClientTest.h"
#include "tests/labelText.h"

namespace {
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not;

// The hero has five tries and stands on map 1011, where elf 2016 waits behind the first choice.
class ElfExploreTest : public ClientTest {
protected:
    // Runs before each test body, so the tests begin with the login played and the screen still
    // closed. Some of them push data first and call open() later.
    ElfExploreTest() { client.play("login/elves"); }
    void open() { client.call("ElfExploerLayer.CreateLayer"); }
    // Reads the button's printed form, so this depends on the exact mark "(disabled)". If that
    // wording changed, the function would return true for a disabled button too.
    bool canRefresh() const { return client.show("freshBtn").find("(disabled)") == std::string::npos; }
};

TEST_F(ElfExploreTest, AnEncounterHoldsTheRefreshBackUntilThePlayerHasLooked) {
    open();
    EXPECT_EQ(client.colorOf("exploer_map_name"), (Color3{255, 144, 0}));
    EXPECT_THAT(client.show("exploer_map_icon"), HasSubstr("figure 2016"));
    EXPECT_FALSE(canRefresh());
    // This tap is the look that ends the hold: the two packers are filled and the refresh becomes
    // possible, with no reply from the server in between.
    client.tap("exploerBtn");
    EXPECT_TRUE(canRefresh());
    EXPECT_THAT(client.show("goldPacker_1"), HasSubstr("ICON_FAIRY_2016"));
    EXPECT_THAT(client.show("goldPacker_2"), HasSubstr("ICON_REWARD"));
    // The number in the button's name is what goes out as the choice. The choices vanish at once
    // and the screen stays busy, so a second choice can't follow.
    client.run("tap choice_Btn_2");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExploreDetermineReq choice: 2"));
    EXPECT_THAT(client.show(),
                testing::AllOf(HasSubstr("busy: CSExploreDetermineReq"), Not(HasSubstr("choice_Btn_2"))));
}

TEST_F(ElfExploreTest, AFoundElfLeavesTheListAndItsMap) {
    EXPECT_THAT(GetExploreElfTabel(), ElementsAre(2016, 2017, 2018, 2019, 2020));
    open();
    // The pushes only gather data, and the commit comes last to tell the result. Elf 2016 is
    // reported found and is also the reward.
    client.run(
        "call HandleRsqStateMessageFromServer 2016 2\ncall PushExploreBasicRewardInfo 1011 0 0 0\n"
        "call PushExploreOtherRewardInfo 2016 1 1\ncall ExploreRewardCommit");
    EXPECT_EQ(logged("message:   Elf " + GetOneElfName(2016)), 1);
    EXPECT_EQ(client.textsIn("elfScrollList[0]").front(), GetOneElfName(2017));
    EXPECT_EQ(client.colorOf("exploer_map_name"), kWhite);
    EXPECT_THAT(client.show(), Not(HasSubstr("figure 2016")));
    EXPECT_TRUE(canRefresh());
}

TEST_F(ElfExploreTest, ARewardIsToldAtEachCommitAlsoWhileClosed) {
    // Zero amounts are left out of the message, so 500, 0, 20 gives only two parts. Item 77 has no
    // name to show and appears as its number. The second commit repeats the text because the first
    // doesn't empty the gathered reward.
    client.run(
        "call PushExploreBasicRewardInfo 1001 500 0 20\ncall PushExploreOtherRewardInfo 416016 0 3\n"
        "call PushExploreOtherRewardInfo 77 0 1\ncall ExploreRewardCommit\ncall ExploreRewardCommit");
    EXPECT_EQ(logged("message:   Coins *500  Exploit *20  Training Potion*3  77*1"), 2);
    open();
    EXPECT_EQ(labelText(client, "exploer_map_name"), "Willow Bridge");
    client.run("call PushExploreBasicRewardInfo 1002 0 0 0\ncall ExploreRewardCommit");
    // The log keeps its earlier lines, so this counts messages without a text: a commit that has
    // nothing to tell must stay silent. The map still changes.
    EXPECT_EQ(logged("message: "), 0);
    EXPECT_EQ(labelText(client, "exploer_map_name"), "Firefly Grove");
}

TEST_F(ElfExploreTest, OnlyAnotherMapOfAPaidRefreshIsDrawnAtOnce) {
    open();
    client.run("call PushExploreMapIdToData 1 1000\ncall PushExploreMapIdToData 2 1000");
    EXPECT_EQ(labelText(client, "exploer_map_name"), "Laughing Brook");
    // The data holds map 1000 by now, so a push of kind 2 with 1001 is a real change and reaches
    // the label without a tap.
    client.run("call PushExploreMapIdToData 2 1001");
    EXPECT_EQ(labelText(client, "exploer_map_name"), "Willow Bridge");
    // An id without a map must clear the label when drawn, not leave the previous name standing.
    client.run("call PushExploreMapIdToData 2 -5\ntap exploerBtn");
    EXPECT_EQ(labelText(client, "exploer_map_name"), "");
}

TEST_F(ElfExploreTest, ARefreshNeedsATryAndHiddenButtonsStayHidden) {
    // Replaces the map before the screen opens, so no encounter holds the refresh back and the
    // button can be tapped straight away.
    client.run("call PushExploreMapIdToData 1 1000");
    open();
    client.tap("freshBtn");
    EXPECT_THAT(client.show(), HasSubstr("20 Gems"));
    client.run("tap yes\nanswered CSExploreReq");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExploreReq kind: 2"));
    // The tries run out while the question is still open. They have to be checked again at the
    // answer, or "yes" would send a request that can't be paid for with a try.
    client.run("tap freshBtn\ncall PushExploreLeftNums 0\ntap yes");
    EXPECT_EQ(logged("message: Today Over "), 1);
    EXPECT_THAT(client.takeSent(), IsEmpty());
    client.run("call PushExploreLeftNums 3");
    EXPECT_EQ(labelText(client, "exploer_tip_info"), "3");
    EXPECT_FALSE(client.sees("freshBtn") || client.sees("exploerBtn"));
}

TEST_F(ElfExploreTest, AnExchangedElfStaysListedWithoutItsNeeds) {
    client.open("ExchangeElfLayer");
    EXPECT_EQ(labelText(client, "exp_num_text") + " " + labelText(client, "level_num_text"), "300 25");
    EXPECT_THAT(labelText(client, "skill_description_text"), testing::ContainsRegex("[0-9]%"));
    // The exchange button doesn't lock after a tap: two taps give two requests.
    client.run("tap exchangeBtn\ntap exchangeBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeElfReq id: 4627", "CSExchangeElfReq id: 4627"));
    // The return for 2027 marks the selected elf as owned and hides its button. The return for 5,
    // which names no elf of the list, must not disturb that.
    client.run("hero m_playerExploerExperience 1340\ncall PushExchangeElfRet 2027\ncall PushExchangeElfRet 5");
    EXPECT_EQ(labelText(client, "Experience_label"), "1,340");
    EXPECT_TRUE(client.sees("alreadygot_text"));
    EXPECT_FALSE(client.sees("exchangeBtn"));
    EXPECT_TRUE(LuaSpriteElfDataCenter::get().IsHasNewStateElf());
    // The needs and the owned mark belong to the selected row, so choosing another elf brings the
    // needs back.
    client.tap("elfScrollList[2]");
    EXPECT_EQ(labelText(client, "exp_num_text"), "700");
    EXPECT_FALSE(client.sees("alreadygot_text"));
    client.tap("exchangeBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSExchangeElfReq id: 4629"));
    // The return arrives with both screens closed. It must still enter the elf in the data and
    // must not open a screen.
    client.run("tap backToElfExploreBtn\ncall PushExchangeElfRet 2029");
    EXPECT_FALSE(client.isOpen("ExchangeElfLayer") || client.isOpen("ElfExploerLayer"));
    EXPECT_TRUE(LuaSpriteElfDataCenter::get().IsOneElfExistInElfDataTable(2029));
}
}  // namespace
