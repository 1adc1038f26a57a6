// Skill cultivation and evolution.
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyAttributeUpgradeLayer.h"
#include "tests/FairyLayer/GrowthTest.h"

using testing::HasSubstr;

namespace {
class FairyListTest : public GrowthTest {
protected:
    // Reads rows from 0 up and stops at the first one the client does not see, so an empty list
    // gives an empty result.
    Texts names() const {
        Texts shown;
        for (int row = 0; client.sees("fairyList[" + std::to_string(row) + "]"); ++row)
            shown.push_back(text("fairyList[" + std::to_string(row) + "]"));
        return shown;
    }
};

class FairyCultivationTest : public FairyListTest {
protected:
    // Builds one skill as the server sends it. The next value is two above the current one, and
    // each material is the same five pieces of item 416001; with materials = 0 the skill costs
    // nothing and carries an empty list.
    static Fields skill(int id, int val, int materials = 1) {
        return {{"id", id},
                {"val", val},
                {"next_val", val + 2},
                {"consume", std::vector<Fields>(materials, {{"item_id", 416001}, {"item_num", 5}})}};
    }
    // The default grade, 8, lies one below the grade that awakens skills, so the percentages stay
    // free of that bonus unless a test passes 9.
    static Fields maelis(const std::vector<Fields>& skills, int grade = 8) {
        return wireFairy({.id = 2086, .grade = grade}, {{"fairy_skills", skills}});
    }
    // The roster and the two skill points are in place before the screen opens. A firstPos of 0
    // matches no companion given here, so no one is preset.
    void open(const std::vector<Fields>& roster, int firstPos = 0) {
        receiveRoster(client, roster);
        client.hero("skillPoints", 2);
        openFairyAttributeUpgradeLayer(firstPos);
    }
};

// Position 104 leads because it is passed to the opener, then comes 2088 with its status of 1.
// Dolmar precedes Orrin in spite of Orrin's grade 3, so quality weighs more than grade; Maelis, at
// grade 0, comes after Orrin.
TEST_F(FairyCultivationTest, ThePresetCompanionLeadsThenStatusQualityAndGrade) {
    giveFairys(client, {{.pos = 100, .id = 2086},
                        {.pos = 101, .id = 2087, .grade = 3},
                        {.pos = 102, .id = 2090},
                        {.pos = 103, .id = 2088, .status = 1},
                        {.pos = 104, .id = 2089},
                        {.pos = 105, .id = 2081}});
    openFairyAttributeUpgradeLayer(104);
    EXPECT_EQ(names(), (Texts{"Brontis", "Halcyra", "Dolmar", "Orrin+3", "Maelis"}));
    client.tap("elementbt2");
    EXPECT_EQ(names(), Texts{"Orrin+3"});
    // A second tap on the same tab lifts its filter, so row 1 is Halcyra again. The two taps on
    // the head then lead from this screen to the info screen.
    client.tap("elementbt2");
    client.tap("fairyList[1]/head");
    client.tap("fairyList[1]/head");
    EXPECT_EQ(text("fairyName"), "Halcyra + 0");
    EXPECT_FALSE(client.isOpen("FairyAttributeUpgradeLayer"));
}

TEST_F(FairyCultivationTest, AReplyUpdatesScreenAndRosterAndKeepsTheSkill) {
    // The skills arrive out of order, and 5086 has no materials and so gets no row. The first row
    // is 4086: 150 + 15, plus 5 for grade 9, gives 170%.
    open({maelis({skill(6086, 4), skill(3086, 0, 2), skill(4086, 15, 4), skill(5086, 0, 0)}, 9)});
    EXPECT_EQ(client.textsIn("fairyAttList"), (Texts{"Skill power 170%", "Skill power 450%", "Rage power 111.2%"}));
    EXPECT_EQ(seen({"needRes4", "reqLevel"}), Texts{"needRes4"});
    client.tap("fairyAttList[1]");
    EXPECT_EQ(seen({"needRes2", "needRes3"}), Texts{"needRes2"});
    client.tap("upgradeBt");
    EXPECT_EQ(client.sentText("CSFairySkillCultivateReq"), "pos: 100 skill_id: 3086");

    // A reply without companion data must change nothing and announce nothing; the single message
    // counted at the end belongs to the full reply after it.
    client.receive("CSFairySkillCultivateRsp", {});
    client.receive("CSFairySkillCultivateRsp", {{"fairy_infos", maelis({skill(3086, 2), skill(4086, 15)}, 9)}});
    // Skill 3086 is still selected, and the text uses its next value: the reply has 2, so the next
    // is 4, and 450 + 4 = 454%.
    EXPECT_THAT(text("nextSkillDes"), HasSubstr("deals 454% damage"));
    EXPECT_EQ(peekFairy(100)->fairySkill.at(0).val, 2);
    EXPECT_EQ(told("M_AD_TEXT3"), 1);
}

TEST_F(FairyCultivationTest, TheLastPointGoesToTheSelectedCompanionAndASkillThatWasInView) {
    std::vector<Fields> skills(7, skill(4087, 0));  // more than the list has room for
    skills.push_back(skill(3087, 0));
    open({maelis({skill(4086, 0)}), wireFairy({.pos = 101, .id = 2087}, {{"fairy_skills", skills}})});
    client.hero("skillPoints", 1);
    // Row 7 holds 3087 but lies outside the visible part of the list, so the tap does not select
    // it and 4087 is cultivated. After the swipe to the end the same tap reaches it.
    client.run("tap fairyList[1]\ntap fairyAttList[7]\ntap upgradeBt");
    EXPECT_EQ(client.sentText("CSFairySkillCultivateReq"), "pos: 101 skill_id: 4087");
    client.run("answered CSFairySkillCultivateReq\nswipe fairyAttList end\ntap fairyAttList[7]\ntap upgradeBt");
    EXPECT_EQ(client.sentText("CSFairySkillCultivateReq"), "pos: 101 skill_id: 3087");
}

// Position 100 is selected and the reply is about 101. The visible skill keeps its 150%, while the
// roster entry of 101 takes the new value 6.
TEST_F(FairyCultivationTest, AReplyAboutAnotherCompanionChangesOnlyTheRoster) {
    open({maelis({skill(4086, 0)}), wireFairy({.pos = 101, .id = 2087})});
    const Fields other = wireFairy({.pos = 101, .id = 2087}, {{"fairy_skills", std::vector<Fields>{skill(4087, 6)}}});
    client.receive("CSFairySkillCultivateRsp", {{"fairy_infos", other}});
    EXPECT_EQ(client.textsIn("fairyAttList"), Texts{"Skill power 150%"});
    EXPECT_EQ(peekFairy(101)->fairySkill.at(0).val, 6);
}

TEST_F(FairyCultivationTest, EachRefreshTakesOneSkillWithoutMaterialsOut) {
    // Three of the four skills have no materials. Two rows are left after opening and one after
    // the tab tap, so the number of rows depends on how often the list was refreshed.
    open({maelis({skill(3086, 0, 0), skill(4086, 0, 0), skill(5086, 0, 0), skill(6086, 0)})});
    EXPECT_EQ(client.textsIn("fairyAttList").size(), 2u);
    client.tap("elementbt1");
    EXPECT_EQ(client.textsIn("fairyAttList").size(), 1u);
}

// No companion falls under this tab. The old skills stay in view, but with no companion in the
// list the button sends nothing, although two points are left.
TEST_F(FairyCultivationTest, AnEmptyTabKeepsTheSkillsButCultivatesNothing) {
    open({maelis({skill(4086, 0)})});
    client.tap("elementbt3");
    EXPECT_EQ(client.textsIn("fairyAttList"), Texts{"Skill power 150%"});
    client.tap("upgradeBt");
    EXPECT_EQ(client.sentCount("CSFairySkillCultivateReq"), 0);
}

TEST_F(FairyCultivationTest, FivePointsCanBeBought) {
    open({});
    client.hero("skillPoints", 0);
    EXPECT_EQ(text("curHave3"), "0/10");
    // The price is 20 gems times the number of the next purchase: after 2 purchases 3 x 20 = 60,
    // after 4 it is 100. After 5 the dialog still says 100, but yes only brings the message about
    // the maximum.
    for (const auto& [bought, price] : {std::pair{2, "60 Gems"}, {4, "100 Gems"}, {5, "100 Gems"}}) {
        client.hero("m_skill_point_buy_times", bought);
        client.tap("upgradeBt");
        EXPECT_THAT(client.show(), HasSubstr(price));
        client.tap("yes");
        // The same id comes back in all three rounds, also after the request for 31064, and is
        // handled each time. Only the first round reports success, hence the single success
        // message below.
        EXPECT_TRUE(client.receive("CSExchangeParameterRsp", {{"id", 31062}, {"succ", bought == 2}}));
    }
    // The request id is 31060 plus the purchases made so far, so 31062 and 31064 appear and the
    // round with 5 adds none. An answer with 31065 is therefore not handled.
    EXPECT_EQ(client.takeSent(), (Texts{"CSExchangeParameterReq id: 31062", "CSExchangeParameterReq id: 31064"}));
    EXPECT_EQ(told("M_EXCHANGESHOP_BUY_SUCCESS"), 1);
    EXPECT_EQ(told("M_BUY_SKILL_POINT_MAX"), 1);
    EXPECT_FALSE(client.receive("CSExchangeParameterRsp", {{"id", 31065}}));
}

// The count changes while the dialog is open. Yes then buys nothing but asks again at the new
// price, 2 x 20 = 40 gems, and once the count is 5 it reports the maximum.
TEST_F(FairyCultivationTest, YesBuysOnlyAtThePriceThatWasNamed) {
    open({});
    client.run("hero skillPoints 0\nhero m_skill_point_buy_times 0\ntap upgradeBt");
    client.run("hero m_skill_point_buy_times 1\ntap yes");
    EXPECT_THAT(client.show(), HasSubstr("for 40 Gems"));
    client.run("hero m_skill_point_buy_times 5\ntap yes");
    EXPECT_EQ(told("M_BUY_SKILL_POINT_MAX"), 1);
    EXPECT_EQ(client.sentCount("CSExchangeParameterReq"), 0);
}

class FairyEvolveTest : public FairyListTest {
protected:
    // The three companions cover the cases of the action buttons: 100 is the one that panel() puts
    // under evolution, 101 can be started, and 102 already has an evolve value and offers no
    // action.
    FairyEvolveTest() {
        giveFairys(
            client,
            {{.pos = 100, .id = 2086}, {.pos = 101, .id = 2087, .grade = 3}, {.pos = 102, .id = 2090, .evolve = 4001}});
        client.open("FairyEvolveLayer");
    }
    // Sends the state of the running evolution, which is that of position 100. With a goal of 0
    // the screen falls back to the task's own goal, for example 500 for task 4.
    void panel(int task, int progress, int goal = 0) {
        client.receive("CSFEVPanelRsp", {{"fairy_pos", 100},
                                         {"fairy_id", 2086},
                                         {"evolve_task_id", task},
                                         {"evolve_task_progress", progress},
                                         {"evolve_task_goal", goal}});
    }
    Texts actions() const { return seen({"evolveBt", "evolveNextBt", "evolveImmediatelyBt"}); }
};

TEST_F(FairyEvolveTest, TheTaskPanelFollowsProgressAndSelection) {
    panel(4, 499);
    EXPECT_EQ(names(), (Texts{"Maelis", "Orrin+3", "Dolmar"}));
    // Task 4 means that three of ten tasks are done, hence 30%.
    EXPECT_EQ(texts({"taskState", "percent"}), (Texts{"[499/500]", "30%"}));
    EXPECT_EQ(actions(), Texts{});
    // The goal sent, 7, takes the place of the task's own 500, so a progress of 7 completes it.
    // Task 10 is the last one and offers the evolution itself instead of a next task.
    panel(4, 7, 7);
    EXPECT_EQ(actions(), Texts{"evolveNextBt"});
    panel(10, 1);
    EXPECT_EQ(actions(), Texts{"evolveImmediatelyBt"});
    client.tap("fairyList[1]");
    EXPECT_EQ(actions(), Texts{"evolveBt"});
    client.tap("fairyList[2]");
    EXPECT_EQ(actions(), Texts{});
}

// The panel left a task with a goal of 500. Starting Orrin must drop it and show 0/300, but not
// before a reply with success; a refusal leaves the start button.
TEST_F(FairyEvolveTest, ANewEvolutionHasItsOwnGoal) {
    panel(4, 0);
    client.tap("fairyList[1]");
    client.tap("evolveBt");
    EXPECT_EQ(client.sentText("CSFEVSelectReq"), "fairy_pos: 101");
    client.receive("CSFEVSelectRsp", {{"succ", false}});
    EXPECT_EQ(actions(), Texts{"evolveBt"});
    client.receive("CSFEVSelectRsp", {{"succ", true}});
    EXPECT_EQ(text("taskState"), "[0/300]");
}

// Maelis stands before Orrin in the unfiltered list and was under evolution first, so Orrin leads
// here because the accepted request moved the evolution to him.
TEST_F(FairyEvolveTest, ATabPutsTheOneUnderEvolutionFirst) {
    panel(4, 0);
    client.run("tap fairyList[1]\ntap evolveBt");
    client.receive("CSFEVSelectRsp", {{"succ", true}});
    client.tap("elementbt6");
    EXPECT_EQ(names().front(), "Orrin+3");
}

// Maelis stays selected although the tab lists no one, so the button still hands in her last task.
TEST_F(FairyEvolveTest, AnEmptyTabKeepsTheSelectionAlsoThroughItsEvolution) {
    panel(10, 1);
    client.run("tap elementbt3\ntap evolveImmediatelyBt");
    EXPECT_EQ(client.sentCount("CSFEVCurrentTaskReq"), 1);
    EXPECT_EQ(names(), Texts{});
    // The roster gets the evolved companion before the reply, because the reply carries only
    // success and no new companion data.
    giveFairys(client, {{.pos = 100, .id = 2086, .evolve = 4002}});
    client.receive("CSFEVCurrentTaskRsp", {{"succ", true}});
    EXPECT_EQ(seen({"gotoEvolve", "taskStatus"}), Texts{});
    client.tap("evolveGoBt");
    EXPECT_TRUE(client.isOpen("FairyAttributeUpgradeLayer"));
}

TEST_F(FairyEvolveTest, HandingInSetsTheNextTaskOrEvolves) {
    // No task is known yet, so this reply must pass without a message; otherwise the counts of 1
    // further down would be 2.
    client.receive("CSFEVCurrentTaskRsp", {{"succ", true}});  // before the panel
    panel(3, 10);
    client.tap("evolveNextBt");
    EXPECT_EQ(client.sentCount("CSFEVCurrentTaskReq"), 1);
    // A reply with a next task id continues the evolution: progress starts again at 0 with the
    // goal of task 4. A bare success, as further down, ends it.
    client.receive("CSFEVCurrentTaskRsp", {{"fairy_pos", 100}, {"fairy_id", 2086}, {"next_task_id", 4}});
    EXPECT_EQ(text("taskState"), "[0/500]");
    EXPECT_EQ(logged("message: Complete!"), 1);

    giveFairys(client, {{.pos = 100, .id = 2086, .evolve = 4002}});
    client.receive("CSFEVCurrentTaskRsp", {{"succ", true}});
    EXPECT_EQ(seen({"gotoEvolve", "taskStatus"}), Texts{});
    EXPECT_EQ(told("M_NEW_EQUIP_TEXT4"), 1);
}

// The request counts as answered but no panel data arrives, so closing must not depend on a known
// task.
TEST_F(FairyEvolveTest, ItClosesAlsoWhenThePanelNeverComes) {
    client.answered("CSFEVPanelReq");
    client.tap("evolveCloseBt");
    EXPECT_FALSE(client.isOpen("FairyEvolveLayer"));
}
}  // namespace
