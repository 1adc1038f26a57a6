/*
 * Checks the companion info screen from outside, through script calls, taps and what the client
 * then shows. The tests reach it in three ways: by an id for a kind of companion, by a roster
 * position with a button state, and by a position together with another player's id. A position
 * refers to a roster entry, so tests that expect a companion there fill the roster before they
 * open the screen.
 */
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "tests/FairyLayer/GrowthTest.h"

using testing::HasSubstr;
using testing::Not;

namespace {
class FairyInfoLayerTest : public GrowthTest {
protected:
    // Closes first, because a screen that is already open keeps its content when it is asked for
    // again. Without this, a second open() in one test could check the earlier companion.
    void open(int pos, int buttonState = 0) {
        client.call("qorCloseFairyInfoLayer");
        client.call("G_ShowFairyInfoLayer", {pos, buttonState});
    }
};

TEST_F(FairyInfoLayerTest, TheViewByIdShowsLevelOneForTheHerosKindOfAttack) {
    client.call("ShowFairyInfoLayer", {2001});
    EXPECT_EQ(column("attrNum"), (Texts{"+9", "+3", "+3", "+19", "+7", "+115"}));
    EXPECT_EQ(texts({"attrName1", "fairyLevel", "rageNum", "rageSpeedNum"}),
              (Texts{"Physical Attack", "Lv.1", "50", "103%"}));
    EXPECT_EQ(seen({"element_frame", "gotoEuippBtn", "fairyInfoSkillUpgrade"}), Texts{});

    client.call("ShowFairyInfoLayer", {2086});
    EXPECT_EQ(text("rageNum"), "50") << "an open screen stays as it is";

    client.tap("closeBtn");
    client.hero("class", 3);
    client.call("ShowFairyInfoLayer", {442086});
    EXPECT_EQ(texts({"attrName1", "fairyName"}), (Texts{"Magic Attack", "Maelis + 0"}));
}

TEST_F(FairyInfoLayerTest, TheOpenerChoosesTheActionButtons) {
    giveFairys(client, {{.pos = 50}});
    // The order matters: state 2 shows the first four and state 1 the last two, and seen() keeps
    // this order in its result.
    const Texts all{"fairyReplaceBtn", "fairyLevelupBtn",  "fairyTrainBtn",
                    "fairyAdvanceBtn", "fairyReplaceBtn2", "fairyUnloadBtn"};
    open(50, 0);
    EXPECT_EQ(seen(all), Texts{});
    open(50, 2);
    EXPECT_EQ(seen(all), Texts(all.begin(), all.begin() + 4));
    open(50, 1);
    EXPECT_EQ(seen(all), Texts(all.begin() + 4, all.end()));
    client.tap("fairyUnloadBtn");
    EXPECT_EQ(client.sent("CSMoveFairyPosReq").number("to_pos"), 50);
    EXPECT_FALSE(client.isOpen("FairyInfoLayer"));
}

TEST_F(FairyInfoLayerTest, OnlyTheGodGradeAwakensTheSkills) {
    // Both companions have the value 3 on skill 4086, so only the grade differs. Grade 8 shows 150
    // + 3 = 153%; grade 9 adds 5 more, which makes 158%.
    const Fields cultivated{{"fairy_skills", std::vector<Fields>{{{"id", 4086}, {"val", 3}}}}};
    receiveRoster(client, {wireFairy({.pos = 1, .id = 2086, .grade = 8}, cultivated),
                           wireFairy({.pos = 2, .id = 2086, .grade = 9}, cultivated)});
    open(1, 2);
    EXPECT_EQ(texts({"skillText1", "fairyAdvanceText"}),
              (Texts{"Orders a wave forward for 153% damage.", "Awakening"}));
    EXPECT_THAT(text("skillText3"), HasSubstr("Attack +38% and Skill Attack +76% for 10 seconds"));
    EXPECT_THAT(client.show("god_rect"), Not(HasSubstr("GOD")));
    open(2);
    EXPECT_THAT(text("skillText1"), HasSubstr("one finger: 158% damage"));
    EXPECT_THAT(text("skillText2"), HasSubstr("its ships and deals 450% damage"));
    EXPECT_THAT(client.show("god_rect"), HasSubstr("GOD"));
    EXPECT_EQ(client.call("getFairyAwakSkillHertBySkillID", {3086}), Values{10});
    EXPECT_EQ(client.call("getFairyAwakSkillHertBySkillID", {3001}), Values{0});
}

TEST_F(FairyInfoLayerTest, ActiveFettersAndReachedTalentsStandOut) {
    // The entry takes the default position, 100, and names fetter 20871 as active. Grade 2 reaches
    // the talent in row 1 but not the one in row 2.
    receiveRoster(client, {wireFairy({.id = 2087, .grade = 2}, {{"fairy_rel_ids", std::vector{20871}}})});
    open(100);
    for (const char* line : {"contactScrollList[0]", "talentScrollList[1]"})
        EXPECT_THAT(client.show(line), HasSubstr("255 184 0"));
    for (const char* line : {"contactScrollList[1]", "talentScrollList[2]"})
        EXPECT_THAT(client.show(line), Not(HasSubstr("colour")));
}

TEST_F(FairyInfoLayerTest, AnotherPlayersCompanionOffersNothingOfTheOwn) {
    const PlayerId other = PlayerIdMake(7, 8, 9);
    // Both players have a companion at position 1, so a lookup that ignored the player would show
    // the own 2087 in place of Maelis.
    giveFairys(client, {{.pos = 1, .id = 2087, .evolve = 4001}});
    receiveRoster(client, {wireFairy({.pos = 1, .id = 2086, .grade = 9, .evolve = 4001})}, other);
    openFairyInfoLayer({.fairyPos = 1, .playId = other});
    EXPECT_EQ(text("fairyName"), "Maelis + 9");
    EXPECT_EQ(seen({"gotoEuippBtn", "fairyInfoSkillUpgrade"}), Texts{});

    // The own companion's evolve value, 4001, leads to this item, which gives the screen an
    // equipment page to switch to.
    client.item(4001, 402087, 1);
    open(1);
    client.tap("gotoEuippBtn");
    EXPECT_EQ(text("evolveAtt1"), "Physical Defence+100");
    EXPECT_FALSE(client.sees("talentScrollList"));
    client.tap("evolveUpdateBtn");
    EXPECT_TRUE(client.isOpen("EquipUpgradeLayer"));
}

// Neither -5 nor position 77 belongs to a companion, so the drop button has nothing to act on and
// the tap must simply end with the screen closed.
TEST_F(FairyInfoLayerTest, WithoutACompanionItOnlyCloses) {
    client.call("ShowFairyInfoLayer", {-5});
    open(77, 2);
    client.tap("fairyDropBtn");
    EXPECT_FALSE(client.isOpen("FairyInfoLayer"));
}
}  // namespace
