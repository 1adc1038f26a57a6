// Level-up, training and advance.
#include <algorithm>

#include "Script/FairyLayer/FairyAdvanceLayer.h"
#include "Script/FairyLayer/FairyExperience.h"
#include "Script/FairyLayer/FairyLevelUpLayer.h"
#include "Script/FairyLayer/FairyTrainLayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "tests/FairyLayer/GrowthTest.h"
#include "tests/OwnFiles.h"

using testing::HasSubstr;

namespace {
constexpr int kQuality1 = 2050, kQuality2 = 2001, kQuality3 = 2019, kQuality5 = 2081, kQuality6 = 2086,
              kQuality7 = 2090;

// Opens the level-up screen on position 100 and plays the server's part. CSFairyAddExpReq serves
// as preview, with req_info set, and as order; answer() stands for the reply to both, and succ
// marks that of an order.
class FairyLevelUpTest : public GrowthTest {
protected:
    static constexpr const char* kRequest = "CSFairyAddExpReq";

    // roster[0] has to be the one at position 100, since its level goes into the update and the
    // first reply; the roster can't be empty. The update adds the experience needed for the next
    // level and the attributes.
    void open(const std::vector<TestFairy>& roster = {{.id = kQuality1}}, int64_t nextLevelNeed = 8) {
        giveFairys(client, roster);
        client.receive("CSNotifyUpdateFairyRsp",
                       {{"fairy_pos", 100},
                        {"fairy_basic", Fields{{"fairy_lv", roster[0].level}, {"next_lv_exp", nextLevelNeed}}},
                        {"fairy_attrs", attributes({{1, 11}, {3, 33}, {4, 44}})}});
        openFairyLevelUpLayer(100, LastLayer::backpack);
        // The opening itself asks for a preview; answering it here leaves a test with no request
        // under way.
        answer(roster[0].level, 0);
    }

