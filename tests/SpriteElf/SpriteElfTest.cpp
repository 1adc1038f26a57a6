// The elves' rows and states, their panel, and the hero's training.
#include "Script/Common/Drawing.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/uiTagDefine.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"
#include "tests/labelText.h"

namespace {
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not, testing::SizeIs;

// The hero owns 2001 (second in the list), 2004 (third, follows), 2005 (fourth) and 2028.
class SpriteElfTest : public ClientTest {
protected:
    SpriteElfTest() { client.play("login/elves"); }
    // The host gets 0 when no elf follows.
    Value follower() { return client.call("GetHeroFightElfID").at(0); }
    // The mark has no getter; it is read from the printed form of the button.
    bool hudIsMarked() const { return client.show("MainMenu/button_fairy").find("(tip)") != std::string::npos; }
    // Plays the server's part: the handler takes the new state, then the request counts as
    // answered. In these tests state 1 is an owned elf at rest, 2 a new one and 3 the follower.
    void changeState(int elfId, int state) {
        client.call("HandleRsqStateMessageFromServer", {elfId, state});
        client.answered("CSSetMonStatusReq");
    }
    // The same single object that the host calls work on, so both views can be compared.
    LuaSpriteElfDataCenter& elves = LuaSpriteElfDataCenter::get();
};

TEST_F(SpriteElfTest, TheHostReadsTheRows) {
    // An empty Value means that there is no answer, which differs from the empty string of 2003: 7
    // is unknown, and 2131 has no star count.
    const struct {
        const char* getter;
        int elfId;
        Value answer;
    } cases[] = {{"GetOneElfGetWayString", 2002, "Needs 700 Reputation"},
                 {"GetOneElfGetWayString", 2003, ""},
                 {"GetOneElfGetWayString", 7, {}},
                 {"GetOneElfCoin", 2001, "0"},
                 {"GetOneElfStarts", 2003, 4},
                 {"GetOneElfStarts", 2131, {}},
                 {"GetOneElfUnLockLevel", 2016, 21},
                 {"GetOneElfUnLockLevel", 7, {}}};
    for (const auto& [getter, elfId, answer] : cases)
        EXPECT_EQ(client.call(getter, {elfId}).at(0), answer) << getter << ' ' << elfId;
    EXPECT_EQ(client.call("GetElfToHeroFixedDistance"), (Values{-70, 5}));
}

TEST_F(SpriteElfTest, BonusesCountForOwnedElvesUntilTheHostClearsThem) {
    EXPECT_THAT(GetOneFairyAddAttributes(2001), ElementsAre("Potential+100", "Physical Attack+9", "Magic Attack+8",
                                                            "Skill Attack+18", "Physical Defence+3"));
    EXPECT_EQ(elves.GetTotalPotential(), 425);
    EXPECT_EQ(client.call("GetMaxForce"), Values{545});
    EXPECT_EQ(follower(), Value(2004));
    // Clearing removes the elves and the follower, but the list still counts as received.
    client.call("ClearElfLayerAllData");
    EXPECT_EQ(follower(), Value(0));
    EXPECT_EQ(client.call("IsGetElfListMessageOver").at(0), Value(true));
    // All seven totals stay in the list with +0, so the panel's labels keep their lines.
    EXPECT_THAT(elves.GetAllFairyAddAttributes(), testing::AllOf(SizeIs(7), testing::Each(testing::EndsWith("+0"))));
    // One state message is enough to own an elf again; no new list is needed.
    changeState(2001, 1);
    EXPECT_EQ(elves.GetAllFairyAddAttributes().front(), "Life+111");
}

TEST_F(SpriteElfTest, OtherPlayersRowsAndUnknownStatesStoreNothing) {
    // The rows belong to hero 77 or to nobody. 2002 in state 3 is attached to that hero's figure,
    // as the log shows, but must not become a follower here, and 2003 in state 2 must not mark the
    // HUD.
    client.run(
        "call HandleRsqListMessageFromServer @77 2002 3 4\ncall HandleRsqListMessageFromServer @77 2003 2 0\n"
        "call HandleRsqListMessageFromServer nothing 2003 1 0");
    EXPECT_THAT(Log::lines(), testing::Contains(testing::ContainsRegex("AttachElfToOneHero.*2002.*77.*4")));
    // Each unknown state is tried on an owned elf and on one that is not, since either could
    // change the total or the follower.
    for (int state : {0, 4, -1}) changeState(2001, state), changeState(2003, state);
    changeState(9999, 1);
    EXPECT_EQ(elves.GetTotalPotential(), 425);
    EXPECT_EQ(follower(), Value(2004));
    EXPECT_FALSE(hudIsMarked());
}

TEST_F(SpriteElfTest, ThePanelOpensOnTheFollowerAndShowsLockedElvesWithoutTheButton) {
    client.open("SpriteElfPanel");
    // Cells count from 0, so cell 2 is the third elf, 2004, which follows the hero. The panel
    // selects it on opening, and its button therefore offers "Rest".
    EXPECT_THAT(client.show("elfScrollList[2]"), testing::AllOf(HasSubstr("(selected)"), HasSubstr("ICON_INBATTLE")));
    EXPECT_EQ(labelText(client, "battle_text"), "Rest");
    client.tap("elfScrollList[1]");
    EXPECT_EQ(labelText(client, "battle_text"), "Follow Me");
    EXPECT_EQ(labelText(client, "skill_description_text"), "A hedge shoots out of the ground and deals 250% damage.");
    EXPECT_THAT(client.show("frameShowFairy"), testing::AllOf(HasSubstr("figure 2001"), Not(HasSubstr("figure 2004"))));
    client.tap("elfScrollList[0]");
    // The first elf is not owned: its attributes can be read, but there is no button to send it
    // out.
    EXPECT_FALSE(client.sees("battleBtn"));
    EXPECT_NE(labelText(client, "attribute_txt_1"), "");
    client.tap("attributeBtn");
    // The overview has one label per total, so label 7 matches the last of the seven.
    EXPECT_EQ(labelText(client, "lookUpAtt_7"), elves.GetAllFairyAddAttributes().back());
    client.tap("lookUpOkBtn");
    EXPECT_FALSE(client.sees("lookUpAtt_7"));
}

TEST_F(SpriteElfTest, AnotherFollowerStopsTheOldOneFirstAndJoinsWithTheAnswer) {
    client.run("open SpriteElfPanel\ntap elfScrollList[1]\ntap battleBtn");
    // The order matters: the old follower is told to rest before the new one is told to follow, so
    // the server never sees two followers. The local follower changes only with the answers.
    EXPECT_THAT(client.takeSent(),
                ElementsAre("CSSetMonStatusReq elf_id: 2004 state: 1", "CSSetMonStatusReq elf_id: 2001 state: 3"));
    EXPECT_EQ(follower(), Value(2004));
    changeState(2004, 1);
    changeState(2001, 3);
    EXPECT_EQ(follower(), Value(2001));
    EXPECT_EQ(labelText(client, "battle_text"), "Rest");
    EXPECT_THAT(client.show("elfScrollList[2]"), Not(HasSubstr("ICON_INBATTLE")));

    client.tap("battleBtn");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSSetMonStatusReq elf_id: 2001 state: 1"));
    // Resting takes effect at once: no answer has been played here, yet the follower is already 0
    // and the figure removed.
    EXPECT_EQ(follower(), Value(0));
    EXPECT_THAT(Log::lines(), testing::Contains(HasSubstr("RemoveElfFromHero")));
    EXPECT_EQ(labelText(client, "battle_text"), "Follow Me");
}

TEST_F(SpriteElfTest, AFollowerThatIsNotSelectedGetsItsOwnPositionAndMark) {
    changeState(2001, 3);
    // battleFairyIndex counts from 1 while the list cells count from 0, so 2001 has index 2 and
    // cell 1.
    EXPECT_EQ(elves.battleFairyIndex, 2);
    client.run("open SpriteElfPanel\ntap elfScrollList[1]\ntap battleBtn");
    // The panel has 2001 selected when 2005 starts to follow. The index and the mark must go to
    // 2005, at index 4 and cell 3, while the button keeps describing 2001.
    changeState(2005, 3);
    EXPECT_EQ(elves.battleFairyIndex, 4);
    EXPECT_THAT(client.show("elfScrollList[3]"), HasSubstr("ICON_INBATTLE"));
    EXPECT_EQ(labelText(client, "battle_text"), "Follow Me");
}

TEST_F(SpriteElfTest, ANewElfMarksTheHudUntilNoneIsNew) {
    changeState(2002, 2);
    EXPECT_EQ(logged("message: " + GetLuaLocalization("ELF_GET_NEW")), 1);
    // The message appears with the state change; the button is checked after the hero has entered
    // the mainland.
    client.run("event GM_E_ENTER_MAINLAND");
    EXPECT_TRUE(hudIsMarked());
    // No elf is in state 2 any more, so the mark is gone once the panel has been opened and
    // closed.
    changeState(2002, 1);
    client.run("open SpriteElfPanel\ntap SpriteElfPanel/closeBtn");
    EXPECT_FALSE(hudIsMarked());
}

TEST_F(SpriteElfTest, TheMarkOfANewCompanionStaysWithoutANewElf) {
    // The replies have to be on before the login so that the roster gets filled.
    client.run("logout\nreplies on\nlogin");
    // The next line dereferences begin(), so an empty roster has to stop the test here.
    ASSERT_FALSE(peekFairyRoster().empty());
    setUserFairyNewFlag(peekFairyRoster().begin()->first, true);
    client.run("event GM_E_ENTER_MAINLAND");
    // No elf is new, so the companion's flag alone must keep the button marked.
    EXPECT_TRUE(hudIsMarked());
}

class ElfTrainingTest : public SpriteElfTest {
protected:
    void open() { client.call("showUILayerByName", {"SpriteElfStrengthenPanel", true}); }
    // The result holds three changes and a flag that says whether they may be saved. The request
    // is answered before the result arrives, so the next training isn't blocked.
    void train(const std::string& result) {
        client.run("tap awarkBtn\nanswered CSTrainReq\ncall HandleAwakeSuccessMessage " + result);
    }
};

TEST_F(ElfTrainingTest, AResultIsShownInColoursAndSavedOrDropped) {
    open();
    EXPECT_EQ(labelText(client, "trainTxtMaxPotentialLabel"), "425 potential");
    EXPECT_EQ(labelText(client, "trainNumItemLabel3") + " " + labelText(client, "trainExNumItemLabel3"), "30 20000");
    train("5 0 -3 false");
    EXPECT_FALSE(client.sees("saveBtn"));
    // The first change raises 120 by 5 to 125 in green; 0 gives yellow and a loss red. The loss of
    // 80 leaves its label empty.
    train("5 0 -80 true");
    EXPECT_EQ(labelText(client, "trainNumPowerMaxLabel"), "125");
    EXPECT_EQ(client.colorOf("trainNumPowerMaxLabel"), kGreen);
    EXPECT_EQ(client.colorOf("trainNumIntellectMaxLabel"), kYellow);
    EXPECT_EQ(client.colorOf("skillNumIntellectMaxLabel"), kRed);
    EXPECT_EQ(labelText(client, "skillNumIntellectMaxLabel"), "");
    client.takeSent();
    // Dropping a result is purely local: no request goes out, and the shown values are cleared.
    client.tap("cancelBtn");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    EXPECT_EQ(labelText(client, "trainNumPowerMaxLabel"), "");

    // With replies on, the client's own server answers both the training and the saving, so 125
    // moves to the current value and the train button returns.
    client.replies(true);
    client.run("tap awarkBtn\ntap saveBtn");
    EXPECT_EQ(labelText(client, "trainNumPowerNowLabel"), "125");
    EXPECT_TRUE(client.sees("awarkBtn"));
}

TEST_F(ElfTrainingTest, TypeAndCountOutliveThePanelAndLateAnswersAreHarmless) {
    open();
    client.run("tap trainItemBtn3\ntap SpriteElfStrengthenPanel/closeBtn");
    EXPECT_EQ(logged("onReceivedElfStrengthLayerClosed"), 1);
    // These messages arrive while the panel is closed. The count of 7 must still be kept and shown
    // at the next opening.
    client.run(
        "call HandleAwakeSuccessMessage 1 1 1 true\ncall HandleSaveAwakeResultMessage\n"
        "call RefreshStrengthenSelfPotentialCount 7");
    open();
    EXPECT_EQ(labelText(client, "remainNum"), "7");
    // Type 3 was chosen before the panel closed, so type 1 has no selection icon and the next
    // request carries 3.
    EXPECT_FALSE(client.sees("trainSelectIcon1"));
    client.tap("awarkBtn");
    EXPECT_EQ(client.sentText("CSTrainReq"), "type: 3");
}

TEST_F(ElfTrainingTest, TheHostKnowsThePanelByTheLayerThatItGave) {
    client.run("open SpriteElfPanel\ntap SpriteElfPanel/trainButton");
    EXPECT_FALSE(client.isOpen("SpriteElfPanel"));
    Layer* given = MainMenuLayer::getMainMenuLayer()->findUILayerByTag(UITagTable::SpriteElfStrengthenPanel);
    // Opening the training closes the elf panel, so the layer found by its tag is the only one on
    // the stack.
    EXPECT_THAT(screenStack(), ElementsAre(given));
    client.current("SpriteElfStrengthenPanel");
    EXPECT_TRUE(client.sees("awarkBtn"));
    client.call("GlobalCloseLayer");
    EXPECT_THAT(screenStack(), IsEmpty());

    client.run("tap chatToolbar/trainButton\nopen ExchangeElfLayer\ncurrent ExchangeElfLayer");
    EXPECT_FALSE(client.isOpen("CCSpriteElfStrengthenLayer"));
    // GlobalCloseLayer above leaves no such notice, so the single one counted comes from the
    // exchange layer pushing the panel away.
    EXPECT_EQ(logged("onReceivedElfStrengthLayerClosed"), 1);
}

TEST_F(ElfTrainingTest, WithoutAnElfThereIsNoTrainingAndTheHostKeepsItsLayer) {
    client.call("ClearElfLayerAllData");
    // The weak reference keeps nothing alive; the main menu owns the parent once it is added. That
    // lets the later check notice a parent destroyed together with the panel.
    const Weak<Layer> parent = Layer::create();
    MainMenuLayer::getMainMenuLayer()->addChild(parent.get());
    // The second call must not stack another panel onto the first.
    for (int times = 0; times < 2; ++times) client.call("GlobalCreateElfStengthenLayer", {parent.get()});
    EXPECT_THAT(parent->getChildren(), SizeIs(1));
    EXPECT_FALSE(client.sees("awarkBtn") || client.sees("saveBtn"));
    client.call("GlobalCloseLayer");
    ASSERT_TRUE(parent);
    EXPECT_THAT(parent->getChildren(), IsEmpty());
    EXPECT_EQ(logged("onReceivedElfStrengthLayerClosed"), 0);
}
}  // namespace