    void answer(int level, int64_t exp, bool succ = false) {
        client.receive("CSFairyAddExpRsp",
                       {{"succ", succ},
                        {"fairy_info", Fields{{"fairy_basic", Fields{{"fairy_lv", level}, {"fairy_exp", exp}}},
                                              {"fairy_attrs", attributes({{1, 12}})}}}});
    }
};

TEST_F(FairyLevelUpTest, APreviewShowsTheNextColumnOnlyForANewLevel) {
    open();
    EXPECT_EQ(client.sentText(kRequest), "fairy_pos: 100 fairy_elem: 0 req_info: true");
    EXPECT_EQ(column("attrNum"), (Texts{"11", "44", "0", "33", "0", "0"}));
    EXPECT_EQ(text("attrUpNum1"), "");
    // 4 of the 8 needed for the next level make half a bar.
    answer(1, 4);
    EXPECT_THAT(client.show("fairyExpNext"), HasSubstr("(50% wide)"));
    answer(3, 2);
    EXPECT_EQ(texts({"masterLevelUpText", "masterExpNum", "attrUpNum1"}), (Texts{"Lv.3", "18", "12"}));
    // The preview has to get through the largest values, and a reply without fairy_info must still
    // set the coins.
    answer(INT32_MAX, INT64_MAX);
    client.receive("CSFairyAddExpRsp", {{"cost_coin", 70}});
    EXPECT_EQ(text("coinNum"), "70");
}

TEST_F(FairyLevelUpTest, QuickAddFeedsTheSixSpareOnesThatGiveMost) {
    // Seven could be fed, but six go out. 1 is in use and 101 has quality 3, so both stay out; of
    // the others 111, quality 1 at level 1, gives least and is left over. The rest is sent weakest
    // first.
    std::vector<TestFairy> roster{
        {.id = kQuality2, .level = 9}, {.pos = 1, .level = 9}, {.pos = 101, .id = kQuality3}, {.pos = 102}};
    for (int level = 1; level <= 4; ++level) roster.push_back({.pos = 110 + level, .id = kQuality1, .level = level});
    for (int level = 2; level <= 3; ++level) roster.push_back({.pos = 120 + level, .level = level});
    open(roster);
    client.tap("eatBtn");
    EXPECT_EQ(told("M_FAIRYLU_NONE"), 1);
    client.tap("quickAddBtn");
    answer(10, 0);
    client.tap("eatBtn");
    EXPECT_FALSE(client.sent(kRequest).flag("req_info"));
    EXPECT_EQ(client.sent(kRequest).number("fairy_pos"), 100);
    EXPECT_EQ(client.sent(kRequest).number("fairy_elem"), 0);
    EXPECT_THAT(client.sent(kRequest).numbers("del_fairy_poss"), testing::ElementsAre(112, 113, 114, 102, 122, 123));

    client.takeSent();
    answer(10, 0, true);
    client.tick(1.1);
    EXPECT_THAT(client.show("fairySerIcon1"), HasSubstr("ADDFAIRY"));
    EXPECT_EQ(client.sentCount(kRequest), 0);
}

TEST_F(FairyLevelUpTest, ThePickersChoiceIsPreviewed) {
    open({{}, {.pos = 101}});
    client.tap("fairyBtn3");
    client.tick(1.3);
    client.tap("FairySelect_1");
    client.tap("chooseBt");
    EXPECT_EQ(client.sent(kRequest).numbers("del_fairy_poss"), std::vector<int64_t>{101});
}

TEST_F(FairyLevelUpTest, APickerThatListsForTheHostIsNotTakenOverForFeeding) {
    open({{}, {.pos = 101, .id = kQuality7}});
    // The picker belongs to the host when fairyBtn1 is tapped, so the choice goes there and the
    // first feed slot stays empty.
    client.run("call G_SelectFairyToEquip true\ntick 1.3\ntap fairyBtn1\ntap FairySelect_1\ntap chooseBt");
    EXPECT_THAT(client.show("fairySerIcon1"), HasSubstr("ADDFAIRY"));
}

TEST_F(FairyLevelUpTest, FeedThatAnAutomaticPlacementMovesLeavesItsSlot) {
    open({{}, {.pos = 1, .id = kQuality7}, {.pos = 101}, {.pos = 102}});
    client.tap("quickAddBtn");
    answer(2, 0);
    // 101 moves to position 1 and is in use from then on. Its slot must be given up, as the old
    // number no longer stands for the companion that was chosen; the order then holds 102 alone.
    client.run("receive CSMoveFairyPosRsp from_pos: 101 to_pos: 1\nreceive CSCALBattleFairyRsp");
    answer(2, 0);
    client.tap("eatBtn");
    EXPECT_EQ(client.sentText(kRequest), "fairy_pos: 100 del_fairy_poss: 102 fairy_elem: 0 req_info: false");
}

TEST_F(FairyLevelUpTest, ExactlyTheEssenceNeededIsEnough) {
    open({{.id = kQuality1}}, 120);
    client.tap("useMarrowBtn");
    answer(2, 0);
    // Five levels from level 1 end at 6: 120 for level 1, as the server said, plus the full spans
    // of levels 2 to 5.
    int64_t forFive = 120;
    for (int level = 2; level <= 5; ++level) forFive += FairyExperience{1, level}.span(1);
    for (const auto& [button, need, levels] : {std::tuple{"eatBtn", int64_t{120}, "1"}, {"eatFiveBtn", forFive, "5"}}) {
        SCOPED_TRACE(button);
        client.takeSent();
        // One short must send nothing and brings up a window that close dismisses; the exact
        // amount must send the order.
        client.call("RefreshFairyElementCount", {need - 1});
        client.tap(button);
        EXPECT_EQ(client.sentCount(kRequest), 0);
        client.tap("close");
        client.call("RefreshFairyElementCount", {need});
        client.tap(button);
        EXPECT_EQ(client.sentText(kRequest), std::string("fairy_pos: 100 req_info: false times: ") + levels);
        client.answered(kRequest);
    }
}

TEST_F(FairyLevelUpTest, EssenceBuysLevelsButNotWhileTheBarGrows) {
    open({{.id = kQuality1}}, 120);
    // The preview offers what is owned, but no more than the level still needs: 50 of 50, then 120
    // of 500.
    for (const auto& [owned, previewed] : {std::pair{50, 50}, {500, 120}}) {
        client.call("RefreshFairyElementCount", {owned});
        client.tap("useMarrowBtn");
        EXPECT_EQ(client.sent(kRequest).number("fairy_elem"), previewed);
        answer(2, 0);
    }
    client.tap("eatFiveBtn");
    EXPECT_EQ(client.sentText(kRequest), "fairy_pos: 100 req_info: false times: 5");

    client.takeSent();
    // The success starts the growing bar. A tap meanwhile is ignored, and the next preview is
    // asked for once the growth is over.
    answer(6, 0, true);
    client.tap("eatBtn");
    EXPECT_EQ(client.sentCount(kRequest), 0);
    EXPECT_EQ(logged("createEffectSpriteAndPlay 442 false"), 1);
    client.tick(0.6);
    EXPECT_TRUE(client.sent(kRequest).flag("req_info"));
}

TEST_F(FairyLevelUpTest, OverSeveralLevelsTheBarFillsOnceAtTheTestersSpeed) {
    open();
    DebugExpSpeed(5000);  // a full bar in ten seconds
    answer(1, 4);
    // Level 1 fills in ten seconds, level 2 is skipped and level 3 fills in another ten. At 19
    // seconds a tap is still ignored and at 20.5 it is answered; three bars would take 30.
    answer(3, FairyExperience{1, 3}.span(1), true);
    client.tick(5);
    EXPECT_THAT(client.show("fairyExpNow"), HasSubstr("(50% wide)"));
    EXPECT_THAT(client.show("fairyExpNext"), HasSubstr("(0% wide)"));
    client.tick(14);
    client.tap("eatBtn");
    EXPECT_EQ(told("M_FAIRYLU_NONE"), 0);
    client.tick(1.5);
    client.tap("eatBtn");
    EXPECT_EQ(told("M_FAIRYLU_NONE"), 1);
}

TEST_F(FairyLevelUpTest, TooLittleEssenceLeadsAwayWithoutReturning) {
    open();
    client.tap("useMarrowBtn");
    answer(1, 0);
    client.tap("eatBtn");
    // The answer no leads to FairySelectLayer, and the way back to the backpack that open() set is
    // dropped.
    client.tap("no");
    EXPECT_FALSE(client.isOpen("FairyLevelUpLayer"));
    EXPECT_FALSE(client.isOpen("BackPackLayer"));
    EXPECT_TRUE(client.isOpen("FairySelectLayer"));
}

TEST_F(FairyLevelUpTest, TheTopLevelIsAFullBarAndEveryGrowthEnds) {
    // The need is 0 at level 100, so a full bar can't come from dividing by it; the rate has to be
    // 1 all the same.
    open({{.id = kQuality1, .level = 100}}, 0);
    EXPECT_EQ((FairyExperience{1, 100, 0}.progress().rate), 1);
    // Zero and negative speeds must not keep the bar from ending: after 0.1 seconds the next
    // preview is out in all three cases.
    for (double speed : {100000.0, 0.0, -1.0}) {
        DebugExpSpeed(speed);
        client.tap("useMarrowBtn");
        answer(100, 0, true);
        client.takeSent();
        client.tick(0.1);
        EXPECT_EQ(client.sentCount(kRequest), 1);
        answer(100, 0);
    }
    client.tap("closeBtn");
    EXPECT_TRUE(client.isOpen("BackPackLayer"));
}

class FairyTrainTest : public GrowthTest {
protected:
    // Position 100 starts with +7 and -5 from earlier training, 101 with none. roll() offers +3
    // and +2, so one attribute gets worse and the other better.
    FairyTrainTest() {
        receiveRoster(client,
                      {wireFairy({}, {{"fairy_train_attrs", attributes({{1, 7}, {4, -5}})}}), wireFairy({.pos = 101})});
        openFairyTrainLayer(100, LastLayer::none);
    }
    void roll(int pos = 100) {
        client.receive("CSFairyTrainRsp",
                       {{"fairy_pos", pos}, {"fairy_train_attrs", attributes({{1, 3}, {4, 2}})}, {"eff_diff", -120}});
    }
    // Takes the screen away without its closeBtn, so that a pending roll stays undecided.
    void reopen(int pos) {
        client.hostRemoves("FairyTrainLayer");
        openFairyTrainLayer(pos, LastLayer::none);
    }
};

TEST_F(FairyTrainTest, DrugsAreTestedAndDiamondsOnlyHintedAt) {
    OwnFiles files;  // the two prices that ship are equal
    files.fallBackOnShipped();
    // The rows give the price of one training, 7 drugs or 12 diamonds; the larger kinds cost ten
    // times that. The screen is opened again afterwards so that it shows these prices.
    files.writeTable("ExchangeParameter", "id\tFromItems\n21299\t416016/7\n21300\t416002/12;416001/5000\n");
    reopen(100);
    EXPECT_EQ(texts({"trainCostDrug1", "trainCostDrug2", "trainCostDiamond3", "trainCostDiamond4"}),
              (Texts{"7", "70", "12", "120"}));
    // train_lv doesn't follow the order of the buttons: the second sends 3 and the third 2.
    const struct {
        const char* button;
        int trainLv, drugs, diamonds;
    } kinds[] = {
        {"selectBtn1", 1, 7, 0}, {"selectBtn2", 3, 70, 0}, {"selectBtn3", 2, 0, 12}, {"selectBtn4", 4, 0, 120}};
    for (const auto& [button, trainLv, drugs, diamonds] : kinds) {
        SCOPED_TRACE(button);
        client.tap(button);
        // First exactly enough, then one short. A lack of drugs blocks the request; a lack of
        // diamonds still sends it and opens PayHintLayer as well.
        for (int lacking : {0, 1}) {
            client.takeSent();
            client.call("RefreshTrainDrugCount", {std::max(drugs - lacking, 0)});
            client.hero("diamond", std::max(diamonds - lacking, 0));
            client.tap("trainBtn");
            if (lacking && drugs)
                EXPECT_EQ(client.sentCount("CSFairyTrainReq"), 0);
            else
                EXPECT_EQ(client.sentText("CSFairyTrainReq"), "fairy_pos: 100 train_lv: " + std::to_string(trainLv));
            EXPECT_EQ(client.isOpen("PayHintLayer"), lacking && diamonds);
        }
        if (client.isOpen("PayHintLayer")) client.hostRemoves("PayHintLayer");
    }
    EXPECT_EQ(told("M_POTENTIAL_GET"), 2);
}

TEST_F(FairyTrainTest, OnlyARollThatWasKeptBecomesCurrent) {
    roll(101);
    EXPECT_FALSE(client.sees("saveBtn"));
    // The successful save comes last because it changes the current value, which the two cases
    // before it expect to stay at +7.
    for (const auto& [button, succ, current] :
         {std::tuple{"cancelBtn", true, "(+7)"}, {"saveBtn", false, "(+7)"}, {"saveBtn", true, "(+3)"}}) {
        roll();
        EXPECT_EQ(texts({"attrUpNum1", "attrNum2", "fightChangeNum"}), (Texts{"(+3)", "(-5)", "-120"}));
        EXPECT_EQ(client.colorOf("attrUpNum1"), kBad);
        EXPECT_EQ(client.colorOf("attrUpNum2"), kGood);
        client.tap(button);
        EXPECT_EQ(client.sent("CSFairyTrainDetermineReq").number("fairy_pos"), 100);
        EXPECT_EQ(client.sent("CSFairyTrainDetermineReq").flag("save"), button == std::string("saveBtn"));
        client.receive("CSFairyTrainDetermineRsp", {{"fairy_pos", 100}, {"succ", succ}});
        EXPECT_EQ(text("attrNum1"), current);
        EXPECT_EQ(seen({"trainBtn", "saveBtn"}), Texts{"trainBtn"});
    }
}

TEST_F(FairyTrainTest, ADecisionCountsForARollThatComesBeforeItsAnswer) {
    // The second roll replaces the first while the decision is under way, so a confirmed save
    // takes +9 and not the +3 on show when it was tapped.
    for (const auto& [button, current] : {std::pair{"cancelBtn", "(+7)"}, {"saveBtn", "(+9)"}}) {
        roll();
        client.tap(button);
        client.receive("CSFairyTrainRsp", {{"fairy_pos", 100}, {"fairy_train_attrs", attributes({{1, 9}})}});
        client.receive("CSFairyTrainDetermineRsp", {{"fairy_pos", 100}, {"succ", true}});
        EXPECT_EQ(text("attrNum1"), current);
    }
}

TEST_F(FairyTrainTest, TheAnswerToADropIsNotTakenForThatToALaterSave) {
    roll();
    // The one reply that follows belongs to the cancel, which came first, so it must not turn the
    // roll into the current value.
    client.run("tap cancelBtn\ntap saveBtn");
    client.receive("CSFairyTrainDetermineRsp", {{"fairy_pos", 100}, {"succ", true}});
    EXPECT_EQ(text("attrNum1"), "(+7)");
}

TEST_F(FairyTrainTest, ARollThatComesAfterTheCloseIsDroppedAndNotLeftToTheHost) {
    // The closed screen still claims the message, which would otherwise pass to the host. The roll
    // is taken and thrown away, as the reopened screen shows.
    client.tap("closeBtn");
    EXPECT_TRUE(MsgDispatcher::processedByLua("CSFairyTrainRsp"));
    roll();
    openFairyTrainLayer(100, LastLayer::none);
    EXPECT_FALSE(client.sees("saveBtn"));
}

TEST_F(FairyTrainTest, APendingRollReopensOnlyForItsCompanion) {
    roll();
    reopen(101);
    EXPECT_EQ(seen({"closeBtn", "saveBtn"}), Texts{"closeBtn"});
    reopen(100);
    EXPECT_EQ(seen({"closeBtn", "saveBtn"}), Texts{"saveBtn"});
    EXPECT_EQ(text("attrUpNum1"), "(+3)");
    // Another companion now stands at position 100, so a matching position alone must not bring
    // the roll back.
    giveFairys(client, {{.id = kQuality3}});
    reopen(100);
    EXPECT_FALSE(client.sees("saveBtn"));
}

class FairyAdvanceTest : public GrowthTest {
protected:
    static constexpr const char* kRequest = "CSFairyUpGradeLevelReq";

    // Closes an earlier screen so that one test can open several in a row. The record of requests
    // is cleared after the roster and before the opening, so what it then holds is what the
    // opening sent.
    void open(const std::vector<TestFairy>& roster) {
        client.call("qorCloseFairyAdvanceLayer");
        giveFairys(client, roster);
        client.takeSent();
        client.call("G_ShowFairyAdvanceLayer", {100});
    }
    // Plays the reply to a preview, which names the price, and clears the record so that later
    // counts cover just the taps.
    void costs(std::initializer_list<std::pair<int, int>> items) {
        std::vector<Fields> wire;
        for (const auto& [id, num] : items) wire.push_back({{"id", id}, {"num", num}});
        client.receive("CSFairyUpGradeLevelRsp", {{"fairy_pos", 100}, {"consume_items", wire}});
        client.takeSent();
    }
};

TEST_F(FairyAdvanceTest, EachQualityHasItsHighestGrade) {
    // goesOn turns false at the highest grade, which is 0 for quality 2, 2 for quality 3, 7 for
    // quality 5 and 9 for quality 6; quality 7 goes on at 9. At the highest grade no preview may
    // be asked for.
    for (const auto& [id, grade, goesOn] : {std::tuple{kQuality2, 0, false},
                                            {kQuality3, 1, true},
                                            {kQuality3, 2, false},
                                            {kQuality5, 6, true},
                                            {kQuality5, 7, false},
                                            {kQuality6, 8, true},
                                            {kQuality6, 9, false},
                                            {kQuality7, 9, true}}) {
        open({{.id = id, .grade = grade}});
        EXPECT_EQ(client.sentCount(kRequest) == 1, goesOn) << id << " at " << grade;
        EXPECT_EQ(text("fairyName2") != "Highest grade", goesOn);
    }
}

TEST_F(FairyAdvanceTest, TheTapTestsCoinsThenCompanionsThenItems) {
    // 102 has level 2 and can't be used up, so 101 alone counts: 1/2. Coins are shown apart, so
    // the companions take itemNum1 though they come second in the price.
    open({{.id = kQuality5}, {.pos = 101, .id = kQuality5}, {.pos = 102, .id = kQuality5, .level = 2}});
    client.hero("coin", 500);
    costs({{416001, 501}, {kQuality5, 2}, {416020, 9999}});
    EXPECT_EQ(texts({"coinNum", "itemNum1"}), (Texts{"501", "1/2"}));
    client.tap("advanceBtn");
    EXPECT_EQ(told("M_FINDSPIRIT_COINSHORTAGE"), 1);
    costs({{416001, 500}, {kQuality5, 2}, {416020, 9999}});
    client.tap("advanceBtn");
    client.tap("no");
    // 416020 is tested before 416021 though it stands second here; once it is covered, the lack of
    // 416021 brings its own message.
    costs({{416021, 9999}, {416020, 9999}});
    client.tap("advanceBtn");
    EXPECT_EQ(told("M_UPGRADEROCK_NOTENOUGH"), 1);
    costs({{416021, 9999}, {416020, 1}});
    client.tap("advanceBtn");
    EXPECT_EQ(told("M_FAIRY_NUMBER_LACK"), 1);
    EXPECT_EQ(client.sentCount(kRequest), 0);

    costs({{kQuality5, 1}, {416020, 1}, {416001, 500}, {416021, 1}, {416016, 1}, {416017, 9999}});
    client.tap("advanceBtn");
    EXPECT_EQ(client.sentText(kRequest), "fairy_pos: 100 req_info: false");
}

TEST_F(FairyAdvanceTest, OnlyCompanionsAndDroppedMaterialsTellWhereToGetThem) {
    open({{.id = kQuality5}});
    costs({{416020, 1}, {416045, 1}, {442001, 1}, {kQuality5, 1}});
    for (int slot = 1; slot <= 4; ++slot) {
        client.tap("itemBtn" + std::to_string(slot));
        ASSERT_EQ(client.sees("tipRight"), slot > 1) << slot;
        client.run(slot > 1 ? "tap tipRight\ntap FairyGetwayLayout/closeBt" : "touch");
    }
}

TEST_F(FairyAdvanceTest, AnAwakeningEndsInTheMaximumLook) {
    const Texts damage{"normalbefore", "skillbefore", "normalafter", "skillafter"};
    open({{.id = kQuality6, .grade = 8}});
    EXPECT_EQ(texts(damage), (Texts{"150%", "440%", "155%", "450%"}));
    EXPECT_EQ(text("advanceText"), "Awaken");
    client.takeSent();
    // The success comes before the roster with grade 9, and the new look is read after 1.1
    // seconds. What was the preview, 155% and 450%, is then the current state.
    client.receive("CSFairyUpGradeLevelRsp", {{"fairy_pos", 100}, {"succ", true}});
    giveFairys(client, {{.id = kQuality6, .grade = 9}});
    client.tick(1.1);
    EXPECT_EQ(texts(damage), (Texts{"155%", "450%", "Max", "Max"}));
    EXPECT_THAT(client.show("god_rect2"), HasSubstr("GOD"));
    client.tap("advanceBtn");
    EXPECT_EQ(told("M_AD_ERROR2"), 1);
    EXPECT_EQ(client.sentCount(kRequest), 0);
}

TEST_F(FairyAdvanceTest, TheNextPreviewFollowsASuccessUnlessTheScreenHasClosed) {
    giveFairys(client, {{.id = kQuality5}});
    openFairyAdvanceLayer(100, LastLayer::backpack);
    for (bool closes : {false, true}) {
        client.takeSent();
        client.receive("CSFairyUpGradeLevelRsp", {{"fairy_pos", 100}, {"succ", true}});
        // The close falls between the success and the delayed preview, which must then not be
        // sent.
        if (closes) client.tap("closeBtn");
        client.tick(1.1);
        EXPECT_EQ(client.sentCount(kRequest), closes ? 0 : 1);
        EXPECT_EQ(client.isOpen("BackPackLayer"), closes);
    }
}
}  // namespace
